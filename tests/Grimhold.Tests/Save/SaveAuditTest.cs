/*
 * Checks SaveAudit.Differences, which compares the running game with what a restart would read
 * from the save. The tests make a difference by changing memory without saving, or by deleting
 * rows behind the game's back, and undo the changes in memory so that they don't pile up. They
 * also check that the audit itself leaves the open save and the player alone.
 */
namespace Grimhold.Tests;

/// <summary>Tests of the audit that the monkey makes after every press.</summary>
public class SaveAuditTest : GameTest
{
    /// <summary>
    /// The frame is ended first, because changes are written then and would otherwise be reported
    /// as lost.
    /// </summary>
    static void Finds(string part)
    {
        World.Now.EndFrame();
        Assert.Contains(SaveAudit.Differences(), difference => difference.Contains(part));
    }

    static void FindsNothing()
    {
        World.Now.EndFrame();
        Assert.Empty(SaveAudit.Differences());
    }

    [Fact]
    public void ItFindsWhatARestartWouldLoseAndLeavesTheGameAsItIs()
    {
        Do("progress 7 5 1:20 ally1", "reward ItemWeapon 7, Gem 50");
        StarRewardManager.GetInstance().ClaimStarReward(1);
        var quest = DailyQuestManager.GetInstance().listDailyQuestModels[0];
        DailyQuestManager.GetInstance().SaveQuestData(quest);
        var save = Db;
        var player = Player;
        var gems = Player.diamond;
        FindsNothing();

        Player.loginDay++; // and nobody saves it
        Finds("loginDay");
        Player.loginDay--;
        Profile.GetMainHeroWithId(1)!.level++; // only the record that screens show
        // The value in memory comes first, then the one a restart would read.
        Finds("level from 21 to 20");
        Profile.GetMainHeroWithId(1)!.level--;
        Db.DeleteAll<StarRewardDBModel>();
        Finds("claimed from 1 to 0");
        Assert.True(StarRewardManager.GetInstance().IsClaimed(1));

        Assert.Equal((save, player, gems), (Db, Player, Player.diamond));
        Assert.Equal(gems, AfterRestart(() => Player.diamond));
    }

    [Fact]
    public void RecipesWallSoldItemsAndAlliesAreInMemoryAsARestartReadsThem()
    {
        Do("progress 1 3");
        Assert.Equal(0, Save.GetNumbAlliesEpic());
        var weapon = Profile.AddNewItems(Game.GetItemWithId(7)!, 1)._itemModel!;
        foreach (var (kind, id) in new[] { (BonusItems.BonusItemType.Recipe, 3), (BonusItems.BonusItemType.AllyHero, 6) })
            GameItemManager.GetInstance().Grant(new(kind, id, 1), CurrencySource.Other);
        GameItemManager.GetInstance().RemoveItem(weapon, 1);
        Assert.True(CastleUpgrade.TryUpgrade());
        FindsNothing();
        Assert.Equal(1, Save.GetNumbAlliesEpic());
    }

    [Fact]
    public void WhatItReadsTouchesNeitherSaveNorListeners()
    {
        Do("progress 7 5");
        var tables = new List<string?>();
        Db.Written = tables.Add;
        FindsNothing();
        Assert.Empty(tables);
        // A real save afterwards shows that the hook still listens; without it, the empty list
        // above would prove nothing.
        Player.loginDay = 77;
        Profile.SavePlayerData();
        World.Now.EndFrame();
        Assert.Equal(["PlayerDataModel"], tables);
        Assert.Equal(77, AfterRestart(() => Player.loginDay));
    }
}
