namespace Grimhold;

public sealed partial class MainController
{
    /// <summary>Packs that fit how far the player has come.</summary>
    [Opens(PackDetail)]
    public void ShowFittingOffer()
    {
        var packs = FittingOffers.Of(Player.zoneID, IAPStoreManager.GetInstance().CheckIAPPackage);
        if (packs.Count > 0) ShowOfferIAPPopup(packs);
        else IAPOfferManager.GetInstance().ShowOfferWeaponPack();
    }

    public void ShowPopupBonusPack(InAppModel pack) => OpenKept<PopupBonusPackUI>("PopupBonusPack")?.SetBonusPackData(pack);
    public void ShowPopupBonusStartPack() => PopupManager.OpenKept("PopupBonusStartPack");
    public void ShowPopupBonusSpecialPack() => OpenKept<PopupBonusPackUI>("PopupBonusSpecialPack")?.SetBonusPack(BonusPackManager.GetInstance().bonusPack.numbOpen);
    public void ShowPopupBonusIAPPack(int pack) => OpenKept<PopupBonusPackUI>("PopupBonusIAPPack")?.SetBonusIAPPack(pack);
    public void ShowPopupBonusZombiePack() => PopupManager.OpenKept("PopupZombieBonusPack");
}
