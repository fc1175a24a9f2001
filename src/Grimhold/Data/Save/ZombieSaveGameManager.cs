namespace Grimhold;

/// <summary>
/// The second store of the save: the pool of hero cards, the learned research perks and the treasure counters.
/// Every change is written at once.
/// </summary>
public sealed class ZombieSaveGameManager : Store<ZombieSaveGameManager>
{
    public DataService ds = Save.ds;
    /// <summary>The rows of the store as they were loaded.</summary>
    public UserData _userData = new();
    public TreasureSaveData _treasureSaveData = new();
    /// <summary>The perks that the player has, at their levels.</summary>
    public readonly List<ReSearchSkillModel> listReSearchSkillModel = [];

    /// <summary>Loads the store, once at start-up.</summary>
    public void InitAllData()
    {
        Try(() =>
        {
            ds = Save.ds;
            _userData = new() { listHeroCardModel = LoadUserHerCard(), listReSearchSkillSave = LoadResearchSkill() };
            listReSearchSkillModel.Clear();
            foreach (var row in _userData.listReSearchSkillSave) Add(row);
        });
        Try(() =>
        {
            _treasureSaveData = new();
            _treasureSaveData.LoadDataFromDB();
            if (_treasureSaveData.treasureKey.Count == 0) _treasureSaveData.SetTreasureKey(1, 1);
        });
    }

    static void Try(Action load)
    {
        try { load(); }
        catch (Exception e)
        {
            Log.Line("Init Data Ex==>" + e.Message);
            Log.Error("loading cards and perks, or cases", e);
        }
    }

    void Add(ReSearchSkillSaveModel row)
    {
        if (GameAssetDataManager.GetReSearchSkillWithID(row.skillID) is not { } definition)
        {
            Log.Line($"the research perk {row.skillID} of the save is unknown and left out");
            return;
        }
        var perk = NewPerk(definition);
        perk.curLevel = perk.maxLevel > 0 ? Math.Min(row.level, perk.maxLevel) : row.level;
    }

    ReSearchSkillModel NewPerk(ReSearchSkillModel from)
    {
        var perk = new ReSearchSkillModel();
        perk.CopyFromOther(from);
        listReSearchSkillModel.Add(perk);
        return perk;
    }

    // ---------------------------------------------------------------- hero cards

    /// <summary>Loads the cards of single heroes, as older saves keep them; they fill the shared pool if there is none yet.</summary>
    public List<HeroCardModel> LoadUserHerCard()
    {
        var rows = Db.Table<HeroCardModel>();
        foreach (var row in rows) row.numbCard = Math.Max(0, row.numbCard);
        if (HeroCardAssetDBData.GetHeroCard() == -1) HeroCardAssetDBData.SetHeroCard(rows.Sum(row => row.numbCard));
        return rows;
    }

    /// <summary>How many cards the player has for a hero. All heroes share one pool.</summary>
    public int GetHeroCard(int _heroID) => HeroCardAssetDBData.GetHeroCard();

    /// <summary>Adds cards for a hero to the pool that all share; a negative number spends them.</summary>
    public void AddHeroCard(int numbCard, int heroID)
    {
        try { HeroCardAssetDBData.SetHeroCard((int)Math.Clamp((long)GetHeroCard(heroID) + numbCard, 0, int.MaxValue)); }
        catch (Exception e) { Log.Error("adding hero cards", e); }
    }

    // ---------------------------------------------------------------- research perks

    public List<ReSearchSkillSaveModel> LoadResearchSkill() => Db.Table<ReSearchSkillSaveModel>();

    ReSearchSkillSaveModel? RowOf(ReSearchSkillModel perk) => _userData.listReSearchSkillSave.Find(row => row.skillID == perk.skillID);

    /// <summary>Raises the perk's row by some levels, or makes it, and answers the new level.</summary>
    int Raise(ReSearchSkillModel perk, int levels)
    {
        var row = RowOf(perk);
        if (row is null) _userData.listReSearchSkillSave.Add(row = new() { skillID = perk.skillID });
        row.level += levels;
        Db.Save(row);
        return row.level;
    }

    public void AddReSearchSkill(ReSearchSkillModel reSearchSkill, int level)
    {
        int reached = Raise(reSearchSkill, level);
        var owned = listReSearchSkillModel.Find(perk => perk.skillID == reSearchSkill.skillID) ?? NewPerk(reSearchSkill);
        owned.curLevel = reached;
    }

    /// <summary>Raises a perk of the player's list by one level, and takes no price. The game's own buttons go through Perks.</summary>
    public void UpgradeReSearchSkill(ReSearchSkillModel reSearchSkill)
    {
        reSearchSkill.curLevel++;
        Raise(reSearchSkill, 1);
    }

    public void RemoveResearchSkill(ReSearchSkillModel reSearchSkill)
    {
        int at = listReSearchSkillModel.FindIndex(perk => perk.skillID == reSearchSkill.skillID);
        if (at >= 0) listReSearchSkillModel.RemoveAt(at);
        if (RowOf(reSearchSkill) is not { } row) return;
        Db.Delete(row);
        _userData.listReSearchSkillSave.Remove(row);
    }

    // ---------------------------------------------------------------- treasure keys

    /// <summary>Adds keys for the given case or, without one, for the case with that id.</summary>
    public void AddTreasureKey(int numb, TreaSureModel? treasureModel, int treasureID)
    {
        int id = treasureModel?.id ?? treasureID;
        if (treasureModel is null && id < 1) return;
        _treasureSaveData.SetTreasureKey(id, _treasureSaveData.GetTreasureKey(id) + numb);
    }
}

public sealed class UserData
{
    public List<HeroCardModel> listHeroCardModel = [];
    public List<ReSearchSkillSaveModel> listReSearchSkillSave = [];
}
