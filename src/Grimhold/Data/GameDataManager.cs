namespace Grimhold;

/// <summary>The definitions that the whole game looks up, and what screens hand to each other on the way into a battle.</summary>
public sealed partial class GameDataManager : Store<GameDataManager>
{
    public const string SplashScene = "Splash", HomeScene = "HomeScene2", TutorialScene = "TutorialScene", PVPScene = "PvpScene";

    // Terms; those of cities that nobody can reach yet have no texts.
    [Names(NamesAttribute.Anything)]
    static readonly string[] cities =
    [
        "I. New York", "II. Chicago", "III. Dallas", "IV. Las Vegas", "V. London", "VI. Beijing", "VII. Hong Kong", "VIII. Busan",
        "IX. Tokyo", "X. Mumbai", "XI. Dubai", "XII. Alexandria", "XIII. Moscow", "XIV. Madagasca", "XV. Rio de Janeiro",
        "XVI. Sydney", "XVII. Auckland"
    ];

    // ----- what screens hand on

    /// <summary>The stage being started or played, and its layout.</summary>
    public LevelSaveModel? curLevelSelect;
    public LevelModel? levelSelect;
    /// <summary>The id of the hero who is tried out in the trial battle; 0 for none.</summary>
    public int trialTestHero = 3;
    /// <summary>Items, allies and recipes that came since the home screen last closed, to be marked as new there.</summary>
    public List<int> listNewItemID = [], listNewAlliesID = [], listNewRecipeID = [];
    public GamePlayType gamePlayType;
    public CampaignPlayMode campaignPlayMode;
    /// <summary>Tells whether the back key closes popups. When it is false, the next press only sets it true again.</summary>
    public bool canDissmissPopup = true;
    /// <summary>Tells whether a lesson holds the game: while it does, the back key does nothing.</summary>
    public bool onTutorial;
    public int bossTier;
    /// <summary>Asks the armoury to open its tab of chests, or of items.</summary>
    public bool showTabCase, showTabItems;
    /// <summary>The case that it then shows first; 0 for the one with hero cards.</summary>
    public int caseToShow;

    // ----- definitions

    public PlayerModel playerData = null!;
    public GameConfiguration gameConfig = null!;
    public ListCharacter listMainCharacter = null!, listSupportCharacter = null!;
    public ListItemModel lisItemWeaponModel = null!, lisItemArmorModel = null!, lisItemArtifactModel = null!, lisItemMaterialModel = null!;
    public ListQuestModel _listCompleteQuestModel = null!, _listDailyQuestModel = null!;
    public ListLevelSave _listLevelSave = null!;
    public ListLevelSave listLevelSave => _listLevelSave;
    public ListEnemy listEnemy = null!, listEnemyEndLess = null!;

    protected override void Load()
    {
        foreach (var step in LoadSteps()) step();
    }

    /// <summary>Loads the definitions over several frames, so that the start screen stays alive.</summary>
    public static IEnumerator<Wait> GameDataManagerGetDataStart()
    {
        foreach (var step in Begin().LoadSteps())
        {
            step();
            yield return Wait.Frame;
        }
    }

    IEnumerable<Action> LoadSteps() =>
    [
        GetGameData,
        () =>
        {
            playerData = new();
            playerData.GetPlayerData(gameConfig);
        }
    ];

    void GetGameData()
    {
        gameConfig = Definitions.Get<GameConfiguration>();
        listMainCharacter = Definitions.Get<ListCharacter>("gameCharacters");
        listSupportCharacter = Definitions.Get<ListCharacter>("gameAllies");
        lisItemWeaponModel = Definitions.Get<ListItemModel>("GameItemsWeapon");
        lisItemArmorModel = Definitions.Get<ListItemModel>("GameItemsArmor");
        lisItemArtifactModel = Definitions.Get<ListItemModel>("GameItemsArtifact");
        lisItemMaterialModel = Definitions.Get<ListItemModel>("GameItemsMaterial");
        listEnemy = Definitions.Get<ListEnemy>("gameEnemies");
        listEnemyEndLess = Definitions.Get<ListEnemy>("gameEnemiesEndless");
        _listLevelSave = Definitions.Get<ListLevelSave>();
        _listCompleteQuestModel = Definitions.Get<ListQuestModel>("ListCompleteQuest");
        _listDailyQuestModel = Definitions.Get<ListQuestModel>("ListDailyQuest");
        foreach (var hero in listMainCharacter.listCharacters) hero.isSupport = false;
        foreach (var enemy in listEnemy.listEnemy.Concat(listEnemyEndLess.listEnemy))
        {
            enemy.trueBlood = enemy.blood;
            enemy.trueDamage = enemy.damage;
            enemy.originalSpeed = enemy.speed;
        }
    }

    // ----- look-ups

    public ItemModel? GetItemWithId(int itemID) => Definitions.Item(itemID);

    public EnemyModel? GetEnemyWithID(int enemyID) => Find(listEnemy, enemyID);
    public EnemyModel? GetEnemyEndlessWithID(int enemyID) => Find(listEnemyEndLess, enemyID);

    static EnemyModel? Find(ListEnemy list, int enemyID)
    {
        foreach (var enemy in list.listEnemy)
            if (enemy.charID == enemyID) return enemy;
        return null;
    }

    public CharacterModel? GetMainHeroWithId(int idHero) => listMainCharacter.Get(idHero);
    public CharacterModel? GetAlliesHeroWithID(int idAllies) => listSupportCharacter.Get(idAllies);

    /// <summary>The hero that the player has chosen: the owned one, else its definition.</summary>
    public CharacterModel? GetMainHero() =>
        playerData.GetMainHeroWithId(playerData.playerdata.mainHero) ?? GetMainHeroWithId(playerData.playerdata.mainHero);

    public void RemoveAlliesHero(CharacterModel ally) => playerData.listSupportCharacter.listCharacters.Remove(ally);

    public ListCharacter GetListMainCharacter() => listMainCharacter;
    public ListCharacter GetlistSupportCharacter() => listSupportCharacter;
    public ListQuestModel GetListQuestModel() => _listCompleteQuestModel;
    public ListQuestModel GetListDailyQuest() => _listDailyQuestModel;

    // ----- rules of the campaign

    /// <summary>The scene in which the chosen stage is fought.</summary>
    public string GetGameplaySceneName()
    {
        if (StagePlace.Cleared.Index <= 9)
            return playerData.listMainCharacter.listCharacters.Count == 1 ? "GamePlay_NewUser" : "GamePlay_City1";
        int stage = curLevelSelect is { } level ? new StagePlace(level.zoneID, level.id).Index : 0;
        return stage is >= 1 and <= 60 ? "GamePlay_City1" : "GamePlayScene";
    }

    /// <summary>The name of a city, counted from 0; empty for one that does not exist.</summary>
    public string GetCityName(int cityID) => cityID >= 0 && cityID < cities.Length ? cities[cityID] : "";

    /// <summary>The price of a material in gems, which is the same for every rarity.</summary>
    public int GetMaterialPrice(GameItemsType _rarity) => 5;
}
