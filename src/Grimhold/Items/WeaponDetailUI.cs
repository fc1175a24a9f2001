namespace Grimhold;

/// <summary>What can be done with a weapon: a level for scrap or a VIP token, and another copy for gems.</summary>
public sealed class WeaponDetailUI : Component
{
    public ItemDetailUIController itemDetail;
    public Label lblCoinsUpgrade, lblVipToken, lblCashBuy;
    public Button btnUpgradeScrap, btnUpgradeVipToken;
    /// <summary>In their place at the highest level.</summary>
    public Node btnMaxLevel;
    /// <summary>Of prices that the player can't pay.</summary>
    public Color tooDear = Color.White;

    /// <summary>The perk that raises all weapons of this kind.</summary>
    public Node reSearchSKillObj;
    public Label lblSkillName, lblSkillDes;
    public Image imgSkill;

    /// <summary>Bursts over the weapon with a new level, and goes by itself.</summary>
    public Node upgradeParticle;

    [NotCopied] public ItemModel? curItem;

    static MainController Main => MainController.GetInstance();

    bool IsAtTop => curItem!.level >= ItemStats.MaxLevel(curItem);

    public void SetItemDetail(ItemModel weapon)
    {
        curItem = weapon;
        ReloadWeaponData();
    }

    public void ReloadWeaponData()
    {
        if (curItem is not { } item) return;
        itemDetail.ReloadItem();
        (btnMaxLevel.IsOn, btnUpgradeScrap.Node.IsOn, btnUpgradeVipToken.Node.IsOn) = (IsAtTop, !IsAtTop, !IsAtTop);
        Show(lblCoinsUpgrade, ItemUpgrade.ScrapPrice(item), Player.scrap);
        Show(lblVipToken, 1, Player.goldenStar);
        Show(lblCashBuy, item.gemUnlock, Player.diamond);
        var perk = ReSearchSkillManager.GetInstance().GetSaveReSearchSkillWithITem(item);
        reSearchSKillObj.IsOn = perk is not null;
        if (perk is null) return;
        lblSkillName.Text = $"{Texts.Get(perk.name)} - {string.Format(Texts.Get("lv"), perk.curLevel)}";
        lblSkillDes.Text = string.Format(Texts.Get("perk_line"), perk.Value.ToString("0.##", System.Globalization.CultureInfo.InvariantCulture));
        imgSkill.Sprite = perk.sprItem;

        void Show(Label label, double price, double money)
        {
            label.Text = OstrelHelper.FormatGameMoney(price);
            label.Tint = price <= money ? Color.White : tooDear;
        }
    }

    /// <summary>The button clicks on while it is held. Only a tap is told why it doesn't help.</summary>
    public void UpgradeAction() => Upgrade(isSilent: btnUpgradeScrap.IsPushed);

    void Upgrade(bool isSilent)
    {
        if (curItem is not { } item) return;
        double price = ItemUpgrade.ScrapPrice(item);
        if (IsAtTop) Main.ShowAlert("", Texts.Get("max_level"));
        else if (Player.scrap >= price)
        {
            Player.DecreaseScrap(price, CurrencySpendSource.UpgradeItem);
            LevelUp(item);
        }
        else if (!isSilent) Main.ShowAlert("", Texts.Get("alert_no_scrap_upgrade"));
    }

    public void UpgradeByVipToken()
    {
        if (curItem is not { } item) return;
        if (IsAtTop) Main.ShowAlert("", Texts.Get("max_level"));
        else if (Player.goldenStar < 1) Main.ShowAlert("", Texts.Get("alert_no_vip_token_upgrade"));
        else
        {
            Player.DecreaseVipToken(1, CurrencySpendSource.UpgradeItem);
            LevelUp(item);
        }
    }

    void LevelUp(ItemModel item)
    {
        item.level++;
        ItemUpgrade.Write(item);
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        upgradeParticle.IsOn = true;
        ReloadWeaponData();
    }

    /// <summary>One more as it is made: the first level, the lowest rank, worn by nobody.</summary>
    public void BuyItemAction()
    {
        if (curItem is not { } item) return;
        if (Player.diamond < item.gemUnlock) Main.ShowAlertNoGem();
        else Main.ShowPopupConfirm("", string.Format(Texts.Get("buy_copy_msg"), item.gemUnlock), Texts.Get("buy"), () => Buy(item));
    }

    void Buy(ItemModel item)
    {
        if (Player.diamond < item.gemUnlock) return;
        Player.DecreaseDiamond(item.gemUnlock, CurrencySpendSource.UpgradeItem);
        GameItemManager.GetInstance().Grant(Reward.Of(item), CurrencySource.Other);
        Save.SavePlayerData();
        SingletonClass<PlayerController>.Instance?.UpdatePlayerData();
        SoundManager.GetInstance().PlaySound("buy", 1);
        ItemUpgrade.Changed.Raise();
        ReloadWeaponData();
    }
}
