namespace Grimhold;

/// <summary>
/// The opponent of a duel, as the server describes him: entry i of his three lists is one fighter. It comes from outside, and is
/// of use only after <see cref="PasterPvpData"/> has accepted it.
/// </summary>
public class PvpOpponentDataModel : IOpponentResearch
{
    const int MostPerks = 64, HighestPerkLevel = 10_000;

    public int id;
    public string matchId = "", name = "";
    /// <summary>The number of the opponent's league.</summary>
    public int rank;
    /// <summary>The opponent's place among all players; 0 if the server has not counted it.</summary>
    public int rankPlace;
    public int point;
    public List<TeamPvpPlaceModel> listHeroPlace = [];
    public List<HeroPvpModel> listHeroModel = [];
    public List<ItemPvpModel> listItemModel = [];
    public List<PvpResearchSkillModel> listResearchModel = [];
    public string avatar = "", locale = "";

    readonly List<ReSearchSkillModel> listReSearchSkillModel = [];

    // ---------------------------------------------------------------- at the door

    /// <summary>
    /// Reads an opponent. None if the record lacks a number that the fight needs. One that is too large to be held becomes the largest that
    /// can.
    /// </summary>
    public static PvpOpponentDataModel? Read(ServerReply? data)
    {
        if (data?.Whole("id", 1, int.MaxValue) is not { } id
            || Rows("listHeroPlace", "place", "heroId") is not { } places
            || Rows("listHeroModel", "heroId", "level", "evolutionLevel") is not { } heroes
            || Rows("listItemModel", "itemID", "level", "evolutionLevel") is not { } items
            || Rows("listResearchModel", "itemID", "level") is not { } perks) return null;
        return new()
        {
            id = (int)id,
            name = data.Name("name"),
            avatar = data.Text("avatar") ?? "",
            locale = data.Text("locale") ?? "",
            rank = Count("rank"),
            rankPlace = Count("rankPlace"),
            point = Count("point"),
            listHeroPlace = places.ConvertAll(row => new TeamPvpPlaceModel { place = row[0], heroId = row[1] }),
            listHeroModel = heroes.ConvertAll(row => new HeroPvpModel { heroId = row[0], level = row[1], evolutionLevel = row[2] }),
            listItemModel = items.ConvertAll(row => new ItemPvpModel { itemID = row[0], level = row[1], evolutionLevel = row[2] }),
            listResearchModel = perks.ConvertAll(row => new PvpResearchSkillModel { itemID = row[0], level = row[1] })
        };

        int Count(string key) => data.Clamped(0, int.MaxValue, key)?[0] ?? 0;

        List<int[]>? Rows(string list, params string[] keys)
        {
            var rows = (data.List(list, MostPerks + 1) ?? []).ConvertAll(row => row.Clamped(-1, int.MaxValue, keys));
            return rows.Contains(null) ? null : [.. rows.OfType<int[]>()];
        }
    }

    /// <summary>
    /// Completes a record that was just read, and brings its numbers into range. False if no duel can be fought against it.
    /// </summary>
    public bool PasterPvpData()
    {
        int fighters = listHeroPlace.Count;
        if (id <= 0 || fighters == 0 || listHeroModel.Count != fighters || listItemModel.Count != fighters
            || listResearchModel.Count > MostPerks) return false;
        HashSet<int> taken = [];
        for (int i = 0; i < fighters; i++)
        {
            if (listHeroPlace[i] is not { place: >= 0 and < Arena.Slots, heroId: >= 1 and <= Arena.LastHero } spot
                || !taken.Add(spot.place)) return false;
            if (listHeroModel[i] is not { level: > 0 } hero || hero.heroId != spot.heroId) return false;
            if (listItemModel[i] is not { level: > 0 } item || Game.GetItemWithId(item.itemID) is not { itemType: ItemType.Weapon } weapon)
                return false;
            (hero.level, hero.evolutionLevel) = Within(Game.GetMainHeroWithId(hero.heroId)!.evolutionList, hero.level, hero.evolutionLevel);
            (item.level, item.evolutionLevel) = Within(weapon.evolutionList, item.level, item.evolutionLevel);
        }
        rank = Leagues.Within(rank);
        name = ServerReply.Plain(name);
        rankPlace = Math.Max(rankPlace, 0);
        return LookUpPerks();
    }

    static (int Level, int Evolution) Within(List<EvolutionLevel> rows, int level, int evolution) =>
        (Math.Min(level, rows.Max(row => row.maxLevel)), Math.Clamp(evolution, 1, rows.Count));

    bool LookUpPerks()
    {
        listReSearchSkillModel.Clear();
        foreach (var entry in listResearchModel)
        {
            if (entry is null || GameAssetDataManager.instance.reSearchSkillAssetData.GetSkillWithID(entry.itemID) is not { } definition)
                return false;
            var perk = new ReSearchSkillModel { curLevel = Math.Clamp(entry.level, 1, HighestPerkLevel) };
            perk.CopyFromOther(definition);
            listReSearchSkillModel.Add(perk);
        }
        return true;
    }

    // ---------------------------------------------------------------- his fighters

    /// <summary>One of the opponent's heroes, with skills of his own: the player's hero of that name shares nothing with him.</summary>
    public CharacterModel HeroAt(int index)
    {
        var (entry, hero) = (listHeroModel[index], new CharacterModel());
        hero.CopyDataFromOtherChar(Game.GetMainHeroWithId(entry.heroId)!);
        (hero.level, hero.evolutionLevel) = (entry.level, entry.evolutionLevel);
        hero.skillList = hero.skillList.ConvertAll(skill => skill.At(1));
        return hero;
    }

    public ItemModel WeaponAt(int index)
    {
        var (entry, weapon) = (listItemModel[index], new ItemModel());
        weapon.CopyFromOther(Game.GetItemWithId(entry.itemID)!);
        (weapon.level, weapon.evolutionLevel) = (entry.level, entry.evolutionLevel);
        return weapon;
    }

    /// <summary>The HP with which his team begins.</summary>
    public double TeamBlood() => Enumerable.Range(0, listHeroModel.Count).Sum(index =>
    {
        var stats = new HeroData();
        stats.SetOpponentModel(HeroAt(index), WeaponAt(index), this);
        return stats.GetHeroBlood();
    });

    // ---------------------------------------------------------------- his research

    public List<ReSearchSkillModel> GetListReSearchSkillModel() => listReSearchSkillModel;

    public ReSearchSkillModel? GetSaveReSearchSkillWithType(ReSearchSkillType type) =>
        listReSearchSkillModel.Find(perk => perk.skillType == type);

    public double GetHeroReSearchDamage(double damage) =>
        damage + damage * (GetSaveReSearchSkillWithType(ReSearchSkillType.BaseDamage)?.Value ?? 0) / 100;

    public float GetItemDamage(ItemModel item, int levelItem, CharacterModel? heroEquip) =>
        GetItemReSearchDamage(item, item.GetOwnDamage(levelItem, heroEquip));

    public float GetItemReSearchDamage(ItemModel item, float curDamage) =>
        GetSaveReSearchSkillWithType(ReSearchSkillModel.TypeFor(item))?.RaiseWeapon(curDamage) ?? curDamage;
}
