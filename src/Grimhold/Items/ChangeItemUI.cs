namespace Grimhold;

/// <summary>The popup that shows what a hero wears in one place, beside what could take it.</summary>
public sealed class ChangeItemUI : Component
{
    public Label lblTitle;
    public ItemDetailUIController itemEquip, itemCompare;
    /// <summary>What stands in place of the worn item, and of the new one, if there is none.</summary>
    public Node noEquip, noCompare;
    public ListItemUIController listItemUIController;
    public Button btnEquip, btnUpgrade, btnUnEquip;
    public WayToCases btnCases;

    /// <summary>The colours of the new item's power, beside that of the old one.</summary>
    public Color usual, better, worse;
    /// <summary>
    /// The grounds of the buttons. Whichever helps the hero more is the main one: the new item, or a level for the old one while there is
    /// any, or the chests.
    /// </summary>
    public Sprite sprMain, sprOther;

    [NotCopied] public CharacterModel? hero;

    ItemType kind;

    public void ShowItemDetail(CharacterModel hero, ItemType kind)
    {
        this.hero = hero;
        this.kind = kind;
        lblTitle.Term = $"{kind}";
        listItemUIController.itemType = kind;
        listItemUIController.hero = hero;
        itemEquip.hero = hero;
        itemCompare.hero = hero;
        itemCompare.curItem = null;
        Reload();
        listItemUIController.listItemsCell.ScrollTo(0);
    }

    protected override void OnCreated() => Listen(ItemUpgrade.Changed, Reload);

    /// <summary>
    /// Shows everything anew. The best spare item stands ready until the player chooses; what others wear is only taken on his word.
    /// </summary>
    void Reload()
    {
        if (hero is null || !Node.IsActive) return;
        listItemUIController.LoadListItem();
        var listed = listItemUIController.listItemModel;
        var chosen = itemCompare.curItem is { } last && listed.Contains(last) ? last : listed.Find(item => item.equip == 0);
        var worn = Equipment.WornBy(hero, kind);
        itemEquip.Node.IsOn = worn is not null;
        noEquip.IsOn = worn is null;
        if (worn is not null) itemEquip.SetItemDetail(worn, null);
        btnUpgrade.Node.IsOn = worn is not null;
        btnUnEquip.Node.IsOn = worn is not null && Equipment.CanDoWithout(hero, kind);
        Choose(chosen);
    }

    void Choose(ItemModel? item)
    {
        itemCompare.Node.IsOn = btnEquip.Node.IsOn = item is not null;
        noCompare.IsOn = btnCases.Node.IsOn = item is null;
        btnCases.ShowFor(Reward.KindOf(kind));
        listItemUIController.Mark(item);
        var worn = Equipment.WornBy(hero!, kind);
        if (item is not null) itemCompare.SetItemDetail(item, worn);
        else itemCompare.curItem = null;
        ShowWhichHelps(item, worn);
    }

    void ShowWhichHelps(ItemModel? item, ItemModel? worn)
    {
        var scale = new ItemPower(hero);
        long gain = item is null ? 0 : scale.Of(item) - (worn is null ? 0 : scale.Of(worn));
        if (gain > 0) itemCompare.lblCP.Tint = better;
        else if (gain < 0) itemCompare.lblCP.Tint = worse;
        else itemCompare.lblCP.Tint = usual;
        bool hasCases = item is null && btnCases.IsOpen;
        bool canRise = worn is not null && !ItemUpgrade.IsTop(worn);
        btnEquip.Get<Image>()!.Sprite = gain > 0 ? sprMain : sprOther;
        btnCases.Get<Image>()!.Sprite = hasCases ? sprMain : sprOther;
        btnUpgrade.Get<Image>()!.Sprite = gain <= 0 && !hasCases && canRise ? sprMain : sprOther;
    }

    public void ChooseItem(ItemUI cell) => Choose(cell.curItems);

    public void ShowItem(ItemUI cell) => ItemDetailUIController.Open(cell.curItems!);

    public void UpgradeAction()
    {
        if (itemEquip.curItem is { } item) ItemDetailUIController.Open(item);
    }

    public void EquipAction()
    {
        if (hero is null || itemCompare.curItem is not { } item || !Equipment.Wear(hero, item)) return;
        SoundManager.GetInstance().PlaySound(SoundManager.Equip_sfx, 1);
        ItemUpgrade.Changed.Raise();
        this.CloseOwnPopup();
    }

    /// <summary>Leads to where more items of the kind come from.</summary>
    public void ShowCases()
    {
        this.CloseOwnPopup();
        HeroHomeTab.instance?.ShowCaseWith(Reward.KindOf(kind));
    }

    public void UnEquipAction()
    {
        if (hero is null || Equipment.WornBy(hero, kind) is not { } item) return;
        Equipment.TakeOff(hero, item);
        SoundManager.GetInstance().PlaySound(SoundManager.Failed_Equip_sfx, 1);
        ItemUpgrade.Changed.Raise();
    }
}
