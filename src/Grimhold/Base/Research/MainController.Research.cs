namespace Grimhold;

public sealed partial class MainController
{
    // These only show what the player has already.
    public void ShowPopupClaimResearchSkill(ReSearchSkillModel perk) => ShowPopupClaimListPerk([perk]);
    public void ShowPopupClaimListPerk(List<ReSearchSkillModel> listPerk) =>
        Open<ClaimPerkUI>("PopupSystemsClaimListPerk").ShowClaimReSearchSkill(listPerk);
}
