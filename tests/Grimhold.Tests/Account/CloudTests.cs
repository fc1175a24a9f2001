/*
 * Tests the copy of a save on the server, the files that tie a device to its account, and the
 * cached list of pending rows, with EmbeddedServer answering inside the process. Most tests come
 * home, link and then lose or change the save, and read the outcome from tables, popups and the
 * list of requests. Two shared fields steer this: meddle can bend an answer, and asked grows until
 * a test clears it, so counts run from the last Clear. ComeHome installs its own hook as
 * Http.LocalServer, so a test that wraps the server has to do it afterwards.
 */
using System.Reflection;
using SQLite;

namespace Grimhold.Tests;

public class CloudTests : AccountTest
{
    static void Sync() => SaveGameVelmoraManager.Instance.forceSynData();

    /// <summary>
    /// The table by which a download tells whether the copy is whole. It is asked for before the
    /// other tables are written.
    /// </summary>
    const string Mark = nameof(CloudCopyDBModel);

    /// <summary>
    /// Packs one layer. A table has two: each row is packed and closed with a #, and the whole
    /// string is packed again.
    /// </summary>
    static string Pack(string text) => StringToolbox.Base64ZipEncodeString(text);

    /// <summary>
    /// Drops the servlet's name for short: SetConfigServlet CannonDBModel becomes SetCannonDBModel,
    /// while SynFacebookServlet stays as it is.
    /// </summary>
    IEnumerable<string> Shortly(int first) => asked.Take(first).Select(request => request.Replace("ConfigServlet ", ""));

    /// <summary>
    /// Counts attempts, not successes: a request is listed before meddle can refuse it.
    /// </summary>
    int Uploads => asked.Count(request => request.StartsWith("SetConfig"));

    /// <summary>Brings a player before two saves: his copy is of stage 25, and a new save of stage 22 has just been linked.</summary>
    void MeetTwoSaves()
    {
        ComeHome("3 5");
        Link();
        LoseTheSave();
        ComeHome("3 2");
        asked.Clear();
        Link();
        // The labels show one more than the stages cleared: 25 appears as 26, and 22 as 23.
        Do("wait until scene SynDataScene", "wait 1.5", "expect cloudStage In the clouds: stage 26", "expect localStage Here: stage 23");
    }

    [Fact]
    public void EveryTableComesBackAsItWas()
    {
        ComeHome("3 5");
        Link();
        // The login, player and mark tables keep their rows; the others get two more, so that none
        // of them is compared as an empty text.
        foreach (var table in SaveTables.Names.Except([Login, nameof(PlayerDataModel), Mark]).Select(SaveTables.RowsOf))
            Db.ReplaceRows(table!, [.. Db.Rows(table!), Odd(table!, 9001), Odd(table!, 9002)]);
        Sync();
        Settle();
        var sent = Tables(Db);
        Assert.DoesNotContain("", sent.Values);

        LoseTheSave();
        ComeHome("1 2");
        var db = Db;
        Link();
        Do("wait until scene Splash"); // far ahead, so by itself; the odd rows are not for the stores to read
        Assert.Equal(sent, Tables(db));
        Assert.Equal((1, "Old Kettle"), (db.First<PlayerSaveLoginDBModel>()!.login, db.First<PlayerSaveLoginDBModel>()!.userName));

        // Fills the columns that are stored. The counter moves on with the values, so neighbouring
        // numbers differ, and the two rows, begun at 9001 and 9002, differ too.
        static object Odd(Type table, int seed)
        {
            var row = Activator.CreateInstance(table)!;
            foreach (var column in table.GetProperties().Where(column => column.CanWrite && !column.IsDefined(typeof(IgnoreAttribute))))
                column.SetValue(row, Value(column.PropertyType));
            return row;

            object Value(Type type)
            {
                // Enums go first, since Convert.ChangeType turns no number into one.
                if (type.IsEnum) return Enum.ToObject(type, 1);
                // The # also parts packed rows, and the quote and the line break need escaping in
                // JSON.
                if (type == typeof(string)) return $"#\"é雪\n{seed++}";
                // With 9001 this is 9223372036854766806, which a double can not hold exactly: a
                // number that went through one would come back changed.
                if (type == typeof(long)) return long.MaxValue - seed++;
                return type == typeof(double) ? 1e300 / 3 / seed++ : Convert.ChangeType(seed++, type);
            }
        }
    }

