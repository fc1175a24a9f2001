/*
 * Checks what Prefs keeps, and when it reaches the disk. World.Restart plays a new start of the
 * program: what was not written by then is lost, and the next read comes from the file. Each test
 * gets a folder of its own through TestHome.Fresh, so no values leak from one to another.
 */
namespace Grimhold.Tests.Engine;

public class PrefsTest : WorldTest
{
    readonly string file = Path.Combine(TestHome.Fresh(), "preferences.json");

    [Fact]
    public void KeepsKindsOverARestart()
    {
        Prefs.SetInt("wave", 3);
        // A whole number set as a float must still be a float after reading, or GetInt below would
        // find it.
        Prefs.SetFloat("volume", 1);
        Prefs.SetFloat("tiny", 1.5e-20f);
        Prefs.SetText("name", "Ünïcode \"quoted\"\n");
        Assert.Equal(3, Prefs.GetInt("wave"));
        Prefs.Save();
        World.Restart();
        Assert.Equal(3, Prefs.GetInt("wave"));
        Assert.Equal(1f, Prefs.GetFloat("volume", 0.5f));
        Assert.Equal(1.5e-20f, Prefs.GetFloat("tiny"));
        Assert.Equal("Ünïcode \"quoted\"\n", Prefs.GetText("name"));
        // another kind than the stored one: the default
        Assert.Equal(7, Prefs.GetInt("volume", 7));
        Assert.Equal(0.5f, Prefs.GetFloat("wave", 0.5f));
        Assert.Equal("none", Prefs.GetText("wave", "none"));
    }

    [Fact]
    public void BelongToTheirFolder()
    {
        Prefs.SetInt("wave", 3);
        Prefs.Finish();
        // Is not written, so coming back to the first folder finds the 3 that Finish saved.
        Prefs.SetInt("wave", 4);
        var first = DataFolder.Root;
        TestHome.Fresh();
        Assert.False(Prefs.Has("wave"));
        DataFolder.Root = first;
        Assert.Equal(3, Prefs.GetInt("wave"));
    }

    [Fact]
    public void ReachesTheDiskWithTheSceneAndAtExitOnly()
    {
        Prefs.SetInt("a", 1);
        World.Restart(); // as after a crash
        Assert.False(Prefs.Has("a"));

        Prefs.SetInt("a", 1);
        // The switch takes place in the next frame, and the preferences are saved with it without
        // a call to Save.
        Scenes.Source = _ => new Node("scene");
        Scenes.Switch("Any");
        World.Now.Frame(0.02);
        World.Restart();
        Assert.Equal(1, Prefs.GetInt("a"));

        Prefs.DeleteAll();
        World.Now.Exit();
        World.Restart();
        Assert.False(Prefs.Has("a"));
    }

    [Fact]
    public void AHalfWrittenSaveLeavesTheOldOne()
    {
        Prefs.SetInt("coins", 5);
        Prefs.Finish();
        // Stands for a save that broke off in the file beside the real one. It must neither be
        // read nor get in the way of the next save.
        File.WriteAllText(file + ".new", "{ \"coins\": ");
        World.Restart();
        Assert.Equal(5, Prefs.GetInt("coins"));
        Prefs.SetInt("coins", 6);
        Prefs.Save();
        World.Restart();
        Assert.Equal(6, Prefs.GetInt("coins"));
    }

    /// <summary>
    /// Cut short, no object at the top, a value of no known kind, and empty.
    /// </summary>
    [Theory]
    [InlineData("{ \"coins\": 5")]
    [InlineData("[1, 2]")]
    [InlineData("{ \"coins\": [5] }")]
    [InlineData("")]
    public void ADamagedFileIsSetAsideAndReported(string content)
    {
        File.WriteAllText(file, content);
        Assert.Equal(9, Prefs.GetInt("coins", 9));
        Prefs.SetInt("coins", 1);
        Prefs.Save();
        // The bad content is kept unchanged under another name, so the next save cannot overwrite
        // it, and the log tells where it is.
        var aside = Assert.Single(Directory.GetFiles(DataFolder.Root, "*.damaged-*"));
        Assert.Equal(content, File.ReadAllText(aside));
        Assert.Contains(log, line => line.Contains(aside));
        World.Restart();
        Assert.Equal(1, Prefs.GetInt("coins"));
    }
}
