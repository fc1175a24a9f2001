/*
 * Shows the level of the tap shot and sells the next one. Enabling, grown heroes and a purchase
 * lead to LoadDataTouchSkill, which reads the stored level anew. A change in the wallet only
 * rechecks the button against the price shown.
 */
namespace Grimhold;

/// <summary>The row of the tap shot: what it is worth, and its next level.</summary>
public class TouchSkillUIControl : Component
{
    const float Growth = 1.07f;
    /// <summary>How many taps a quick finger makes in a second.</summary>
    const int TapsASecond = 5;

    public Label lblLevel, lblDamage;
    public PriceUI lblPriceUpgrade;
    public Button btnUpgrade;

    protected override void OnCreated() => Watch(Wallet.Changed, ShowIfPayable);

    protected override void OnStarted()
    {
        // The damage of a tap can hang on what all heroes deal together, so the number shown goes
        // stale when they grow.
        if (Castle is { } castle) Listen(castle.HeroesGrown, LoadDataTouchSkill);
    }

    protected override void OnEnabled() => LoadDataTouchSkill();

    public void LoadDataTouchSkill()
    {
        var tap = TouchSkillDBAccess.Get();
        lblLevel.Say(() => Texts.Format("lv", tap.level));
        lblDamage.Say(() => Texts.Format("dps_value", OstrelHelper.FormatGameMoney(TapsASecond * TouchSkillControl.DamageOf(tap))));
        lblPriceUpgrade.Show(PriceOf(tap));
        ShowIfPayable();
    }

    void ShowIfPayable() => btnUpgrade.IsInteractable = lblPriceUpgrade.Price is { } price && Wallet.CanPay(price);

    /// <summary>
    /// Compound growth on the base price: level 1 pays it unchanged, level 3 pays 1.07 * 1.07 =
    /// 1.1449 times as much.
    /// </summary>
    static Price PriceOf(TouchSkillModel tap) => new(Currency.Of(tap.moneyType), tap.upgradePrice * (float)Math.Pow(Growth, tap.level - 1));

    public void UpdateAction()
    {
        var tap = TouchSkillDBAccess.Get();
        // A refused payment ends here, before the level is raised.
        if (!Wallet.TryPay(PriceOf(tap), CurrencySpendSource.UpgradeItem, RefusalOf(tap.moneyType))) return;
        TouchSkillDBAccess.touchSkillLevel = tap.level + 1;
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        // That control keeps the model it last read, and would go on shooting at the old level.
        Scene.Single<TouchSkillControl>()?.ReloadData();
        LoadDataTouchSkill();
    }

    static string RefusalOf(MoneyType kind) => kind switch
    {
        MoneyType.Gem => "alert_no_cash_upgrade",
        MoneyType.Coin => "alert_no_coins_upgrade",
        MoneyType.ResearchPoint => "alert_no_rp_upgrade",
        MoneyType.Scrap => "alert_no_scrap_upgrade",
        _ => "alert_no_token_upgrade"
    };
}
