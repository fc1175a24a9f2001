namespace Grimhold.Bench;

/// <summary>The habit of making whatever there is a recipe for; a few materials that lack are bought for gems.</summary>
sealed class Crafts : Habit
{
    const double ForAnItem = 0.2, ForMaterials = 0.1;

    public override void Follow()
    {
        if (!IsOpen("TabCraft") || !IsOpen("Recipes")) return;
        var crafts = CraftManager.GetInstance();
        foreach (var recipe in crafts.GetListCraftWeapon().Concat(crafts.GetListCraftArmor()).Concat(crafts.GetListCraftArtifact()))
            while (Profile.GetCraftDBModel(recipe.craftId) is { craftNumb: > 0 } && IsSmall(Crafting.PriceOf(recipe), ForAnItem))
            {
                if (IsSmall(Crafting.PriceOfMissing(recipe), ForMaterials)) Crafting.BuyMissing(recipe);
                if (!recipe.listCraftItems.TrueForAll(crafts.CheckMaterialCraft) || !Crafting.Craft(recipe)) break;
            }
    }
}
