namespace Grimhold;

/// <summary>A recipe: what it makes, and from what.</summary>
public class CraftModel
{
    [Names("term")] public string name = "", description = "";
    /// <summary>Runs through the same ranges as the ids of items.</summary>
    public int craftId;
    public List<CraftItem> listCraftItems = [];
    public int itemID;
    public long coinCraft;
    public GameItemsType gameItemType;
    public CharacterType characterType = CharacterType.All;

    /// <summary>How many the player has.</summary>
    public int numbCraft;
}

public class CraftItem
{
    public int itemId;
    public int numbItem;
}

[DataFile("game_craft_weapon_recipe", "game_craft_armor_recipe", "game_craft_artifact_recipe", "game_craft_material_recipe")]
public class ListCraftRecipeModel
{
    public List<CraftModel> listCraftModel = [];
}
