namespace Grimhold;

/// <summary>The page of one subscription: what it brings, and its price or today's gift.</summary>
public sealed class PopupSubDetailUI : Component
{
    public int packID = Tariff.WeekSubscription;
    public Label lblPrice, lblExclusiveFeatures, lblMystery, lblClaim;
    public RewardRow firstTimeGiftObj, dailyGiftObj;
    public Node btnBuy;
    public Button btnClaimDaily;
    public Countdown timeLeft;

    static ZombieSubscriptionManager Subscriptions => ZombieSubscriptionManager.GetInstance();
    SubscriptionDBModel Row => Subscriptions.OfPack(packID);

    protected override void OnCreated() => Watch(Subscriptions.Changed, LoadUI);

    public void LoadUI()
    {
        Subscriptions.CheckDailyBonus();
        var row = Row;
        bool isActive = Subscriptions.IsActive(row);
        (btnBuy.IsOn, btnClaimDaily.Node.IsOn, btnClaimDaily.IsInteractable) = (!isActive, isActive, Subscriptions.HasGift(row));
        lblClaim.Term = Subscriptions.HasGift(row) ? "claim" : "has_claim";

        var end = isActive ? Subscriptions.EndOf(row) : null;
        (timeLeft.Node.IsOn, lblPrice.Node.IsOn) = (end is not null, end is null);
        if (end is { } moment) timeLeft.To(moment, OstrelHelper.ForMatTimeCounterPVPSeason);
        var price = IAPMoneyController.Instance().GetTarrifWithID(packID)?.PriceText ?? "";
        lblPrice.Text = Texts.Format(packID == Tariff.WeekSubscription ? "sub_1_week_price" : "sub_1_month_price", "\n", price);

        lblExclusiveFeatures.Text = string.Concat(Texts.Get("exclusive_features"),
            Line("sub_bonus_gold", row.bonusGold), Line("sub_bonus_scrap", row.bonusScrap), Line("sub_bonus_token", row.bonusToken),
            Line("sub_bonus_RPPrestige", row.bonusRPPrestige), Line("sub_bonus_boss_ticket", row.bonusBossTicket), Line("sub_bonus_cash", row.bonusCash));
        firstTimeGiftObj.Show(ZombieSubscriptionManager.FirstGift(row));
        dailyGiftObj.Show(ZombieSubscriptionManager.DailyGift(row));
        lblMystery.Text = $"x{row.caseMysteryNumb}";

        static string Line(string term, float value) => value > 0 ? $"\n{Texts.Format(term, value)}" : "";
    }

    public void ClaimDailyGiftAction()
    {
        if (Subscriptions.Claim(Row) is [_, ..] given) MainController.GetInstance().ShowPopupGranted(given);
    }
}
