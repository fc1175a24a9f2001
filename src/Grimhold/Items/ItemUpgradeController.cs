namespace Grimhold;

/// <summary>Raises armour and artifacts for coins: by one level, or by as many as the coins allow.</summary>
public sealed class ItemUpgradeController : Component
{
    public ItemDetailUIController _itemDetail;
    public Button btnUpgrade, btnUpgradeMax;
    public Label lblPrice, lblUpgradeMaxPrice, lblUpgradeMax;
    /// <summary>In their place at the highest level.</summary>
    public Node btnMaxLevel;
    /// <summary>Of prices that the player can't pay.</summary>
    public Color tooDear = Color.White;

    /// <summary>Bursts over the item with a new level, and goes by itself.</summary>
    public Node upgradeParticle;

    [NotCopied] public ItemModel? curItem;
    [NotCopied] public int numbMaxLevelCanUpgrade;
    [NotCopied] public long coinsLvUpMax;

    static MainController Main => MainController.GetInstance();

    long Price => curItem!.lvUpGold * curItem.level;
    bool IsAtTop => curItem!.level >= curItem.maxLevelUpgrade;

    public void SetItemDetail(ItemModel item)
    {
        curItem = item;
        (btnMaxLevel.IsOn, btnUpgrade.Node.IsOn) = (IsAtTop, !IsAtTop);
        lblPrice.Text = OstrelHelper.FormatGameMoney(Price);
        lblPrice.Tint = Price <= Player.money ? Color.White : tooDear;
        CaculatorUpgradeLevel();
        btnUpgradeMax.Node.IsOn = numbMaxLevelCanUpgrade > 1;
        lblUpgradeMax.Text = $"+{numbMaxLevelCanUpgrade}";
        lblUpgradeMaxPrice.Text = OstrelHelper.FormatGameMoney(coinsLvUpMax);
    }

    /// <summary>How many levels leave the player with some coins, and what they cost.</summary>
    public void CaculatorUpgradeLevel()
    {
        (numbMaxLevelCanUpgrade, coinsLvUpMax) = (0, 0);
        for (long level = curItem!.level; level < curItem.maxLevelUpgrade && Player.money > coinsLvUpMax + level * curItem.lvUpGold; level++)
        {
            coinsLvUpMax += level * curItem.lvUpGold;
            numbMaxLevelCanUpgrade++;
        }
    }

    public void UpgradeAction()
    {
        if (curItem is not { } item) return;
        if (IsAtTop) Main.ShowAlert("", Texts.Get("alert_max_level_upgrade"));
        else if (Player.money < Price) Main.ShowAlertNoCoins();
        else if (Player.diamond < (long)item.lvUpGem * item.level) Main.ShowAlertNoGem();
        else Pay(1, Price);
    }

    public void UpgradeMaxLevel()
    {
        if (curItem is null) return;
        CaculatorUpgradeLevel();
        if (numbMaxLevelCanUpgrade > 0) Pay(numbMaxLevelCanUpgrade, coinsLvUpMax);
    }

    void Pay(int levels, long coins)
    {
        Player.DecreaseMoney(coins, CurrencySpendSource.UpgradeItem);
        curItem!.level += levels;
        ItemUpgrade.Write(curItem);
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        upgradeParticle.IsOn = true;
        SetItemDetail(curItem);
        _itemDetail.ReloadItem();
    }
}
