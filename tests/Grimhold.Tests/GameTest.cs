namespace Grimhold.Tests;

/// <summary>
/// Base of tests of the game: it has booted on an empty save and shows no scene yet. <c>Do("progress 7 5")</c> brings a player
/// home, <c>Do("stage 1 7")</c> into a battle.
/// </summary>
public abstract class GameTest : WorldTest
{
    /// <summary>The player's folder.</summary>
    protected readonly string home = TestHome.Fresh();

    /// <param name="boot">Set it to false for tests that prepare something first, or go through the splash.</param>
    protected GameTest(bool boot = true)
    {
        GameHost.Prepare();
        if (boot) GameHost.Boot();
    }

    /// <summary>
    /// Plays lines of a tour, such as <c>Do("tap btnBuy", "expect lblGems 80")</c>; the test fails at the first that does not hold.
    /// </summary>
    protected static void Do(params string[] lines)
    {
        var script = GameHost.Script("Do", [.. lines.SelectMany(line => line.Split('\n'))]);
        script.HasBegun = true;
        script.Tolerates = LoggedErrors.IsExpected;
        if (script.Play() is { } fault) LoggedErrors.Fail(fault);
    }

    /// <summary>Presses a button that buys, and says yes to the store.</summary>
    protected static void Buy(string button) => PayFor($"tap {button}");

    protected static void Buy(int pack) => PayFor($"buy {pack}");

    static void PayFor(string request) => Do(request, "wait 0.4", "tap PopupPurchase/btnBuy", "wait 0.5");

    /// <summary>How many of these chests the player can open.</summary>
    protected static int KeysOf(int chest) => ZombieSaveGameManager.instance._treasureSaveData.GetTreasureKey(chest);

    /// <summary>The widget that a tour means by this name.</summary>
    protected static Node Widget(string name) => Script.Find(name);

    /// <summary>
    /// Kills the program at the end of the frame and boots it again on the same save, so much later. What the test reads afterwards is what
    /// a player would find. No scene is shown.
    /// </summary>
    protected static void Restart(TimeSpan away = default)
    {
        World.Now.EndFrame();
        var now = Clock.Now;
        World.Restart();
        Clock.Set(now + away);
        GameHost.Boot();
    }

    /// <summary>What a restart finds: <c>AfterRestart(() => Player.diamond)</c>.</summary>
    protected static T AfterRestart<T>(Func<T> read)
    {
        Restart();
        return read();
    }
}
