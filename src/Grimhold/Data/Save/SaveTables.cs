using SQLite;

namespace Grimhold;

/// <summary>The tables of the save, in the order of their creation, and the rows that the game reads but never makes.</summary>
static class SaveTables
{
    public static readonly IReadOnlyList<Type> All =
    [
        typeof(AllyHeroesDBModel), typeof(PlayerDataModel), typeof(PlayerSaveLoginDBModel), typeof(GameStatsDBModel),
        typeof(GameStageDBModel), typeof(PackSaleOffDBModel), typeof(EventDBModel), typeof(BossHunterDetailModel),
        typeof(BossHunterDBModel), typeof(SkillItemDBModel), typeof(CannonDBModel), typeof(ItemsDBModel), typeof(CastleDBModel),
        typeof(StarRewardDBModel), typeof(CityTaxDBModel), typeof(MainHeroesDBModel), typeof(EndlessDBModel), typeof(HeroCardModel),
        typeof(ReSearchSkillSaveModel), typeof(GamePropertyDB), typeof(FreeStuffDBModel), typeof(IAPStoreDBModel),
        typeof(PvpHistoryDBModel), typeof(PvpStatDBModel), typeof(PvpTeamDBModel), typeof(PvpRankPrizeDBModel), typeof(PVPItemDBModel),
        typeof(SecretEventDBModel), typeof(LunarEventDBModel), typeof(Event1YearDBModel), typeof(SubscriptionDBModel),
        typeof(DailyQuestDBModel), typeof(PetDBModel), typeof(PlayerQuestData), typeof(CraftDBModel), typeof(LootBoxDBModel),
        typeof(BlackMarketDBModel), typeof(BonusPackDBModel), typeof(SpecialOfferDBModel),
        typeof(CloudCopyDBModel)
    ];

    public static IEnumerable<string> Names => All.Select(row => row.Name);

    /// <summary>The class that stands for a row of a table; none if the save has no such table.</summary>
    public static Type? RowsOf(string table) => All.FirstOrDefault(row => row.Name == table);

    /// <summary>Makes the tables and columns that the save lacks: all in a new file, some in that of an older build.</summary>
    public static void Prepare(SaveConnection save)
    {
        var lacking = All.Where(row => !save.HasTable(row)).ToList();
        foreach (var row in lacking)
            try { save.RunInTransaction(() => save.CreateTable(row)); }
            catch (Exception e) { Log.Error($"the table {row.Name}", e); }
        if (lacking.Count > 0) Log.Line("Database written");
        save.SealTables();
        Seed(save);
        if (lacking.Count > 0) save.Commit(); // a new file is there whole or not at all
    }

    // ---------------------------------------------------------------- what a file has lost

    /// <summary>Tells whether a file has lost tables or columns, or holds text where numbers should be: those would be read as 0.</summary>
    public static bool HaveLostSomething(SQLiteConnection db) => SaveDeclarations.HaveChanged(db) || TextAmongNumbers(db).Any();

    /// <summary>Tells whether all rows are found by their keys. Else some are missed, and new ones refused.</summary>
    public static bool AreIndexed(SQLiteConnection db) => db.ExecuteScalar<string>("pragma integrity_check(1)") == "ok";

    /// <summary>Clears the damage in a file to which no copy knows better: afterwards the game can read what is left.</summary>
    public static void ClearDamage(string path)
    {
        using var db = new SQLiteConnection(path);
        if (!AreIndexed(db)) Index(db);
        SaveDeclarations.DropKeyless(db);
        foreach (var (table, column) in TextAmongNumbers(db).ToList())
            db.Execute($"update or replace {table} set {column} = 0 where typeof({column}) in ('text', 'blob')");
    }

    /// <summary>Makes the indexes anew. Of two values that a changed letter has given the same key, the later stays.</summary>
    static void Index(SQLiteConnection db)
    {
        const string Values = nameof(GamePropertyDB);
        db.Execute("pragma writable_schema = on"); // takes rows away though the index lacks them
        if (db.GetTableInfo(Values).Count > 0)
            db.Execute($"delete from {Values} where rowid not in (select max(rowid) from {Values} not indexed group by pKey)");
        db.Execute("reindex");
        db.Execute("pragma writable_schema = off");
    }

    static IEnumerable<(string Table, string Column)> TextAmongNumbers(SQLiteConnection db) =>
        from column in db.Query<ColumnName>("""
            select t.name as inTable, c.name from sqlite_master t, pragma_table_info(t.name) c where t.type = 'table' and c.type in ('integer', 'bigint', 'float')
            """)
        let names = (Quoted(column.inTable), Quoted(column.name))
        where db.ExecuteScalar<bool>($"select exists (select 1 from {names.Item1} where typeof({names.Item2}) in ('text', 'blob'))")
        select names;

    sealed class ColumnName
    {
        public string inTable { get; set; } = "";
        public string name { get; set; } = "";
    }

    static string Quoted(string name) => $"\"{name.Replace("\"", "\"\"")}\"";

    // ---------------------------------------------------------------- rows

    /// <summary>Leaves the save as a new player finds it.</summary>
    public static void Empty(SaveConnection save)
    {
        foreach (var table in save.Query<ColumnName>("select name from sqlite_master where type = 'table'"))
            save.Execute($"delete from {Quoted(table.name)}");
        Seed(save);
    }

    static void Seed(SaveConnection save)
    {
        if (save.First<CastleDBModel>() is null) save.Insert(new CastleDBModel { id = 1, level = 1, heroes = "" });
        if (save.First<BlackMarketDBModel>() is null) save.Insert(new BlackMarketDBModel { id = 1, openTime = "", listItemID = "" });
        if (save.First<SpecialOfferDBModel>() is null) save.Insert(new SpecialOfferDBModel { id = 1, timeCreate = "", listItem = "" });
        var packs = save.Table<BonusPackDBModel>();
        if (!packs.Exists(pack => pack.id == 1)) save.Insert(NewPack(1)); // the starter pack
        if (!packs.Exists(pack => pack.id != 1)) save.Insert(NewPack(2)); // the bonus pack
    }

    static BonusPackDBModel NewPack(int id) => new() { id = id, packName = "", timeOpen = "", packOpen = "" };
}
