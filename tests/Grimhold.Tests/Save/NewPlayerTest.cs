namespace Grimhold.Tests;

public class NewPlayerTest : SaveTest
{
    [Fact]
    public void BeginsWithTheConfiguredBalancesAndKeepsThem()
    {
        Start();
        var player = Save.Table<PlayerDataModel>().Single();
        Assert.Equal((1, 100.0, 100, 100, 1, 1), (player.id, player.money, player.diamond, player.stamina, player.level, player.vipLevel));
        Assert.Equal((1, 1, 0, 0, 1), (player.mainHero, player.zoneID, player.stageID, player.Tutorial, player.fixBug));
        Assert.Matches("^Guest [0-9]+$", player.name);

        Profile._playerdata.Tutorial = 1;
        Profile._playerdata.IncreaseMoney(50, CurrencySource.EndCampaign);
        Profile.SavePlayerData();
        Frame();
        StartAgain();
        Assert.Equal(150, Profile._playerdata.money);
    }
}
