namespace Grimhold;

/// <summary>
/// Owner of the save: opens it, and loads and writes the rows of the player's own state.
/// Most saves are queued: they take the row as it is when the frame ends, in the order of the calls.
/// </summary>
public sealed partial class PlayerManager : Store<PlayerManager>
{
    public const string DB_NAME = "gamedata2.sqlite";
    public const string DATE_FORMAT = Clock.DayFormat;

    /// <summary>The save's owner, or none while no save is open. Stores that must not open it look here.</summary>
    public static PlayerManager? _instance => Known;

    public DataService ds = null!;
    public PlayerDataModel? _playerdata;
    public PlayerSaveLoginDBModel? _playerSaveLoginDBModel;
    public PlayerSaveLoginDBModel? playerSaveLoginDBModel => _playerSaveLoginDBModel;
    public GameStatsDBModel? _gameStatsDBModel;
    public GameStatsDBModel? gameStatsDBModel => _gameStatsDBModel;
    public readonly List<MainHeroesDBModel> listMainHeroes = [];
    /// <summary>The rows of the allies by indexHero; the profile holds the same map.</summary>
    public Dictionary<int, AllyHeroesDBModel> listAlliesHeroes = [];
    /// <summary>The progress of all quests.</summary>
    public List<PlayerQuestData> _questData = [];
    /// <summary>The claimed steps of the story's and of the day's quests, each as "quest.step".</summary>
    public List<string> _questClaimedData = [], _dailyQuestClaimedData = [];
    /// <summary>The day for which quest progress is counted.</summary>
    public DateTime _currentDate;
    /// <summary>The numbers of the stacks that allies and heroes wear.</summary>
    public readonly List<int> listItemEquip = [];

    protected override void Load()
    {
        _currentDate = Clock.Device.Date;
        ds = new(DB_NAME);
    }

    SaveConnection Connection => ds._connection;

    /// <summary>
    /// Empties the tables of what the player owns and has done; the next owner opens the save anew. The game's full reset empties all
    /// tables.
    /// </summary>
    public void ResetData() => Connection.Later(() =>
    {
        Connection.DeleteAll<MainHeroesDBModel>();
        Connection.DeleteAll<ItemsDBModel>();
        Connection.DeleteAll<AllyHeroesDBModel>();
        Connection.DeleteAll<CraftDBModel>();
        Connection.DeleteAll<PlayerQuestData>();
        Connection.DeleteAll<GameStatsDBModel>();
        Connection.DeleteAll<PackSaleOffDBModel>();
        Connection.DeleteAll<BossHunterDBModel>();
        Connection.DeleteAll<BossHunterDetailModel>();
        Forget();
    });
}
