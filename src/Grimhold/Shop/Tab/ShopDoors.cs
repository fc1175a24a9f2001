namespace Grimhold;

/// <summary>Opens what the links of the shop lead to, at home and in a battle's drawer.</summary>
public sealed class ShopDoors : Component
{
    /// <summary>
    /// The template of the popup with the idle aids. The banks of a battle open it, too, among the popups that hold the fight.
    /// </summary>
    public const string IdleBundle = "PopupIdleBundle";

    public void ShowGems() => Main.ShowPopupMoney();
    public void ShowExchange() => Main.ShowPopupExchangeGem();
    public void ShowOffer() => Main.ShowFittingOffer();
    public void ShowAllies() => Main.showPopupAlliesPack();
    public void ShowHeroCards() => GamePopupController.instance?.ShowPopupHeroCardSale();
    public void ShowBonusPack() => Main.ShowPopupBonusZombiePack();
    public void ShowRiches() => PopupManager.Open("PopupRichesPack");
    public void ShowIdleBundle() => PopupManager.Open(IdleBundle);
    public void ShowHands() => PopupManager.Open("PopupAutoTapList");
}
