/*
 * Gives a player progress, money, stars and settings, resets the game through its own settings
 * popup and restarts it at once. What is left is then compared with a fresh start, except for the
 * language, the device id and the server's file, which have to survive.
 */
namespace Grimhold.Tests;

public class FullResetTests : GameTest
{
    [Fact]
    public void AllProgressGoesButLanguageAndDeviceStay()
    {
        Do("language German", "progress 4 5 1:20 2 cannon1");
        Player.diamond = 777;
        StarRewardManager.GetInstance().ClaimStarReward(1);
        Property.SetInt("some.mark", 1);
        Prefs.SetInt("choose_hero", 1);
        var (device, server) = (Device.Id, DataFolder.PathOf("server.sqlite"));
        // The reset has to leave this file alone, which can only be checked if there is one.
        if (!File.Exists(server)) File.WriteAllBytes(server, []);

        // Answering no comes first and has to leave the player in the home scene.
        Do("open PopupSystemsSettings", "wait 0.5", "tap btnReset", "wait 0.5", "tap btnNo", "wait 1", "expect scene HomeScene2");
        Do("tap btnReset", "wait 0.5", "tap btnYes", "wait until scene Splash", "wait 0.1");
        Restart(); // killed before the splash has read anything

        Assert.Equal((0, new StagePlace(1, 0), 0), (Player.Tutorial, StagePlace.Cleared, GameStageManager.GetInstance().GetTotalStar()));
        Assert.NotEqual(777, Player.diamond);
        Assert.Equal((0, 5, 1), (Player.raidTicket, Player.coinLootBox, Player.gemLootBox));
        Assert.Equal((0, 0, 0), (Profile.listMainHeroesDB.Count, CannonManager.GetInstance().listCannonDBModel.Count,
            CastleManager.GetInstance().curCastleDBModel.mainHero2));
        Assert.Equal((false, 0, 0),
            (StarRewardManager.GetInstance().IsClaimed(1), Property.GetInt("some.mark"), Prefs.GetInt("choose_hero")));
        Assert.Equal(("German", device, true), (Prefs.GetText("save_language"), Device.Id, File.Exists(server)));
        // The new player's row has to replace the old one, not stand beside it.
        Assert.Single(Db.Table<PlayerDataModel>());
    }
}