    [Fact]
    public void OnlyWhatChangedGoesUpAndWhatFailedGoesAgain()
    {
        ComeHome("3 5");
        asked.Clear();
        Link();
        Assert.Equal(CloudTableData.Names.Count() + 2, Uploads);
        Assert.Equal(["SynFacebookServlet", $"Get{Mark}", "GetPlayerDataModel", $"Set{Mark}", "SetCannonDBModel"], Shortly(5));

        var synced = Save.playerSaveLoginDBModel!.lastimeSync;
        Property.SetInt("some.mark", 1);
        // Null stands for a request without an answer. The time of the last sync must then stay as
        // it was.
        meddle = (_, _) => null;
        Sync();
        Settle();
        Assert.Equal(synced, Save.playerSaveLoginDBModel.lastimeSync);

        asked.Clear();
        meddle = (_, answer) => answer();
        // Nobody calls Sync here: the game has to try again by itself, with the table that changed
        // and without the unchanged items.
        Play(300, rate: 10);
        Settle();
        Assert.Contains("SetConfigServlet GamePropertyDB", asked);
        Assert.DoesNotContain("SetConfigServlet ItemsDBModel", asked);
        Assert.NotEqual(synced, Save.playerSaveLoginDBModel.lastimeSync);
    }

    /// <summary>The server takes no table of more than a megabyte.</summary>
    [Fact]
    public void TheCastleOfAKeenDuellistStillFitsIntoTheClouds()
    {
        ComeHome("7 5");
        Link();
        // Each duel brings 64 random hex digits, 512000 in all, which pack badly; rows that repeat
        // themselves would shrink too well to test the limit.
        Db.ReplaceRows(typeof(PvpHistoryDBModel), [.. Enumerable.Range(1, 8000).Select(Duel)]);
        Restart();
        Do("scene HomeScene2", "duels");
        bool? isWhole = null;
        SaveGameVelmoraManager.Instance.forceSynData(result => isWhole = result);
        Settle();
        Assert.True(isWhole);
        Assert.Equal([1, 8000], new Index[] { 0, ^1 }.Select(at => PvpTeamManager.GetInstance().GetPvpHistory()[at].id));

        // The first has had no answer yet.
        static PvpHistoryDBModel Duel(int id) => new()
        {
            id = id,
            matchID = Guid.NewGuid().ToString("N"),
            opponentName = $"{Guid.NewGuid():N}",
            status = id == 1 ? PvpHistoryDBModel.Ended : PvpHistoryDBModel.Answered
        };
    }

