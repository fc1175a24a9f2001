/*
 * Checks what the main controller does over time and between battles: it adds stamina, holds back
 * input while something loads, and decides when an ad is due. Tests set the player's state
 * directly, play some seconds and read the results from the player and from Main.
 */
namespace Grimhold.Tests;

public class MainControllerTests : AppTest
{
    [Fact]
    public void TimeBringsStaminaAlsoInAPause()
    {
        Player.stamina = 98;
        _ = Main;
        GameTime.Scale = 0;
        Play(89, rate: 10);
        Assert.Equal((98, 0), (Player.stamina, Main.timeOnline));
        Play(2, rate: 10);
        Assert.Equal((99, 90), (Player.stamina, Property.GetInt("TimeOnline")));
        Play(180, rate: 10);
        // Stamina comes every 90 seconds. The third step, at 270, would make 101, but it stops at
        // 100 while the time counts on.
        Assert.Equal((100, 270), (Player.stamina, Main.timeOnline));
    }

    [Fact]
    public void WhileSomethingLoadsNothingElseHappens()
    {
        Main.ShowPopupConfirm("", "Sure?");
        Play(0.3);
        Main.ShowPopupLoading(true);
        Frame();
        Pointer.Tap(Scene.Find("btnYes")!);
        Play(0.1);
        // Neither the tap on the button nor the back key may reach the popup until loading has
        // ended.
        PressBack();
        Assert.Equal("PopupSystemsConfirm", OpenPopups());
        Main.ShowPopupLoading(false);
        PressBack();
        Assert.Equal("", OpenPopups());
    }

    /// <summary>
    /// Group 3 begins at stage 1 of zone 1, group 2 at stage 3, and group 1 only in zone 7. A later
    /// zone counts whatever its stage.
    /// </summary>
    [Theory]
    [InlineData(3, 1, 0, false), InlineData(3, 1, 1, true)]
    [InlineData(2, 1, 2, false), InlineData(2, 1, 3, true), InlineData(2, 2, 0, true)]
    [InlineData(1, 6, 9, false), InlineData(1, 7, 0, true)]
    public void AdsBeginLaterForSome(int group, int zone, int stage, bool shown)
    {
        Prefs.SetInt("user.Group", group);
        (Player.zoneID, Player.stageID) = (zone, stage);
        Assert.Equal(shown, Main.ShowAds());
        Assert.Equal(shown ? 1 : 0, Main.numbAds);
    }

    [Fact]
    public void EveryThirdBattleShowsAnAdUnlessTheyWereRemoved()
    {
        Player.stageID = 5;
        Assert.Equal([true, false, false, true], Enumerable.Range(0, 4).Select(_ =>
        {
            bool isShown = Main.ShowAds();
            Play(6);
            return isShown;
        }));
        Player.removeAds = 1;
        Assert.False(Main.ShowAds());
        // Battles without an ad are counted too, hence 4 after two ads. The call after the removal
        // adds nothing.
        Assert.Equal(4, Main.numbAds);
    }
}
