namespace Grimhold;

/// <summary>An item with its stats.</summary>
public sealed class ItemDetailUIController : Component
{
    public ItemUI cell;
    public Label lblItemName, lblItemType, lvlLevel;
    [Optional] public Label? lblRank, lblItemDes, lblHeroName;
    [Optional] public Image? imgRank;
    public GameItemDetail gameItemDetail;

    [NotCopied] public ItemModel? curItem, itemCompare;

    /// <summary>The popup in which the player looks at an item and raises it.</summary>
    public static void Open(ItemModel item) => GamePopupController.instance?.Open<PopupItemsController>("PopupItem")?.showItemDetail(item);

    public void SetItemDetail(ItemModel item, ItemModel? itemCompare)
    {
        (curItem, this.itemCompare) = (item, itemCompare);
        ReloadItem();
    }

    public void ReloadItem()
    {
        if (curItem is not { } item) return;
        bool isMaterial = item.itemType == ItemType.Material;
        cell.SetItemData(item);
        lblItemName.Term = item.name;
        lblItemType.Term = item.itemType == ItemType.Weapon ? weaponTerms[(int)item.weaponType] : isMaterial ? "Material" : $"{item.characterType}";
        lvlLevel.Text = isMaterial ? "" : Texts.Format("lv", $"{item.level}/{ItemStats.MaxLevel(item)}");
        var rank = item.evolutionList[Math.Clamp(item.evolutionLevel, 1, item.evolutionList.Count) - 1].itemRank;
        lblRank?.Text = Texts.Format("rank_name", rank);
        imgRank?.Tint = GameAssetDataManager.instance.colorSettings.itemRanks[(int)rank];
        lblItemDes?.Term = item.description;
        lblHeroName?.Text = item.equip == 1 && Equipment.WearerOf(item) is { } hero ? Texts.Format("worn_by", Texts.Get(hero.name)) : "";
        gameItemDetail.SetItemDetail(item, itemCompare);
    }

    /// <summary>By WeaponType.</summary>
    static readonly string[] weaponTerms = ["gun_hg", "gun_smg", "gun_sg", "gun_ar", "gun_sr", "gun_missile", "gun_scifi"];
}
