/*
 * Checks the hero cards, perks and cases that ZombieSaveGameManager keeps. A test writes rows
 * straight into the database or makes changes through Store, and Load then restarts the world and
 * boots the game, so that what follows reads the saved state. Store and Cases look up the manager
 * at each use, so they don't hold on to one from before a restart.
 */
namespace Grimhold.Tests;

public class CardsPerksAndCasesTest : SaveTest
{
    static ZombieSaveGameManager Store => ZombieSaveGameManager.instance;
    static TreasureSaveData Cases => Store._treasureSaveData;

    static void Load()
    {
        World.Restart();
        GameHost.Boot();
    }

    [Fact]
    public void AllHeroesShareOnePoolOfCards()
    {
        // The row with -2 counts as nothing, so the pool is 5 + 7 = 12 and not 10. Hero 9 has no
        // row and still sees all of it.
        foreach (var (hero, cards) in new[] { (1, 5), (2, -2), (3, 7) }) Db.Insert(new HeroCardModel { heroID = hero, numbCard = cards });
        Load();
        Assert.Equal((12, 12), (Store.GetHeroCard(1), Store.GetHeroCard(9)));
        // Taking 20 from 12 stops at 0, and the second addition of int.MaxValue below must not
        // wrap around.
        Store.AddHeroCard(-20, 4);
        Load();
        Assert.Equal(0, Store.GetHeroCard(1));
        Store.AddHeroCard(int.MaxValue, 1);
        Store.AddHeroCard(int.MaxValue, 1);
        Assert.Equal(int.MaxValue, Store.GetHeroCard(1));
    }

    [Fact]
    public void APerkThatNoLongerExistsStopsNeitherTheOthersNorTheCases()
    {
        var known = GameAssetDataManager.GetReSearchSkillWithID(1)!;
        Db.Insert(new ReSearchSkillSaveModel { skillID = 999, level = 3 });
        Db.Insert(new ReSearchSkillSaveModel { skillID = 1, level = 9 });
        Load();
        var perk = Assert.Single(Store.listReSearchSkillModel);
        // Level 9 is cut to the perk's maximum; a maximum of 0 or less means that there is none.
        Assert.Equal((1, known.maxLevel > 0 ? Math.Min(9, known.maxLevel) : 9), (perk.skillID, perk.curLevel));
        Assert.Equal(1, Cases.GetTreasureKey(1));
    }

    [Fact]
    public void WhatCantBeReadIsAnErrorAndStopsNotTheCases()
    {
        ExpectError("cards and perks");
        Load();
        Db.Execute("drop table ReSearchSkillSaveModel");
        Store.InitAllData();
        Assert.Equal(1, Cases.GetTreasureKey(1));
    }

    [Fact]
    public void PerksAreLearntRaisedAndForgotten()
    {
        Load();
        var perk = new ReSearchSkillModel { skillID = 1 };
        Store.AddReSearchSkill(perk, 2);
        Store.AddReSearchSkill(perk, 1);
        // Adding a known perk raises it instead of listing it twice: 2 + 1, and this upgrade makes
        // 4.
        Store.UpgradeReSearchSkill(Store.listReSearchSkillModel[0]);
        Load();
        Assert.Equal(4, Assert.Single(Store._userData.listReSearchSkillSave).level);
        Store.RemoveResearchSkill(perk);
        Assert.Empty(Store.listReSearchSkillModel);
        Load();
        Assert.Empty(Store.listReSearchSkillModel);
    }

    [Fact]
    public void CasesAreCounted()
    {
        Load();
        Assert.Equal((1, 0, false), (Cases.GetTreasureKey(1), Cases.GetTreasureKey(2), Cases.CheckTruesureExist(2)));
        Store.AddTreasureKey(2, null, 0);
        Store.AddTreasureKey(2, null, 3);
        // The first argument is the number of keys. A given model's id goes before the last
        // argument, so this key joins the two of case 3.
        Store.AddTreasureKey(1, new TreaSureModel { id = 3 }, 0);
        Cases.SetTreasureKey(1, 0);
        Cases.SetProgressOpen(19);
        Cases.OpenTreasure(3, 2, true);
        Cases.OpenTreasure(3, 5, false);
        Cases.SetFreeTreasureOpen(15);
        Load();
        Assert.Equal((0, 3), (Cases.GetTreasureKey(1), Cases.GetTreasureKey(3)));
        // Seven cases were opened in all, but the progress moves only from 19 to 20.
        Assert.Equal((7, 20, 7, 15), (Cases.totalOpen, Cases.progressOpen, Cases.numbOpenTreaSure[3], Cases.freeTreasureOpen));
    }
}
