/*
 * Crafts at the forge through the real screens and checks what is paid, what is made and what is
 * saved. Visit stocks the player and then walks to the sword's recipe, so ownership is settled
 * before the lists are built. Results are mostly read inside AfterRestart, which shows whether
 * they were saved and not merely displayed. Other tests cover missing ingredients, the order and
 * filters of the recipes, leaving during the show, and the lesson.
 */
namespace Grimhold.Tests;

public class CraftingTests : ItemScreenTest
{
    const int Sword = 3, Iron = 601, Feather = 604; // the sword takes 4 iron, 2 feathers and 1,500 coins

    static DetailCraftUI Forge => Scene.Single<DetailCraftUI>()!;

    /// <summary>
    /// Two copies of the recipe are granted, so one is left after a craft. The grants come before
    /// the taps because the forge shows what is owned when it opens.
    /// </summary>
    static void Visit(int iron, int feathers, double coins)
    {
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.Recipe, Sword, 2), CurrencySource.Other);
        if (iron > 0) Own(Iron, count: iron);
        if (feathers > 0) Own(Feather, count: feathers);
        Player.money = coins;
        Do("tap tabCraft", "wait 0.7", "tap btnForge", "tap RecipeCell#1", "mark");
    }

    [Fact]
    public void ACraftIsSavedBeforeItsShowAndWhatIsUsedUpStaysGone()
    {
        Visit(iron: 5, feathers: 2, coins: 1500);
        Do("tap btnCraft", "expect event craft_success craftID=3 item_rare=Rare");
        // The restart comes while the show is still running, so the craft must have been saved at
        // the tap. Of 5 iron 4 are used, and feathers and coins go down to exactly 0.
        Assert.Equal((1, 1, 0, 0.0, 1),
            AfterRestart(() => (CountOf(Sword), CountOf(Iron), CountOf(Feather), Player.money, Profile.GetCraftDBModel(Sword)!.craftNumb)));
    }

    [Theory]
    [InlineData(0, 0, 1499, "1", null)]
    [InlineData(0, 2, 1500, "2", "Not enough Moonlit Iron to craft this.")]
    [InlineData(4, 1, 1500, "2", "You still need 1 x Owl Feather to craft this.")]
    public void TheFirstThingThatLacksIsToldAndNothingIsTaken(int iron, int feathers, double coins, string region, string? message)
    {
        // Coins are checked first, then the ingredients in the recipe's order: with 1499 coins
        // nothing is said about the missing iron. The third row has one feather of two, hence the
        // 1 in its message.
        Visit(iron, feathers, coins);
        Do("tap btnCraft", $"expect event craft_fail region={region}");
        Assert.NotNull(Widget(message is null ? "PopupSystemsNoCoins" : $"\"{message}\""));
        Assert.Equal((0, iron, feathers, coins), (CountOf(Sword), CountOf(Iron), CountOf(Feather), Player.money));
    }

    [Fact]
    public void MissingMaterialsCostFiveGemsEach()
    {
        Player.diamond = 24;
        Visit(iron: 1, feathers: 0, coins: 0);
        // Missing are 3 iron and 2 feathers, and 5 x 5 = 25 gems. With 24 the purchase is refused,
        // with 25 it leaves none.
        Do("expect btnFillMaterial/price 25", "tap btnFillMaterial", "expect PopupSystemsNoGem", "key back", "wait 0.4");
        Player.diamond = 25;
        Do("tap btnFillMaterial", "expect not btnFillMaterial");
        Assert.Equal((4, 2, 0), AfterRestart(() => (CountOf(Iron), CountOf(Feather), Player.diamond)));
    }

    [Fact]
    public void EquipmentAsAnIngredientCannotBeBoughtAndGoesFromTheLowestLevelUp()
    {
        // The recipe belongs to shared game data, so its ingredients are put back in the finally
        // block. Otherwise later tests would craft from the changed list.
        var recipe = CraftManager.GetInstance().GetCraftModelByID(Sword)!;
        var ingredients = recipe.listCraftItems;
        try
        {
            recipe.listCraftItems = [new() { itemId = 2, numbItem = 2, itemName = "item_2" }];
            Visit(0, 0, 1500);
            Do("expect not btnFillMaterial");
            var (high, worn) = (Own(2, level: 9), Own(2));
            Own(2, level: 3);
            Own(2, level: 2);
            Equipment.Wear(Hero(1), worn);
            Do("tap btnCraft");
            // Levels 2 and 3 are used up. The worn one is spared although it was made without a
            // raised level, and level 9 is left because two were enough.
            Assert.Equal([high, worn], GameItemManager.ListOf(ItemType.Weapon).Where(item => item.itemID == 2));
        }
        finally { recipe.listCraftItems = ingredients; }
    }

    [Fact]
    public void TheSceneMayEndInTheMiddleOfTheShow()
    {
        Visit(iron: 4, feathers: 2, coins: 1500);
        // There is no assertion: the test passes if the show, cut off by the new scene, raises no
        // error in the two seconds after it.
        Do("tap btnCraft", "wait 1", "scene HomeScene2", "wait 2");
    }

    [Fact]
    public void TheRewardComesAfterFourSecondsAndLeavingTheShowBlocksNothing()
    {
        Visit(iron: 8, feathers: 4, coins: 3000);
        // The two waits stand around the fourth second: nothing at 3.8, the reward at 4.4.
        Do("tap btnCraft", "wait 3.8", "expect not PopupCraftReward", "wait 0.6", "tap btnClaim", "wait 1.8");
        Assert.Equal(Sword, Forge.curRecipe?.craftId); // there is another copy of it
        // This time the show is left after 0.2 seconds. The lock on input must go with it, and the
        // sword still counts, which makes two.
        Do("tap btnCraft", "wait 0.2", "tap btnItems", "tap btnForge", "expect not bgLockAction",
            "expect not RecipeCell");
        Assert.Equal(2, CountOf(Sword));
    }

    [Fact]
    public void WhatCanBeMadeStandsFirstAndAFilterReplacesTheLast()
    {
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.Recipe, 209, 5), CurrencySource.Other);
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.Recipe, 12, 3), CurrencySource.Other);
        Visit(iron: 4, feathers: 2, coins: 0);
        // The sword leads although there are no coins, so the order looks at materials and not at
        // the price.
        Assert.Equal([Sword, 209, 12], Listed());
        Do("tap RecipeFilter#1");
        Assert.Equal([Sword, 12], Listed());
        Do("tap RecipeFilter#6");
        Assert.Equal([209], Listed());
        var forge = Scene.All<ListItemRecipeUI>().Single();
        // In debug mode the list goes beyond the three recipes that are owned.
        forge.isdebug = true;
        forge.ReloadItem();
        Assert.True(Listed().Count() > 3);

        static IEnumerable<int> Listed() =>
            Scene.All<ItemRecipeUI>().Where(cell => cell.Node.IsActive).OrderBy(cell => cell.Node.X)
                .Select(cell => cell.curRecipe!.craftId);
    }

    [Fact]
    public void TheLessonWaitsAtTheForgeForWhoCouldNotPay()
    {
        Player.money = 0;
        // The first visit is made without coins, so the lesson does not start. It must not appear
        // on the fight tab either once there is money, but only back at the forge, where it costs
        // the 300.
        Do("store lesson.TutorialCraft 0", "tap tabCraft", "wait 0.7", "tap btnForge", "wait 0.6", "tap \"Fight\"", "wait 0.7");
        Player.money = 300;
        Do("wait 0.6", "expect not TutorialCraft", "tap tabCraft", "learn");
        Assert.Equal(0, Player.money);
    }

    [Fact]
    public void TheLessonsGiftComesOnce()
    {
        Own(Feather, count: 5);
        Player.money = 300;
        Do("store lesson.TutorialCraft 0", "tap tabCraft", "wait 0.7", "tap btnForge", "wait until TutorialCraft");
        Assert.Equal((5, 2), AfterRestart(() => (CountOf(Feather), CountOf(605))));
        // Selling the gift makes a second one visible: any count above 0 after the next visit
        // would mean it was given again.
        Selling.Sell([new(Profile.GetItemModelWithID(605)!._itemModel!)]);
        Do("scene HomeScene2", "wait 1", "tap tabCraft", "wait 0.7", "tap btnForge", "wait 1");
        Assert.Equal(0, CountOf(605));
    }
}
