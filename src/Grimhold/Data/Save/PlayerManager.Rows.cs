namespace Grimhold;

public sealed partial class PlayerManager
{
    // ---------------------------------------------------------------- the player

    /// <summary>The stored row of the player, or a new one that is not stored yet.</summary>
    public PlayerDataModel GetSavePlayerDataModel() => Connection.First<PlayerDataModel>() ?? new();

    public void SetPlayerData(PlayerDataModel player)
    {
        _playerdata = player;
        UpdateQuestClaimList();
        UpdateDailyQuestClaimList();
        if (Connection.First<PlayerDataModel>() is null) Connection.Insert(player);
    }

    public void SavePlayerData() => Connection.Later(savePlayer ??= () =>
    {
        if (_playerdata != null) Connection.Update(_playerdata);
    });
    Action? savePlayer;

    /// <summary>
    /// Writes single columns of the player's row, by their names. The row in memory stays as it is, and its next save writes over them.
    /// </summary>
    public void SavePlayerData(IReadOnlyDictionary<string, object> _data)
    {
        ArgumentNullException.ThrowIfNull(_data);
        Connection.Later(() =>
        {
            if (_playerdata != null) Connection.Update<PlayerDataModel>(_playerdata.id, _data);
        });
    }

    public PlayerSaveLoginDBModel GetPlayerSaveLoginDBModel()
    {
        var row = FirstOrNew(() => new PlayerSaveLoginDBModel());
        row.sessionKey = SessionKeyFile.Read();
        return row;
    }

    public void SavePlayerSaveLoginDBModel() => Connection.Later(() =>
    {
        if (_playerdata is null || _playerSaveLoginDBModel is null) return;
        Connection.Update(_playerSaveLoginDBModel);
        SessionKeyFile.Write(_playerSaveLoginDBModel.sessionKey);
    });

    public GameStatsDBModel GetGameStatsDBModel() => FirstOrNew(() => new GameStatsDBModel { id = 1, dayActive = 1 });

    /// <summary>Writes the statistics at once.</summary>
    public void SaveGameStats()
    {
        if (_gameStatsDBModel is null) return;
        try
        {
            Connection.Update(_gameStatsDBModel);
            SaveKills();
        }
        catch (Exception e) { Log.Error("saving the statistics", e); }
    }

    T FirstOrNew<T>(Func<T> make) where T : class, new()
    {
        if (Connection.First<T>() is { } row) return row;
        row = make();
        Connection.Insert(row);
        return row;
    }

    /// <summary>Loads the player's rows, once at start-up after SetPlayerData.</summary>
    public void GetPlayerData()
    {
        _playerSaveLoginDBModel = GetPlayerSaveLoginDBModel();
        _gameStatsDBModel = GetGameStatsDBModel();
        _gameStatsDBModel.dayActive = Math.Max(_gameStatsDBModel.dayActive, _playerdata!.loginDay);
        FindWornItems();
        UpdateQuestDatabase();
    }

    // ---------------------------------------------------------------- heroes

    /// <summary>Loads the rows of the heroes, by charID.</summary>
    public Dictionary<int, MainHeroesDBModel> GetListMainHeroes()
    {
        listMainHeroes.Clear();
        listMainHeroes.AddRange(Connection.Table<MainHeroesDBModel>());
        foreach (var hero in listMainHeroes)
        {
            hero.level = Math.Max(1, hero.level);
            hero.evolutionLevel = Math.Max(1, hero.evolutionLevel);
            hero.enlessLevel = Math.Max(1, hero.enlessLevel);
        }
        return listMainHeroes.ToDictionary(hero => hero.charID);
    }

    public int SaveMainHeroes(MainHeroesDBModel hero) => Queue(hero);

    public int RemoveMainHero(MainHeroesDBModel hero)
    {
        var profile = Profile; // the queue may run when the stores are forgotten
        Connection.Later(() =>
        {
            if (Connection.Find<MainHeroesDBModel>(hero.charID) is null) return;
            Connection.Delete(hero);
            profile.listMainCharacter.RemoveCharacter(hero.charID);
            profile.listMainHeroesDB.Remove(hero.charID);
            listMainHeroes.Remove(hero);
        });
        return 0;
    }

    public MainHeroesDBModel? GetMainHeroWithID(int heroID) => Profile.listMainHeroesDB.GetValueOrDefault(heroID);

    /// <summary>Queues a save of one row, as it is when the frame ends.</summary>
    int Queue<T>(T row) where T : class
    {
        Connection.Later(() => Connection.Save(row));
        return 0;
    }

    // ---------------------------------------------------------------- allies

