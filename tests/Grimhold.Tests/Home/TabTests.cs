/*
 * Drives the tab bar of the home screen and checks which tab is shown, how the pages fit the
 * window and when features unlock. Each test first sets progress with GoHome, then taps a button
 * or calls ShowTab, and lets time run with Play where a fade or a new layout has to finish. Most
 * results are read through Shown, which names the tabs that are switched on.
 */
namespace Grimhold.Tests;

public class TabTests : HomeTest
{
    static Node[] Tabs => [Home.heroesTab, Home.craftTab, Home.fightTab, Home.shopTab, Home.upgradeTab, Home.endLessTab];
    /// <summary>
    /// All tabs that are on are joined, so two pages left showing at once fail a comparison with a
    /// single name.
    /// </summary>
    static string Shown => string.Join(' ', Tabs.Where(tab => tab.IsOn).Select(tab => tab.Name));

    Node Button(GameTabbar.Tabbar tab) => Home._tabbar._Cursors[(int)tab].Node;

    [Fact]
    public void TheBackKeyReturnsToTheTabBeforeOnceAndThenAsksToQuit()
    {
        GoHome(5, 0);
        Tap(Button(GameTabbar.Tabbar.Heroes));
        Tap(Button(GameTabbar.Tabbar.Shop));
        Assert.Equal("shopTab", Shown);
        PressBack();
        Play(0.5);
        Assert.Equal(("heroesTab", ""), (Shown, OpenPopups()));
        // Only one step back is remembered. The second press stays on the heroes and asks to quit,
        // though the fight tab had been shown before them.
        PressBack();
        Play(0.5);
        Assert.Equal(("heroesTab", "PopupSystemsQuitGame"), (Shown, OpenPopups()));
    }

    [Fact]
    public void InATallWindowTheOffersReachDownToTheTabBar()
    {
        GoHome(5, 0);
        Tap(Button(GameTabbar.Tabbar.Shop));
        var (top, bottom) = Offers();
        // A window 900 wide scaled to the design's 1080 is 2400 high, 480 more than 1920. Half of
        // that lies below the centre, which gives the 240 pixels, or 2.4 units.
        Screen.Size = new(900, 2000);
        Play(0.1);
        Assert.Equal(top, Offers().Top, 0.1f);
        Assert.InRange(Offers().Bottom, bottom - 2.4f, bottom - 2.1f); // 240 pixels of the design
        Screen.Size = new(1080, 1920);
        Play(0.1);
        Assert.Equal((top, bottom), Offers());

        static (float Top, float Bottom) Offers() => Scene.Find("shelves")!.Box!.WorldRect is var rect ? (rect.Top, rect.Bottom) : default;
    }

    [Theory]
    [InlineData(700, 1300)]
    [InlineData(750, 1100)]
    [InlineData(800, 1000)]
    [InlineData(1000, 1000)]
    [InlineData(1600, 900)]
    [InlineData(2560, 1080)]
    public void AllShortcutsStandFreeAboveTheWall(int width, int height)
    {
        const float TowersTop = 1064;
        GoHome(5, 0);
        Screen.Size = new(width, height);
        Play(0.1);
        var page = Home.fightTab.Box!.WorldRect;
        // The size of one design pixel in world units lets the distances be compared with
        // TowersTop whatever the window's shape.
        float pixel = page.Height / Canvas.Size.Y;
        var doors = Scene.Find("SideMenus")!.GetAllBelow<Column>().SelectMany(column => column.Node.Children);
        // The count also keeps the check below from passing on an empty list.
        Assert.Equal(11, doors.Count());
        // The distance runs from the page's top down to the door's lower edge: below 0 the door
        // would stick out above, beyond 1064 it would cover the wall.
        Assert.All(doors, door => Assert.InRange((page.Top - door.Box!.WorldRect.Bottom) / pixel, 0, TowersTop));
    }

    [Fact]
    public void WhoeverIsFasterThanTheFadeGetsTheLastTab()
    {
        GoHome(5, 0);
        Home.ShowTab(GameTabbar.Tabbar.Heroes);
        // The two waits are shorter than the last one, so the next call comes while the change
        // before it may still be running.
        Play(0.1);
        Home.ShowTab(GameTabbar.Tabbar.Craft);
        Play(0.25);
        Home.ShowTab(GameTabbar.Tabbar.Upgrade);
        Play(0.5);
        Assert.Equal("upgradeTab", Shown);
    }

    [Fact]
    public void TheNextVisitOpensTheTabLastUsed()
    {
        GoHome(5, 0);
        Tap(Button(GameTabbar.Tabbar.Craft));
        Enter();
        Assert.Equal("craftTab", Shown);
    }

    [Fact]
    public void ALockedTabTellsWhenItOpens()
    {
        GoHome(1, 5);
        Tap(Button(GameTabbar.Tabbar.Shop));
        Assert.Equal(("fightTab", "Opens after stage 6"), (Shown, Scene.Single<AlertController>()!.lblContent.Text));
    }

    [Fact]
    public void TheButtonsShareTheBar()
    {
        GoHome(5, 0);
        // The buttons fill the design's width exactly: with 225 for the fight button, 855 remain
        // for the others.
        Assert.Equal(1080, Home._tabbar._Cursors.Sum(button => button.Node.Box!.Size.X), 0.1);
        Assert.Equal(225, Button(GameTabbar.Tabbar.Fight).Box!.Size.X, 0.1);
    }

    [Theory]
    [InlineData("Castle", 1, 10, true)] // opens at 2-2
    [InlineData("Castle", 2, 1, true)]
    [InlineData("Castle", 2, 2, false)]
    [InlineData("Castle", 3, 0, false)]
    [InlineData("TabEndless", 4, 4, true)]
    [InlineData("TabEndless", 4, 5, false)]
    [InlineData("StarRanking", 2, 9, true)] // opens at 60 stars
    [InlineData("StarRanking", 2, 10, false)]
    public void FeaturesOpenWithStagesAndStars(string feature, int zone, int stage, bool isLocked)
    {
        GoHome(zone, stage);
        // The rows stand on both sides of each limit. A stage brings 3 stars and a zone has ten,
        // so 2-9 makes 30 + 27 = 57 stars, still locked, and 2-10 makes the 60.
        Assert.Equal(isLocked, FeatureLockData.Of(feature).IsLocked);
    }
}
