namespace Grimhold;

/// <summary>One of the three places on a hero's screen that hold what the hero wears.</summary>
public sealed class ItemEquipController : Component
{
    public ItemType gameItemsType = ItemType.Weapon;
    public Image _imgBg, imgItem;
    /// <summary>The frame, in the colour of the rarity.</summary>
    public Image imgBoder;
    public Label lblLevel;
    /// <summary>The picture of what the hero's class could wear here.</summary>
    public Image imgEmpty;
    /// <summary>The mark that the player has a better item.</summary>
    public Node notifiNewWP;

    [NotCopied] public ItemModel? itemEquip;
    [NotCopied] public CharacterModel? hero;

    /// <summary>Shows an item, and no more: Equipment decides who wears what.</summary>
    public void EquipItem2(ItemModel? item, CharacterModel? hero)
    {
        itemEquip = item;
        this.hero = hero;
        imgItem.Node.IsOn = item is not null;
        imgEmpty.Node.IsOn = item is null;
        if (hero is not null) imgEmpty.Sprite = Definitions.Get<SpriteData>().GetSpirte(hero.characterTypes, gameItemsType);
        _imgBg.Sprite = item is null ? Sprites.Get("ui/cell_empty")
            : GameAssetDataManager.instance.itemRankSpriteAssetData.GetRankSprite(item.evolutionLevel);
        imgItem.Sprite = item?.sprItem;
        imgBoder.Node.IsOn = item is not null;
        imgBoder.Tint = Rarity.ColourOf(item?.gameItemType ?? GameItemsType.Common);
        lblLevel.Text = item is null ? "" : Texts.Format("lv", Math.Min(item.level, ItemStats.MaxLevel(item)));
        notifiNewWP.IsOn = hero is not null && item is not { isTest: true }
            && GameItemManager.GetInstance().GetStrongestItem(hero, gameItemsType) is not null;
    }

    /// <summary>Opens the list from which the player chooses an item. What a hero would bring can only be looked at.</summary>
    public void ChangeITem()
    {
        if (itemEquip is { isTest: true } brought)
            DetailGameItemController.Open(Reward.Of(brought) with { Level = brought.level, Rank = brought.evolutionLevel });
        else if (hero is not null) GamePopupController.instance?.Open<ChangeItemUI>("PopupChangeItem")?.ShowItemDetail(hero, gameItemsType);
    }
}
