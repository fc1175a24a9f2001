/*
 * Runs Program.Main inside the test process and checks its exit code, its error output and its
 * treatment of the save. The constructor redirects both console streams, and Dispose puts them
 * back, since they are shared by the whole process.
 */
namespace Grimhold.Tests;

public class ProgramTests : WorldTest
{
    /// <summary>
    /// Field initializers run before the constructor body, so this and `output` hold the streams
    /// from before the redirection.
    /// </summary>
    readonly TextWriter console = Console.Error;
    readonly StringWriter told = new();
    readonly TextWriter output = Console.Out;

    public ProgramTests()
    {
        Console.SetError(told);
        Console.SetOut(TextWriter.Null);
    }

    public override void Dispose()
    {
        Console.SetError(console);
        Console.SetOut(output);
        TestHome.Fresh();
        base.Dispose();
    }

    /// <summary>
    /// A line is split at its spaces, so "--speed 0" arrives as two arguments. Help must leave the
    /// error stream empty and return 0.
    /// </summary>
    [Theory]
    [InlineData("--help", 0, "")]
    [InlineData("--headless", 1, "--headless plays a script: add --drive FILE\n")]
    [InlineData("--drive", 1, "--drive wants a file\n")]
    [InlineData("--gallry", 1, "there is no option --gallry (did you mean \"--gallery\"?); --help lists them all\n")]
    [InlineData("--speed 0", 1, "--speed is a number from 1 to 100\n")]
    public void SaysInOneLineWhatIsWrong(string line, int code, string expected)
    {
        Assert.Equal(code, Program.Main(line.Split(' ')));
        Assert.Equal(expected, told.ToString());
    }

    [Fact]
    public void AScriptDecidesTheExitCodeAndLeavesThePlayersSaveAlone()
    {
        var home = TestHome.Fresh();
        var script = Path.GetTempFileName();
        File.WriteAllText(script, "gallery\nexpect AllWidgets\n");
        Assert.Equal(0, Program.Main(["--headless", "--drive", script]));
        // The file had two lines, so the appended one is the third, as the message says. The
        // message stands alone in `told`, which shows that the first run reported nothing.
        File.AppendAllText(script, "expect btnNowhere\n");
        Assert.Equal(1, Program.Main(["--headless", "--drive", script]));
        Assert.Equal($"{script}:3: expect btnNowhere: there is no btnNowhere\n", told.ToString());
        // Still empty after both runs: neither the good nor the failing script wrote to the
        // player's folder.
        Assert.Empty(Directory.GetFileSystemEntries(home));
        File.Delete(script);
    }

    [Fact]
    public void ASecondCopyKeepsAwayFromTheSave()
    {
        TestHome.Fresh();
        // The outer OwnSave holds the save for the whole block, so both the second one and Main
        // find it taken. Once it is disposed, the save can be claimed again.
        using (new OwnSave())
        {
            Assert.True(new OwnSave().IsTaken);
            Assert.Equal(1, Program.Main([]));
            Assert.Equal($"Grimhold is already running on the save in {DataFolder.Root}\n", told.ToString());
        }
        using var again = new OwnSave();
        Assert.False(again.IsTaken);
    }
}
