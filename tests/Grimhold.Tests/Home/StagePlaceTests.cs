/*
 * Checks the arithmetic of stages: which comes next, how zones and cities count them and what they
 * pay. Ten stages make a zone and three zones a city.
 */
namespace Grimhold.Tests;

public class StagePlaceTests : HomeTest
{
    [Theory]
    [InlineData(1, 0, 1, 1)]
    [InlineData(1, 4, 1, 5)]
    [InlineData(2, 0, 2, 1)]
    [InlineData(3, 9, 3, 10)]
    [InlineData(34, 0, 33, 10)] // all won: the last one stays
    public void TheNextStageFollowsTheLastOneWon(int zone, int stage, int nextZone, int nextStage)
    {
        GoHome(zone, stage);
        Assert.Equal(new StagePlace(nextZone, nextStage), StagePlace.Next);
    }

    /// <summary>
    /// The text counts the stage to be fought, not those won: after 4 6 comes the seventh stage of
    /// the second city.
    /// </summary>
    [Theory]
    [InlineData(3, 9, "30/30")]
    [InlineData(4, 6, "7/30")]
    public void HomeTellsHowFarTheCityIsAsItsBarShows(int zone, int stage, string progress)
    {
        GoHome(zone, stage);
        var home = Scene.Single<GameModeCampaignHomeControl>()!;
        Assert.Equal(progress, home.lblCityProgress.Text);
        Assert.Equal(progress, $"{home.imgCityProgress.Fill * StagePlace.CityStages:0}/{StagePlace.CityStages}");
    }

    /// <summary>
    /// A win without stars does not move the player on, so the next stage stays 4 and does not
    /// become 5.
    /// </summary>
    [Fact]
    public void AStageWithoutAStarIsFoughtAgain()
    {
        GoHome(1, 4, stars: 0);
        Assert.Equal(new StagePlace(1, 4), StagePlace.Next);
    }

    /// <summary>
    /// The index is (zone - 1) * 10 + stage. Cities count from 0 and pages from 1: zone 33 gives 32
    /// / 3 = 10 and 32 % 3 + 1 = 3.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1, 0, 1)]
    [InlineData(3, 10, 30, 0, 3)]
    [InlineData(4, 1, 31, 1, 1)]
    [InlineData(33, 10, 330, 10, 3)]
    public void StagesAreCountedThroughZonesAndCities(int zone, int stage, int index, int city, int page)
    {
        var place = new StagePlace(zone, stage);
        Assert.Equal((index, city, page), (place.Index, place.City, place.Page));
        // At must be the exact reverse of Index.
        Assert.Equal(place, StagePlace.At(index));
    }

    /// <summary>
    /// Nightmare pays double, so the mode must be set before Coins and Scrap are read.
    /// </summary>
    [Theory]
    [InlineData(1, 1, CampaignPlayMode.Normal, 900, 200)]
    [InlineData(1, 1, CampaignPlayMode.Nightmare, 1800, 400)]
    [InlineData(4, 1, CampaignPlayMode.Normal, 5619, 1148)]
    public void AStagePaysByItsNumberAndCity(int zone, int stage, CampaignPlayMode mode, double coins, double scrap)
    {
        Start();
        Game.campaignPlayMode = mode;
        Assert.Equal((coins, scrap), (new StagePlace(zone, stage).Coins, new StagePlace(zone, stage).Scrap));
    }
}
