namespace Grimhold;

/// <summary>What can be sold in one piece: a stack of an item, or all copies of a recipe.</summary>
/// <param name="Item">Of a recipe, what it makes.</param>
public readonly record struct Ware(ItemModel Item, CraftModel? Recipe = null)
{
    public static Ware Of(CraftModel recipe) => new(Definitions.Item(recipe.itemID)!, recipe);

    /// <summary>How many pieces there are to sell; 0 of what is worn or gone.</summary>
    public int Count => Recipe?.numbCraft ?? (GameItemManager.IsSpare(Item) ? Item.numb : 0);
}
