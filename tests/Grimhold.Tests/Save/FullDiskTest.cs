/*
 * Checks that a save which finds no room is kept in memory, reported to the player and written
 * later. Earn, QuitUnsaved and StartDamaged run in a second process through OtherGame, because a
 * limit on file sizes holds for the whole process. They answer with lines on the console, which
 * the tests read in the same order. The remaining tests fill the disk with FullDisk inside the
 * test's own process.
 */
using System.Runtime.InteropServices;

namespace Grimhold.Tests;

public class FullDiskTest : SaveTest
{
    /// <summary>
    /// Handed to setrlimit as it lies in memory, so the order counts: first the limit in force,
    /// then the highest it may be raised to.
    /// </summary>
    struct Limit { public ulong Now, Most; }

    [DllImport("libc", SetLastError = true)] static extern int setrlimit(int what, in Limit limit);
    [DllImport("libc")] static extern nint signal(int number, nint handler);

    /// <summary>Lets no file grow beyond this: writing fails as on a full disk.</summary>
    static void LimitFiles(ulong bytes)
    {
        const int FileSize = 1, FileSizeSignal = 25, Ignore = 1;
        // Unless it is ignored, this signal ends the process at the first write beyond the limit;
        // ignored, the write fails with an error.
        signal(FileSizeSignal, Ignore);
        // The upper limit stays open, so that a later call can lift the lower one again.
        Assert.Equal(0, setrlimit(FileSize, new Limit { Now = bytes, Most = ulong.MaxValue }));
    }

    /// <summary>
    /// OtherGame finds this by name among the static methods that aren't public and calls it
    /// without arguments, so it has to keep that form.
    /// </summary>
    internal static void Earn()
    {
        World.Restart();
        Start();
        Profile._playerdata.Tutorial = 1;
        Profile._playerdata.money = 0;
        LimitFiles(1);
        for (int i = 0; i < 100; i++)
        {
            Profile._playerdata.money++;
            Profile.SavePlayerData();
            BossPointDBAssetData.AddBossPoint(1);
            Frame();
        }
        Console.WriteLine($"{Db.IsFailing} {Db.First<PlayerDataModel>()!.money} {BossPointDBAssetData.GetBossPoint()}");
        LimitFiles(ulong.MaxValue);
        Play(2);
        Console.WriteLine(Db.IsFailing);
        // Waits to be killed, so that no orderly exit can write what the frames before had not.
        Thread.Sleep(Timeout.Infinite);
    }

    [Fact]
    public void WhatFindsNoRoomIsKeptAndWrittenLater()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "file sizes can't be limited there");
        using (var game = new OtherGame(Earn, home))
        {
            Assert.Equal("True 100 100", game.Read());
            Assert.Equal("False", game.Read());
            game.Kill();
        }
        Start();
        Assert.Equal(100, Profile._playerdata.money);
        Assert.Equal(100, BossPointDBAssetData.GetBossPoint());
    }

    internal static void QuitUnsaved()
    {
        World.Restart();
        using var log = new LogFile();
        Start();
        LimitFiles(1);
        Log.Line("for this there is no room either");
        Property.SetInt("FreeSpin", 0);
        Frame();
        Console.WriteLine(Db.IsFailing);
        // If Exit hangs, the process ends after 20 seconds, and the test fails at reading "ended"
        // instead of waiting forever.
        Task.Delay(TimeSpan.FromSeconds(20)).ContinueWith(_ => Environment.Exit(1));
        World.Now.Exit();
        Console.WriteLine("ended");
    }

    [Fact]
    public void TheGameEndsThoughItCannotSave()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "file sizes can't be limited there");
        using var game = new OtherGame(QuitUnsaved, home);
        Assert.Equal(("True", "ended"), (game.Read(), game.Read()));
    }

    internal static void StartDamaged()
    {
        World.Restart();
        LimitFiles(1);
        try { Start(); }
        catch (SaveRefusedException) { Console.WriteLine("refused"); }
        // The same process tries again with room. The money and the path go into one line, which
        // the test splits at the space.
        LimitFiles(ulong.MaxValue);
        Start();
        Console.WriteLine($"{Player.money} {SaveRepair.Known!.oldFile}");
    }

    /// <summary>To look into the copies takes no room, and nothing is moved before there is some.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void ADamagedSaveWaitsForRoomUntilItIsRepaired(bool hasCopies)
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "file sizes can't be limited there");
        Start();
        ProgressCommand.Make("3 5");
        Player.money = 700;
        Frame();
        World.Now.Exit();
        World.Restart();
        if (!hasCopies) File.Delete(SavePath + ".copy1");
        File.WriteAllText(SavePath, "nonsense");
        using var game = new OtherGame(StartDamaged, home);
        Assert.Equal("refused", game.Read());
        var told = game.Read().Split(' ');
        // With the copy, the 700 from before the damage come back; without it, a new player begins
        // with 100. The damaged file is kept under its new name either way.
        Assert.Equal((hasCopies ? "700" : "100", "nonsense"), (told[0], File.ReadAllText(told[1])));
        Assert.Single(Directory.GetFiles(home, "*damaged*"));
    }

    [Fact]
    public void ThePlayerIsToldWhileItLastsAndAskedBeforeQuitting()
    {
        Do("progress 1 5");
        Assert.True(GameWindow.MayClose());
        using (new FullDisk())
        {
            Do("wait 0.1", "expect lblUnsaved");
            Assert.False(GameWindow.MayClose());
            Do("wait 0.5", "tap PopupQuitUnsaved/btnNo", "wait 0.5");
            // The calls run from left to right: the first is refused again, the second lets the
            // window close.
            Assert.Equal((false, true), (GameWindow.MayClose(), GameWindow.MayClose()));
        }
        Do("wait 1.5", "expect not lblUnsaved");
    }

    sealed class FullConsole : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }

    /// <summary>A desktop leads what its programs say into a file, on the same disk.</summary>
    [Fact]
    public void TheGameGoesOnThoughNoWarningFindsRoom()
    {
        // The console and the switch are static and outlive the test, so both are put back even if
        // it fails.
        var console = Console.Error;
        Console.SetError(new FullConsole());
        Log.WarnsOnConsole = true;
        try
        {
            Do("progress 1 5");
            using var disk = new FullDisk();
            Do("wait 0.1", "expect lblUnsaved");
        }
        finally
        {
            Console.SetError(console);
            Log.WarnsOnConsole = false;
        }
    }
}