    /// <summary>
    /// Loads the rows of the allies, by indexHero. Rows without an index of their own, as old saves hold them, get the next free ones.
    /// </summary>
    public Dictionary<int, AllyHeroesDBModel> GetListAllyHeroes()
    {
        var rows = Connection.Table<AllyHeroesDBModel>();
        var allies = new Dictionary<int, AllyHeroesDBModel>(rows.Count);
        int highest = rows.Count == 0 ? 0 : Math.Max(0, rows.Max(ally => ally.indexHero));
        bool isRepaired = false;
        foreach (var ally in rows)
        {
            (ally.level, ally.evolutionLevel) = (Math.Max(1, ally.level), Math.Max(1, ally.evolutionLevel));
            if (ally.indexHero == 0 || allies.ContainsKey(ally.indexHero))
            {
                ally.indexHero = ++highest;
                isRepaired = true;
            }
            allies.Add(ally.indexHero, ally);
        }
        if (isRepaired)
            Connection.RunInTransaction(() =>
            {
                Connection.Execute($"drop table {nameof(AllyHeroesDBModel)}");
                Connection.CreateTable(typeof(AllyHeroesDBModel));
                Connection.SealTables();
                foreach (var ally in rows) Connection.Insert(ally);
            });
        return listAlliesHeroes = allies;
    }

    public int SaveAllyHeroes(AllyHeroesDBModel hero)
    {
        Connection.Later(() =>
        {
            hero.evolutionLevel = Math.Max(1, hero.evolutionLevel);
            Connection.Save(hero);
        });
        return 0;
    }

    /// <summary>Takes off what the ally wears and deletes its row; the caller takes it out of the profile.</summary>
    public int RemoveAllyHeroes(AllyHeroesDBModel hero, CharacterModel? _heroRemoveModel)
    {
        var items = Profile.listAllItemsDB;
        Connection.Later(() =>
        {
            foreach (int stack in hero.Worn())
            {
                if (!items.TryGetValue(stack, out var item)) continue;
                item.equip = 0;
                SaveItems(item);
            }
            Connection.Delete(hero);
        });
        return 0;
    }

    public void ResetAllyDataAsNew()
    {
        listAlliesHeroes = [];
        Connection.DeleteAll<AllyHeroesDBModel>();
    }

    /// <summary>Reads the allies' rows anew, as after somebody else has written them.</summary>
    public void UpdateAllyData()
    {
        Profile.listAllyHeroesDB = GetListAllyHeroes();
        Profile.LoadAllies(); // the records showed the old rows
    }

    public void CheckAlliesHero() => UpdateAllyData();

    public int GetNumbAlliesEpic() => listAlliesHeroes.Values.Count(ally => ally.charID > 5);

    // ---------------------------------------------------------------- items and recipes

    /// <summary>Loads the rows of the items, by counterID.</summary>
    public Dictionary<int, ItemsDBModel> GetListItemsDB()
    {
        var items = Connection.Table<ItemsDBModel>().ToDictionary(item => item.counterID);
        FindWornItems();
        foreach (int stack in listItemEquip.Where(stack => !items.ContainsKey(stack))) TakeOff(stack); // a damaged save has lost it
        var worn = listItemEquip.ToHashSet();
        foreach (var item in items.Values)
        {
            (item.level, item.evolutionLevel) = (Math.Max(1, item.level), Math.Max(1, item.evolutionLevel));
            item.numb = Math.Max(1, item.numb);
            item.equip = worn.Contains(item.counterID) ? 1 : 0;
        }
        return items;
    }

    /// <summary>Notes which stacks allies wear, and then which main heroes wear.</summary>
    void FindWornItems()
    {
        listItemEquip.Clear();
        foreach (var ally in Connection.Table<AllyHeroesDBModel>()) listItemEquip.AddRange(ally.Worn());
        foreach (var hero in Connection.Table<MainHeroesDBModel>()) listItemEquip.AddRange(hero.Worn());
    }

    public int SaveItems(ItemsDBModel items) => Queue(items);

    /// <summary>Deletes the row of an empty stack, and saves that of any other.</summary>
    public int RemoveItems(ItemsDBModel items)
    {
        if (items.numb < 1) TakeOff(items.counterID);
        var profile = Profile; // the queue may run when the stores are forgotten
        Connection.Later(() =>
        {
            if (items.numb > 0) Connection.Update(items);
            else if (profile.GetItemModelWithCounter(items.counterID) is { numb: > 0 }) return; // a new stack has the number already
            else Connection.Delete(items);
        });
        return 0;
    }

    /// <summary>
    /// Takes a deleted stack off whoever wears it. The next new stack can get its number, and must not be worn from the start.
    /// </summary>
    void TakeOff(int stack)
    {
        foreach (var hero in Profile.listMainHeroesDB.Values)
            if (hero.TakeOff(stack)) SaveMainHeroes(hero);
        foreach (var ally in Profile.listAllyHeroesDB.Values)
            if (ally.TakeOff(stack)) SaveAllyHeroes(ally);
    }

    /// <summary>The rows of the recipes. Without any the answer is none, and not an empty list.</summary>
    public List<CraftDBModel>? GetListCraft() => Connection.Table<CraftDBModel>() is { Count: > 0 } crafts ? crafts : null;

    public int SaveCraft(CraftDBModel craft) => Queue(craft);

    /// <summary>
    /// Deletes a recipe's row at once; the caller takes the recipe out of the profile. The game keeps the row of a recipe that is used up.
    /// </summary>
    public int RemoveCraft(CraftDBModel craft)
    {
        Connection.Delete(craft);
        return 0;
    }
}
