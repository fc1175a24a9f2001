namespace Grimhold.Tests;

public class DataFolderTests : AppTest
{
    [Fact]
    public void AFolderThatCantBeWrittenIsExplainedOnTheStartScreen()
    {
        File.WriteAllText(Path.Combine(home, "file"), "");
        DataFolder.Root = Path.Combine(home, "file", "below"); // no right helps there, not even an administrator's
        using var own = new OwnSave();
        using var noLog = new LogFile();
        Assert.False(own.IsTaken);
        Prefs.SetText("save_language", "German");
        Start();
        Assert.Equal(Texts.Format("save_unreachable", DataFolder.Breakable(DataFolder.Root)),
            Scene.Single<AlertController>()!.lblContent.Text);
        Assert.StartsWith("Das Spiel", Scene.Single<AlertController>()!.lblContent.Text);
        Prefs.Finish();
        World.Restart(); // it lets go of the save that it could not open
        TestHome.Fresh();
    }
}
