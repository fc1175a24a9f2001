namespace Grimhold;

/// <summary>The popup of an item that the player has, and of what can be done with one of its kind.</summary>
public sealed class PopupItemsController : Component
{
    public Label lblTitle;
    public ItemDetailUIController itemDetail;
    public WeaponDetailUI weapon;
    public ItemUpgradeController itemUpgradeController;
    public Node forWeapons, forOthers, btnRecycle;
    /// <summary>The buttons for fusions and for spare items. Each is there where it can do something.</summary>
    public Node forFusion, btnQuickFusion, forSpares;
    public PriceUI lblSellMoney;

    /// <summary>The button that puts the item on. It is there while the heroes' tab shows somebody who could wear it.</summary>
    public Node forHero;
    public Button btnEquip;
    public Label lblBtnEquip, lblEquip;
    public Color fits, unfit;

    ItemModel? curItem;

    static HeroHomeTab? Heroes => Scene.All<HeroHomeTab>().FirstOrDefault();
    static CharacterModel? Hero => Heroes?.GetCurrentHero().curHero is { } hero && Profile.Owns(hero) ? hero : null;

    protected override void OnCreated() => Listen(ItemUpgrade.Changed, Reload);

    public void showItemDetail(ItemModel item)
    {
        curItem = item;
        lblTitle.Term = $"{item.itemType}";
        itemDetail.hero = Hero;
        itemDetail.SetItemDetail(item, null);
        btnRecycle.IsOn = forWeapons.IsOn = item.itemType == ItemType.Weapon;
        forOthers.IsOn = item.itemType is ItemType.Armor or ItemType.Artifact;
        forFusion.IsOn = item.itemType != ItemType.Material && !Fusion.IsTop(item);
        btnQuickFusion.IsOn = forFusion.IsOn && new QuickFusion(item).Copies.Count > 0;
        forSpares.IsOn = GameItemManager.IsSpare(item);
        if (forWeapons.IsOn) weapon.SetItemDetail(item);
        if (forOthers.IsOn) itemUpgradeController.SetItemDetail(item);
        lblSellMoney.ShowGain(Price.Coins(Selling.CoinsFor(new Ware(item))));
        ShowEquip(item);
    }

    void ShowEquip(ItemModel item)
    {
        var hero = Hero;
        bool isWorn = hero is not null && Equipment.WornBy(hero, item.itemType) == item;
        forHero.IsOn = hero is not null && item.itemType != ItemType.Material && (!isWorn || Equipment.CanDoWithout(hero, item.itemType));
        if (!forHero.IsOn) return;
        btnEquip.IsInteractable = Equipment.CanWear(hero!, item);
        lblBtnEquip.Term = isWorn ? "un_equip" : "equip";
        lblEquip.Text = isWorn ? "" : Texts.Get(btnEquip.IsInteractable ? "can_equip" : "cannot_equip").Trim();
        lblEquip.Tint = btnEquip.IsInteractable ? fits : unfit;
    }

    /// <summary>Shows the item anew: a popup above this one may have raised it, or used it up.</summary>
    void Reload()
    {
        if (!Node.IsActive || curItem is null) return;
        if (curItem.numb > 0) showItemDetail(curItem);
        else this.CloseOwnPopup();
    }

    public void EquipAction()
    {
        if (curItem is not { } item || Hero is not { } hero) return;
        bool isWorn = Equipment.WornBy(hero, item.itemType) == item;
        if (isWorn) Heroes!.UnEquipItem(item);
        else if (!Heroes!.EquipItem(item)) return;
        SoundManager.GetInstance().PlaySound(isWorn ? SoundManager.Failed_Equip_sfx : SoundManager.Equip_sfx, 1);
        ItemUpgrade.Changed.Raise();
    }

    public void FusionItem() => GamePopupController.instance?.ShowPopupFusion(curItem!);

    public void QuickFusionAction() => GamePopupController.instance?.ShowPopupQuickFusion(curItem!);

    public void SellItemAction()
    {
        var ware = new Ware(curItem!);
        Main.ShowPopupConfirm("", Texts.Format("sell_question", Price.Coins(Selling.CoinsFor(ware))), Texts.Get("sell"),
            () => Selling.Sell([ware]), loses: true);
    }
}
