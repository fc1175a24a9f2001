/*
 * Checks when the battle drawer opens and shuts, how it keeps the player's choice, and which
 * controls move into it from the street's edges. A test starts a battle through the local Fight,
 * then changes the window with Resize or acts through Do scripts. Results are read from
 * BattleDrawer.instance, the HUD's edge nodes and the item list, so a battle must have begun
 * first. Items that shall lie in the bag from the first moment are given by Own before Fight.
 */
namespace Grimhold.Tests;

/// <summary>Tests of the drawer of a battle in narrow and wide windows, and of the controls that lie on it.</summary>
public class DrawerTests : BattleTest
{
    static readonly Vector2 Narrow = new(608, 1080), Wide = new(2560, 1080);

    static BattleDrawer Drawer => BattleDrawer.instance!;

    void Fight(string stage, Vector2 window)
    {
        // The size is set before the battle starts, so the HUD begins in this window instead of
        // being resized into it. Immortality keeps the waiting from losing the battle.
        Screen.Size = window;
        Fight(stage);
        Castle._imortalMode = true;
        Play(1);
    }

    static void Resize(Vector2 window)
    {
        Screen.Size = window;
        Play(0.5);
    }

    static void PressEscape()
    {
        Keys.Press(Key.Escape);
        Play(0.5);
    }

    // ---------------------------------------------------------------- when it is open

    [Fact]
    public void BesideTheStreetItStandsOpenAndEscapePauses()
    {
        Fight("1 3 1:10", Wide);
        Assert.False(Drawer.IsOpen); // there is next to nothing in it yet
        Fight("1 4 1:10", Wide);
        Assert.Equal((true, false), (Drawer.IsOpen, Drawer.btnDrawer.IsOn));
        // It opened by itself, so the sound of an opening screen must not be heard.
        Assert.DoesNotContain(SoundManager.Open_Screen_sfx, Sounds.Played);
        PressEscape();
        Assert.Equal((true, GameStatus.Pause), (Drawer.IsOpen, Battle.gameStatus));
    }

    [Fact]
    public void WhoShutsItFindsItShutAlsoAfterARestart()
    {
        Fight("1 4 1:10", Wide);
        Do("tap drawer/btnClose", "wait 0.5");
        Assert.Equal((false, true), (Drawer.IsOpen, Drawer.btnDrawer.IsActive));
        Fight("1 5 1:10", Wide);
        Assert.False(Drawer.IsOpen);
        // The choice must outlive the battle: it is checked in a new stage, after a restart, and
        // once more when btnDrawer has reversed it.
        Restart();
        Fight("1 5 1:10", Wide);
        Assert.False(Drawer.IsOpen);
        Do("tap btnDrawer");
        Fight("1 5 1:10", Wide);
        Assert.True(Drawer.IsOpen);
    }

    /// <summary>The drawer comes and goes by itself, but what the player has opened over the dock stays.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ItFollowsTheWindow(bool isOpened)
    {
        Fight("1 4 1:10", Narrow);
        if (isOpened) Do("tap btnDrawer", "wait 0.5");
        Assert.Equal(isOpened, Drawer.IsOpen);
        // The second round shows that opening by itself in the wide window has not overwritten
        // what the player chose in the narrow one.
        for (int i = 0; i < 2; i++)
        {
            Resize(Wide);
            Assert.True(Drawer.IsOpen);
            Resize(Narrow);
            Assert.Equal(isOpened, Drawer.IsOpen);
        }
        // In the narrow window Escape does one thing at a time: it shuts an opened drawer while
        // the fight goes on, and pauses only if there is nothing to shut.
        PressEscape();
        Assert.Equal((false, isOpened ? GameStatus.Play : GameStatus.Pause), (Drawer.IsOpen, Battle.gameStatus));
    }

    /// <summary>With few heroes the drawer is low, but leaves free what lies on the towers.</summary>
    [Theory]
    [InlineData("6 6 1:40", 2, 3)]
    [InlineData("6 6 1:40 2:40 5:40", 1, 1)]
    [InlineData("6 6 1:40 2:40 5:40 6:40", 0, 0)]
    public void ItIsAsHighAsItsRows(string stage, int free, int freeBeside)
    {
        Fight(stage, Narrow);
        Do("tap btnDrawer", "wait 0.5");
        var tabs = Scene.Single<InGameTabbarControl>()!;
        // Counts the rows by which the sheet is lowered: with Y at -2 * rowHeight the result is 2.
        int Free() => (int)MathF.Round(-tabs.sheet.Y / tabs.rowHeight);
        Assert.Equal(free, Free());
        Resize(Wide);
        Assert.Equal(freeBeside, Free());
        Do("tap btnResearch", "wait 0.5");
        Assert.Equal(2, Free()); // one cannon, and the way to perks
    }

    // ---------------------------------------------------------------- the controls on the street's edges

    static string AtHand(string edge) =>
        string.Join(' ', BattleHud.instance!.Node.Find(edge)!.Children.Where(control => control.IsOn).Select(control => control.Name));

