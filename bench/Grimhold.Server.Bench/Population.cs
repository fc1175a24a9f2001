using System.Data.Common;
using System.Security.Cryptography;
using System.Text;
using Dapper;

namespace Grimhold.Server.Bench;

/// <summary>
/// A crowd of players, each with a session, a place on the three boards, a team in this season and an upload under way. Up to 50,000 of
/// them, spread evenly among all, send the forms.
/// </summary>
sealed class Population(int players)
{
    const int MostActive = 50_000, MostPoints = 100_000, Teams = 1_000_003;
    const string Team = "1_1#5_2#9_3#13_4";

    public static readonly string SigningKey = RandomNumberGenerator.GetHexString(30), FormKey = RandomNumberGenerator.GetHexString(16);

    readonly int active = Math.Min(players, MostActive);

    /// <summary>
    /// The statements that fill the database. None depends on another, so they may run side by side. Random keys go in sorted, which their
    /// indexes take much faster.
    /// </summary>
    /// <param name="randomBytes">How the database itself says 32 of them.</param>
    public IEnumerable<Action<DbConnection>> Fillers(string randomBytes) =>
    [
        Insert($"""
            account (id, login, name, hero, stage, upload)
            select row_number() over (order by login), login, 'Player ' || n, 1 + n % 11, n % 330, 'begun'
            from (select n, {randomBytes} as login from crowd) as logins
            """),
        Insert($"session (hash, account, made) select {randomBytes}, n, 1 from crowd order by 1") + SignInTheActive,
        .. Enumerable.Range(1, 3)
            .Select(board =>
                Insert($"score (board, account, point, at, dps) select {board}, n, 1 + n * 7919 % {MostPoints}, n, 0 from crowd")),
        Insert($"""
            fighter (account, season, point, wins, losses, team, dps, hp, strength, handicap, foe)
            select n, {Seasons.At(DateTime.UtcNow)}, n % 3600, 0, 0, '{Team}', total, 2 * total, 2 * total * total, 0.9, 0
            from (select n, cast(20000 + n * 7919 % {Teams} as double precision) as total from crowd) as teams
            """),
    ];

    Action<DbConnection> Insert(string rows) => connection => connection.Execute(
        $"with recursive crowd (n) as (select cast(1 as bigint) union all select n + 1 from crowd where n < @players) insert into {rows}",
        new { players });

    void SignInTheActive(DbConnection connection)
    {
        using var transaction = connection.BeginTransaction();
        connection.Execute("insert into session (hash, account, made, upload) values (@hash, @account, 2, 'begun')",
            Enumerable.Range(0, active).Select(Account)
                .Select(account => new { account, hash = SHA256.HashData(Encoding.UTF8.GetBytes(KeyOf(account))) }), transaction);
        transaction.Commit();
    }

    /// <summary>The form of a score that is the sender's best, and so has to be written.</summary>
    public string Score(int n) => Signed($"userId={User(n)}&sessionKey=0&type=3&point={MostPoints + n}", $"3{MostPoints + n}{User(n)}0");

    public string Upload(int n) => Signed($"userId={User(n)}&sessionKey=0&keyName=ItemsDBModel", $"{User(n)}0") + "&keyData=";

    public string Board(int n) => Signed($"userId={User(n)}&sessionKey=0&type=2", "20");

    public string Match(int n)
    {
        long total = 20_000 + n * 7919L % Teams;
        return Signed($"userId={User(n)}&version=1&date=0&team={Uri.EscapeDataString(Team)}&team_dps={total}&team_hp={2 * total}",
            $"{User(n)}10");
    }

    /// <summary>The account that sends the nth form: everybody has his turn, but never neighbours.</summary>
    int Account(int n) => 1 + (int)(n * 104_729L % active * players / active);

    string User(int n) => $"{Account(n)}-{KeyOf(Account(n))}";

    static string KeyOf(int account) => $"{account:x32}";

    static string Signed(string fields, string text) =>
        $"{fields}&mac={Convert.ToHexString(SHA1.HashData(Encoding.UTF8.GetBytes(SigningKey + text)))}";
}
