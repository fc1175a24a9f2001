/*
 * Plays against a ServerProcess that is killed, stalled or given older database files, and checks
 * that neither the save nor the account suffers. The first test puts a Relay between game and
 * server and tells it with Strike at which request to interfere; the second exchanges the files
 * while the server is down. Both start an action and then Await its outcome, since real answers
 * take real time.
 */
using Grimhold.Tests.Server;

namespace Grimhold.Tests;

/// <summary>Tests of the cloud copy on a real server that dies or stalls in the middle of an answer.</summary>
public class BadLineTests : AccountTest
{
    [Fact]
    public void AServerThatDiesOrStallsInMidAnswerCostsNothingAndStopsNoFrame()
    {
        using var server = new ServerProcess();
        using var line = new Relay(server);
        server.PointGameAtIt(through: line);
        Do("progress 3 5");
        Await(() => SaveGameController.PlayerSave.IsOpen);
        SaveGameVelmoraManager.Instance.LoginWithUserName(Device.Id, "Nightjar");
        Await(() => Save.playerSaveLoginDBModel!.lastimeSync is { Length: > 0 });
        PopupManager.Instance.CloseAll();

        // Killed in an upload: the player is told, and the next one sends what is missing.
        Property.SetInt("some.mark", 7);
        Do("reward Gem 4321");
        PopupManager.Instance.CloseAll();
        int gems = Player.diamond;
        // Has to be set before the upload starts, or the request could pass before the server is
        // killed.
        line.Strike("keyName=GamePropertyDB", () => Task.Run(server.Kill));
        SaveGameVelmoraManager.Instance.OverWriteAction();
        Await(() => IsSaid("sync_upload_failed"));
        server.Start();
        bool? isWhole = null;
        SaveGameVelmoraManager.Instance.forceSynData(result => isWhole = result);
        Await(() => isWhole is not null);
        Assert.True(isWhole);

        LoseTheSave();
        Do("progress 3 2");
        SaveGameVelmoraManager.Instance.LoginWithUserName(Device.Id, "Nightjar");
        Await(() => Scene.Find("btnSyn") is not null && !Main.IsChangingScene);
        Play(1.5);
        // Taken once the scene with the choice is there; what differs later can then come from the
        // download alone.
        var before = Tables(Db);

        // Stalled in a download: the frames go on, and the player can give up.
        var stalled = new TaskCompletionSource();
        // This task ends at SetResult, so the answer hangs while the frames of the next steps are
        // played.
        line.Strike("keyName=PetDBModel", () => stalled.Task);
        Do("tap btnSyn", "wait 5");
        Await(() => line.HasStruck);
        Do("wait 3", "expect progressBar", "tap btnCancel", "expect btnSyn");
        // Lets the late answer through after the player gave up: it must open no popup and start
        // no download again.
        stalled.SetResult();
        Do("wait 1");
        Assert.Equal(("", false), (OpenPopups(), SaveGameController.Instance.IsDownloading));

        // Cut off in a download.
        line.Strike("keyName=MainHeroesDBModel", () => Task.CompletedTask);
        Do("tap btnSyn", "wait 5");
        Await(() => IsSaid("sync_failed"));
        Assert.Equal(before, Tables(Db));

        Do("wait 0.4", "key back", "wait 0.4", "tap btnSyn", "wait 5");
        Await(() => IsSaid("sync_done"));
        // Stage 25 is the lost save's, not the 22 of the new one; the gems and the 7 show that the
        // upload after the kill was whole.
        Assert.Equal((25, gems, 7, true),
            AfterRestart(() => (StagePlace.Cleared.Index, Player.diamond, Property.GetInt("some.mark"), IsLinked)));

        static bool IsSaid(string term) => Scene.All<Label>().Exists(label => label.Text == Texts.Get(term));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AServerThatComesBackWithAnOlderDatabaseTakesNothingFromThePlayer(bool knowsHim)
    {
        using var server = new ServerProcess();
        server.PointGameAtIt();
        string backup = Directory.CreateDirectory(Path.Combine(home, "backup")).FullName;
        Do("progress 3 5");
        Await(() => SaveGameController.PlayerSave.IsOpen);
        // Without him the backup is from before his login; with him it has his account and first
        // copy, but none of the three weeks that follow.
        if (!knowsHim) Copy(server.DatabaseFiles, to: backup);
        SaveGameVelmoraManager.Instance.LoginWithUserName(Device.Id, "Nightjar");
        Await(() => Save.playerSaveLoginDBModel!.lastimeSync is { Length: > 0 });
        PopupManager.Instance.CloseAll();
        if (knowsHim) Copy(server.DatabaseFiles, to: backup);
        for (int week = 1; week <= 3; week++)
        {
            Property.SetInt("some.mark", week);
            Assert.True(Sync());
        }
        TopUserManager.GetInstance().CheckAll();
        Await(() => TopUserManager.GetInstance().topLevel == 25);

        server.Kill();
        // Deleted first, because copying replaces files of the same name and would leave others
        // beside the older ones.
        foreach (var file in server.DatabaseFiles) File.Delete(file);
        Copy(Directory.GetFiles(backup), to: server.Folder);
        server.Start();
        Property.SetInt("some.mark", 4);
        SaveGameVelmoraManager.Instance.forceSynData();
        // An older copy that knows him leads to the choice between two saves, where he keeps his
        // own; without an account nothing is asked.
        if (knowsHim)
        {
            Await(() => Scene.Find("btnSyn") is not null && !Main.IsChangingScene);
            Do("wait 1.5", "tap btnHome", "wait 0.5", "tap btnYes", "wait until scene HomeScene2");
        }
        Assert.True(Sync());
        Assert.Equal((true, "Nightjar", 4), (IsLinked, Save.playerSaveLoginDBModel!.userName, Property.GetInt("some.mark")));
        TopUserManager.GetInstance().CheckAll();
        Await(() => TopUserManager.GetInstance().topLevel == 25);
        Assert.Equal(["Nightjar 25"], AskForLevels());

        bool? Sync()
        {
            bool? isWhole = null;
            SaveGameVelmoraManager.Instance.forceSynData(result => isWhole = result);
            Await(() => isWhole is not null);
            return isWhole;
        }

        static void Copy(string[] files, string to)
        {
            foreach (var file in files) File.Copy(file, Path.Combine(to, Path.GetFileName(file)), overwrite: true);
        }
    }
}
