namespace Grimhold;

/// <summary>The page of what can be done with a weapon: a level for scrap or a VIP token, another copy for gems, or scrap for it.</summary>
public sealed class WeaponDetailUI : Component
{
    public ItemDetailUIController itemDetail;
    public PriceUI lblCoinsUpgrade, lblVipToken, lblCashBuy;
    public Button btnUpgradeScrap, btnUpgradeVipToken;
    /// <summary>What stands in place of the buttons at the highest level.</summary>
    public Node btnMaxLevel;

    /// <summary>The sign of the perk that raises all weapons of this kind.</summary>
    public Node reSearchSKillObj;
    public Label lblSkillName, lblSkillDes;
    public Image imgSkill;

    /// <summary>The burst over a weapon with a new level, which goes by itself.</summary>
    public Node upgradeParticle;

    /// <summary>The row that sells one more copy, where that helps, and the "+1" that rises from its button for each.</summary>
    public Node copies, buyNumbObj;

    [NotCopied] public ItemModel? curItem;

    static Price VipToken => new(Currency.VipTokens, 1);
    static Price PriceOfCopy(ItemModel item) => Price.Gems(item.gemUnlock);
    bool IsAtTop => ItemUpgrade.IsTop(curItem!);

    public bool CanUpgrade => curItem is { } item && !IsAtTop && Wallet.CanPay(ItemUpgrade.ScrapPrice(item));

    public void SetItemDetail(ItemModel weapon)
    {
        curItem = weapon;
        ReloadWeaponData();
    }

    public void ReloadWeaponData()
    {
        if (curItem is not { } item) return;
        itemDetail.ReloadItem();
        btnMaxLevel.IsOn = IsAtTop;
        btnUpgradeScrap.Node.IsOn = !IsAtTop;
        btnUpgradeVipToken.Node.IsOn = !IsAtTop && Wallet.CanPay(VipToken);
        copies.IsOn = IsCopyWorthIt(item);
        lblCoinsUpgrade.Show(ItemUpgrade.ScrapPrice(item));
        lblVipToken.Show(VipToken);
        lblCashBuy.Show(PriceOfCopy(item));
        var perk = ReSearchSkillManager.GetInstance().GetSaveReSearchSkillWithITem(item);
        reSearchSKillObj.IsOn = perk is not null;
        if (perk is null) return;
        lblSkillName.Text = $"{Texts.Get(perk.name)} - {Texts.Format("lv", perk.curLevel)}";
        lblSkillDes.Text = Texts.Format("perk_line", perk.Value.ToString("0.##", System.Globalization.CultureInfo.InvariantCulture));
        imgSkill.Sprite = perk.sprItem;
    }

    /// <summary>
    /// Tells whether a copy is worth its gems. Copies are melted: nobody pays for a plain weapon, unless he has begun to collect it.
    /// </summary>
    static bool IsCopyWorthIt(ItemModel item) =>
        !Fusion.IsTop(item) && (item.gameItemType != GameItemsType.Common || new QuickFusion(item).Copies.Count > 0);

    /// <summary>Buys a level. The button clicks on while it is held, and only a tap is told why it doesn't help.</summary>
    public void UpgradeAction()
    {
        if (curItem is not { } item) return;
        var price = ItemUpgrade.ScrapPrice(item);
        if (!btnUpgradeScrap.IsPushed || IsAtTop || Wallet.CanPay(price)) Upgrade(item, price);
    }

    public void UpgradeByVipToken()
    {
        if (curItem is { } item) Upgrade(item, VipToken);
    }

    void Upgrade(ItemModel item, Price price)
    {
        if (IsAtTop) Main.ShowAlert("", Texts.Get("max_level"));
        else if (ItemUpgrade.TryRaise(item, price)) ShowLevelUp();
    }

    void ShowLevelUp()
    {
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        upgradeParticle.IsOn = true;
        ReloadWeaponData();
    }

    public void RecycleAction()
    {
        if (curItem is { } item) GamePopupController.instance?.ShowPopupRecycle(item);
    }

    /// <summary>Buys one more weapon as it is made: the first level, the lowest rank, worn by nobody.</summary>
    public void BuyItemAction()
    {
        if (curItem is not { } item || !Wallet.Require(PriceOfCopy(item))) return;
        Main.ShowPopupConfirm("", Texts.Format("buy_copy_msg", item.gemUnlock), Texts.Get("buy"), () => Buy(item));
    }

    void Buy(ItemModel item)
    {
        if (!Wallet.TryPay(PriceOfCopy(item), CurrencySpendSource.UpgradeItem)) return;
        GameItemManager.GetInstance().Grant(Reward.Of(item), CurrencySource.Other);
        SoundManager.GetInstance().PlaySound("buy", 1);
        buyNumbObj.IsOn = true;
        ItemUpgrade.Changed.Raise();
        ReloadWeaponData();
    }
}
