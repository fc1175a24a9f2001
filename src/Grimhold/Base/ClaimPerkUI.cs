namespace Grimhold;

/// The popup of new research perks.
public sealed class ClaimPerkUI : Component
{
    /// One after another.
    public void ShowClaimReSearchSkill(List<ReSearchSkillModel> listPerk) { }
}
