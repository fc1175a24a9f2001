using System.ComponentModel;
using System.Diagnostics;
using Dapper;
using Microsoft.Data.Sqlite;
using Npgsql;

namespace Grimhold.Server.Bench;

/// <summary>
/// A database full of players: the options that point a server at it, and the processor time that it has used outside the server.
/// </summary>
sealed record Storage(Population Crowd, string[] Options, Func<TimeSpan> Work)
{
    public static async Task<Storage> Sqlite(int players, string folder)
    {
        var (crowd, file) = (new Population(players), Path.Combine(folder, $"{players}.sqlite"));
        (await SqliteDatabase.Open(file)).Dispose();
        using var connection = new SqliteConnection($"Data Source={file};Pooling=false");
        connection.Open();
        connection.Execute("pragma journal_mode = off; pragma cache_size = -500000");
        foreach (var fill in crowd.Fillers("randomblob(32)")) fill(connection);
        return new(crowd, ["--Database", file], () => TimeSpan.Zero);
    }

    /// <summary>Fills a schema on the cluster that bench/server has made for this run.</summary>
    public static async Task<Storage> Postgres(int players)
    {
        var (crowd, schema) = (new Population(players), $"players_{players}");
        string address = $"Host={Environment.GetEnvironmentVariable("PGHOST")};Port={Environment.GetEnvironmentVariable("PGPORT")};"
            + $"SSL Mode=Disable;Search Path={schema}";
        On(connection => connection.Execute($"create schema {schema}"));
        (await PostgresDatabase.Open(NpgsqlDataSource.Create(address))).Dispose();
        Parallel.ForEach(crowd.Fillers("sha256(uuid_send(gen_random_uuid()))"), On);
        // Not the other tables: plans would count on their staying empty.
        Parallel.ForEach(["account", "session", "score", "fighter"],
            table => On(connection => connection.Execute($"vacuum analyze {table}")));
        On(connection => connection.Execute("checkpoint;")); // a single word would be taken for a procedure

        Dictionary<int, TimeSpan> used = [];
        return new(crowd, ["--Postgres", address], () =>
        {
            On(connection => connection.Query<int>("select pid from pg_stat_activity where pid <> pg_backend_pid()")
                .AsList().ForEach(Note));
            return new(used.Values.Sum(time => time.Ticks));
        });

        void On(Action<NpgsqlConnection> work)
        {
            using var connection = new NpgsqlConnection($"{address};Command Timeout=1200;Pooling=false");
            connection.Open();
            work(connection);
        }

        void Note(int id)
        {
            try
            {
                using var process = Process.GetProcessById(id);
                used[id] = process.TotalProcessorTime;
            }
            catch (Exception e) when (e is ArgumentException or InvalidOperationException or Win32Exception) { } // it has just ended
        }
    }
}
