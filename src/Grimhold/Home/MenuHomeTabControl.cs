namespace Grimhold;

/// <summary>The shortcuts on both sides of the Fight tab.</summary>
public sealed class MenuHomeTabControl : Component
{
    static MainController Main => MainController.GetInstance();

    public void DailyQuestAction() => Main.ShowPopupDailyQuest();
    public void FreeStuffAction() => PopupManager.Open("PopupSystemFreeStuff");
    public void LuckySpinAction() => Main.ShowPopupLuckySpin();
    public void CityTaxActions() => GamePopupController.instance?.Open<PopupController>("PopupCityTax");
    public void MoreAction() => GamePopupController.instance?.Open<PopupController>("PopupMore");
    public void VipAction() => Main.ShowPopupVipPack();
    public void EventAction() => Main.ShowPopupEvent();
    public void BossAction() => GamePopupController.instance?.ShowPopupBoss();

    public void PvPAction()
    {
        if (!string.IsNullOrEmpty(Save.GetPlayerSaveLoginDBModel().userId)) Main.goToScecen(GameDataManager.PVPScene);
        else
        {
            Main.ShowPopupProfile();
            Main.ShowAlert("", Lang.getString("sign_in_pvp"));
        }
    }

    // ---------------------------------------------------------------- what "More" holds

    public void SettingAction() => Main.ShowPopupSettings();
    public void ProfileAction() => Main.ShowPopupProfile();
    public void RankingAction() => Main.ShowPopupTopUser();
    public void CodeAction() => PopupManager.Open("PopupSystemsCode");
    public void GiftAction() => PopupManager.Open("PopupSystemDailyGift");

    // ---------------------------------------------------------------- offers

    /// <summary>Packs that fit how far the player has come.</summary>
    public void OfferAction()
    {
        var packs = Offers(Player.zoneID, IAPStoreManager.GetInstance().CheckIAPPackage);
        if (packs.Count > 0) Main.ShowOfferIAPPopup(packs);
        else IAPOfferManager.GetInstance().ShowOfferWeaponPack();
    }

    public static List<int> Offers(int zone, Predicate<int> isBought)
    {
        if (zone <= 5) return Missing(zone < 4 ? [20, 21] : [20, 21, 4000]);
        if (zone < 10) return Missing([3002, 3003]);
        return (isBought(3011), isBought(3006)) switch
        {
            (true, _) when isBought(3007) => [3008, 3009, 3010, 3012],
            (true, false) => [3006],
            (true, true) => Rand.Range(0, 10) % 2 == 1 ? [3007, 3012] : [3007, 3008, 3009, 3010, 3012],
            (false, false) => [3011, 3006],
            (false, true) => Rand.Range(1, 100) % 3 != 0 ? [3011] : [3008, 3009, 3010, 3012]
        };

        List<int> Missing(List<int> packs) => packs.FindAll(pack => !isBought(pack));
    }
}
