namespace Grimhold;

public sealed partial class MainController
{
    public void ShowPopupClaimListPerk(List<ReSearchSkillModel> listPerk) => Open<ClaimPerkUI>("PopupSystemsClaimListPerk")?.ShowClaimReSearchSkill(listPerk);
}
