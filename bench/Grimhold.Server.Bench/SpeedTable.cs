/*
 * Fills SQLite and PostgreSQL, each once with few players and once with many, then measures the
 * echo and a server on each of the four storages, and prints a Markdown table. Rates are judged as
 * shares of the echo's, which makes the goals depend less on the machine. The public Run owns the
 * temporary folder, in which the SQLite files and wrk's forms lie. The servers are measured one
 * after another, so that none takes processor time from the next.
 */
using System.Diagnostics;

namespace Grimhold.Server.Bench;

/// <summary>Measures the four requests that count, on both databases, with few players and with many, as shares of the echo.</summary>
static class SpeedTable
{
    public const int Few = 1000, Many = 1_000_000;

    /// <summary>How much of its share with few players a request has to keep with many.</summary>
    const double Kept = 0.4;

    /// <summary>
    /// Form takes the crowd first, since each storage has its own. The last two numbers are the
    /// least share of the echo's rate: if that is 100,000 a second, 0.10 asks for 10,000.
    /// </summary>
    static readonly (string Name, string Servlet, Func<Population, Func<int, string>> Form, double OnSqlite, double OnPostgres)[] goals =
    [
        ("score", "UpUserPointServlet", crowd => crowd.Score, 0.10, 0.06),
        ("upload of 4 KB", "SetConfigServlet", crowd => crowd.Upload, 0.08, 0.03),
        ("board with own rank", "GetTopUserServlet", crowd => crowd.Board, 0.05, 0.03),
        ("matching", "PvpOpponentMatching", crowd => crowd.Match, 0.02, 0.01),
    ];

    /// <summary>Measures everything, and tells whether all goals are met.</summary>
    public static async Task<bool> Run(int players, int seconds)
    {
        var folder = Directory.CreateTempSubdirectory("grimhold-bench-");
        // The await matters: if the task were returned as it is, the folder would be deleted while
        // the run still uses it.
        try { return await Run(players, seconds, folder.FullName); }
        finally { folder.Delete(recursive: true); }
    }

    static async Task<bool> Run(int players, int seconds, string folder)
    {
        var watch = Stopwatch.StartNew();
        // WhenAll keeps the order of the tasks: 0 is SQLite with few, 1 PostgreSQL with few, 2 and
        // 3 the same with many. The indexes kind and 2 + kind below rely on it.
        var storages =
            await Task.WhenAll(new[] { Few, players }.SelectMany(count =>
                new[] { Task.Run(() => Storage.Sqlite(count, folder)), Task.Run(() => Storage.Postgres(count)) }));
        Console.WriteLine($"The databases were filled in {watch.Elapsed.TotalSeconds:0} s.");

        Speed echo;
        // This crowd only writes forms, so it needs no database. The echo is stopped at the end of
        // the block, before a server starts.
        using (var yardstick = new Listener("Grimhold.Server.Bench", "echo"))
            echo = await yardstick.Measure("echo", new Population(Few).Score, seconds, folder, () => TimeSpan.Zero);
        Console.WriteLine($"The echo answers {echo.Rate:N0} requests a second and works {echo.Work.TotalMicroseconds:N0} µs for each.\n");
        Console.WriteLine($"| | | a second | share at {players:N0} | goal | to that at {Few:N0} (goal {Kept}) | µs of work | "
            + $"at {Few:N0} |\n|---|---|---|---|---|---|---|---|");
        bool allMet = true;
        foreach (var (kind, database) in new[] { "SQLite", "PostgreSQL" }.Index())
        {
            Speed[] few = await Measure(storages[kind], seconds, folder), many = await Measure(storages[2 + kind], seconds, folder);
            foreach (var (i, request) in goals.Index())
            {
                double goal = kind == 0 ? request.OnSqlite : request.OnPostgres, share = many[i].Rate / echo.Rate,
                    kept = many[i].Rate / few[i].Rate;
                // With an echo of 100,000, a score at 12,000 with many players and 20,000 with few
                // has a share of 0.12 and keeps 0.6, so it passes on both counts. A miss does not
                // end the loop, so the table is printed whole.
                allMet &= share >= goal && kept >= Kept;
                Console.WriteLine($"| {database} | {request.Name} | {many[i].Rate:N0} | {share:0.000}{Mark(share >= goal)} | {goal:0.00} | "
                    + $"{kept:0.00}{Mark(kept >= Kept)} "
                    + $"| {many[i].Work.TotalMicroseconds:N0} | {few[i].Work.TotalMicroseconds:N0} |");
            }
        }
        Console.WriteLine($"\nAll this took {watch.Elapsed.TotalSeconds:0} s.");
        return allMet;

        static string Mark(bool isMet) => isMet ? "" : " MISSED";
    }

    static async Task<Speed[]> Measure(Storage storage, int seconds, string folder)
    {
        // The signing key is made anew in each run, so the server has to be given the one with
        // which Population signs its forms.
        string[] keys = ["--SigningKey", Population.SigningKey, "--FormKey", Population.FormKey];
        using var server = new Listener("Grimhold.Server", ["--Urls", Listener.AnyPort, "--Requests=0", .. keys, .. storage.Options]);
        List<Speed> speeds = [];
        // One server takes all four loads in the order of goals, so what scores and uploads have
        // written is there for the later requests. storage.Work adds the time spent in the
        // database's own processes.
        foreach (var request in goals)
            speeds.Add(await server.Measure(request.Servlet, request.Form(storage.Crowd), seconds, folder, storage.Work));
        return [.. speeds];
    }
}
