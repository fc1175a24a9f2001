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
        Assert.False(CraftManager.CanCraft(recipe));

        Granter.Grant(new(BonusItems.BonusItemType.Recipe, 10, 1), CurrencySource.Other);
        Assert.True(CraftManager.CanCraft(recipe));

        Granter.RemoveItem(Profile.listItemMaterialModel.listItemModel[0], 1);
        Assert.False(CraftManager.CanCraft(recipe));
    }

    [Fact]
    public void SeveralStacksCountOneEach()
    {
        var weapon = Game.GetItemWithId(2)!;
        Profile.AddNewItems(weapon, 5);
        Assert.Equal(5, CraftManager.GetNumbMaterial(2));
        Profile.AddNewItems(weapon, 5);
        Assert.Equal(2, CraftManager.GetNumbMaterial(2));
    }

    [Fact]
    public void CopiesOfARecipeOutliveARestart()
    {
        Granter.Grant(new(BonusItems.BonusItemType.Recipe, 10, 2), CurrencySource.Other);
        Restart();
        Assert.Equal(2, Recipes.GetCraftModelByID(10)!.numbCraft);
    }
}
