namespace Grimhold;

/// <summary>The player's one castle: its stored row joined with its definition, and the line-up of its allies.</summary>
public sealed class CastleManager : Store<CastleManager>
{
    public CastleDBModel curCastleDBModel = null!;

    /// <summary>The castle's definition with the player's level; it is the castle's own copy.</summary>
    public CastleModel curCastleModel = null!;

    /// <summary>The allies by their slot on the wall, 1 to 4.</summary>
    public readonly Dictionary<int, CharacterModel> listSupportHero = [], listSupportHeroTutorial = [];

    public ListCastle listCastle = null!;

    /// <summary>Raised when the castle has another level, or others stand on the wall.</summary>
    public Signal Changed { get; } = new();

    protected override void Load()
    {
        listCastle = Definitions.Get<ListCastle>();
        GetCastleData();
    }

    /// <summary>Reads the castle once; later calls do nothing.</summary>
    public void GetCastleData()
    {
        if (curCastleDBModel is not null) return;
        var rows = Db.Table<CastleDBModel>();
        curCastleDBModel = rows.FindLast(row => DefinitionOf(row) is not null) ?? First(rows.LastOrDefault());
        curCastleModel = new();
        curCastleModel.CopyFromOther(DefinitionOf(curCastleDBModel)!);
        Join();
        var player = Profile._playerdata;
        if (player is { Tutorial: 1, stageID: <= 1, zoneID: 1 } && FirstHero > 0 && curCastleDBModel.mainHero1 != FirstHero)
        {
            curCastleDBModel.mainHero1 = FirstHero;
            Db.Save(curCastleDBModel);
        }
        ReadAllies();
    }

    void Join()
    {
        curCastleModel.level = Math.Clamp(curCastleDBModel.level, 1, curCastleModel.listLevelUp.Count);
        curCastleModel.slot = curCastleModel.listLevelUp[curCastleModel.level - 1].slot;
        curCastleModel.slotCastle = curCastleDBModel.heroes ?? "";
    }

    CastleModel? DefinitionOf(CastleDBModel row) => listCastle.listCastle.Find(castle => castle.castleId == row.id);

    /// <summary>Makes a castle for a save without one that the game knows: the first one, with what the player had.</summary>
    CastleDBModel First(CastleDBModel? had)
    {
        if (had is not null) Log.Line($"there is no castle {had.id}, the player gets the first one");
        had ??= new() { level = 1, heroes = "", mainHero1 = FirstHero };
        had.id = listCastle.listCastle[0].castleId;
        return had;
    }

    static int FirstHero => Profile.listMainHeroesDB.Keys.FirstOrDefault();

    /// <summary>The heroes on the wall, in the order of their places.</summary>
    public IEnumerable<CharacterModel> Squad => curCastleDBModel.Squad().Select(Profile.GetMainHeroWithId).OfType<CharacterModel>();

    /// <summary>Reads the allies that the row names. One who is gone is struck out, or the next to come would be taken for him.</summary>
    public void ReadAllies()
    {
        listSupportHero.Clear();
        var row = curCastleDBModel;
        var named = (row.leftHero1, row.rightHero1, row.leftHero2, row.rightHero2);
        row.leftHero1 = Set(1, row.leftHero1);
        row.rightHero1 = Set(2, row.rightHero1);
        row.leftHero2 = Set(3, row.leftHero2);
        row.rightHero2 = Set(4, row.rightHero2);
        if (named != (row.leftHero1, row.rightHero1, row.leftHero2, row.rightHero2)) Db.Save(row);

        int Set(int slot, int index)
        {
            if (index <= 0 || Profile.GetAlliesHeroWithID(index) is not { } ally || listSupportHero.ContainsValue(ally)) return 0;
            listSupportHero[slot] = ally;
            return index;
        }
    }

    public void UpdateCastle(CastleDBModel castle)
    {
        Db.Save(castle);
        if (castle == curCastleDBModel) Join();
        Changed.RaiseLater();
    }

    /// <summary>Begins anew, for a save that does. The game's full reset empties the table instead.</summary>
    public void ResetData()
    {
        UpdateCastle(new() { id = curCastleDBModel.id, level = 1, heroes = "", equip = curCastleDBModel.equip });
        Forget();
    }
}
