namespace Grimhold;

/// <summary>Offers that come by themselves: one in a run of the game, after the daily gift. None comes after a battle.</summary>
public sealed class IAPOfferManager : Store<IAPOfferManager>
{
    public const int FirstStage = 30;
    const int LateZone = 10;
    const string ShownKey = "ShowOfferIAPOpenGame";

    public static readonly int[] listBonusPackWeaponHigh = [35, 36, 37, 38, 39, 3004, 3005];

    /// <summary>Tells whether an offer would cover a fight, a lesson or another offer.</summary>
    static bool WouldDisturb => GameTabbar.instance is null || Scene.All<Lesson>().Any() || Main.IsOfferShown;

    public void ShowOfferOpenGame()
    {
        if (!OstrelHelper.checkInternetAvail() || StagePlace.Cleared.Index < FirstStage || Prefs.GetInt(ShownKey) != 0 || WouldDisturb)
            return;
        Prefs.SetInt(ShownKey, 1);
        Prefs.Save();
        if (Rand.Range(1, 10) % 2 == 0 && ChirstMaxEventAction()) return;
        bool hasAll = HeroPacks.IsOwned(Tariff.WeekSubscription) && HeroPacks.IsOwned(Tariff.MonthSubscription) && VipMembership.IsForGood;
        if (hasAll) ChirstMaxEventAction();
        else Main.ShowPopupVipPage(ZombieSubscriptionManager.GetInstance().GetSubPage());
    }

    /// <summary>Looks for an offer among the packs of the events. True if it has opened one.</summary>
    bool ChirstMaxEventAction()
    {
        if (ShowWinterHero()) return true;
        if (Player.zoneID >= LateZone) return false;
        ShowOfferWeaponPack();
        return true;
    }

    /// <summary>Offers the hero of the winter. False if the player has him.</summary>
    public static bool ShowWinterHero()
    {
        int pack = Player.zoneID >= LateZone ? 3015 : 3013;
        if (!HeroPacks.IsOwned(pack)) Main.ShowOfferIAPPopup([pack]);
        return !HeroPacks.IsOwned(pack);
    }

    public void ShowOfferWeaponPack() => Main.ShowOfferIAPPopup([.. listBonusPackWeaponHigh]);
}
