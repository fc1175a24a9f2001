namespace Grimhold;

/// <summary>A recipe: what it makes, and from what.</summary>
public class CraftModel
{
    [Names("term")] public string name = "", description = "";
    /// <summary>The id of the recipe. It runs through the same ranges as the ids of items.</summary>
    public int craftId;
    public List<CraftItem> listCraftItems = [];
    public int numbCraftItem, prevCraftItems;
    [Names("picture")] public string spritePath = "";
    public int itemID;
    public long coinCraft;
    public GameItemsType gameItemType;
    public CharacterType characterType = CharacterType.All;

    // What the player has of it: the saved row, none before the first.
    CraftDBModel? state;

    public bool isHave => state is not null;
    public int numbCraft => state?.craftNumb ?? 0;

    public bool canCraft;

    public void Join(CraftDBModel owned) => state = owned;
}

public class CraftItem
{
    public string itemsType = "";
    [Names("term")] public string itemName = "";
    [Names("picture")] public string spritePath = "";
    public int itemId;
    public int numbItem;
}

[DataFile("game_craft_weapon_recipe", "game_craft_armor_recipe", "game_craft_artifact_recipe", "game_craft_material_recipe")]
public class ListCraftRecipeModel
{
    public List<CraftModel> listCraftModel = [];

    /// <summary>Puts owned recipes first; otherwise the order stays.</summary>
    public void SortListCraftModel() => listCraftModel = [.. listCraftModel.OrderByDescending(c => c.isHave)];
}
