namespace Grimhold;

/// <summary>Raises armour and artifacts for coins: by one level, or by as many as the coins allow.</summary>
public sealed class ItemUpgradeController : Component
{
    public ItemDetailUIController _itemDetail;
    public Button btnUpgrade, btnUpgradeMax;
    public PriceUI lblPrice, lblUpgradeMaxPrice;
    public Label lblUpgradeMax;
    /// <summary>What stands in place of the buttons at the highest level.</summary>
    public Node btnMaxLevel;

    /// <summary>The burst over an item with a new level, which goes by itself.</summary>
    public Node upgradeParticle;

    [NotCopied] public ItemModel? curItem;
    [NotCopied] public int numbMaxLevelCanUpgrade;
    [NotCopied] public long coinsLvUpMax;

    Price Price => Price.Coins(curItem!.lvUpGold * curItem.level);
    bool IsAtTop => ItemUpgrade.IsTop(curItem!);

    public void SetItemDetail(ItemModel item)
    {
        curItem = item;
        (btnMaxLevel.IsOn, btnUpgrade.Node.IsOn) = (IsAtTop, !IsAtTop);
        lblPrice.Show(Price);
        Watch(Wallet.Changed, ShowMostLevels);
        ShowMostLevels();
    }

    void ShowMostLevels()
    {
        CaculatorUpgradeLevel();
        btnUpgradeMax.Node.IsOn = numbMaxLevelCanUpgrade > 1;
        lblUpgradeMax.Text = $"+{numbMaxLevelCanUpgrade}";
        lblUpgradeMaxPrice.Show(Price.Coins(coinsLvUpMax));
    }

    /// <summary>Reckons how many levels leave the player with some coins, and what they cost.</summary>
    public void CaculatorUpgradeLevel()
    {
        numbMaxLevelCanUpgrade = 0;
        coinsLvUpMax = 0;
        for (long level = curItem!.level; level < curItem.maxLevelUpgrade
            && Player.money > coinsLvUpMax + level * curItem.lvUpGold; level++)
        {
            coinsLvUpMax += level * curItem.lvUpGold;
            numbMaxLevelCanUpgrade++;
        }
    }

    public void UpgradeAction()
    {
        if (curItem is not { } item) return;
        if (IsAtTop) Main.ShowAlert("", Texts.Get("alert_max_level_upgrade"));
        else if (Wallet.Require(Price) && Wallet.Require(ItemUpgrade.GemsToHold(item))) Raise(item, 1, Price);
    }

    public void UpgradeMaxLevel()
    {
        if (curItem is null) return;
        CaculatorUpgradeLevel();
        if (numbMaxLevelCanUpgrade > 0) Raise(curItem, numbMaxLevelCanUpgrade, Price.Coins(coinsLvUpMax));
    }

    void Raise(ItemModel item, int levels, Price price)
    {
        if (!ItemUpgrade.TryRaise(item, price, levels)) return;
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        upgradeParticle.IsOn = true;
        SetItemDetail(item);
        _itemDetail.ReloadItem();
    }
}
