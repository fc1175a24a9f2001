namespace Grimhold;

public sealed partial class MainController
{
    public void ShowPopupEvent1Year() => SeasonPage.Open("PopupSystemsEvent1Year", EventDataManager.GetInstance());
    public void ShowPopupLunarEventDetail() => SeasonPage.Open("PopupSystemLunarEventDetail", LunarNewYearEventManager.GetInstance());
    public void ShowPopupHalloween() => SeasonPage.Open("PopupSystemHalloweenEventDetail", ZombieDailyEventManager.GetInstance());
    public void ShowPopupXMasEvent() => SeasonPage.Open("PopupSystemsXMasEvent", XMasEventManager.GetInstance());

    /// <summary>Opens the knife game, which is played with the tickets of this event, and for its points.</summary>
    public void ShowKnifeGame(EventPass pass) => SeasonPage.Open("PopupKnifeGame", pass).Get<KnifeGameControl>()!.SetEvent(pass);
}
