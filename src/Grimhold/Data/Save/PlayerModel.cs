namespace Grimhold;

/// <summary>The player's profile in memory: the saved rows, and what they own as records ready for screens and battles.</summary>
public sealed partial class PlayerModel
{
    /// <summary>Raised when the player has put another hero in use.</summary>
    public Signal MainHeroChanged { get; } = new();

    public PlayerDataModel _playerdata = new();
    public PlayerDataModel playerdata => _playerdata;
    /// <summary>The rows of the heroes, by charID.</summary>
    public Dictionary<int, MainHeroesDBModel> listMainHeroesDB = [];
    /// <summary>The rows of the allies, by indexHero.</summary>
    public Dictionary<int, AllyHeroesDBModel> listAllyHeroesDB = [];
    /// <summary>The rows of the items, by counterID.</summary>
    public Dictionary<int, ItemsDBModel> listAllItemsDB = [];

    public ListCharacter listMainCharacter { get; set; } = new();
    public ListCharacter listSupportCharacter { get; set; } = new();
    public List<CraftDBModel> listCraftModel { get; set; } = [];

    // ---------------------------------------------------------------- loading

    /// <summary>Takes the stored player at start-up, or makes a new one.</summary>
    public void GetPlayerData(GameConfiguration gameConfig)
    {
        _playerdata = Save.GetSavePlayerDataModel();
        if (_playerdata.Tutorial != (int)TutorialStep.NewPlayer || HasPlayed)
        {
            if (_playerdata.id == 0) Begin(gameConfig); // his row is lost
            Save.SetPlayerData(_playerdata);
            _playerdata.gift7day = Math.Max(0, _playerdata.gift7day);
            GetPlayerSaveData();
            GameStageManager.GetInstance().CheckGameStage();
            if (_playerdata.Tutorial == (int)TutorialStep.NewPlayer) FindStep();
            return;
        }
        Begin(gameConfig);
        Prefs.SetInt("firstOpenApp", 1);
        Save.ResetQuestAsNew();
        Save.ResetAllyDataAsNew();
        Save.SetPlayerData(_playerdata);
        SavePlayerData();
        GetPlayerSaveData();
        Prefs.Save();
    }

    /// <summary>
    /// Tells whether anybody has played with this save, whatever the player's row says: a damaged save can have lost that.
    /// </summary>
    static bool HasPlayed => Db.First<MainHeroesDBModel>() is not null || GameStageManager.GetInstance().GetTotalStar() > 0;

    /// <summary>Finds the lesson that comes next after the stages that were won.</summary>
    void FindStep()
    {
        _playerdata.Tutorial = (int)(StagePlace.Cleared.Index switch
        {
            < 1 => TutorialStep.FirstHero,
            < 3 => TutorialStep.FirstWin,
            <= StagePlace.ZoneStages => TutorialStep.BattleItems,
            _ => TutorialStep.Research
        });
        SavePlayerData();
    }

    void Begin(GameConfiguration start)
    {
        var player = _playerdata;
        player.money = start.initialCoins;
        player.diamond = start.initialDiamond;
        player.stamina = start.initialEnergy;
        player.level = start.initialLevel;
        player.vipLevel = start.initialViplevel;
        player.id = 1;
        player.mainHero = 1;
        player.loginDay = 1;
        player.zoneID = 1;
        player.stageID = 0;
        player.lastTimePlay = Clock.Write(Clock.Device);
        player.Quest = "";
        player.DailyQuest = "";
        player.name = NewName();
        player.fixBug = 1;
        player.gift7day = 0;
    }

    static string NewName() => $"Guest {Rand.Range(1, 9999999)}";

    /// <summary>Builds all maps and lists anew from the save and the definitions.</summary>
    public void GetPlayerSaveData()
    {
        listCraftModel = Save.GetListCraft() ?? [];
        listAllyHeroesDB = Save.GetListAllyHeroes();
        listMainHeroesDB = Save.GetListMainHeroes();
        if (string.IsNullOrEmpty(_playerdata.name))
        {
            _playerdata.name = NewName();
            SavePlayerData();
        }
        LoadHeroes();
        if (_playerdata.fixBug == 0) Compensate();
        LoadAllies();
        listAllItemsDB = Save.GetListItemsDB();
        LoadItems();
    }

    void LoadHeroes()
    {
        listMainCharacter = new();
        foreach (var row in listMainHeroesDB.Values) AddNewHero(row);
    }

