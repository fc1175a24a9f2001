namespace Grimhold;

/// <summary>Perks that were taken together. They are the player's already.</summary>
public sealed class ClaimPerkUI : ClaimShow
{
    const float Each = 1;

    public void ShowClaimReSearchSkill(List<ReSearchSkillModel> listPerk)
    {
        foreach (var perk in listPerk) Add(cell => cell.SetReSearchSkill(perk));
        Begin(Each);
    }
}
