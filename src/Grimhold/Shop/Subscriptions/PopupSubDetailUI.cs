/*
 * Draws one subscription, chosen by packID, from its row in ZombieSubscriptionManager. LoadUI runs
 * on the manager's Changed and switches between two states: an inactive row offers the buy button
 * and the price, an active one the claim button and, if it has an end, the countdown. A claim goes
 * through the manager, and the popup lists what it returned.
 */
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

    SubscriptionDBModel Row => ZombieSubscriptionManager.GetInstance().OfPack(packID);

    protected override void OnCreated() => Watch(ZombieSubscriptionManager.GetInstance().Changed, LoadUI);

    public void LoadUI()
    {
        var subscriptions = ZombieSubscriptionManager.GetInstance();
        // Comes before the gift is asked for below, so that button and label show the state after
        // this check.
        subscriptions.CheckDailyBonus();
        var row = Row;
        bool isActive = subscriptions.IsActive(row);
        btnClaimDaily.IsInteractable = subscriptions.HasGift(row);
        btnBuy.IsOn = !isActive;
        btnClaimDaily.Node.IsOn = isActive;
        lblClaim.Term = subscriptions.HasGift(row) ? "claim" : "has_claim";

        var end = isActive ? subscriptions.EndOf(row) : null;
        // Countdown and price exclude each other. An active subscription without a known end
        // therefore still shows its price.
        timeLeft.Node.IsOn = end is not null;
        lblPrice.Node.IsOn = end is null;
        if (end is { } moment) timeLeft.To(moment);
        var price = IAPMoneyController.Instance().GetTarrifWithID(packID)?.PriceText ?? "";
        // The line break fills the text's first placeholder and the price the second; the price is
        // empty while no tariff is found.
        lblPrice.Text = Texts.Format(packID == Tariff.WeekSubscription ? "sub_1_week_price" : "sub_1_month_price", "\n", price);

        lblExclusiveFeatures.Text = string.Concat(Texts.Get("exclusive_features"),
            Line("sub_bonus_gold", row.bonusGold), Line("sub_bonus_scrap", row.bonusScrap), Line("sub_bonus_token", row.bonusToken),
            Line("sub_bonus_RPPrestige", row.bonusRPPrestige), Line("sub_bonus_boss_ticket", row.bonusBossTicket),
            Line("sub_bonus_cash", row.bonusCash));
        firstTimeGiftObj.Show(ZombieSubscriptionManager.FirstGift(row));
        dailyGiftObj.Show(ZombieSubscriptionManager.DailyGift(row));
        lblMystery.Text = $"x{row.caseMysteryNumb}";

        // A bonus of 0 yields no line at all, so the list names only what this subscription adds.
        static string Line(string term, float value) => value > 0 ? $"\n{Texts.Format(term, value)}" : "";
    }

    public void ClaimDailyGiftAction()
    {
        // An empty result opens no popup.
        if (ZombieSubscriptionManager.GetInstance().Claim(Row) is [_, ..] given) Main.ShowPopupGranted(given);
    }
}
