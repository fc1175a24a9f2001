namespace Grimhold;

/// <summary>The popup of new research perks.</summary>
public sealed class ClaimPerkUI : Component
{
    /// <summary>One after another.</summary>
    public void ShowClaimReSearchSkill(List<ReSearchSkillModel> listPerk) { }
}
