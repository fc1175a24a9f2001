/*
 * Opens the world map at a given progress and checks its cities, pages, filters, play modes and
 * postcards. GoHome and Star prepare the stage records before btnMap is tapped, since the map has
 * to show them as it opens. Stages lists the ids of the cells that meet a condition, so a whole
 * page is compared as one string.
 */
namespace Grimhold.Tests;

public class WorldMapTests : HomeTest
{
    static WorldMapControl Map => Scene.Single<WorldMapControl>()!;
    static string Stages(Predicate<StageCellUI> which) =>
        string.Join(' ', Map.listStageCell.Where(cell => which(cell)).Select(cell => cell.stageID));

    /// <summary>
    /// Works on zone 1 only and saves the row after changing it. The stage must exist already, or
    /// the lookup fails.
    /// </summary>
    static void Star(int stage, int stars)
    {
        var row = GameStageManager.GetInstance().GetGameStage(1, stage)!;
        row.numbStar = stars;
        GameStageManager.GetInstance().SaveGameStage(row);
    }

    [Fact]
    public void TheMapOpensWhereThePlayerStands()
    {
        GoHome(4, 7);
        GameStageManager.GetInstance().UnlockStage(4, 8);
        Tap("btnMap");
        // Stages are numbered through all zones: 4-8 is 3 x 10 + 8 = 38. Three zones make a city,
        // so the fourth is the first page of the second city.
        Assert.Equal(("II. Chicago", "1/3", "Stage 38"), (Map.lblCityName.Text, Map.lblPage.Text, Map.lblCurStage.Text));
        Assert.Equal("1 2 3 4 5 6 7 8", Stages(cell => cell.unlocked));
        Assert.Equal((true, true, true), (Map.listCity[0].done.IsOn, Map.listCity[1].now.IsOn, Map.listCity[2].locked.IsOn));
        Tap(Map.listStageCell[2].Node);
        Assert.Equal("II. Chicago - Stage 33", Scene.Single<RaidLevelController>()!._txtLevel.Text);
    }

    [Fact]
    public void PagesAndCitiesShowTheirStages()
    {
        GoHome(4, 7);
        Tap("btnMap");
        Tap("btnNext");
        Tap("btnNext");
        Assert.False(Map.btnNext.IsInteractable);
        Map.SelectCity(0);
        // A city that has been passed opens at its last page, whose first stage is 2 x 10 + 1 =
        // 21.
        Assert.Equal(("I. New York", "3/3", "Stage 21"), (Map.lblCityName.Text, Map.lblPage.Text, Map.listStageCell[0].lblLevel.Text));
    }

    [Fact]
    public void FiltersLeaveWhatLacksStars()
    {
        GoHome(1, 5);
        Star(2, 1);
        Star(3, 2);
        Tap("btnMap");
        Map.FilterLevelStar(WorldMapControl.FilterStar.Star_2, on: true);
        // The filter asks for exactly two stars, so stage 3 stays and stage 2 with one star goes.
        // Stages 6 to 10, not yet won, stay in any case.
        Assert.Equal("3 6 7 8 9 10", Stages(cell => cell.Node.IsOn));
        Map.FilterLevelStar(WorldMapControl.FilterStar.Star_3, on: true);
        // The new filter replaces the former one, otherwise stage 3 would still be listed.
        Assert.Equal("1 4 5 6 7 8 9 10", Stages(cell => cell.Node.IsOn));
    }

    [Theory]
    [InlineData(4, CampaignPlayMode.Normal, "900")]
    [InlineData(5, CampaignPlayMode.Nightmare, "1.8K")]
    public void NightmaresBeginWithTheFifteenthStage(int stage, CampaignPlayMode mode, string coins)
    {
        GoHome(2, stage);
        // The player has chosen nightmare in both cases. At 2-4 the map still falls back to
        // normal, as the fifteenth stage is 10 + 5, or 2-5.
        CampaignPlayModeAssetData.SetCampaignPlayMode((int)CampaignPlayMode.Nightmare);
        Tap("btnMap");
        Map.PrevAction();
        Assert.Equal((mode, coins), (Game.campaignPlayMode, Map.listStageCell[0].lblCoins.Text));
        // The fallback must not overwrite the stored choice.
        Assert.Equal(1, CampaignPlayModeAssetData.GetCampaignPlayMode());
    }

    /// <summary>Older saves have lost some of them.</summary>
    [Fact]
    public void StagesOfWonZonesHaveStars()
    {
        GoHome(2, 3);
        Star(4, 0);
        Tap("btnMap");
        Map.PrevAction();
        // The zone has been won, so visiting its page turns the missing stars into three.
        Assert.Equal(3, GameStageManager.GetInstance().GetGameStage(1, 4)!.numbStar);
    }

    [Fact]
    public void PostcardsGoRound()
    {
        GoHome(4, 7);
        Tap("btnMap");
        Tap("btnCity");
        var cards = Scene.Single<CityMapDetailUI>()!;
        cards.PrevAction();
        cards.PrevAction();
        // Two steps back from the second city pass the first one and wrap round to the eleventh. A
        // swipe to the left goes forward again, over the same seam.
        Assert.Equal("XI. Dubai", cards.lblTitle.Text);
        cards.OnSwipeDelagate(SwipeTouchDirection.Left);
        Assert.Equal("I. New York", cards.lblTitle.Text);
    }
}
