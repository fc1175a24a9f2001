/*
 * Follows one weapon the whole way: a stage is won, its drops are crafted into a sword, two more
 * are bought, the three are fused and the hero puts the result on. Each step uses what the one
 * before it left in the profile, so their order is fixed, and the restart at the end shows that
 * all of it was saved.
 */
namespace Grimhold.Tests;

public class FromDropToHeroTests : GameTest
{
    [Fact]
    public void WhatAStageDropsIsCraftedFusedAndHandedToAHero()
    {
        // This time the recipe and the feathers fall for sure; the iron is bought.
        var level = MapManager.GetInstance().GetLevel(new StagePlace(3, 7).Entry)!;
        // The rates are raised for each mode before the stage starts, so chance plays no part. A
        // minimum of 2 covers the feathers of one sword.
        foreach (var drop in level.listBonusMaterial)
        {
            drop.materialRate = drop.materialRateNormal = drop.materialRateHard = 100;
            drop.minNumbMaterial = 2;
        }
        foreach (var drop in level.listBonusRecipe) drop.recipeRate = drop.recipeRateNormal = drop.recipeRateHard = 100;
        Do("ads none");
        ProgressCommand.Make("3 6");
        StageCommand.Start("3 7 1:30");
        Until(() => GamePlayController.instance is { gameStatus: GameStatus.Play });
        // Stops after 200 rounds even if the battle never ends. The wait for PopupWin then
        // decides.
        for (int second = 0; second < 200 && GamePlayController.instance!.gameStatus == GameStatus.Play; second++) Do("hurt 100", "wait 1");
        Do("wait until PopupWin", "wait 5", "tap PopupWin/btnHome", "wait until scene HomeScene2", "wait 3");
        // Four iron at 5 gems make 20, and two more swords cost 120 each. The final 0 shows that
        // nothing else was charged.
        Player.diamond = 20 + 2 * 120;

        Do("tap tabCraft", "wait 0.7", "tap btnForge", "tap RecipeCell", "tap btnFillMaterial", "tap btnCraft",
            "wait until PopupCraftReward", "wait 2.2", "tap btnClaim", "wait 0.4");
        Do("tap btnItems", "tap \"Moon Sword\"", "wait 0.5");
        for (int copy = 0; copy < 2; copy++) Do("tap PopupItem/btnBuy", "wait 0.4", "tap btnYes", "wait 0.4");
        Do("tap btnQuickFusion", "wait 0.5", "tap PopupQuickFusion/btnFusion", "wait until btnGoOn", "key back", "wait 0.5", "key back",
            "wait 0.5");
        Do("tap tabHeroes", "wait 0.7", "tap itemEquipWeapon", "wait 0.5", "tap \"Equip\"");

        Restart();
        var worn = Equipment.WornBy(Profile.GetMainHeroWithId(1)!, ItemType.Weapon)!;
        // Three swords of rank 1 have become one of rank 2.
        Assert.Equal((3, 2, 0), (worn.itemID, worn.evolutionLevel, Player.diamond));
    }
}
