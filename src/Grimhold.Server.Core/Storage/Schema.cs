namespace Grimhold.Server;

/// <summary>Makes the tables. Times are ticks in UTC; logins, sessions and devices are known by digests alone.</summary>
static class Schema
{
    /// <summary>
    /// The SQL that makes the tables as they were in the first version. What came later is in the upgrades, so every
    /// database gets it in the same way.
    /// </summary>
    static string Tables(string counter) => $"""
        create table account (id {counter}, login bytea not null unique, name text not null, hero integer not null, stage integer not null, synced bigint);
        create table session (hash bytea primary key, account integer not null, made bigint not null);
        create index session_age on session (account, made);
        create table save (account integer not null, name text not null, data bytea not null, primary key (account, name));
        create table score (board integer not null, account integer not null, point bigint not null, at bigint not null, dps bigint not null,
            primary key (board, account));
        create index score_order on score (board, point desc, at);
        create table fighter (account integer primary key, season integer not null, point integer not null, wins integer not null, losses integer not null,
            team text, dps double precision, hp double precision, strength double precision, handicap double precision not null, foe integer not null);
        create index fighter_order on fighter (season, point);
        create index fighter_strength on fighter (season, strength);
        create table duel (id text primary key, account integer not null, opponent integer not null, made bigint not null, result text);
        create index duel_age on duel (made);
        create table device (id text primary key, campaign text, referrer text, action text);
        create table gift (id {counter}, device text not null, kind text not null, value text not null);
        create index gift_device on gift (device);
        """;

    /// <summary>
    /// The SQL that brings the tables to version 2. Accounts of the first version count as linked until their next login:
    /// nobody knows which are, and only others are ever forgotten. A draft is an upload under way, "upload" its name, in the
    /// account and in the session that sends it.
    /// </summary>
    const string ToVersion2 = """
        alter table account add column linked integer not null default 1;
        alter table account add column barred integer not null default 0;
        alter table account add column seen bigint not null default 0;
        alter table account add column upload text;
        alter table session add column upload text;
        create table draft (account integer not null, name text not null, data bytea not null, primary key (account, name));
        """;

    /// <summary>The SQL that brings the tables to version 3: the days on which the server has run.</summary>
    const string ToVersion3 = "create table served (day bigint primary key);";

    /// <summary>Makes the tables, or brings those of an older version up to date. Gives the version.</summary>
    public static async Task<int> Make(Sql sql, Database database)
    {
        string[] steps = [Tables(database.Counter), ToVersion2, ToVersion3]; // each leads to the version that its place tells
        if (database.SchemaLock is { } wait) await sql.Run(wait);
        await sql.Run("create table if not exists version (number integer not null)");
        int found = await sql.One<int>("select number from version");
        if (found > steps.Length)
            throw new NotSupportedException($"the database has version {found}; this program knows only {steps.Length}");
        if (found == steps.Length) return found;
        foreach (var step in steps.Skip(found)) await sql.Run(step);
        await sql.Run("delete from version");
        await sql.Run("insert into version (number) values (@Length)", new { steps.Length });
        return steps.Length;
    }
}
