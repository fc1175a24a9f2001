namespace Grimhold;

/// <summary>Presents an item just crafted, or an ally just bought. Both are the player's already.</summary>
public sealed class PopupCraftReward : Component
{
    public Label lblTitle, _txtItemName, _txtStatName, _txtStatValue;
    public Image _imgItemBG, _imgItemIcon, _imgGlow, _imgStatIcon;
    public GameItemTypeUI rarity;
    public HeroOutGameUI _alliesUI;
    public Node stat;

    public static void Open(ItemModel item) => Open().UpdateData(item);
    public static void Open(CharacterModel ally) => Open().ShowAlliesHero(ally);

    static PopupCraftReward Open() => PopupManager.Open("PopupCraftReward").Get<PopupCraftReward>()!;

    void UpdateData(ItemModel definition)
    {
        var item = ItemStats.Preview(definition, 1, 1);
        Show(item.name, item.gameItemType);
        (_imgItemBG.Sprite, _imgItemIcon.Sprite) = (Rarity.CellOf(item.gameItemType), item.sprItem);
        if (item.itemType == ItemType.Material) return;
        var main = ItemStats.Of(item, null).First();
        var face = ItemStats.FaceOf(main);
        (stat.IsOn, _imgStatIcon.Sprite, _txtStatName.Term, _txtStatValue.Text) = (true, Sprites.Get(face.Picture), face.Term, ItemStats.Text(main, ItemStats.Value(item, main)));
    }

    void ShowAlliesHero(CharacterModel ally)
    {
        Show(ally.name, ally.gameItemType);
        (lblTitle.Term, _imgItemBG.Node.IsOn, _alliesUI.Node.IsOn) = ("received", false, true);
        _alliesUI.setHeroData(ally);
    }

    void Show(string name, GameItemsType rare)
    {
        rarity.SetItemType(rare);
        (rarity.lblRare.Text, _imgGlow.Tint, _txtItemName.Term, stat.IsOn) = (Rarity.NameOf(rare).ToUpperInvariant(), Rarity.ColourOf(rare), name, false);
    }
}
