/*
 * Run fills a save in a temporary folder, first for a player who owns little and then for one who
 * owns much, and Median times three ways of reading each. All of it goes through the shared game
 * world and DataFolder.Root, so order matters: the root is set before Fill, and Fill runs before
 * any timing. Write sets no root and therefore works on the big save, which the loop filled last.
 */
using System.Diagnostics;
using SQLite;

namespace Grimhold.Bench;

/// <summary>
/// Measures how long the save takes: opened and loaded, beside reading the same rows and nothing else; the whole start of a new player and
/// of one who owns much; and writing the player's row in a frame.
/// </summary>
static class SaveTimes
{
    const int Runs = 40, Frames = 10000;

    public static void Run()
    {
        Log.Sink = _ => { };
        var home = Directory.CreateTempSubdirectory("grimhold-save-times-");
        try
        {
            foreach (var (name, items, allies, keys) in new[] { ("new", 0, 0, 0), ("big", 2000, 300, 5000) })
            {
                DataFolder.Root = Path.Combine(home.FullName, name);
                Fill(items, allies, keys);
                Console.WriteLine($"{name}: rows alone {Median(ReadAlone):0.00} ms, save opened and rows loaded {Median(Open):0.00} ms, "
                    + $"whole start {Median(Start):0.0} ms");
            }
            Write();
            World.Restart();
        }
        finally { home.Delete(recursive: true); }
    }

    static void Fill(int items, int allies, int keys)
    {
        World.Restart();
        GameHost.Boot();
        ProgressCommand.Make("7 5"); // a save without a hero would count as damaged
        // Item ids go round from 1 to 25 and the last argument from 1 to 30, so i = 30 gives id 6
        // and starts the other again at 1.
        for (int i = 0; i < items; i++) Profile.AddNewItems(Game.GetItemWithId(1 + i % 25)!, 1, 1 + i % 30);
        for (int i = 1; i <= allies; i++)
            Db.Insert(new AllyHeroesDBModel { indexHero = i, charID = 1 + i % 9, level = 5, evolutionLevel = 1, itemWeapon = i });
        for (int i = 0; i < keys; i++) Db.SetProperty($"some.key.{i}", $"{i}");
        World.Now.Exit();
    }

    /// <summary>
    /// Opens its own connection, past the game's Db, and reads the same five tables that Open
    /// counts, so the two medians can be compared.
    /// </summary>
    static int ReadAlone()
    {
        using var db = new SQLiteConnection(DataFolder.PathOf(PlayerManager.DB_NAME));
        return db.Table<PlayerDataModel>().ToList().Count + db.Table<MainHeroesDBModel>().ToList().Count
            + db.Table<AllyHeroesDBModel>().ToList().Count
            + db.Table<ItemsDBModel>().ToList().Count + db.Table<GamePropertyDB>().ToList().Count;
    }

    static int Open() =>
        Db.Table<PlayerDataModel>().Count + Db.Table<MainHeroesDBModel>().Count + Db.Table<AllyHeroesDBModel>().Count
            + Db.Table<ItemsDBModel>().Count + Db.Table<GamePropertyDB>().Count;

    /// <summary>Starts the game, which reads the definitions, too.</summary>
    static int Start()
    {
        GameHost.Boot();
        return 0;
    }

    /// <summary>The milliseconds that a run takes.</summary>
    static double Median(Func<int> run)
    {
        var times = new double[Runs];
        for (int i = 0; i < Runs; i++)
        {
            // The restart comes before the clock begins, so its cost stays out of the result.
            World.Restart();
            long began = Stopwatch.GetTimestamp();
            run();
            times[i] = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        }
        Array.Sort(times);
        // With 40 runs this is index 20, the upper of the two middle values; a few slow runs, such
        // as the first while methods are compiled, hardly move it.
        return times[Runs / 2];
    }

    static void Write()
    {
        World.Restart();
        Profile._playerdata.Tutorial = 1;
        var times = new double[Frames];
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
        {
            // The frame's own work lies before the clock but inside the count of bytes, which
            // spans the whole loop.
            World.Now.Frame(1 / 60.0);
            long began = Stopwatch.GetTimestamp();
            Profile._playerdata.money++;
            Profile.SavePlayerData();
            World.Now.EndFrame();
            times[i] = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        }
        bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / Frames;
        Array.Sort(times);
        // Of 10000 sorted times index 9990 is taken, so nine lie after it.
        Console.WriteLine($"the player's row, a frame: {times[Frames / 2]:0.000} ms, 99.9 % within {times[Frames * 999 / 1000]:0.00} ms, "
            + $"at most {times[^1]:0.0} ms; {bytes} bytes");
    }
}
