namespace Grimhold;

/// <summary>The socket of an ingredient, or of the recipe itself: how many are at hand, and how many it takes.</summary>
public sealed class MaterialRecipeItemUI : Component
{
    const float Beside = 190;

    public Image imgBg, imgMaterial;
    public Label lblName, lblNumb;
    public Color enough, tooFew;

    Reward shown;

    public void SetRecipeData(CraftModel recipe) => Show(new(BonusItems.BonusItemType.Recipe, recipe.craftId, 1), recipe.numbCraft);

    public void SetMaterialData(CraftItem ingredient) =>
        Show(Reward.Of(Definitions.Item(ingredient.itemId)!) with { Amount = ingredient.numbItem },
            CraftManager.GetNumbMaterial(ingredient.itemId));

    void Show(Reward needed, int atHand)
    {
        shown = needed;
        (imgBg.Sprite, imgMaterial.Sprite) = (Rarity.CellOf(Rarity.Of(needed)), GamePrefabsManager.instance.GetRewardSprite(needed));
        lblName.Term = needed.Term;
        lblNumb.Text = $"{atHand}/{needed.Amount}";
        lblNumb.Tint = atHand < needed.Amount ? tooFew : enough;
    }

    /// <summary>Writes the name outside of the ring, on the side where the slot stands. The recipe's name is on the plate.</summary>
    public void ShowNameBeside(float side)
    {
        lblName.Node.IsOn = shown.Kind != BonusItems.BonusItemType.Recipe;
        lblName.Node.X = side < -1 ? -Beside : Beside;
    }

    public void ShowItemDetail() => DetailGameItemController.Open(shown);
}
