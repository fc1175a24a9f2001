/*
 * Tests the script language on a tiny scene of its own instead of the game's. The test class
 * serves that scene as a template, and ScriptedGame is the component whose methods its buttons
 * call. Each script opens the scene through Begin; Play returns null or the line that failed with
 * its reason. Template and scene sources are static, so they are replaced in the constructor and
 * put back in Dispose.
 */
namespace Grimhold.Tests;

/// <summary>
/// Found by its name in the XML once Components has looked in this assembly. The `click` attributes
/// name its methods.
/// </summary>
sealed class ScriptedGame : Component
{
    public int taps;
    [NotCopied] public List<string> did = [];

    public void Tapped()
    {
        taps++;
        Node.Find("lblTaps")!.Get<Label>()!.Text = $"{taps} taps";
    }

    public void Fail() => throw new InvalidOperationException("no coins");
    /// <summary>
    /// Five seconds lie well within the thirty that `wait until` allows. If btnLater is never
    /// tapped, the wait runs out.
    /// </summary>
    public void Later() => CallLater(5, () => Node.Find("late")!.IsOn = true);
}

public class ScriptTests : WorldTest, ITemplateSource
{
    /// <summary>
    /// btnUnder and cover share the right edge, and the larger cover comes later, so it takes the
    /// press. The label "word" lies within btnTap, so a tap on it counts as one on the button.
    /// </summary>
    const string Game = """
        <scene>
          <canvas name="screen"><ScriptedGame/>
            <label name="lblTaps" text="no taps" at="top" size="300 60"/>
            <image name="btnTap" at="left" size="200 100"><Button click="Tapped"/><label name="word" stretch="0" text="Tap"/></image>
            <image name="btnUnder" at="right" size="200 100"><Button click="Tapped"/></image>
            <image name="cover" at="right" size="300 300"><Blocker/></image>
            <image name="btnOff" at="bottom left" size="200 100"><Button isInteractable="false"/></image>
            <image name="btnFail" at="bottom right" size="200 100"><Button click="Fail"/></image>
            <image name="btnLater" at="bottom" size="200 100"><Button click="Later"/></image>
            <node name="late" on="false"/>
          </canvas>
        </scene>
        """;

    /// <summary>
    /// Remembered before the constructor replaces it, so Dispose can restore it.
    /// </summary>
    readonly Func<string, Node?> scenes = Scenes.Source;

    public ScriptTests()
    {
        Components.LookIn(typeof(ScriptedGame).Assembly);
        Templates.Source = this;
        Scenes.Source = Templates.Scene;
    }

    public override void Dispose()
    {
        base.Dispose();
        Scenes.Source = scenes;
        Templates.Source = null;
    }

    IEnumerable<string> ITemplateSource.List() => ["scenes/Game.xml"];
    /// <summary>
    /// The path can be ignored, for List offers a single template.
    /// </summary>
    Stream ITemplateSource.Read(string path) => new MemoryStream(System.Text.Encoding.UTF8.GetBytes(Game));

    static string? Play(params string[] lines) => new Script("tour.txt", lines) { Begin = _ => Scenes.Switch("Game") }.Play();

    /// <summary>
    /// The taps add up: btnTap makes 1, the word on it 2, and the press at 100 960 makes 3, being
    /// the middle of that button on a 1080 by 1920 screen. After the restart the label must show
    /// its first text again.
    /// </summary>
    [Fact]
    public void PressesWhatThePlayerWouldPress() => Assert.Null(Play(
        "# a comment", "clock 2026-12-24 18:00", "wait until btnTap", "expect lblTaps no taps",
        "tap btnTap", "tap screen/word", "expect lblTaps 2 taps", "press 100 960", "expect lblTaps 3 taps",
        "expect not late", "tap btnLater", "wait until late", "expect scene Game",
        "restart", "expect lblTaps no taps"));

    [Theory]
    [InlineData("tap btnTep", "there is no btnTep (did you mean \"btnTap\"?)")]
    [InlineData("tap btnUnder", "btnUnder is covered by \"screen/cover\"")]
    [InlineData("tap btnOff", "btnOff is disabled")]
    [InlineData("tap late", "late is off")]
    [InlineData("tap btnFail", "error in ScriptedGame.Fail: no coins")]
    [InlineData("expect lblTaps 5 taps", "lblTaps shows \"no taps\"")]
    [InlineData("expect not lblTaps", "there is \"screen/lblTaps\"")]
    [InlineData("wait until late", "after 30 seconds still late is off")]
    [InlineData("scene Home", "the scene can't be loaded")]
    [InlineData("jump 2", "there is no such command")]
    [InlineData("wait long", "\"long\" is no number")]
    public void StopsAtWhatDoesNotHold(string line, string expected)
    {
        // These two cases also write to the error log, which has to be announced beforehand.
        if (line is "tap btnFail" or "scene Home") ExpectError("error in");
        // The line under test is the second, hence ":2:". The third must not be reached, or the
        // fault would name it instead.
        Assert.Equal($"tour.txt:2: {line}: {expected}", Play("wait 0.1", line, "expect nothing"));
    }

    [Fact]
    public void TellsWhatFailsBeforeItsFirstLine()
    {
        ExpectError("error in the font");
        var script = new Script("tour.txt", ["wait 0.1"]) { Begin = _ => Scenes.Switch("Game") };
        // Logged after the script is made but before it plays, so the fault carries the file's
        // name and no line number.
        Log.Error("the font", new InvalidDataException("damaged"));
        Assert.Equal("tour.txt: error in the font: damaged", script.Play());
    }
}
