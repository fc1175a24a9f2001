namespace Grimhold;

/// <summary>The page of an item with its stats, or of a material with the places where it is found.</summary>
public sealed class ItemDetailUIController : Component
{
    public ItemUI cell;
    public Label lblItemName, lblItemType, lvlLevel, lblCP;
    public GameItemTypeUI rarity;
    public ItemStarUI itemStarUI;
    public Label? lblRank, lblItemDes, lblHeroName;
    public Image? imgRank;
    public GameItemDetail gameItemDetail;
    public MapCollectController? mapCollectOBj;

    [NotCopied] public ItemModel? curItem, itemCompare;
    /// <summary>The hero for whom the item's power is told; without one it is the hero in use, as in the bag.</summary>
    [NotCopied] public CharacterModel? hero;

    /// <summary>The terms of the kinds of weapons, by WeaponType.</summary>
    static readonly string[] weaponTerms = ["gun_hg", "gun_smg", "gun_sg", "gun_ar", "gun_sr", "gun_missile", "gun_scifi"];

    /// <summary>Opens the popup in which the player looks at an item and raises it.</summary>
    public static void Open(ItemModel item) => GamePopupController.instance?.Open<PopupItemsController>("PopupItem")?.showItemDetail(item);

    public void SetItemDetail(ItemModel item, ItemModel? itemCompare)
    {
        curItem = item;
        this.itemCompare = itemCompare;
        ReloadItem();
    }

    public void ReloadItem()
    {
        if (curItem is not { } item) return;
        bool isMaterial = item.itemType == ItemType.Material;
        var wearer = item.equip == 1 ? Equipment.WearerOf(item) : null;
        cell.SetItemData(item);
        lblItemName.Term = item.name;
        if (item.itemType == ItemType.Weapon) lblItemType.Term = weaponTerms[(int)item.weaponType];
        else if (isMaterial) lblItemType.Term = "Material";
        else lblItemType.Term = $"{item.characterType}";
        lblItemDes?.Term = item.description;
        lblHeroName?.Text = wearer is null ? "" : Texts.Format("worn_by", Texts.Get(wearer.name));
        rarity.SetItemType(item.gameItemType);
        itemStarUI.SetStar(isMaterial ? 0 : item.evolutionLevel);
        lvlLevel.Text = isMaterial ? "" : Texts.Format("lv", $"{item.level}/{ItemStats.MaxLevel(item)}");
        lblCP.Text = isMaterial ? "" : Texts.Format("cp_value", OstrelHelper.FormatNumber(new ItemPower(hero).Of(item)));
        var rank = ItemStats.Evolution(item).itemRank;
        lblRank?.Text = Texts.Format("rank_name", rank);
        imgRank?.Tint = GameAssetDataManager.instance.colorSettings.itemRanks[(int)rank];
        imgRank?.Node.IsOn = !isMaterial;
        gameItemDetail.Node.IsOn = !isMaterial;
        gameItemDetail.SetItemDetail(item, itemCompare);
        mapCollectOBj?.Node.IsOn = isMaterial;
        if (isMaterial) mapCollectOBj?.SetItemId(item.itemID);
    }
}
