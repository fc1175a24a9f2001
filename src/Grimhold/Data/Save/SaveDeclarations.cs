using SQLite;

namespace Grimhold;

/// <summary>
/// The texts by which a save declares its tables. One changed letter in them takes away a column or a whole table, with all that
/// it holds, and the database finds nothing wrong with that.
/// </summary>
static class SaveDeclarations
{
    /// <summary>The file's application id says in its upper half that it is ours; the lower seals the declarations.</summary>
    const int Sealed = 0x6B46 << 16;
    /// <summary>The upper half of the id in files of older builds, which only counted the columns.</summary>
    const int Counted = 0x6B47 << 16;

    /// <summary>Two texts that differ in at most so many letters mean the same.</summary>
    const int FewLetters = 8;

    public static void Create(SQLiteConnection db, Type row)
    {
        db.Execute($"create table if not exists \"{row.Name}\" (\n{string.Join(",\n", db.GetMapping(row).Columns.Select(Declare))})");
        db.CreateTable(row); // the columns that an older file lacks, and the indexes
    }

    /// <summary>The declaration of a column. The file's format tells 64-bit columns from others, the library doesn't.</summary>
    static string Declare(TableMapping.Column column)
    {
        var sql = Orm.SqlDecl(column, storeDateTimeAsTicks: true, storeTimeSpanAsTicks: true);
        return column.ColumnType == typeof(long) ? sql.Replace(" integer ", " bigint ") : sql;
    }

    /// <summary>Notes in the file how its tables are declared. Call it after every change of the tables.</summary>
    public static void Seal(SQLiteConnection db) => db.Execute($"pragma application_id = {SealOf(db)}");

    public static bool AreSealed(SQLiteConnection db) => db.ExecuteScalar<int>("pragma application_id") == SealOf(db);

    static int SealOf(SQLiteConnection db)
    {
        uint sum = 2166136261;
        foreach (var letter in Read(db).SelectMany(one => one.Text)) sum = (sum ^ letter) * 16777619;
        return Sealed | (ushort)(sum ^ sum >> 16);
    }

    /// <summary>Tells whether tables or columns are missing in the file under their names.</summary>
    public static bool HaveChanged(SQLiteConnection db)
    {
        int seal = db.ExecuteScalar<int>("pragma application_id");
        if ((seal & ~0xFFFF) == Sealed) return seal != SealOf(db);
        // An older build has made it. It can lack what is new, but then it has nothing that nobody knows.
        var there = Columns(db);
        if (seal - Counted - there.Count is > 0 and < 1 << 16) return true;
        using var right = Right();
        var known = Columns(right);
        return known.Except(there).Any() && there.Except(known).Any() || Misspelt(db, right).Count > 0;
    }

    static List<string> Columns(SQLiteConnection db) => db.QueryScalars<string>("""
        select lower(t.name || '.' || c.name) from sqlite_master t, pragma_table_info(t.name) c where t.type = 'table'
        """);

    /// <summary>
    /// Gives declarations in which a few letters have changed those letters back: all that the tables held is there again. False if there
    /// were none.
    /// </summary>
    public static bool Mend(string path)
    {
        using var right = Right();
        using var db = new SQLiteConnection(path);
        db.ExecuteScalar<string>("pragma locking_mode = exclusive");
        db.Execute("pragma writable_schema = on"); // reads also what makes no sense
        if (AreSealed(db)) return false;
        var misspelt = Misspelt(db, right);
        foreach (var (row, meant) in misspelt)
            db.Execute("update sqlite_master set type = ?, name = ?, tbl_name = ?, sql = ? where rowid = ?", meant.type, meant.name,
                meant.tbl_name, meant.sql, row);
        var there = Read(db);
        if (Read(right).TrueForAll(one => there.Exists(one.IsSame))) Seal(db); // nothing lacks: the seal itself can be what has changed
        return misspelt.Count > 0 || AreSealed(db);
    }

    static List<(int Row, Declaration Meant)> Misspelt(SQLiteConnection db, SQLiteConnection right)
    {
        var (meant, there) = (Read(right), Read(db));
        var lacking = meant.FindAll(one => !there.Exists(one.IsSame));
        return [.. from wrong in there where !meant.Exists(wrong.IsSame) let one = lacking.Find(wrong.IsNearly)
            where one is not null select (wrong.rowid, one)];
    }

    /// <summary>Drops the tables that have lost their key: no row in them could be told from another.</summary>
    public static void DropKeyless(SQLiteConnection db)
    {
        foreach (var row in SaveTables.All)
            if (!db.GetTableInfo(row.Name).Exists(column => column.Name == db.GetMapping(row).PK.Name))
                db.Execute($"drop table if exists \"{row.Name}\"");
    }

    /// <summary>Makes an empty save in memory, as this build declares its tables.</summary>
    static SQLiteConnection Right()
    {
        var db = new SQLiteConnection(":memory:");
        foreach (var row in SaveTables.All) Create(db, row);
        return db;
    }

    static List<Declaration> Read(SQLiteConnection db) => db.Query<Declaration>("""
        select rowid, type, name, tbl_name, sql, cast(type || ' ' || name || ' ' || tbl_name || ' ' || sql as blob) as Text
        from sqlite_master where sql is not null and type not in ('trigger', 'view')
        """);

    sealed class Declaration
    {
        public int rowid { get; set; }
        public string type { get; set; } = "";
        public string name { get; set; } = "";
        public string tbl_name { get; set; } = "";
        public string sql { get; set; } = "";
        /// <summary>The whole text of a declaration, in bytes: a damaged one can hold what is no letter.</summary>
        public byte[] Text { get; set; } = [];

        public bool IsSame(Declaration other) => Text.AsSpan().SequenceEqual(other.Text);
        public bool IsNearly(Declaration other) =>
            Text.Length == other.Text.Length && Text.Zip(other.Text).Count(pair => pair.First != pair.Second) <= FewLetters;
    }
}
