/*
 * Checks how popups of the home screen open and close, which stage a lesson leads to and which
 * offers fit a player. The popup tests begin with GoHome, while the offers are computed without a
 * screen.
 */
namespace Grimhold.Tests;

public class HomePopupTests : HomeTest
{
    [Fact]
    public void QuickFingersOpenOneThingAndCloseNothing()
    {
        GoHome(2, 3);
        Popups.ShowPopupCampaignDetail();
        Play(0.1);
        // Both calls come 0.1 seconds after the first opening and change nothing; after 0.4 more
        // the same close works.
        Popups.ShowCity(0);
        Popups.ClosePopup();
        Assert.Equal("PopupSystemCampaignDetail", OpenHere());
        Play(0.4);
        Popups.ClosePopup();
        Assert.Equal("", OpenHere());
    }

    [Fact]
    public void TheBackKeyClosesOneAfterTheOther()
    {
        GoHome(2, 3);
        Tap("btnMap");
        Tap("btnQuickPlay");
        Assert.Equal("PopupSystemCampaignDetail PopupRaidLevel", OpenHere());
        PressBack();
        Assert.Equal("PopupSystemCampaignDetail", OpenHere());
        PressBack();
        Assert.Equal(("", ""), (OpenHere(), OpenPopups()));
        // With nothing left to close, the back key asks about quitting.
        PressBack();
        Assert.Equal("PopupSystemsQuitGame", OpenPopups());
    }

    /// <summary>
    /// The popup opens only where the last won stage and the tutorial step fit together; null means
    /// it stays shut.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 2, "I. New York - Stage 2")]
    [InlineData(1, 3, 5, "I. New York - Stage 4")]
    [InlineData(1, 3, 4, null)]
    [InlineData(2, 1, 2, null)]
    public void LessonsLeadIntoTheNextStage(int zone, int stage, int tutorial, string? opened)
    {
        GoHome(zone, stage, tutorial: tutorial);
        Assert.Equal(opened, Scene.Single<RaidLevelController>()?._txtLevel.Text);
    }

    /// <summary>
    /// Order counts: at zone 10 with nothing bought, 3011 must come before 3006.
    /// </summary>
    [Theory]
    [InlineData(3, new[] { 20, 21 }, new int[0])]
    [InlineData(4, new[] { 20, 21 }, new[] { 4000 })]
    [InlineData(9, new[] { 3002 }, new[] { 3003 })]
    [InlineData(10, new[] { 3011, 3007 }, new[] { 3008, 3009, 3010, 3012 })]
    [InlineData(10, new[] { 3011 }, new[] { 3006 })]
    [InlineData(10, new int[0], new[] { 3011, 3006 })]
    public void OffersFitTheZoneAndWhatWasBought(int zone, int[] bought, int[] offered) =>
        Assert.Equal(offered, FittingOffers.Of(zone, bought.Contains));
}
