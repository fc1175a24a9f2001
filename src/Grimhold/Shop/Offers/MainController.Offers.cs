namespace Grimhold;

public sealed partial class MainController
{
    /// <summary>Opens the packs that fit how far the player has come.</summary>
    [Opens(PackDetail)]
    public void ShowFittingOffer()
    {
        var packs = FittingOffers.Of(Player.zoneID, HeroPacks.IsOwned);
        if (packs.Count > 0) ShowOfferIAPPopup(packs);
        else IAPOfferManager.GetInstance().ShowOfferWeaponPack();
    }

    /// <summary>Shows the offer that may come by itself, once in a run of the game, when the popup of the daily gift has closed.</summary>
    public void ShowOfferOpenGame() => IAPOfferManager.GetInstance().ShowOfferOpenGame();

    static PopupBonusPackUI OpenBonusPack() => Open<PopupBonusPackUI>("PopupBonusPack");

    public void ShowPopupBonusPack(InAppModel pack) => OpenBonusPack().SetBonusPackData(pack);
    public void ShowPopupBonusSpecialPack() => OpenBonusPack().SetBonusPack();
    public void ShowPopupBonusIAPPack(int pack) => OpenBonusPack().SetBonusIAPPack(pack);
    public void ShowPopupSpecialPacks() => OpenBonusPack().SetSpecialPack();
    public void ShowPopupBonusStartPack() => PopupManager.Open("PopupBonusStartPack");
    public void ShowPopupBonusZombiePack() => PopupManager.Open("PopupZombieBonusPack");
}