    /// <summary>
    /// Adds a hero to the profile. The caller has made the row, put it into the map and saves it. None if the game does not define the
    /// hero.
    /// </summary>
    public CharacterModel? AddNewHero(MainHeroesDBModel row)
    {
        if (Game.GetMainHeroWithId(row.charID) is not { } definition) return null;
        var hero = new CharacterModel();
        hero.CopyDataFromOtherChar(definition);
        hero.Join(row);
        hero.skillList = hero.skillList.ConvertAll(skill => skill.At(1)); // what he learns, nobody else knows
        row.GetListSkill(hero);
        listMainCharacter.AddNewCharacterModel(hero);
        return hero;
    }

    /// <summary>Pays once, in gems, for hero levels that were bought at old prices.</summary>
    void Compensate()
    {
        int gems = 0;
        foreach (var hero in listMainCharacter.listCharacters)
            gems += GetGemUpgrade(hero.level) + hero.evolutionLevel switch { 3 => 1350, 2 => 300, _ => 0 };
        if (gems > 0)
        {
            _playerdata.IncreaseDiamond(gems + 200, CurrencySource.Other);
            Property.SetInt("gemFixBugUpgrade", gems + 200);
        }
        _playerdata.fixBug = 1;
        SavePlayerData();
    }

    public int GetGemUpgrade(int level) => level < 1 ? 0 : level * (level / 10) * 5;

    internal void LoadAllies()
    {
        listSupportCharacter = new();
        foreach (var row in listAllyHeroesDB.Values) AddNewAllies(row);
    }

    /// <summary>Adds an ally to the profile. The caller has made the row, put it into the map and saves it.</summary>
    public void AddNewAllies(AllyHeroesDBModel _allyes)
    {
        if (Game.GetlistSupportCharacter().listCharacters.Find(one => one.charID == _allyes.charID) is not { } definition) return;
        var ally = new CharacterModel();
        ally.CopyDataFromOtherChar(definition);
        ally.Join(_allyes);
        ally.index = _allyes.indexHero;
        ally.isSupport = true;
        ally.skillList = [.. ally.skillList.Select(skill => skill.At(_allyes.SkillLevel()))]; // allies of one kind learn apart
        listSupportCharacter.AddNewCharacterModel(ally);
    }

    public void SavePlayerData() => Save.SavePlayerData();

    // ---------------------------------------------------------------- heroes and allies

    /// <summary>The ally with this index; none if the player has no such one.</summary>
    public CharacterModel? GetAlliesHeroWithID(int idAllies) => listSupportCharacter.listCharacters.Find(ally => ally.index == idAllies);

    public CharacterModel? GetMainHeroWithId(int mainHeroid) => listMainCharacter.listCharacters.Find(hero => hero.charID == mainHeroid);

    /// <summary>Saves the row of a hero.</summary>
    public void UpdateMainHero(CharacterModel hero)
    {
        if (listMainHeroesDB.TryGetValue(hero.charID, out var row)) Save.SaveMainHeroes(row);
    }

    /// <summary>Tells whether the player owns this hero: he is no definition, nor somebody who only fights along.</summary>
    public bool Owns(CharacterModel hero) =>
        hero.isSupport ? listAllyHeroesDB.ContainsKey(hero.index) : listMainHeroesDB.ContainsKey(hero.charID);

    /// <summary>The levels of all heroes on the endless road. A damaged row can hold any number.</summary>
    public int GetTotalEndlessLevel() => (int)Math.Min(listMainHeroesDB.Values.Sum(hero => (long)hero.enlessLevel), int.MaxValue);

    /// <summary>
    /// Chooses a hero for the hero-card sale, if possible another one than now: one who needs cards or has come far, or any.
    /// </summary>
    public int GetHeroSale(int currentHeroID, bool randomHero = false)
    {
        var heroes = listMainCharacter.listCharacters;
        if (!randomHero)
        {
            bool byCards = Rand.Range(0, 10) % 2 == 1;
            var best = heroes.OrderByDescending(hero => byCards ? MissingCards(hero) : hero.evolutionLevel);
            if (best.FirstOrDefault(hero => hero.charID != currentHeroID) is { } found) return found.charID;
        }
        int drawn = Rand.Of(heroes).charID;
        for (int i = 0; i < 10 && drawn == currentHeroID; i++) drawn = Rand.Of(heroes).charID;
        return drawn;
    }

    /// <summary>How many cards a hero lacks. Whoever can't evolve any further comes last.</summary>
    static int MissingCards(CharacterModel hero) =>
        hero.evolutionLevel < hero.evolutionList.Count ? hero.GetNumbCardEvo() : int.MinValue;
}
