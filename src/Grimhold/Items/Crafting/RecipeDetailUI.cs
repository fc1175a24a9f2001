/*
 * Fills the card from one recipe, taking the type from the item that it makes and joining the
 * ingredients into a single text.
 */
namespace Grimhold;

/// <summary>The card of a recipe: what it makes, and from what.</summary>
public sealed class RecipeDetailUI : Component
{
    public Image imgCenter, imgItems;
    public Label lblItemName, lblItemDes, lblHeroType, lblIngredients;
    public GameItemTypeUI rarity;

    public void SetRecipeDetail(CraftModel recipe)
    {
        (imgCenter.Sprite, imgItems.Sprite) = (Rarity.CellOf(recipe.gameItemType), GamePrefabsManager.instance.GetImageRecipe(recipe));
        lblItemName.Term = new Reward(BonusItems.BonusItemType.Recipe, recipe.craftId, 1).Term;
        lblItemDes.Term = recipe.description;
        // The recipe's itemID must have a definition, for a missing one would throw here.
        lblHeroType.Term = $"{Definitions.Item(recipe.itemID)!.itemType}";
        rarity.SetItemType(recipe.gameItemType);
        rarity.lblRare.Text = Texts.Format("item_rarity", Rarity.NameOf(recipe.gameItemType).ToUpperInvariant());
        // One line for each ingredient: 3 of "Iron" reads "3 x Iron".
        lblIngredients.Text = string.Join('\n',
            recipe.listCraftItems.Select(ingredient => $"{ingredient.numbItem} x {Texts.Get(ingredient.itemName)}"));
    }
}