    [Fact]
    public void ADownloadThatGoesWrongLeavesTheSaveWholeAndSaysSo()
    {
        MeetTwoSaves();
        var before = Tables(Db);
        // Cut below to about half, down to a multiple of four, so 100 characters would give 48.
        // That is still well-formed Base64, so the damage has to be noticed in what it holds.
        var whole = CloudTableData.Encode(Db.Rows(typeof(GameStageDBModel)));
        const string Failed = "sync_failed", Incomplete = "sync_incomplete";
        HttpAnswer nothing = new(200, """{"status":4}"""), empty = Table(CloudTableData.Encode([]));
        (string Table, HttpAnswer? Answer, bool IsMarked, string Says)[] mishaps =
        [
            ("PetDBModel", null, true, Failed),
            ("CastleDBModel", new(503, ""), true, Failed),
            ("CastleDBModel", new(200, "<html>"), true, Failed),
            ("CastleDBModel", new(200, """{"status":99}"""), true, Failed),
            ("CastleDBModel", Table("not Base64"), true, Failed),
            ("CastleDBModel", Table(Pack(Pack("""{"id":"x"}""") + "#")), true, Failed),
            ("GameStageDBModel", Table(whole[..(whole.Length / 8 * 4)]), true, Failed),
            ("PlayerDataModel", empty, true, Incomplete),
            ("ItemsDBModel", Table(CloudTableData.Encode([new ItemsDBModel { counterID = 1, numb = 9 }])), true, Incomplete),
            // By a game that made no marks.
            ("PlayerDataModel", empty, false, Failed),
            ("PlayerDataModel", nothing, false, Failed),
            ("MainHeroesDBModel", empty, false, Failed),
        ];
        // With a mark, a table that can be read but does not match it is incomplete; without one,
        // an empty player table is a plain failure.
        foreach (var (table, wrong, isMarked, says) in mishaps)
        {
            asked.Clear();
            meddle = (request, answer) =>
            {
                // The space before the name keeps a table from matching a longer name that ends
                // alike.
                if (request.EndsWith($" {table}")) return wrong;
                return !isMarked && request.EndsWith($" {Mark}") ? nothing : answer();
            };
            Do("tap btnSyn", $"wait until PopupSystemsAlert/lblContent {Texts.Get(says)}", "wait 0.4", "key back", "wait 0.4");
            Do("expect btnHome");
            // Proves that the download came as far as the spoilt table; otherwise the unchanged
            // save would show nothing.
            Assert.Contains($"GetConfigServlet {table}", asked);
            Assert.Equal(before, Tables(Db));
            Assert.Equal((false, 0), (IsLinked, Uploads));
        }

        static HttpAnswer Table(string payload) => new(200, $$"""{"status":0,"keyData":"{{payload}}"}""");
    }

    [Fact]
    public void RowsWithoutEndAndNumbersThatCanNotBePackedAgainAreNotRead()
    {
        // Decode gives null for the whole table instead of a part of it: 50000 rows are read,
        // 50001 are not, nor is one row with 1e300.
        Assert.Equal([50_000, null, null], new[] { Read("{}", 50_000), Read("{}", 50_001), Read("""{"bonusGold":1e300}""", 1) });

        static int? Read(string row, int times) =>
            CloudTableData.Decode(typeof(SubscriptionDBModel), Pack(string.Concat(Enumerable.Repeat(Pack(row) + "#", times))))?.Count;
    }

    [Fact]
    public void HalfAnUploadIsNotTakenForASaveOnAServerThatKeepsNoDrafts()
    {
        ComeHome("3 5");
        Link();
        // The hook from ComeHome is still called first, so asked and meddle keep working; the
        // dictionary plays a server that stores each table at once.
        var (drafting, tables) = (Http.LocalServer!, new Dictionary<string, string>());
        Http.LocalServer = (path, fields) =>
        {
            var answer = drafting(path, fields);
            string Field(string name) => fields.First(field => field.Name == name).Value;
            if (answer is null || !path.Contains("Config")) return answer;
            if (path.Contains("SetConfig")) tables[Field("keyName")] = Field("keyData");
            string? data = tables.GetValueOrDefault(Field("keyName"));
            return new(200, data is null ? """{"status":4}""" : $$"""{"status":0,"keyData":"{{data}}"}""");
        };
        SaveGameVelmoraManager.Instance.OverWriteAction();
        Settle();
        Property.SetInt("some.mark", 1);
        // The table that changed is lost, while what else this upload sends is stored.
        meddle = (request, answer) => request.EndsWith("SetConfigServlet GamePropertyDB") ? null : answer();
        Sync();
        Settle();

        meddle = (_, answer) => answer();
        // ComeHome sets its own hook, which knows nothing of the stored tables, so this one is put
        // back before the link.
        var server = Http.LocalServer;
        LoseTheSave();
        ComeHome("3 2");
        Http.LocalServer = server;
        Link();
        Do("wait until scene SynDataScene", "wait 1.5", "tap btnSyn");
        Do($"wait until PopupSystemsAlert/lblContent {Texts.Get("sync_incomplete")}");
        Assert.Equal(22, StagePlace.Cleared.Index);
    }

