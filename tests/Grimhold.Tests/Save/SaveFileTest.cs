/*
 * Damages, removes or exchanges the save between two runs of the game and checks what the next
 * start makes of it. Leave plays one short session, and its orderly exit leaves a copy of that
 * state, so the coins found later tell which copy was taken. A save that can't be used gives way
 * to the newest whole copy, while one that is too new or already in use is refused. Several tests
 * also handle the "-wal" file, SQLite's write-ahead log, which belongs to one particular save.
 */
using SQLite;

namespace Grimhold.Tests;

public class SaveFileTest : SaveTest
{
    /// <summary>
    /// The newest copy. Tests spoil it to make the game fall back on the next older one.
    /// </summary>
    string CopyPath => SavePath + ".copy1";

    /// <summary>Plays until a player has these coins, and leaves the game.</summary>
    void Leave(double coins)
    {
        Start();
        // A save without heroes doesn't count as whole, and its copy would be of no use to these
        // tests. The hero is given once, since later calls go on with the same save.
        if (Profile.listMainHeroesDB.Count == 0) OpeningBattle.GiveFirstHero();
        Player.Tutorial = 1;
        Player.money = coins;
        Profile.SavePlayerData();
        Frame();
        World.Now.Exit();
        World.Restart();
    }

    public static readonly TheoryData<string> Damages = ["overwritten", "cut", "empty", "a hole in a table"];

    [Theory, MemberData(nameof(Damages))]
    public void ADamagedSaveIsSetAsideAndTheGameGoesOnFromTheNewestSoundCopy(string damage)
    {
        Leave(5);
        Leave(700);
        var bytes = File.ReadAllBytes(SavePath);
        // The first case destroys SQLite's header at the start of the file. The last one leaves
        // the header alone and clears 80 KiB from byte 8192 on, so the file looks like a database
        // until its tables are read.
        if (damage == "overwritten") Array.Fill<byte>(bytes, 0x55, 0, 4096);
        else if (damage == "cut") bytes = bytes[..(bytes.Length / 2)];
        else if (damage == "empty") bytes = [];
        else Array.Fill<byte>(bytes, 0, 2 * 4096, 20 * 4096);
        File.WriteAllBytes(SavePath, bytes);
        File.WriteAllBytes(SavePath + "-wal", [1, 2, 3]); // of the damaged file

        Start();
        Assert.Equal(700, Profile._playerdata.money);
        var aside = Assert.Single(Directory.GetFiles(home, "*damaged*.sqlite"));
        // The damaged file is kept byte for byte, so nothing in it is lost by the repair.
        Assert.Equal(bytes, File.ReadAllBytes(aside));
        Assert.Contains(log, line => line.Contains("damaged") && line.Contains(aside));

        World.Restart();
        // Now the newest copy is bad as well, so the game has to go back one more, to the session
        // with 5 coins.
        File.WriteAllBytes(SavePath, [.. "no save"u8]);
        File.WriteAllBytes(CopyPath, [.. "no copy"u8]);
        Start();
        Assert.Equal(5, Profile._playerdata.money);
    }

    [Fact]
    public void WhatAKilledGameLeavesIsNotMixedIntoAnOldSaveThatIsRestoredByHand()
    {
        Leave(5);
        var old = File.ReadAllBytes(SavePath);
        Leave(700);
        Start();
        Db.SetProperty("some.mark", "new");
        Player.money = 9000;
        Profile.SavePlayerData();
        Frame();
        // Taken while the game runs, as a kill would leave them: the latest changes may be in the
        // log alone.
        byte[] file = Read(SavePath), itsLog = Read(SavePath + "-wal");

        // The log goes with the first file and is replayed, which gives 9000 coins and the mark.
        // It doesn't go with the older save, which must keep its 5 coins and get no mark.
        Assert.Equal((9000, "new"), GoOnFrom(file));
        Assert.Equal((5, null), GoOnFrom(old));
        Assert.Contains(log, line => line.Contains("by hand"));

        (double Coins, string? Mark) GoOnFrom(byte[] save)
        {
            // The game has to end before the files are laid down, or its exit would write over
            // them.
            World.Now.Exit();
            World.Restart();
            File.WriteAllBytes(SavePath, save);
            File.WriteAllBytes(SavePath + "-wal", itsLog);
            Start();
            return (Player.money, Db.Property("some.mark"));
        }

        static byte[] Read(string path)
        {
            // The running game holds the file open for writing, so the reader has to allow that;
            // File.ReadAllBytes doesn't, and can be refused.
            using var open = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            var bytes = new byte[open.Length];
            open.ReadExactly(bytes);
            return bytes;
        }
    }

