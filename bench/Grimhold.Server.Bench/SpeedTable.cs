using Dapper;
using Microsoft.Data.Sqlite;
using Npgsql;

namespace Grimhold.Server.Bench;

/// <summary>The four requests that count, on both databases, with few players and with many, as shares of the echo.</summary>
static class SpeedTable
{
    public const int Few = 1000, Many = 1_000_000;

    /// <summary>Of its share with few players, a request keeps at least this with many.</summary>
    const double Kept = 0.4;

    static readonly (string Name, string Servlet, Func<Population, Func<int, string>> Form, double OnSqlite, double OnPostgres)[] goals =
    [
        ("score", "UpUserPointServlet", crowd => crowd.Score, 0.10, 0.06),
        ("upload of 4 KB", "SetConfigServlet", crowd => crowd.Upload, 0.08, 0.03),
        ("board with own rank", "GetTopUserServlet", crowd => crowd.Board, 0.05, 0.03),
        ("matching", "PvpOpponentMatching", crowd => crowd.Match, 0.02, 0.01),
    ];

    /// <summary>Whether all goals are met.</summary>
    public static async Task<bool> Run(int players, int seconds)
    {
        var folder = Directory.CreateTempSubdirectory("grimhold-bench-");
        try
        {
            double echo;
            using (var yardstick = new Listener("Grimhold.Server.Bench", "echo")) echo = await yardstick.Measure("echo", new Population(Few).Score, seconds, folder.FullName);
            Console.WriteLine($"The echo answers {echo:N0} requests a second.\n");
            Console.WriteLine($"| | | a second | share at {players:N0} | goal | to that at {Few:N0} (goal {Kept}) |\n|---|---|---|---|---|---|");
            bool allMet = true;
            foreach (bool onPostgres in new[] { false, true })
            {
                double[] few = await Rates(Few, onPostgres, seconds, folder.FullName), many = await Rates(players, onPostgres, seconds, folder.FullName);
                foreach (var (i, request) in goals.Index())
                {
                    double goal = onPostgres ? request.OnPostgres : request.OnSqlite, share = many[i] / echo, kept = many[i] / few[i];
                    allMet &= share >= goal && kept >= Kept;
                    Console.WriteLine($"| {(onPostgres ? "PostgreSQL" : "SQLite")} | {request.Name} | {many[i]:N0} | {share:0.000}{Mark(share >= goal)} | {goal:0.00} | {kept:0.00}{Mark(kept >= Kept)} |");
                }
            }
            return allMet;
        }
        finally { folder.Delete(recursive: true); }

        static string Mark(bool isMet) => isMet ? "" : " MISSED";
    }

    static async Task<double[]> Rates(int players, bool onPostgres, int seconds, string folder)
    {
        var crowd = new Population(players);
        string[] storage = onPostgres ? ["--Postgres", await FillPostgres(crowd, $"players_{players}")] : ["--Database", await FillSqlite(crowd, Path.Combine(folder, $"{players}.sqlite"))];
        using var server = new Listener("Grimhold.Server", ["--Urls", Listener.AnyPort, "--SigningKey", Population.SigningKey, "--FormKey", Population.FormKey, .. storage]);
        List<double> rates = [];
        foreach (var request in goals) rates.Add(await server.Measure(request.Servlet, request.Form(crowd), seconds, folder));
        return [.. rates];
    }

    static async Task<string> FillSqlite(Population crowd, string file)
    {
        (await SqliteDatabase.Open(file)).Dispose();
        using var connection = new SqliteConnection($"Data Source={file};Pooling=false");
        connection.Open();
        connection.Execute("pragma cache_size = -500000");
        crowd.Fill(connection, "randomblob(32)", Seasons.At(DateTime.UtcNow));
        return file;
    }

    /// <summary>On the cluster that bench/server has made for this run.</summary>
    static async Task<string> FillPostgres(Population crowd, string schema)
    {
        string address = $"Host={Environment.GetEnvironmentVariable("PGHOST")};Port={Environment.GetEnvironmentVariable("PGPORT")};SSL Mode=Disable;Search Path={schema}";
        using var connection = new NpgsqlConnection($"{address};Command Timeout=600");
        connection.Open();
        connection.Execute($"create schema {schema}");
        (await PostgresDatabase.Open(NpgsqlDataSource.Create(address))).Dispose();
        crowd.Fill(connection, "sha256(uuid_send(gen_random_uuid()))", Seasons.At(DateTime.UtcNow));
        connection.Execute("vacuum analyze account, session, score, fighter"); // not the others: plans would count on their staying empty
        connection.Execute("checkpoint;"); // a single word would be taken for a procedure
        return address;
    }
}
