/*
 * Takes each feature from the lock data and checks that it is shut one stage before its own and
 * open at that stage. IsOpen sets the progress, then looks in one of three ways: along a route
 * from the table, at a squad slot's lock, or by pressing the feature's door. The game restarts
 * between the two looks.
 */
namespace Grimhold.Tests;

/// <summary>Walks to what each lock shuts, as a player does: one stage too early, and when it opens.</summary>
public class FeatureLockTests : GameTest
{
    /// <summary>The ways to what lies deeper than a button with a lock of its own: where to press, and what is seen then.</summary>
    static readonly Dictionary<string, (string Presses, string Seen)> ways = new()
    {
        ["Cases"] = ("tabCraft btnCase", "cases"),
        ["Recipes"] = ("tabCraft btnForge", "Forge"),
        ["BlackMarket"] = ("tabShop btnMarket", "blackMarketObj"),
        ["Castle"] = ("tabHeroes btnCastle", "HomeCastle"),
        ["Allies"] = ("tabHeroes btnAlliesDetail", "HomeAllies"),
        ["Pets"] = ("tabHeroes petSlot", "PopupChangePet"),
        ["Nightmare"] = ("btnMap tgNightmare", "imgShadowNightmare"),
        ["SeasonEvents"] = ("", "plate"),
        ["Cannons"] = ("tabUpgrade", "tabCannon"),
        ["Perks"] = ("tabUpgrade tgPerk", "tabPerk"),
    };

    /// <summary>
    /// Features come from the game's definitions, so a new lock is tested too and needs a door or a
    /// route in the table.
    /// </summary>
    public static IEnumerable<TheoryDataRow<string>> Features =>
        Definitions.Get<FeatureLockData>().listFeatureLock.Select(known => new TheoryDataRow<string>(known.name));

    [Theory, MemberData(nameof(Features))]
    public void EachLockOpensSomethingAtItsStage(string feature)
    {
        Clock.Set(new(2026, 12, 24, 12, 0, 0)); // an event is on
        var door = FeatureLockData.Of(feature);
        // A stage gives up to three stars, so a lock of 30 stars opens at stage 10.
        int stage = door.lockType == FeatureLockData.LockType.Star ? door.starUnlock / 3 : door.Opening.Index;
        // A feature open from stage 1 or earlier has no stage before it to check.
        if (stage > 1) Assert.False(IsOpen(feature, stage - 1));
        Restart();
        Assert.True(IsOpen(feature, Math.Max(stage, 1)));
    }

    static bool IsOpen(string feature, int stage)
    {
        var (zone, number) = StagePlace.At(stage);
        Do($"progress {zone} {number} 1 ally2");
        if (ways.TryGetValue(feature, out var way))
        {
            // An empty route presses nothing: what is sought is then on the home screen itself.
            foreach (var press in way.Presses.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Press(Widget(press));
            return Scene.Find(way.Seen) is not null;
        }
        if (feature.StartsWith("SquadSlot"))
        {
            Press(Widget("btnPlay"));
            return !Scene.All<HeroSquadUI>().Single(slot => slot.feature == feature).lockObj.IsOn;
        }
        // A door that is not on the home screen is sought behind the button for more.
        if (Door(feature) is null) Press(Widget("btnMore"));
        var home = HomeController.instance!;
        var door = Door(feature)!;
        var tab = home.curHomeTab;
        var popup = PopupManager.Instance.Top;
        Press(door.Node);
        bool isTold = Scene.Single<AlertController>() is { } alert && alert.lblContent.Text == FeatureLockData.Of(feature).Condition;
        // The door's own state must agree with the alert that names its condition.
        Assert.Equal(door.isLock, isTold);
        // Open means that the press changed something: the scene, the tab or the top popup.
        // TabFight passes without such a change.
        return !isTold && (home.IsGone || home.curHomeTab != tab || feature == "TabFight" || PopupManager.Instance.Top != popup
            || GamePopupController.instance!.Top is not null);
    }

    static GameFeatureLock? Door(string feature) => Scene.All<GameFeatureLock>().FirstOrDefault(door => door.feature == feature);

    static void Press(Node node)
    {
        Pointer.Tap(node);
        Play(0.6);
    }
}