    [Fact]
    public void AGameThatIsKilledBeforeItHasTheCopyIsNotLinkedAndOverwritesNothing()
    {
        MeetTwoSaves();
        Do("tap btnSyn");
        // The restart falls into the middle of the download, after the choice and before the
        // tables are there.
        Until(() => asked.Contains("GetConfigServlet PetDBModel"));
        Restart();
        Assert.Equal((22, false), (StagePlace.Cleared.Index, IsLinked));
        ComeHome("3 2");
        Link();
        Do("wait until cloudStage In the clouds: stage 26", "wait 1.5", "tap btnCancel", "wait until scene HomeScene2");
        Settle();
        Assert.False(IsLinked);
        Link();
        Do("wait until cloudStage In the clouds: stage 26");
    }

    [Fact]
    public void WhoTakesTheCloudsCastleInHisProfileSeesHowFarItIsAndCanThinkBetterOfIt()
    {
        ComeHome("3 5");
        Link();
        // The copy has no such property: 1 means the save is still his own, and 0 after a restart
        // that the copy has replaced it.
        Property.SetInt("some.mark", 1);
        const string Ask = "tap btnGetData";
        Do("tap btnProfile", "wait 0.5", "tap btnCloud", "wait 0.5", Ask, "wait 1", "expect progressBar", "expect not btnGetData");
        asked.Clear();
        Do("key back", "wait 8");
        Assert.DoesNotContain("GetConfigServlet PetDBModel", asked);

        meddle = (request, answer) => request.EndsWith(" PetDBModel") ? null : answer();
        Do("tap btnCloud", "wait 0.5", Ask, $"wait until PopupSystemsAlert/lblContent {Texts.Get("sync_failed")}", "wait 0.4", "key back",
            "wait 0.4");
        Assert.Equal(1, Property.GetInt("some.mark"));
        meddle = (_, answer) => answer();
        Do(Ask, "wait until scene Splash", "wait 1");
        Assert.Equal((true, 0), AfterRestart(() => (IsLinked, Property.GetInt("some.mark"))));
    }

    /// <summary>The other castle's squad may be far stronger: this one would have to outgrow it before it was sent there.</summary>
    [Fact]
    public void TheCloudsCastleIsSentToOldStagesWhereOnlyAnotherOneHasFoughtInVain()
    {
        MeetTwoSaves();
        var stage = OldStages.Next(isNightmare: true)!.Value;
        OldStages.NoteInVain(MapManager.GetInstance().GetLevel(stage.Entry)!, CampaignPlayMode.Nightmare);
        // Makes sure that the note changes the choice; without that the last line would hold
        // anyway.
        Assert.NotEqual(stage, OldStages.Next(isNightmare: true));
        Do("tap btnSyn", "wait until scene Splash", "wait until txtLoading", "wait 1");
        Assert.Equal(stage, OldStages.Next(isNightmare: true));
    }

    [Fact]
    public void ASaveThatWasPlayedOnIsNotReplacedUnasked()
    {
        ComeHome("5 5");
        Link();
        LoseTheSave();
        ComeHome("1 6");
        Link();
        // A save at 1 2 is replaced unasked in another test; this one stands at 1 6 and waits,
        // though the copy is far ahead.
        Do("wait until cloudStage In the clouds: stage 46", "wait 8", "expect btnSyn", "expect btnHome");
    }

    [Fact]
    public void WhoKeepsHisSaveMakesItTheCopy()
    {
        MeetTwoSaves();
        Do("tap btnHome", "wait 0.5", "tap btnYes", "wait until scene HomeScene2");
        Settle();
        Assert.True(AfterRestart(() => IsLinked));
        LoseTheSave();
        ComeHome("3 1");
        Link();
        Do("wait until cloudStage In the clouds: stage 23");
    }

