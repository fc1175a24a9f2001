using Npgsql;

namespace Grimhold.Tests.Server;

/// <summary>An empty schema on the PostgreSQL that the PG variables name: <c>pg_virtualenv dotnet test</c> makes and drops one.</summary>
public sealed class Postgres : IDisposable
{
    readonly string schema = $"test_{Guid.NewGuid():N}";

    public static bool IsThere => Environment.GetEnvironmentVariable("PGPORT") is { Length: > 0 };

    public string Connection =>
        $"Host={Environment.GetEnvironmentVariable("PGHOST") ?? "localhost"};Port={Environment.GetEnvironmentVariable("PGPORT")};"
            + $"Search Path={schema};Application Name={schema}";

    public Postgres() => Run($"create schema {schema}");

    public void Run(string statement)
    {
        using var connection = new NpgsqlConnection($"{Connection};Pooling=false");
        connection.Open();
        using var command = new NpgsqlCommand(statement, connection);
        command.ExecuteNonQuery();
    }

    /// <summary>Cuts the connections of whoever uses the schema, to whom this looks like a restart of the database.</summary>
    public void CutConnections() =>
        Run("select pg_terminate_backend(pid, 5000) from pg_stat_activity "
            + $"where application_name = '{schema}' and pid <> pg_backend_pid()");

    public void Dispose() => Run($"drop schema {schema} cascade");
}
