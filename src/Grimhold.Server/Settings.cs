using System.Data.Common;
using System.Globalization;
using System.Net;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Configuration;
using Npgsql;

namespace Grimhold.Server;

/// <summary>
/// Reads the options, and below them the variables of the environment. What is wrong with them is a
/// FormatException that quotes no value.
/// </summary>
sealed class Settings
{
    public const string Usage = """
        Grimhold.Server [OPTIONS]                         serve
        Grimhold.Server gift ID gem=5 boss=2 [OPTIONS]    also coin, rp, scrap; ID is what the game's settings show
        Grimhold.Server purchase ID PRODUCT [OPTIONS]     a purchase that never arrived, such as grimhold.pack500
        Grimhold.Server accounts [PAGE] [OPTIONS]         with their numbers, the largest first
        Grimhold.Server find NAME [PAGE] [OPTIONS]        the accounts whose names hold this; "find -- --x" finds --x
        Grimhold.Server delete NUMBER [OPTIONS]           an account with its save, scores and duels
        Grimhold.Server bar NUMBER [OPTIONS]              nobody gets into it any more; "admit NUMBER" takes that back

        Each option may be a variable instead, as GRIMHOLD_SigningKey; that keeps keys out of the list of processes.
          --SigningKey KEY, --FormKey KEY    as in the players' services.json; no start without both
          --Urls http://127.0.0.1:8080       several are parted by ";"
          --Database server.sqlite           or
          --Postgres CONNECTION              for any number of instances
          --SocketPort 8868                  not encrypted, so off unless set
          --OldSocketPort 6668               the same
          --SupportText TEXT                 what the support link shows
          --Requests 600                     that one address may send in a minute, a twentieth of them to log in; 0 is any number
          --NewPlayers 60                    that one address may bring in a day; 0 is any number
          --UnusedDays DAYS                  after which accounts go that were never linked; 0, as without it: never
        """;

    /// <summary>The least length of a key: shorter ones can be guessed.</summary>
    const int ShortestKey = 16;
    const int MostDays = 36_500;

    static readonly string[] names =
    [
        "Urls", "SigningKey", "FormKey", "Database", "Postgres", "SocketPort", "OldSocketPort", "SupportText",
        "Requests", "NewPlayers", "UnusedDays",
    ];

    readonly IConfiguration values = new ConfigurationBuilder().AddEnvironmentVariables("GRIMHOLD_").Build();

    /// <summary>The arguments that are no options.</summary>
    public string[] Words { get; }

    public Settings(string[] args)
    {
        List<string> words = [];
        for (var rest = new Queue<string>(args); rest.TryDequeue(out var arg);)
        {
            if (arg == "--")
            {
                words.AddRange(rest);
                break;
            }
            if (!arg.StartsWith("--", StringComparison.Ordinal))
            {
                words.Add(arg);
                continue;
            }
            var option = arg[2..].Split('=', 2);
            if (!names.Contains(option[0], StringComparer.OrdinalIgnoreCase))
                throw new FormatException($"there is no option --{option[0]}\n\n{Usage}");
            if (option.Length == 2) values[option[0]] = option[1];
            else if (rest.TryDequeue(out var value)) values[option[0]] = value;
            else throw new FormatException($"{arg} needs a value");
        }
        Words = [.. words];
    }

    public string[] Urls
    {
        get
        {
            const StringSplitOptions Clean = StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries;
            var urls = (Text("Urls") ?? "http://127.0.0.1:8080").Split(';', Clean);
            bool areHttp = urls.Length > 0 && urls.All(url => url.StartsWith("http://", StringComparison.OrdinalIgnoreCase));
            if (!areHttp) throw new FormatException("Urls begin with http://; TLS is for a proxy in front of the server");
            return urls.All(IsClear) ? urls : throw new FormatException(
                "Urls hold an address, no name but localhost, and a port from 0 to 65535: http://127.0.0.1:8080");
        }
    }

    /// <summary>
    /// Whether it is clear for whom an address is open. The framework opens any name of a host to all, and takes a port that it can't read
    /// for a part of one.
    /// </summary>
    static bool IsClear(string url) => BindingAddress.Parse(url) is { Port: >= 0 and <= ushort.MaxValue } address
        && (address.IsUnixPipe || address.Host.ToLowerInvariant() is "localhost" or "*" or "+" || IPAddress.TryParse(address.Host, out _));

    public int? SocketPort => Port("SocketPort");
    public int? OldSocketPort => Port("OldSocketPort");

    public Limits Limits => new(Number("Requests") ?? 600, Number("NewPlayers") ?? 60);

    /// <summary>
    /// The days after which an unused account goes. As for other options, 0 sets no limit. Before the first year there are no dates.
    /// </summary>
    public int? UnusedDays => Number("UnusedDays") is > 0 and var days ? Math.Min(days, MostDays) : null;

    public ServerRules Rules => new()
    {
        SigningKey = Key("SigningKey"),
        FormKey = Key("FormKey"),
        SupportText = Text("SupportText") ?? "Ask whoever runs this server, and tell them the ID from the game's settings.",
    };

    /// <param name="mustExist">Whether the file must be there: a gift in a new one, because of a wrong folder, would never arrive.</param>
    public Task<Database> OpenDatabase(bool mustExist = false)
    {
        if (Text("Postgres") is { } connection) return PostgresDatabase.Open(Postgres(connection));
        string file = Path.GetFullPath(Text("Database") ?? "server.sqlite");
        return mustExist && !File.Exists(file) ? throw new FormatException($"there is no database {file}") : Sqlite(file);
    }

    static async Task<Database> Sqlite(string file)
    {
        try { return await SqliteDatabase.Open(file, warn: Console.Error.WriteLine); }
        catch (DbException failure) { throw new FormatException($"{file} can't be used: {failure.Message}"); }
    }

    /// <summary>
    /// Opens the pool of connections to PostgreSQL. The connection string has the last word. The pool leaves room for three
    /// instances on a PostgreSQL as it comes.
    /// </summary>
    static NpgsqlDataSource Postgres(string connection)
    {
        try { return NpgsqlDataSource.Create($"Max Auto Prepare=64;Maximum Pool Size=32;No Reset On Close=true;{connection}"); }
        catch (ArgumentException)
        {
            throw new FormatException("Postgres is no connection string such as \"Host=localhost;Database=grimhold;Username=grimhold\"");
        }
    }

    string? Text(string name) => values[name] is { Length: > 0 } value ? value : null;

    string Key(string name) => Text(name) switch
    {
        null => throw new FormatException($"{name} is not set: give --{name} or GRIMHOLD_{name}"),
        { Length: < ShortestKey } => throw new FormatException($"{name} is too short: make it {ShortestKey} letters and digits at least"),
        var key => key,
    };

    int? Port(string name) => Number(name) is not > ushort.MaxValue ? Number(name) : throw new FormatException($"{name} is no port");

    int? Number(string name)
    {
        if (Text(name) is not { } text) return null;
        if (int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number)) return number;
        throw new FormatException($"{name} is no whole number");
    }
}