    static void Own(params int[] items)
    {
        foreach (int item in items) SkillManager.GetInstance().Add(item, 1);
    }

    static int Owned(int item) => SkillManager.GetInstance().GetSkillItemDBModel(item).numb;

    const string Switches = "autoAttack autoSkill btnSpeedUp btnX2Speed btnAutoTap btnIdleBundle btnBuyAutoTap",
        Items = "item3 item2 item6 item5 item7 item1 item8";

    [Fact]
    public void OnlyAFewControlsStayOnTheStreet()
    {
        Fight("6 7 1:40", Narrow); // nobody new comes, for whom double speed would wait
        for (int i = 0; i < 2; i++)
        {
            Assert.Equal(("autoAttack autoSkill btnSpeedUp", "item3 item2"), (AtHand("leftEdge"), AtHand("rightEdge")));
            Resize(Wide);
            Assert.Equal((Switches, Items), (AtHand("leftEdge"), AtHand("rightEdge")));
            Resize(Narrow);
        }
        // Neither btnX2Speed nor item6 is on the edges of the narrow window, so the taps must find
        // them in the drawer. The count falling from 1 to 0 shows that the item was used.
        Own(6);
        Do("tap btnDrawer", "wait 0.5", "tap btnX2Speed", "tap item6", "wait 0.1");
        Assert.Equal((2, 0), (GameTime.Scale, Owned(6)));
        Resize(Wide);
        Assert.All(Drawer.drawer.Node.Find("panel/sheet/shelf")!.Children, row => Assert.Equal(0, row.Box!.Size.X));
    }

    /// <summary>Bombs and rockets come where a horde first asks for them. The next one's lock names the stage in which it opens.</summary>
    [Theory]
    [InlineData("1 4", "item3 item2", "Stage 5")]
    [InlineData("1 5", "item3 item2 item6", "Stage 8")]
    [InlineData("1 8", "item3 item2 item6 item5", "Stage 10")]
    [InlineData("1 10", "item3 item2 item6 item5 item7 item1", "Stage 40")]
    public void ItemsOpenInTheStageThatTheirLockNames(string stage, string open, string next)
    {
        Fight($"{stage} 1:10", Wide);
        // The lookup keeps the order of the list, so the first locked button is the next to open
        // only while listSkill is sorted by opening stage.
        var items = InGameSkillManager.GetInstance()!.listSkill.ToLookup(button => button.IsLocked);
        Assert.Equal((open, next), (string.Join(' ', items[false].Select(button => button.Node.Name)), items[true].First().lblLock.Text));
    }

    [Fact]
    public void TheItemsThatFitBestAreAtHand()
    {
        Own(5, 6, 7);
        Fight("6 6 1:40", Narrow);
        Assert.Equal("item6 item5", AtHand("rightEdge"));
        // A used item keeps its place for a while: after 2 seconds item5 is still there, after 4
        // item7 has replaced it.
        Do("tap item5", "wait 2");
        Assert.Equal("item6 item5", AtHand("rightEdge"));
        Do("wait 2");
        Assert.Equal("item6 item7", AtHand("rightEdge")); // in the same place, and the other one keeps its own
        Do("tap item7", "wait 4");
        Assert.Equal("item6 item7", AtHand("rightEdge")); // the others are only for sale
        // At 40 percent of its health the castle calls for item2, although the test has put none
        // in the bag.
        Castle.curBlood = Castle.blood * 0.4;
        Do("wait 0.5");
        Assert.Equal("item6 item2", AtHand("rightEdge"));
    }

    [Fact]
    public void ALessonFollowsAnItemIntoTheDrawer()
    {
        // Items 5 and 7 are owned when the battle begins, 2 and 3 only afterwards. The lesson must
        // get both late ones used, and leaves open a drawer that starts shut in this window.
        Own(5, 7);
        Fight("6 6 1:40", Narrow);
        Own(2, 3);
        Templates.Get<TutorialUsedItemInGame>("TutorialUsedItemInGame").Copy(BattleHud.instance!.Node);
        Do("learn");
        Assert.Equal((0, 0, true), (Owned(2), Owned(3), Drawer.IsOpen));
    }

    [Theory]
    [InlineData(650)]
    [InlineData(700)]
    [InlineData(740)]
    [InlineData(1000)]
    public void ItCoversTheBarriersWhollyOrNotAtAll(int width)
    {
        Fight("7 6", new(width, 1000));
        Do("drawer", "wait 0.5");
        var (barriers, page) = (Widget("leftTower").Box!.WorldRect, Widget("drawer/sheet").Box!.WorldRect);
        // Only the page's left edge matters. With it at 400, barriers from 420 to 500 are covered
        // and those from 300 to 400 are free, but 380 to 460 would be cut and fail.
        Assert.True(barriers.Left >= page.Left || barriers.Right <= page.Left, $"{barriers} {page}");
    }

    [Fact]
    public void TheStageOnALockedItemIsLegibleInLongLanguages() =>
        Do("size 1600 900", "language German", "stage 2 5 1:1", "wait 3", "see locks");
}