    [Fact]
    public void ALostSessionIsRenewedUnseenButAnotherAccountsCopyIsNotOverwritten()
    {
        ComeHome("3 5");
        Link();
        SaveGameController.PlayerSave.SessionKey = new('0', 32);
        asked.Clear();
        SaveGameVelmoraManager.Instance.OverWriteAction();
        Settle();
        // The mark is read again after the new login and before anything is written, since the
        // login decides whose copy it is.
        Assert.Equal([$"Get{Mark}", "SynFacebookServlet", $"Get{Mark}", $"Set{Mark}"], Shortly(4));
        Assert.Equal((true, "Old Kettle", ""), (IsLinked, Save.playerSaveLoginDBModel!.userName, OpenPopups()));
        Assert.Equal(SaveGameController.PlayerSave.SessionKey, SessionKeyFile.Read());
        Assert.DoesNotContain(log,
            line => line.Contains(SessionKeyFile.Read()!) || line.Contains(Device.Id) || line.Contains(EmbeddedServer.SigningKey));

        // The same server behind another address has the same account, with the copy that this save goes on from.
        Prefs.SetText("account.last", $"https://elsewhere.example/#{SaveGameController.PlayerSave.UserId}");
        SaveGameController.PlayerSave.SessionKey = new('0', 32);
        Player.diamond++;
        Save.SavePlayerData();
        Sync();
        Settle();
        Assert.Equal((true, "", true), (IsLinked, OpenPopups(), Uploads > 1));

        // Another user number, in the preferences and in the save, makes this a stranger's copy:
        // the player is asked, and nothing is sent.
        Prefs.SetText("account.last", "https://elsewhere.example/#77");
        Save.playerSaveLoginDBModel.userId = "77";
        SaveGameController.PlayerSave.SessionKey = new('0', 32);
        asked.Clear();
        SaveGameVelmoraManager.Instance.OverWriteAction();
        Do("wait until scene SynDataScene");
        Assert.Equal((false, 0), (IsLinked, Uploads));
    }

    [Fact]
    public void ASessionKeyThatCanNotBeKeptCostsALoginAndNotTheLink()
    {
        ComeHome("3 5");
        // A directory at this path lets no file be written there, so the key is gone after a
        // restart and the link has to survive without it.
        Directory.CreateDirectory(DataFolder.PathOf("session.key"));
        Link();
        Restart();
        Assert.True(IsLinked);
        Do("scene HomeScene2");
        Settle();
        Assert.Equal((true, true), (IsLinked, SaveGameController.PlayerSave.IsOpen));
        SaveGameVelmoraManager.Instance.UnlinkAccount();
        Assert.False(AfterRestart(() => IsLinked));
    }

    [Theory]
    [InlineData("preferences.json")]
    [InlineData("session.key")]
    [InlineData("device-id.txt")]
    [InlineData(EmbeddedServer.FileName)]
    public void WhicheverFileIsLostThePlayerStaysLinkedUnderHisNameAndOnTheBoards(string lost)
    {
        ComeHome("3 5");
        Link();
        TopUserManager.GetInstance().CheckAll();
        Settle();
        World.Now.Exit();
        World.Restart();
        // Deleted between the exit and the boot, so that the running game can neither use the file
        // nor write it again.
        File.Delete(DataFolder.PathOf(lost));
        GameHost.Boot();
        Do("scene HomeScene2", "wait 8", "expect scene HomeScene2");
        TopUserManager.GetInstance().CheckAll();
        Play(2);

        Assert.Contains("Old Kettle 25", AskForLevels());
        Assert.Equal((true, "Old Kettle"), (IsLinked, Save.playerSaveLoginDBModel!.userName));
    }

    /// <summary>
    /// Null is no answer. The last two rows have status 0 and are refused for what they carry, such
    /// as the userId 5-a.
    /// </summary>
    [Theory]
    [InlineData(null, "log_in_failed")]
    [InlineData("""{"status":3}""", "log_in_settings")]
    [InlineData("""{"status":5}""", "log_in_barred")]
    [InlineData("""{"status":0,"userId":"5-a","sessionKey":"a","userNew":0}""", "log_in_failed")]
    [InlineData("""{"status":0,"userId":"<b>","sessionKey":"a","userNew":1}""", "log_in_failed")]
    public void ALinkWithABadAnswerSaysWhyAndChangesNothing(string? reply, string told)
    {
        ComeHome("3 5");
        var device = SaveGameController.PlayerSave.UserId;
        meddle = (_, _) => reply is null ? null : new(200, reply);
        SaveGameVelmoraManager.Instance.LoginWithUserName(Device.Id, "Bram");
        Do($"wait until PopupSystemsAlert/lblContent {Texts.Get(told)}", "expect not LoadingOverlay");
        Assert.Equal((false, device), (IsLinked, SaveGameController.PlayerSave.UserId));
    }

