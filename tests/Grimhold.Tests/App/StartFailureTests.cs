using SQLite;

namespace Grimhold.Tests;

public class StartFailureTests : AppTest
{
    static string SavePath => DataFolder.PathOf(PlayerManager.DB_NAME);

    /// <summary>Who starts owes this save gems, and to write that down fails.</summary>
    const string OwesGems = """
        update PlayerDataModel set fixBug = 0;
        create trigger jam before insert on GamePropertyDB when new.pKey = 'gemFixBugUpgrade' begin select raise(abort, 'jammed'); end
        """;

    /// <summary>The statistics are gone, which are read after the player, and new ones can't be made.</summary>
    const string HasNoStatistics = """
        delete from GameStatsDBModel;
        create trigger jam before insert on GameStatsDBModel begin select raise(abort, 'jammed'); end
        """;

    static void Leave(double coins)
    {
        GameHost.Boot();
        ProgressCommand.Make("3 5 1:20");
        Player.money = coins;
        Frame();
        World.Now.Exit();
        World.Restart();
    }

    static void Damage(string jam = OwesGems)
    {
        using var file = new SQLiteConnection(SavePath);
        foreach (var line in jam.Split(";\n")) file.Execute(line);
    }

    /// <summary>A damaged disk can blow up small files. To read the whole of one would take all memory.</summary>
    [Theory]
    [InlineData("preferences.json")]
    [InlineData("device-id.txt")]
    [InlineData("session.key")]
    [InlineData("tuning.json")]
    public void AFileOfGigabytesBesideTheSaveDoesNotStopTheStart(string file)
    {
        Leave(700);
        using (var blown = File.OpenWrite(Path.Combine(home, file))) blown.SetLength(4L << 30);
        Start();
        Assert.Equal(700, Player.money);
    }

    [Theory, InlineData(OwesGems), InlineData(HasNoStatistics)]
    public void AnUnexpectedErrorOffersAnotherTryAndTheNewestCopy(string jam)
    {
        ExpectError("jammed");
        Leave(5);
        Leave(700);
        Damage(jam);
        var copies = SaveCopies.Of(SavePath).Select(File.ReadAllBytes).ToList();
        Start();
        Play(200, 10); // neither is written to, nor a copy made of what can't be played
        Assert.Equal("PopupSystemsConfirm", OpenPopups());
        Assert.Equal(copies, SaveCopies.Of(SavePath).Select(File.ReadAllBytes));
        Do("tap btnYes", "wait 8");
        Assert.Equal(("Splash", "PopupSystemsConfirm"), (Scenes.Current, OpenPopups()));
        Do("tap btnNo", "wait 8");
        Assert.Equal((700, "", 1), (Player.money, OpenPopups(), Directory.GetFiles(home, "*damaged*").Length));

        // The copy that took its place is as bad: now the one before has its turn.
        World.Now.Exit();
        World.Restart();
        foreach (var newest in SaveCopies.Of(SavePath).Take(1).ToList()) File.Delete(newest);
        Damage(jam);
        Start();
        Do("tap btnNo", "wait 8");
        Assert.Equal((5, ""), (Player.money, OpenPopups()));
    }

    [Fact]
    public void WithoutACopyThePlayerIsToldAndCanTryAgain()
    {
        ExpectError("jammed");
        Leave(700);
        foreach (var copy in SaveCopies.Of(SavePath).ToList()) File.Delete(copy);
        Damage();
        Start();
        Assert.Equal(Texts.Get("start_failed"), Scene.Single<AlertController>()!.lblContent.Text);
        Do("tap btnClose", "wait 0.5", "expect txtLoading Try again");
        using (var file = new SQLiteConnection(SavePath)) file.Execute("drop trigger jam");
        Pointer.Tap(Screen.Size / 2);
        Play(8);
        Assert.Equal((700, ""), (Player.money, OpenPopups()));
    }

    [Fact]
    public void BehindTheAlertNobodyOpensTheSave()
    {
        Leave(700);
        File.Move(SavePath, SavePath + ".away");
        Directory.CreateDirectory(SavePath);
        Start();
        Directory.Delete(SavePath);
        File.Move(SavePath + ".away", SavePath);
        Play(200, 10);
        Do("see refused", "tap btnClose", "wait 0.5", "tap btnSettings", "wait 0.5", "key back", "wait 0.5");
        Assert.Equal((null, null), (PlayerManager._instance, GameDataManager.Known));
        Pointer.Tap(Screen.Size / 2);
        Play(8);
        Assert.Equal(700, Player.money);
    }
}
