/*
 * Plays short scripts in a prepared battle and checks that `expect` and `wait until` judge by what
 * happened after the `mark` line. The lines of each case are appended to the common scene and run
 * as one script. Play returns null if the script holds, or else the text of its fault, which is
 * matched as a regular expression.
 */
namespace Grimhold.Tests;

public class BattleConditionTests : WorldTest
{
    /// <summary>
    /// The battle in which all of them are asked: two enemies have joined the first wave; all were hurt, and that was heard, before the
    /// mark.
    /// </summary>
    static readonly string[] scene = ["stage 1 9 1:10", "wait until btnPause", "ceasefire", "wait 4", "enemy 12 0 4", "enemy 12 1 4",
        "wait 0.2", "hurt 10", "wait 0.1", "mark"];

    /// <summary>
    /// The scene hurts its enemies before the mark, so a bare "expect enemies hurt" must fail with
    /// "0 hurt". After another "hurt 10" the count is above zero, which `[1-9]\d*` accepts without
    /// fixing how many enemies the wave has.
    /// </summary>
    [Theory]
    [InlineData("hurt 10; expect enemies hurt 2; expect sound beinghit", null)]
    [InlineData("hurt 999; wait 3; expect enemies hurt 2", null)]
    [InlineData("hurt 1 2 50; expect enemies stunned 2; expect enemies slowed 2", null)]
    [InlineData("wait 2; expect enemies unhurt; wait until wall hurt; hurt 999; mark; wait until wall mended", null)]
    [InlineData("expect enemies hurt", "0 hurt")]
    [InlineData("hurt 10; expect enemies hurt 99", @"[1-9]\d* hurt")]
    [InlineData("hurt 10; expect enemies unhurt", @"[1-9]\d* hurt")]
    [InlineData("expect enemies stunned", "0 stunned")]
    [InlineData("expect enemies slowed", "0 slowed")]
    [InlineData("expect sound beinghit", "\"beinghit\" was not played")]
    [InlineData("expect wall mended", "the wall has")]
    [InlineData("expect wall hurt", "the wall has")]
    [InlineData("expect enemies glad", "enemies are hurt, unhurt, slowed or stunned")]
    public void HoldsOnlyForWhatHappenedSinceTheMark(string lines, string? fault)
    {
        TestHome.Fresh();
        var told = GameHost.Script("tour.txt", [.. scene, .. lines.Split("; ")]).Play();
        if (fault is null) Assert.Null(told);
        else Assert.Matches($": {fault}", told);
    }
}
