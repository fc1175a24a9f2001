namespace Grimhold;

/// <summary>The page below the forge: recipes, or the materials at hand.</summary>
public sealed class CraftTabController : Component
{
    public Toggle btnRecipe;
    public Node recipes, listMaterialUI;

    protected override void OnEnabled() => btnRecipe.Value = true;

    public void ShowRecipes(bool on) => (recipes.IsOn, listMaterialUI.IsOn) = (on, !on);

    public void ShowItem(ItemUI cell) => ItemDetailUIController.Open(cell.curItems!);
}
