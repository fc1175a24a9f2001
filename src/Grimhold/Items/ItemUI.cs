namespace Grimhold;

/// <summary>The cell of an item that the player has.</summary>
public sealed class ItemUI : Component
{
    public Image imgBg, imgItem;
    /// <summary>The picture of a weapon's kind, or of the class for which something is made.</summary>
    public Image imgItemType;
    /// <summary>The label of the level, or of how many there are of a material.</summary>
    public Label lblLevel;
    /// <summary>The portrait of who wears the item.</summary>
    public Image imgHero;
    public Node imgNews, selectObj;

    // What only a card tells.
    public Label? lblName, lblCP;
    public Image? imgRarity;
    public ItemStarUI? itemStarUI;

    public Signal<ItemUI> selected { get; set; } = new();

    [NotCopied] public ItemModel? curItems;

    public void SetItemData(ItemModel item)
    {
        curItems = item;
        var pictures = GameAssetDataManager.instance;
        imgBg.Sprite = pictures.itemRankSpriteAssetData.GetRankSprite(item.evolutionLevel);
        imgItem.Sprite = item.sprItem;
        bool isWeapon = item.itemType == ItemType.Weapon, isForAll = item.characterType == CharacterType.All;
        if (isWeapon) imgItemType.Sprite = pictures.weaponTypeSprAssetData.GetSprite(Enum.GetName(item.weaponType)!);
        else if (isForAll) imgItemType.Sprite = null;
        else imgItemType.Sprite = pictures.heroTypeSprAssetData.GetSprite(Enum.GetName(item.characterType)!);
        if (item.itemType == ItemType.Material) lblLevel.Write($"x{item.numb}");
        else lblLevel.WriteTerm("lv", item.level);
        var wearer = item.equip == 1 ? Equipment.WearerOf(item) : null;
        imgHero.Node.IsOn = wearer is not null;
        imgHero.Sprite = wearer?.portrait;
        imgNews.IsOn = wearer is null && Game.listNewItemID.Contains(item.counterID);
        lblName?.Term = item.name;
        imgRarity?.Tint = Rarity.ColourOf(item.gameItemType);
        itemStarUI?.SetStar(item.itemType == ItemType.Material ? 0 : item.evolutionLevel);
    }

    public void ShowPower(ItemPower scale)
    {
        if (lblCP is null || curItems is null) return;
        lblCP.Node.Parent!.IsOn = curItems.itemType != ItemType.Material;
        lblCP.Write($"{new ShortNumber(scale.Of(curItems))}");
    }

    /// <summary>Chooses the item, which is no longer new then.</summary>
    public void SelectItem()
    {
        if (curItems is null) return;
        Game.listNewItemID.Remove(curItems.counterID);
        imgNews.IsOn = false;
        selected.Raise(this);
    }
}
