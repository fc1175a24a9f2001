/*
 * Opens the popup by its name and fills it for an item or for an ally. Both ways go through Show
 * first, which sets the name and rarity and hides the stat row, and then add their own picture.
 * Nothing is granted here.
 */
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
        // Previewed at level 1 and rank 1, so the stat shown is that of a fresh item.
        var item = ItemStats.Preview(definition, 1, 1);
        Show(item.name, item.gameItemType);
        _imgItemBG.Sprite = Rarity.CellOf(item.gameItemType);
        _imgItemIcon.Sprite = item.sprItem;
        // A material keeps the stat row hidden, as Show left it. Other items need at least one
        // stat, since First throws on an empty sequence.
        if (item.itemType == ItemType.Material) return;
        var main = ItemStats.Of(item, null).First();
        var face = ItemStats.FaceOf(main);
        _txtStatValue.Text = ItemStats.Text(main, ItemStats.Value(item, main));
        stat.IsOn = true;
        _imgStatIcon.Sprite = Sprites.Get(face.Picture);
        _txtStatName.Term = face.Term;
    }

    void ShowAlliesHero(CharacterModel ally)
    {
        Show(ally.name, ally.gameItemType);
        lblTitle.Term = "received";
        // The item's cell makes way for the ally's figure.
        _imgItemBG.Node.IsOn = false;
        _alliesUI.Node.IsOn = true;
        _alliesUI.setHeroData(ally);
    }

    void Show(string name, GameItemsType rare)
    {
        rarity.SetItemType(rare);
        rarity.lblRare.Text = Rarity.NameOf(rare).ToUpperInvariant();
        _imgGlow.Tint = Rarity.ColourOf(rare);
        _txtItemName.Term = name;
        stat.IsOn = false;
    }
}
