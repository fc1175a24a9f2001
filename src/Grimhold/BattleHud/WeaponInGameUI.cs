namespace Grimhold;

/// <summary>
/// The row of a hero's weapon in battle, with its next level for scrap. What that takes is <see cref="ItemUpgrade"/>'s matter.
/// </summary>
public sealed class WeaponInGameUI : Component
{
    public Image imgItems, imgRarity;
    public Label lblName, lblLevel, lblCP;
    public PriceUI lblCoinsUpgrade;
    public ItemStarUI starUI;
    /// <summary>The button of the next level, which is off where a weapon is only shown.</summary>
    public Button btnUpgrade;

    [NotCopied] public CharacterModel? curHero;
    [NotCopied] public ItemModel? curItem;

    /// <summary>The hero on the wall. He is looked up when he is needed: the row is filled before he stands there.</summary>
    MainHeroIngame? _mainHeroIngame => Castle?.listMainHero.Find(slot => slot._mainHeroController.OrNull()?.CurHero == curHero);

    /// <summary>The price of the next level, in scrap.</summary>
    public double Price => curItem is { } item ? ItemUpgrade.ScrapPrice(item).Amount : 0;

    public bool CanUpgrade => curItem is { } item && btnUpgrade.Node.IsOn && !ItemUpgrade.IsTop(item)
        && Wallet.CanPay(ItemUpgrade.ScrapPrice(item), ItemUpgrade.GemsToHold(item));

    protected override void OnCreated() => Watch(Wallet.Changed, ShowIfPayable);

    /// <summary>Lets the button rest while a press could buy nothing. Gems that only have to be held are told about.</summary>
    void ShowIfPayable() =>
        btnUpgrade.IsInteractable = curItem is { } item && !ItemUpgrade.IsTop(item) && Wallet.CanPay(ItemUpgrade.ScrapPrice(item));

    /// <summary>Shows the weapon of a hero, and hides if he has none.</summary>
    public void SetHero(CharacterModel hero)
    {
        curHero = hero;
        var weapon = Equipment.WornBy(hero, ItemType.Weapon);
        Node.IsOn = weapon is not null;
        if (weapon is not null) SetItemData(weapon);
    }

    /// <summary>Shows a weapon. One without a stack of its own can't be raised.</summary>
    public void SetItemData(ItemModel item)
    {
        curItem = item;
        imgItems.Sprite = item.sprItem;
        btnUpgrade.Node.IsOn = Profile.listAllItemsDB.ContainsKey(item.counterID);
        ReloadData();
    }

    public void ReloadData()
    {
        if (curItem is not { } item) return;
        lblName.Term = item.name;
        lblLevel.Say(() => Texts.Format("lv", item.level));
        lblCP.Say(() => Texts.Format("dps_value", OstrelHelper.FormatGameMoney(item.GetItemCP())));
        starUI.SetStar(item.evolutionLevel);
        imgRarity.Sprite =
            GameAssetDataManager.instance.itemRankSpriteAssetData.GetSprite($"rank_{(int)ItemStats.Evolution(item).itemRank}");
        if (ItemUpgrade.IsTop(item)) lblCoinsUpgrade.ShowInstead("max_level");
        else lblCoinsUpgrade.Show(ItemUpgrade.ScrapPrice(item));
        ShowIfPayable();
    }

    public void UpgradeAction()
    {
        if (curItem is not { } item) return;
        var price = ItemUpgrade.ScrapPrice(item);
        if (ItemUpgrade.IsTop(item)) Main.ShowAlert("", Texts.Get("max_level"));
        else if (Wallet.Require(price) && Wallet.Require(ItemUpgrade.GemsToHold(item), "alert_no_cash_unlock")
            && ItemUpgrade.TryRaise(item, price)) ShowLevelUp();
    }

    void ShowLevelUp()
    {
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        ReloadData();
        _mainHeroIngame.OrNull()?.ReloadData();
    }
}
