using System.Data.Common;
using System.Text.Json;
using Dapper;
using Grimhold.Server;
using Microsoft.Data.Sqlite;
using Npgsql;

namespace Grimhold.Tests.Server;

/// <summary>
/// Base of tests of the server's rules, with a clock to set and without HTTP. Each class of them has a twin, "OnPostgres", which
/// runs if there is one; there two instances answer in turn.
/// </summary>
public abstract class ServerTest(bool onPostgres) : IAsyncLifetime
{
    const string SigningKey = "for tests", FormKey = "for tests, too";

    readonly List<Database> databases = [];
    readonly SetClock clock = new();
    readonly string file = Path.Combine(TestHome.Fresh(), "server.sqlite");
    ServerCore[] instances = [];
    Postgres? postgres;
    int asked;

    /// <summary>The server's clock, in UTC. It begins in season 3 and boss round 9.</summary>
    protected DateTime Now { get => clock.Now; set => clock.Now = value; }

    /// <summary>Tells whether players and devices are taken that the server does not know.</summary>
    protected bool MayAdd { get; set; } = true;

    protected Database Database => databases[0];
    protected bool IsPostgres => onPostgres;

    public async ValueTask InitializeAsync()
    {
        Assert.SkipWhen(onPostgres && !Postgres.IsThere, "PGPORT is not set");
        postgres = onPostgres ? new() : null;
        await Reopen();
    }

    /// <summary>Opens the databases anew, as a restart of the server does.</summary>
    protected async Task Reopen()
    {
        databases.ForEach(database => database.Dispose());
        databases.Clear();
        databases.AddRange(postgres is null ? [await SqliteDatabase.Open(file)] : await Task.WhenAll(OpenPostgres(), OpenPostgres()));
        var rules = new ServerRules { SigningKey = SigningKey, FormKey = FormKey, Dice = () => new(asked) };
        instances = [.. databases.Select(database => new ServerCore(database, rules, clock))];

        Task<Database> OpenPostgres() =>
            PostgresDatabase.Open(NpgsqlDataSource.Create($"{postgres!.Connection};Max Auto Prepare=64;Maximum Pool Size=4"));
    }

    protected Client NewClient(string? deviceId = null) => new(Ask, SigningKey, FormKey, deviceId);

    protected Task<Client> NewPlayer(string name = "") => NewClient().Linked(name);

    protected Task<JsonElement> Ask(string servlet, params (string Name, string Value)[] fields) => Task.Run(async () =>
    {
        var server = instances[Interlocked.Increment(ref asked) % instances.Length];
        var answer = await server.Ask(servlet, [.. fields.Select(field => KeyValuePair.Create(field.Name, field.Value))], () => MayAdd);
        return answer.HttpStatus == 200 ? JsonElement.Parse(answer.Body) : JsonElement.Parse($$"""{"status":{{answer.HttpStatus}}}""");
    });

    /// <summary>Sends the same request many times at once.</summary>
    protected static Task<JsonElement[]> AtOnce(int times, Func<int, Task<JsonElement>> request) =>
        Task.WhenAll(Enumerable.Range(0, times).Select(request));

    /// <summary>
    /// Runs a statement, for crowds that would take too long by forms, and for what no servlet shows. A row is its values, parted by
    /// blanks.
    /// </summary>
    protected List<string> Sql(string statement)
    {
        using DbConnection connection = postgres is null ? new SqliteConnection($"Data Source={file};Pooling=false")
            : new NpgsqlConnection($"{postgres.Connection};Pooling=false");
        return [.. connection.Query(statement).Cast<IDictionary<string, object?>>().Select(row =>
            string.Join(' ', row.Values.Select(value => value is byte[] bytes ? System.Text.Encoding.Latin1.GetString(bytes) : value)))];
    }

    /// <summary>Every row of every table, as one text.</summary>
    protected string Everything() => string.Join('\n',
        "account session save draft score fighter duel device gift".Split(' ').SelectMany(table => Sql($"select * from {table}").Order()));

    public ValueTask DisposeAsync()
    {
        databases.ForEach(database => database.Dispose());
        postgres?.Dispose();
        GC.SuppressFinalize(this);
        return default;
    }

    sealed class SetClock : TimeProvider
    {
        public DateTime Now = new(2026, 3, 5, 14, 25, 0);

        public override DateTimeOffset GetUtcNow() => new(Now, TimeSpan.Zero);
    }
}
