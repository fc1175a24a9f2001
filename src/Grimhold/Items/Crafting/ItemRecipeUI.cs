namespace Grimhold;

/// <summary>The cell of a recipe that the player has.</summary>
public sealed class ItemRecipeUI : Component
{
    public Image imgCenter, imgRecipe;
    /// <summary>The picture of what kind of thing the recipe makes.</summary>
    public Image imgRecipeType;
    public Label lblName, lblNumb;
    public Node selectObj;
    public Node? imgNews, canCraftObj;
    public Signal<ItemRecipeUI> selected { get; set; } = new();

    [NotCopied] public CraftModel? curRecipe;

    public void SetRecipeData(CraftModel recipe)
    {
        curRecipe = recipe;
        (imgCenter.Sprite, imgRecipe.Sprite) = (Rarity.CellOf(recipe.gameItemType), GamePrefabsManager.instance.GetImageRecipe(recipe));
        imgRecipeType.Sprite = Crafting.ItemOf(recipe).sprItem;
        lblName.Term = recipe.name;
        lblNumb.Write($"x{recipe.numbCraft}");
        imgNews?.IsOn = Game.listNewRecipeID.Contains(recipe.craftId);
        canCraftObj?.IsOn = recipe.canCraft;
    }

    /// <summary>Chooses the recipe, which is no longer new then.</summary>
    public void SelectRecipe()
    {
        if (curRecipe is null) return;
        if (imgNews is not null) Game.listNewRecipeID.Remove(curRecipe.craftId);
        SetRecipeData(curRecipe);
        selected.Raise(this);
    }
}
