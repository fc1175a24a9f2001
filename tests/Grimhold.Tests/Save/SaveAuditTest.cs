namespace Grimhold.Tests;

/// <summary>What the monkey asks after every press.</summary>
public class SaveAuditTest : GameTest
{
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
        var (save, player, gems) = (Db, Player, Player.diamond);
        FindsNothing();

        Player.loginDay++; // and nobody saves it
        Finds("loginDay");
        Player.loginDay--;
        Profile.GetMainHeroWithId(1)!.level++; // only the record that screens show
        Finds("level from 21 to 20");
        Profile.GetMainHeroWithId(1)!.level--;
        Db.DeleteAll<StarRewardDBModel>();
        Finds("claimed from 1 to 0");
        Assert.True(StarRewardManager.GetInstance().IsClaimed(1));

        Assert.Equal((save, player, gems), (Db, Player, Player.diamond));
        Assert.Equal(gems, AfterRestart(() => Player.diamond));
    }

    [Fact]
    public void WhatItReadsTouchesNeitherSaveNorListeners()
    {
        Do("progress 7 5");
        var tables = new List<string?>();
        Db.Written = tables.Add;
        FindsNothing();
        Assert.Empty(tables);
        Player.loginDay = 77;
        Profile.SavePlayerData();
        World.Now.EndFrame();
        Assert.Equal(["PlayerDataModel"], tables);
        Assert.Equal(77, AfterRestart(() => Player.loginDay));
    }
}