    /// <summary>The log beside it is the running game's, and would make it look like that one's save.</summary>
    [Fact]
    public void AnOldSaveThatIsRestoredByHandWhileTheGameRunsIsNotOverwritten()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "no open file can be replaced there");
        Leave(5);
        var old = File.ReadAllBytes(SavePath);
        Leave(700);
        Start();
        Player.money = 9000;
        Profile.SavePlayerData();
        Frame();
        // The running game keeps its handle on the deleted file, while the old save now stands
        // under the same path as another file.
        File.Delete(SavePath);
        File.WriteAllBytes(SavePath, old);
        Play(2);
        Assert.True(Db.IsFailing);
        // The exit must not put the 9000 coins over the restored save either; the next start finds
        // 5.
        World.Now.Exit();
        World.Restart();
        Start();
        Assert.Equal(5, Player.money);
    }

    /// <summary>Changes the save with another program, while the game is not running.</summary>
    void Tamper(string sql)
    {
        using var file = new SQLiteConnection(SavePath);
        file.Execute(sql);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("delete from PlayerDataModel")]
    [InlineData("delete from MainHeroesDBModel")]
    [InlineData("drop table MainHeroesDBModel")]
    [InlineData("alter table PlayerDataModel drop column Tutorial")]
    [InlineData("alter table PlayerDataModel drop column gift7day")]
    [InlineData("update PlayerDataModel set money = 'lost'")]
    [InlineData("drop table ItemsDBModel")]
    [InlineData("alter table ItemsDBModel rename to Things")]
    [InlineData("alter table MainHeroesDBModel rename column charID to hero")]
    [InlineData("alter table PlayerDataModel rename column diamond to gems")]
    public void ASaveThatIsGoneOrHasLostAPartGivesWayToTheNewestWholeCopy(string? loss)
    {
        Leave(5);
        Leave(700);
        Leave(9);
        // The newest copy, with 9 coins, is emptied, so the newest whole one is that with 700.
        File.WriteAllBytes(CopyPath, []);
        if (loss is null) File.Delete(SavePath);
        else Tamper(loss);
        Start();
        Assert.Equal((700, 1, 1), (Player.money, Profile.listMainHeroesDB.Count, Profile.listAllItemsDB.Count));
        // A deleted save leaves nothing to set aside; any other loss leaves one damaged file.
        Assert.Equal(loss is null ? 0 : 1, Directory.GetFiles(home, "*damaged*.sqlite").Length);
        Assert.NotNull(SaveRepair.Known?.copied);
    }

    [Fact]
    public void CopiesAreGoodInFoldersOfAnyName()
    {
        // '#' and '%' have a meaning in the file URIs that SQLite accepts, so a path put into one
        // without escaping would lead elsewhere.
        DataFolder.Root = Directory.CreateDirectory(Path.Combine(home, "a b#%41&ü")).FullName;
        Leave(700);
        File.WriteAllBytes(DataFolder.PathOf(PlayerManager.DB_NAME), []);
        Start();
        Assert.Equal(700, Player.money);
    }

    [Fact]
    public void ASaveWithoutHeroesPushesOutNoGoodCopy()
    {
        Leave(700);
        Start();
        // The exit that follows would normally make a copy. One without heroes must not take the
        // place of the whole one that Leave made.
        Db.DeleteAll<MainHeroesDBModel>();
        World.Now.Exit();
        Assert.Equal([SaveContent.Whole], SaveCopies.Of(SavePath).Select(SaveFile.ContentOf));
    }

    [Theory]
    [InlineData("insert into GameStageDBModel (zoneID, stageID, numbStar) values (2, 9999, 0)")]
    [InlineData("insert into GameStageDBModel (zoneID, stageID, numbStar) values (9999, 1, 3)")]
    public void AStageThatThereIsNotCountsForNothing(string sql)
    {
        Start();
        ProgressCommand.Make("2 4");
        Db.Execute(sql);
        // The invented row must neither move the next stage on from 2-5 nor add stars: 14 stages
        // with 3 each remain 42.
        Assert.Equal(new StagePlace(2, 5), AfterRestart(() => StagePlace.Next));
        Assert.Equal(14 * 3, GameStageManager.GetInstance().GetTotalStar());
    }

    [Fact]
    public void ALevelThatNobodyReachesBreaksNoScreen()
    {
        Start();
        ProgressCommand.Make("7 5 1:20 2:20");
        Frame();
        // The largest int, so adding one to it in unchecked arithmetic gives a negative level.
        Db.Execute("update MainHeroesDBModel set enlessLevel = 2147483647");
        StartAgain();
        Do("scene HomeScene2", "wait 1");
    }

    [Fact]
    public void ARepairThatWasCutShortIsFinished()
    {
        Leave(700);
        // The state in which a repair stops just before its last step: the repaired file is ready,
        // but no save stands in its place.
        File.Move(SavePath, SavePath + ".repaired");
        Start();
        Assert.Equal(700, Profile._playerdata.money);
        Assert.NotNull(SaveRepair.Known?.copied);
    }

    [Fact]
    public void CopiesAreMadeDuringPlay()
    {
        Start();
        OpeningBattle.GiveFirstHero();
        Player.Tutorial = 1;
        Play(21);
        // The copy is made beside the game, so the loop gives it real time, a millisecond a turn,
        // and saves in each turn so that writing and copying overlap.
        for (int i = 1; !File.Exists(CopyPath); i++, Thread.Sleep(1))
        {
            Assert.True(i < 20000, "no copy came");
            Profile._playerdata.money = i; // the copy must be whole though the save changes under it
            Profile.SavePlayerData();
            Frame();
        }
        using var copy = new SQLiteConnection(CopyPath);
        Assert.Equal("ok", copy.ExecuteScalar<string>("pragma integrity_check"));
        Assert.Equal(1, copy.ExecuteScalar<int>("select count(*) from PlayerDataModel"));
    }

    [Fact]
    public void AChangeOfSceneTakesTheLogIntoTheFile()
    {
        Start();
        var journal = new FileInfo(SavePath + "-wal");
        Db.SetProperty("long", new('x', 1 << 20));
        Frame();
        // The property of 1 MiB is still in the log after the frame.
        Assert.InRange(journal.Length, 1 << 20, 1 << 21);
        var source = Scenes.Source;
        // A bare node stands for any scene, so the switch needs no assets. The source is shared
        // state and must be put back for the tests that follow.
        Scenes.Source = name => new Node(name);
        Scenes.Switch("another")!.Release();
        Frame();
        Scenes.Source = source;
        // FileInfo remembers the length it read before.
        journal.Refresh();
        Assert.InRange(journal.Length, 0, 1 << 16);
        // Written after the log was emptied, to show that the log still works and both values
        // outlast a restart.
        Db.SetProperty("short", "y");
        StartAgain();
        Assert.Equal((1 << 20, "y"), (Db.Property("long")!.Length, Db.Property("short")));
    }

    [Fact]
    public void ASaveOfANewerGameIsRefusedAndLeftAsItIs()
    {
        Leave(700);
        // user_version is a number that SQLite keeps in the file for the program's own use; 99
        // makes the save look newer than the game.
        using (var newer = new SQLiteConnection(SavePath)) newer.Execute("pragma user_version = 99");
        var bytes = File.ReadAllBytes(SavePath);
        var refusal = Assert.Throws<SaveRefusedException>(Start);
        Assert.Contains("newer version", refusal.Message);
        Assert.Null(PlayerManager._instance);
        Assert.Equal(bytes, File.ReadAllBytes(SavePath));
    }

    /// <summary>A program that keeps the folders of two machines alike brings what was played on the other one.</summary>
    [Fact]
    public void WhoseSaveChangesElsewhereIsToldToStartAgain()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "open files can't be replaced there");
        Do("progress 7 5");
        var theirs = SavePath + ".theirs";
        File.Copy(SavePath, theirs);
        // The two marks set this copy apart from the running game's save, as if it had been played
        // elsewhere.
        using (var db = new SQLiteConnection(theirs))
            for (int run = 0; run < 2; run++) SaveLog.Mark(db);
        File.Move(theirs, SavePath, overwrite: true);
        Do("wait 1.1");
        Assert.Equal(Texts.Get("save_elsewhere"), Widget("lblUnsaved").Get<Label>()!.Text);
        Assert.True(GameWindow.MayClose());
    }

    [Fact]
    public void OfTwoGamesOnlyOnePlaysWithTheSave()
    {
        Leave(700);
        using var first = new OtherGame(KilledGameTest.Buy, home);
        first.Read();
        Assert.Contains("running already", Assert.Throws<SaveRefusedException>(Start).Message);
        // A killed program can't tidy up, and what it leaves must not keep the next one out.
        first.Kill();
        Start();
    }

    [Fact]
    public void AnOlderFileGetsWhatItLacksAndKeepsItsRows()
    {
        ExpectError("the table EventDBModel");
        using (var old = new SQLiteConnection(SavePath))
        {
            old.Execute("create table \"ItemsDBModel\" (\"counterID\" integer primary key not null, \"id\" integer, \"numb\" integer)");
            old.Execute("insert into ItemsDBModel values (4, 17, 3)");
            old.Execute("create view EventDBModel as select 1 as id"); // can't be extended, and must not stop the others
        }
        Start();
        var item = Assert.Single(Db.Table<ItemsDBModel>());
        // The column level is not in the old table; it is added, and the row that was there reads
        // 0 in it.
        Assert.Equal((4, 17, 3, 0), (item.counterID, item.id, item.numb, item.level));
        Assert.Contains(log, line => line.Contains("the table EventDBModel"));
        // EventDBModel is a view here and so not among the 39. A table added to the save changes
        // this number.
        Assert.Equal(39, Db.Scalar<int>("select count(*) from sqlite_master where type = 'table' and name not like 'sqlite_%'"));
    }
}
