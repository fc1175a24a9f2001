namespace Grimhold;

/// Owner of the save: opens it, and loads and writes the rows of the player's own state.
/// Most saves are queued: they take the row as it is when the frame ends, in the order of the calls.
public sealed partial class PlayerManager
{
    public const string DB_NAME = "gamedata2.sqlite";
    public const string DATE_FORMAT = Clock.DayFormat;

    /// None while no save is open; stores that must not open it look here.
    public static PlayerManager? _instance;

    public DataService ds = null!;
    public PlayerDataModel? _playerdata;
    public PlayerSaveLoginDBModel? _playerSaveLoginDBModel;
    public PlayerSaveLoginDBModel? playerSaveLoginDBModel => _playerSaveLoginDBModel;
    public GameStatsDBModel? _gameStatsDBModel;
    public GameStatsDBModel? gameStatsDBModel => _gameStatsDBModel;
    public readonly List<MainHeroesDBModel> listMainHeroes = [];
    /// By indexHero; the profile holds the same map.
    public Dictionary<int, AllyHeroesDBModel> listAlliesHeroes = [];
    /// Quest progress.
    public List<PlayerQuestData> _questData = [];
    /// Claimed steps of the story's and the day's quests, as "quest.step".
    public List<string> _questClaimedData = [], _dailyQuestClaimedData = [];
    /// The day that quest progress is counted for.
    public DateTime _currentDate;
    /// Stacks that allies and heroes wear.
    public readonly List<int> listItemEquip = [];

    static PlayerManager() => Stores.Add(() => _instance = null);

    public static PlayerManager GetInstance()
    {
        if (_instance != null) return _instance;
        var owner = new PlayerManager();
        owner.Initialize(); // a save that doesn't open leaves no owner behind
        return _instance = owner;
    }

    void Initialize()
    {
        _currentDate = Clock.Device.Date;
        ds = new(DB_NAME);
    }

    SaveConnection Save => ds._connection;

    /// Empties the tables of what the player owns and has done. The next owner opens the save anew.
    public void ResetData() => Save.Later(() =>
    {
        Save.DeleteAll<MainHeroesDBModel>();
        Save.DeleteAll<ItemsDBModel>();
        Save.DeleteAll<AllyHeroesDBModel>();
        Save.DeleteAll<CraftDBModel>();
        Save.DeleteAll<PlayerQuestData>();
        Save.DeleteAll<GameStatsDBModel>();
        Save.DeleteAll<PackSaleOffDBModel>();
        Save.DeleteAll<BossHunterDBModel>();
        Save.DeleteAll<BossHunterDetailModel>();
        _instance = null;
    });
}
