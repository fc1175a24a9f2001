namespace Grimhold;

/// <summary>What the tap shot is worth, and its next level.</summary>
public class TouchSkillUIControl : Component
{
    const float Growth = 1.07f;
    /// <summary>As many taps as a quick finger makes in a second.</summary>
    const int TapsASecond = 5;

    public Label lblLevel, lblDamage, lblPriceUpgrade;
    public Image imgCurrency;

    protected override void OnEnabled() => LoadDataTouchSkill();

    public void LoadDataTouchSkill()
    {
        var tap = TouchSkillDBAccess.Get();
        lblLevel.Text = string.Format(Texts.Get("lv"), tap.level);
        lblDamage.Text = string.Format(Texts.Get("dps_value"), OstrelHelper.FormatGameMoney(TapsASecond * TouchSkillControl.DamageOf(tap)));
        lblPriceUpgrade.Text = OstrelHelper.FormatGameMoney(PriceOf(tap));
        imgCurrency.Sprite = GamePrefabsManager.instance.GetMoneySprite(tap.moneyType);
    }

    static double PriceOf(TouchSkillModel tap) => tap.upgradePrice * (float)Math.Pow(Growth, tap.level - 1);

    public void UpdateAction()
    {
        var tap = TouchSkillDBAccess.Get();
        if (!Pay(tap.moneyType, PriceOf(tap)))
        {
            MainController.GetInstance().ShowAlert("", Texts.Get(tap.moneyType switch
            {
                MoneyType.Gem => "alert_no_cash_upgrade",
                MoneyType.Coin => "alert_no_coins_upgrade",
                MoneyType.ResearchPoint => "alert_no_rp_upgrade",
                MoneyType.Scrap => "alert_no_scrap_upgrade",
                _ => "alert_no_token_upgrade"
            }));
            return;
        }
        TouchSkillDBAccess.touchSkillLevel = tap.level + 1;
        Profile.SavePlayerData();
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        Scene.Single<TouchSkillControl>()?.ReloadData();
        LoadDataTouchSkill();
    }

    /// <summary>Gems and coins are whole, everything else is paid to the fraction.</summary>
    static bool Pay(MoneyType kind, double price)
    {
        double whole = Math.Truncate(price);
        double owned = kind switch { MoneyType.Gem => Player.diamond, MoneyType.Coin => Player.money, MoneyType.ResearchPoint => Player.reSearchPoint, MoneyType.Scrap => Player.scrap, _ => Player.token };
        if (owned < price) return false;
        switch (kind)
        {
            case MoneyType.Gem: Player.DecreaseDiamond((int)whole, CurrencySpendSource.UpgradeItem); break;
            case MoneyType.Coin: Player.DecreaseMoney(whole, CurrencySpendSource.UpgradeItem); break;
            case MoneyType.ResearchPoint: Player.DecreaseReSearchPoint(price, CurrencySpendSource.UpgradeItem); break;
            case MoneyType.Scrap: Player.DecreaseScrap(price, CurrencySpendSource.UpgradeItem); break;
            case MoneyType.Token: Player.DecreaseToken(price, CurrencySpendSource.UpgradeItem); break;
        }
        return true;
    }
}
