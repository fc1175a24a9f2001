namespace Grimhold;

/// <summary>
/// Owner of the save: opens it, and loads and writes the rows of the player's own state.
/// Most saves are queued: they take the row as it is when the frame ends, in the order of the calls.
/// </summary>
public sealed partial class PlayerManager : Store<PlayerManager>
{
    public const string DB_NAME = "gamedata2.sqlite";
    public const string DATE_FORMAT = Clock.DayFormat;

    /// <summary>None while no save is open; stores that must not open it look here.</summary>
    public static PlayerManager? _instance => Known;

    public DataService ds = null!;
    public PlayerDataModel? _playerdata;
    public PlayerSaveLoginDBModel? _playerSaveLoginDBModel;
    public PlayerSaveLoginDBModel? playerSaveLoginDBModel => _playerSaveLoginDBModel;
    public GameStatsDBModel? _gameStatsDBModel;
    public GameStatsDBModel? gameStatsDBModel => _gameStatsDBModel;
    public readonly List<MainHeroesDBModel> listMainHeroes = [];
    /// <summary>By indexHero; the profile holds the same map.</summary>
    public Dictionary<int, AllyHeroesDBModel> listAlliesHeroes = [];
    /// <summary>Quest progress.</summary>
    public List<PlayerQuestData> _questData = [];
    /// <summary>Claimed steps of the story's and the day's quests, as "quest.step".</summary>
    public List<string> _questClaimedData = [], _dailyQuestClaimedData = [];
    /// <summary>The day that quest progress is counted for.</summary>
    public DateTime _currentDate;
    /// <summary>Stacks that allies and heroes wear.</summary>
    public readonly List<int> listItemEquip = [];

    protected override void Load()
    {
        _currentDate = Clock.Device.Date;
        ds = new(DB_NAME);
    }

    SaveConnection Connection => ds._connection;

    /// <summary>Empties the tables of what the player owns and has done. The next owner opens the save anew.</summary>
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