    [Fact]
    public void OtherUsersOfTheMachineReadNoDeviceIdNotEvenACopiedOne()
    {
        if (OperatingSystem.IsWindows()) return;
        const UnixFileMode Private = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        string id = Device.Id, file = DataFolder.PathOf("device-id.txt");
        Assert.Equal(Private, File.GetUnixFileMode(file));
        // Opens the file to group and others, as a copy may; the next start has to narrow it
        // again.
        File.SetUnixFileMode(file, Private | UnixFileMode.GroupRead | UnixFileMode.OtherRead);
        World.Restart();
        Assert.Equal((id, Private), (Device.Id, File.GetUnixFileMode(file)));
    }

    /// <summary>The id is the only key to an account, and players copy it by hand.</summary>
    [Fact]
    public void ADeviceIdThatWasCopiedBadlyIsNotOverwritten()
    {
        string id = Device.Id, file = DataFolder.PathOf("device-id.txt"), torn = id[..30];
        File.WriteAllText(file, $"{id.ToUpperInvariant()}\r\n");
        World.Restart();
        Assert.Equal(id, Device.Id);

        // Thirty characters are no whole id. A new one is made, and the torn text is put aside,
        // where the player can still find it.
        File.WriteAllText(file, torn);
        World.Restart();
        Assert.NotEqual(id, Device.Id);
        Assert.Equal(torn, File.ReadAllText(Directory.GetFiles(DataFolder.Root, "device-id.damaged*").Single()));
    }

    /// <summary>An account that is made in a game that began on a full disk has to outlast that game.</summary>
    [Fact]
    public void ADeviceIdThatFindsNoRoomIsKeptOnceThereIsSome()
    {
        File.Delete(DataFolder.PathOf("device-id.txt"));
        World.Restart();
        // Holds the temporary file without sharing, so the id can not be written; until then it
        // has to be kept in memory.
        using var full = new FileStream(DataFolder.PathOf("device-id.txt.new"), FileMode.Create, FileAccess.Write, FileShare.None);
        string id = Device.Id;
        Assert.Equal(id, Device.Id);
        full.Dispose();
        // Asking again once there is room gets the id written, which the restart then proves.
        Assert.Equal(id, Device.Id);
        World.Restart();
        Assert.Equal(id, Device.Id);
    }

    [Fact]
    public void TheListOfPendingRowsIsForThisDeviceAlone()
    {
        GameHost.Boot();
        var cache = Put<CacheSaveDataFirebase>();
        cache.SaveItemCache(Player, ["old"], "1");
        cache.SaveItemCache(Player, ["new"], "1");
        cache.SaveItemCache(new Uri("https://example.org"), [], "no table");
        Restart();
        cache = Put<CacheSaveDataFirebase>();
        cache.PushToServel();
        Play(0.1);
        Assert.Equal(["new"], cache.listDataCache.ListDataCaches["Grimhold.PlayerDataModel1"].subPath);
        Assert.Equal(["pending in PlayerDataModel: 1 with the key 1"], log.Where(line => line.StartsWith("pending")));
        Assert.DoesNotContain("PlayerDataModel", File.ReadAllText(DataFolder.PathOf(CacheSaveDataFirebase.SAVED_CACHE_DATA)));

        // Without the device's id the list can not be read: it begins empty, and the old file is
        // put aside.
        File.Delete(DataFolder.PathOf("device-id.txt"));
        Restart();
        Assert.Empty(Put<CacheSaveDataFirebase>().listDataCache.ListDataCaches);
        Assert.Single(Directory.GetFiles(DataFolder.PathOf("GameData"), "cachefb2.damaged*"));
    }
}
