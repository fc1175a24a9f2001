using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The tiers of a case, the rarest last.</summary>
public enum CaseRare { Normal, Medium, Hard, SuperHard }

/// <summary>
/// A case: this part of it draws what an opening gives. The rarer tiers grow likelier for as long as they don't come; the normal one pays
/// for it.
/// </summary>
public partial class TreaSureModel
{
    /// <summary>The first weapon that isn't in cases from the start.</summary>
    const int FirstLaterWeapon = 12;

    /// <summary>The id of the gold chest, and how many stages a player has won who still finds normal prizes in it.</summary>
    const int GoldChest = 3, LastNormalGold = 90;

    static Dictionary<int, LootBoxDBModel> Counters => LootBoxManager.GetInstance().listLootBoxDBModel;

    /// <summary>
    /// The chances of the tiers in percent. Spare is what the normal tier has left for display; a roll counts its full share.
    /// </summary>
    readonly record struct Chances(float Normal, float Spare, float Medium, float Hard, float SuperHard);

    Chances ChancesAfter(LootBoxDBModel row)
    {
        float superHardRise = increasesuperHardRate * row.numbSuperHardOpen, hardRise = increaseHardRare * row.numbHardOpen,
            mediumRise = increaseMediumRare * row.numbMediumOpen;
        float medium = mediumRare, hard = hardRare, left = normalRare - superHardRise - hardRise;
        if (left < 0) // the normal share is used up: medium, then hard, pay
        {
            mediumRise = 0;
            medium += left;
            if (medium < 0)
            {
                hard += medium;
                medium = 0;
            }
        }
        float Capped(float chance, float rise, float most) => chance + rise > most ? most - chance : rise;
        mediumRise = Capped(medium, mediumRise, maxMediumRare);
        hardRise = Capped(hard, hardRise, MaxHardRare);
        superHardRise = Capped(superHardRate, superHardRise, MaxsuperHardRate);
        float paid = mediumRise + hardRise + superHardRise;
        return new(normalRare - paid, (left < 0 ? 0 : normalRare) - paid, medium + mediumRise, hard + hardRise,
            superHardRate + superHardRise);
    }

    /// <summary>The chance that a tier has now, in percent.</summary>
    public float GetPercent(CaseRare tier)
    {
        var chances = ChancesAfter(Counters.GetValueOrDefault(id) ?? new());
        return tier switch
        {
            CaseRare.Normal => chances.Spare,
            CaseRare.Medium => chances.Medium,
            CaseRare.Hard => chances.Hard,
            _ => chances.SuperHard
        };
    }

    /// <summary>Draws a tier and counts it.</summary>
    public CaseRare GetRandomItem()
    {
        if (!Counters.TryGetValue(id, out var row)) Counters[id] = row = new() { id = id };
        var (normal, _, medium, hard, superHard) = ChancesAfter(row);
        CaseRare tier;
        if (Rand.Value <= normal / 100) tier = CaseRare.Normal;
        else if (Rand.Value <= medium / (medium + hard + superHard)) tier = CaseRare.Medium;
        else if (Rand.Value <= hard / (hard + superHard)) tier = CaseRare.Hard;
        else tier = CaseRare.SuperHard;
        row.numbOpen++;
        row.numbMediumOpen = tier == CaseRare.Medium ? 0 : row.numbMediumOpen + 1;
        row.numbHardOpen = tier == CaseRare.Hard ? 0 : row.numbHardOpen + 1;
        row.numbSuperHardOpen = tier == CaseRare.SuperHard ? 0 : row.numbSuperHardOpen + 1;
        LootBoxManager.GetInstance().SaveLootBoxDbModel(row);
        return tier;
    }

    /// <summary>The prizes that a tier holds for this player.</summary>
    public List<TreasureItemModel> ItemsOf(CaseRare tier) => tier switch
    {
        CaseRare.Normal when id == GoldChest && StagePlace.Cleared.Index > LastNormalGold => listItemsMedium,
        CaseRare.Normal => listItemsNormal,
        CaseRare.Medium => listItemsMedium,
        CaseRare.Hard => listItemsHard,
        _ => listItemsSuperHard
    };

    /// <summary>Draws the prize of one opening. Keys bring new heroes more seldom.</summary>
    public TreasureItemModel GetItemLootBox(bool byKey, out CaseRare tier)
    {
        tier = GetRandomItem();
        var list = ItemsOf(tier);
        for (var lower = tier; list.Count == 0 && lower > CaseRare.Normal;) list = ItemsOf(--lower);
        return GetItemTreasure(list, byKey);
    }

    static TreasureItemModel GetItemTreasure(List<TreasureItemModel> list, bool byKey)
    {
        var first = Pick();
        return first.items.bonusItemTypes switch
        {
            MainHero when byKey => CheckItemHeroOwner(first) ? first : Again(20, CheckItemHero),
            MainHero => CheckItemHero(first) ? first : Again(10, CheckItemHero),
            ItemWeapon => CheckItemWeapon(first) ? first : Again(10, CheckItemWeapon),
            _ => first
        };

        TreasureItemModel Pick() => list[Rand.Range(0, 100) % list.Count];

        TreasureItemModel Again(int times, Predicate<TreasureItemModel> fits)
        {
            var pick = Pick();
            while (--times > 0 && !fits(pick)) pick = Pick();
            return pick;
        }
    }

    // ---------------------------------------------------------------- what the player can have yet

    public static bool CheckItemHeroOwner(TreasureItemModel entry) =>
        entry.items.bonusItemTypes != MainHero || Profile.GetMainHeroWithId(entry.items.itemID) is not null;

    public static bool CheckItemHero(TreasureItemModel entry) =>
        CheckItemHeroOwner(entry) || IsOpen(Remote.listHeroUnlock, entry);

    public static bool CheckItemWeapon(TreasureItemModel entry) =>
        entry.items.bonusItemTypes != ItemWeapon || entry.items.itemID < FirstLaterWeapon
            || Profile.GetItemModelWithID(entry.items.itemID) is not null || IsOpen(Remote.listWeaponUnlock, entry);

    static bool IsOpen(Dictionary<int, int> zones, TreasureItemModel entry) =>
        !zones.TryGetValue(entry.items.itemID, out int zone) || Player.zoneID >= zone;
}
