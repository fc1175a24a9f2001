/*
 * Checks when a recipe can be crafted, how owned material is counted and how recipes are sorted.
 * Items go in through Granter or Profile, and CraftManager is asked for the result; its canCraft
 * flags and counter are brought up to date by CheckCanCraftItem, which has to run after the items
 * change.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Tests;

public class CraftTests : ProfileTest
{
    static CraftManager Recipes => CraftManager.GetInstance();

    [Fact]
    public void ARecipeIsReadyWhenAllItsPartsAreThere()
    {
        var recipe = Recipes.GetCraftModelByID(10)!;
        foreach (var part in recipe.listCraftItems) Granter.Grant(new(Material, part.itemId, part.numbItem), CurrencySource.Other);
        // Parts without the recipe itself are not enough.
        Assert.Equal((false, 0), (recipe.canCraft, Recipes.numbCanCraft));

        Granter.Grant(new(BonusItems.BonusItemType.Recipe, 10, 1), CurrencySource.Other);
        // Cleared so that the next check has to raise it.
        GameNotifiManager.GetInstance().changeItemRecipe = false;
        Recipes.CheckCanCraftItem();
        Assert.Equal((true, 1, true), (recipe.canCraft, Recipes.numbCanCraft, GameNotifiManager.GetInstance().changeItemRecipe));

        // One missing piece of one part makes the recipe unready again.
        Granter.RemoveItem(Profile.listItemMaterialModel.listItemModel[0], 1);
        Recipes.CheckCanCraftItem();
        Assert.Equal((false, 0), (recipe.canCraft, Recipes.numbCanCraft));
    }

    [Fact]
    public void SeveralStacksCountOneEach()
    {
        var weapon = Game.GetItemWithId(2)!;
        Profile.AddNewItems(weapon, 5);
        Assert.Equal(5, CraftManager.GetNumbMaterial(2));
        Profile.AddNewItems(weapon, 5);
        // A single stack counts its pieces, 5 here; two stacks count as 2, whatever they hold.
        Assert.Equal(2, CraftManager.GetNumbMaterial(2));
    }

    [Fact]
    public void OwnedRecipesStandFirstAfterTheNextStart()
    {
        // The last recipe is taken because it can come first only by being owned.
        var last = Recipes.GetListCraftWeapon()[^1].craftId;
        Granter.Grant(new(BonusItems.BonusItemType.Recipe, last, 2), CurrencySource.Other);
        Restart();
        var first = Recipes.GetListCraftWeapon()[0];
        Assert.Equal((last, true, 2), (first.craftId, first.isHave, first.numbCraft));
        Assert.Same(first, Recipes.GetListCraftAll()[0]);
    }
}
