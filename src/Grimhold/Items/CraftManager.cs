namespace Grimhold;

/// <summary>The recipes: what they make, and how many of each the player has.</summary>
public sealed class CraftManager : Store<CraftManager>
{
    /// <summary>Those for weapons, then for armour, artifacts and materials.</summary>
    public List<CraftModel> listCraftAllModel = [];

    protected override void Load()
    {
        foreach (var file in Definitions.RecipeFiles) listCraftAllModel.AddRange(FileUtils.LoadJsonFile<ListCraftRecipeModel>(file).listCraftModel);
        foreach (var owned in Profile.listCraftModel) GetCraftModelByID(owned.craftID)?.numbCraft = owned.craftNumb;
    }

    public CraftModel? GetCraftModelByID(int craftID) => listCraftAllModel.Find(recipe => recipe.craftId == craftID);

    /// <summary>The player has the recipe and all that it takes, but for the coins. Materials are made without such a mark.</summary>
    public static bool CanCraft(CraftModel recipe) => recipe is { numbCraft: > 0, listCraftItems.Count: > 0 }
        && Crafting.ItemOf(recipe).itemType != ItemType.Material
        && recipe.listCraftItems.TrueForAll(ingredient => GetNumbMaterial(ingredient.itemId) >= ingredient.numbItem);

    /// <summary>What the player has of an ingredient: a single stack counts what it holds, several count one each.</summary>
    public static int GetNumbMaterial(int itemID)
    {
        var owned = Profile.GetItemCraftWithID(itemID);
        return owned.Count == 1 ? owned[0].numb : owned.Count;
    }
}
