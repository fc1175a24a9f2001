namespace Grimhold;

/// <summary>The tables of the save, in the order of their creation, and the rows that the game reads but never makes.</summary>
static class SaveTables
{
    static readonly Type[] all =
    [
        typeof(AllyHeroesDBModel), typeof(PlayerDataModel), typeof(PlayerSaveLoginDBModel), typeof(GameStatsDBModel),
        typeof(GameStageDBModel), typeof(PackSaleOffDBModel), typeof(EventDBModel), typeof(BossHunterDetailModel),
        typeof(BossHunterDBModel), typeof(SkillItemDBModel), typeof(CannonDBModel), typeof(ItemsDBModel), typeof(CastleDBModel),
        typeof(StarRewardDBModel), typeof(CityTaxDBModel), typeof(MainHeroesDBModel), typeof(EndlessDBModel), typeof(HeroCardModel),
        typeof(ReSearchSkillSaveModel), typeof(GamePropertyDB), typeof(FreeStuffDBModel), typeof(IAPStoreDBModel),
        typeof(PvpHistoryDBModel), typeof(PvpStatDBModel), typeof(PvpTeamDBModel), typeof(PvpRankPrizeDBModel), typeof(PVPItemDBModel),
        typeof(SecretEventDBModel), typeof(LunarEventDBModel), typeof(Event1YearDBModel), typeof(SubscriptionDBModel),
        typeof(DailyQuestDBModel), typeof(PetDBModel), typeof(PlayerQuestData), typeof(CraftDBModel), typeof(LootBoxDBModel),
        typeof(BlackMarketDBModel), typeof(BonusPackDBModel), typeof(SpecialOfferDBModel)
    ];

    public static IEnumerable<string> Names => all.Select(row => row.Name);

    /// <summary>The rows of a table; none if the save has no such table.</summary>
    public static Type? RowsOf(string table) => Array.Find(all, row => row.Name == table);

    static readonly int build = typeof(SaveTables).Module.ModuleVersionId.GetHashCode();

    /// <summary>
    /// Stands in the file once a build of the game has made or extended all tables. The next start of that build skips them, unless
    /// somebody has changed a table since.
    /// </summary>
    static int Stamp(SaveConnection save) => build ^ save.Scalar<int>("pragma schema_version");

    public static void Prepare(SaveConnection save)
    {
        bool isKnown = save.Scalar<int>("pragma application_id") == Stamp(save);
        if (!isKnown) Create(save);
        Seed(save);
        if (!isKnown) save.Commit(); // a new file is there whole or not at all
    }

    static void Create(SaveConnection save)
    {
        bool isComplete = true;
        foreach (var row in all)
            try { save.RunInTransaction(() => save.CreateTable(row)); }
            catch (Exception e)
            {
                isComplete = false;
                Log.Error($"the table {row.Name}", e);
            }
        if (isComplete) save.Execute($"pragma application_id = {Stamp(save)}");
        Log.Line("Database written");
    }

    /// <summary>Leaves the save as a new player finds it.</summary>
    public static void Empty(SaveConnection save)
    {
        foreach (var table in save.Query<TableName>("select name from sqlite_master where type = 'table'")) save.Execute($"delete from \"{table.name.Replace("\"", "\"\"")}\"");
        Seed(save);
    }

    sealed class TableName
    {
        public string name { get; set; } = "";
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
