namespace Grimhold.Bench;

/// <summary>Makes whatever a recipe is there for; a few materials that lack are bought for gems.</summary>
sealed class Crafts : Habit
{
    const double ForAnItem = 0.2, ForMaterials = 0.1;

    public override void Follow()
    {
        if (!IsOpen("TabCraft") || !IsOpen("Recipes")) return;
        foreach (var recipe in CraftManager.GetInstance().listCraftAllModel.Where(recipe => Crafting.ItemOf(recipe).itemType != ItemType.Material))
            while (recipe.numbCraft > 0 && IsSmall(Crafting.PriceOf(recipe), ForAnItem))
            {
                if (IsSmall(Crafting.PriceOfMissing(recipe), ForMaterials)) Crafting.BuyMissing(recipe);
                if (!CraftManager.CanCraft(recipe) || !Crafting.Craft(recipe)) break;
            }
    }
}
