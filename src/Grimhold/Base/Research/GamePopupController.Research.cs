namespace Grimhold;

public sealed partial class GamePopupController
{
    public void ShowPopupNewPerk() => Open<PopupGetPerkUI>("PopupGetPerk");

    public void ShowPopupResearchSkill() => Open<PopupReSearchSkill>("PopupReSearchSkill");

    // These two take turns, so they don't wait.
    public void ShowPopupPerkDetail(ReSearchSkillModel perk) =>
        ShowKept("PopupDetailPerk").Get<PopupDetailPerkUI>()!.SetReSearchSkill(perk);

    /// <param name="isNew">The offer was rolled just now, and is still to be revealed.</param>
    public void ShowPopupChangePerk(ReSearchSkillModel perk, bool isNew) =>
        ShowKept("PopupChangePerk").Get<PopupChangePerkUI>()!.SetReSearchSkill(perk, isNew);
}
