using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>One thing to give, whatever record it comes from. Money has an amount and no id.</summary>
public readonly record struct Reward(BonusItems.BonusItemType Kind, int Id, long Amount, int Rank = 1, int Level = 1)
{
    /// <summary>Marks a hero's cards: a cell shows so many cards that come with him, and not the hero himself.</summary>
    public bool IsCards { get; init; }

    /// <summary>
    /// The reward that a list entry gives. A count of 0 or less counts as one; the record reads 1 afterwards, as its cell shows it.
    /// </summary>
    public static Reward Of(BonusItems entry)
    {
        entry.numbItems = Math.Max(entry.numbItems, 1);
        return Of(entry, entry.numbItems, entry.itemRank);
    }

    /// <summary>The reward that an entry gives where its count and rank stand beside it, as in cases and quests.</summary>
    public static Reward Of(BonusItems entry, long count, int rank = 1) =>
        new(entry.itemID == -1 ? RaidTicket : entry.bonusItemTypes, entry.itemID, Math.Max(count, 1), Math.Max(rank, 1),
            Math.Max(entry.levelBonus, 1));

    /// <summary>The reward of one such item, weapon or material alike.</summary>
    public static Reward Of(ItemModel item) => new(KindOf(item.itemType), item.itemID, 1);

    /// <summary>The kind of reward that brings items of a type.</summary>
    public static BonusItems.BonusItemType KindOf(ItemType type) => type switch
    {
        ItemType.Weapon => ItemWeapon,
        ItemType.Armor => ItemArmor,
        ItemType.Artifact => ItemArtifact,
        _ => Material
    };

    public static Reward Of(TreasureItemModel entry) => Of(entry.items, entry.numb, entry.itemRank);

    public static Reward Of(LevelBonusItemModel entry)
    {
        entry.numbBonus = Math.Max(entry.numbBonus, 1);
        return IsMoney(entry.bonusItemTypes)
            ? new(entry.bonusItemTypes, 0, entry.bonusValue * entry.numbBonus)
            : new(entry.bonusItemTypes, (int)entry.bonusValue, entry.numbBonus, Math.Max(entry.itemRank, 1));
    }

    public static bool IsMoney(BonusItems.BonusItemType kind) =>
        kind is Coins or Gem or ResearchPoint or Scrap or HolyBalm or PVPEnergy or PVPPoint or RaidTicket;

    /// <summary>How much or how many is given, for labels: "2.7K", "x5", and nothing for a single thing.</summary>
    public string AmountText
    {
        get
        {
            if (IsMoney(Kind)) return OstrelHelper.FormatGameMoney(Amount);
            if (Amount > 1) return $"x{Amount}";
            return "";
        }
    }

    /// <summary>The name of what is given, for labels.</summary>
    public string Term => Kind switch
    {
        ItemWeapon or ItemArmor or ItemArtifact or Material => Definitions.Item(Id)?.name,
        AllyHero => Definitions.Get<ListCharacter>("gameAllies").Get(Id)?.name,
        MainHero when IsCards => "hero_card",
        MainHero => Definitions.Get<ListCharacter>("gameCharacters").Get(Id)?.name,
        Pet => Definitions.Get<ListCharacter>("petData").Get(Id)?.name,
        LootBox => Definitions.Get<ListTreaSureModelSave>().Get(Id)?.name,
        Treasure => Definitions.Get<ListTreaSureModelSave>().Get(Id) is { } box ? $"key_{box.name}" : null,
        Recipe => Definitions.Recipe(Id) is { } recipe ? $"recipe_of/{recipe.name}" : null,
        InGameSkill => Definitions.Get<ItemSupportAssetData>().GetItemWithID(Id)?.name,
        InGameItem => Definitions.Get<ItemSupportAssetData>().GetItemOtherID(Id)?.name,
        PVPBot => $"bot_name_{Id}",
        Coins => "coin",
        Gem => "cash",
        ResearchPoint => "research_point",
        Scrap => "scrap",
        HolyBalm => "Golden Star Balm",
        RaidTicket => "raid_ticket",
        PVPEnergy => "Energy_point",
        PVPPoint => "pvp_point",
        GrandPrize => "grand_prize",
        _ => null
    } ?? "";

    /// <summary>What it is good for, in a sentence, where neither its name nor the view of its kind says so.</summary>
    public string Use => Kind switch
    {
        InGameSkill => Definitions.Get<ItemSupportAssetData>().GetItemWithID(Id)?.description,
        InGameItem => Definitions.Get<ItemSupportAssetData>().GetItemOtherID(Id)?.description,
        Pet => Definitions.Get<ListCharacter>("petData").Get(Id)?.skillList[0].description,
        MainHero when IsCards => "use_hero_cards",
        ResearchPoint => "use_research_points",
        Scrap => "use_scrap",
        HolyBalm => "use_vip_tokens",
        PVPEnergy => "pvp_energy_text",
        PVPPoint => "use_duel_points",
        _ => null
    } ?? "";

    /// <summary>The rank by which the reward's cell is coloured.</summary>
    public int CellRank => Kind switch
    {
        Treasure or LootBox when Definitions.Get<ListTreaSureModelSave>().Get(Id) is { } box => (int)box.treasureType + 1,
        PVPBot or GrandPrize => 5,
        _ => Rank
    };

    /// <summary>Why this reward can't be given; none if it can. It asks the definitions alone, not the save.</summary>
    public string? Fault() => Kind switch
    {
        _ when IsMoney(Kind) => Amount > 0 ? null : $"{Kind} of {Amount}",
        ItemWeapon or ItemArmor or ItemArtifact or Material => Definitions.Item(Id) is { } item ? FaultOf(item) : Unknown("item"),
        AllyHero => FaultOf("ally", "gameAllies"),
        MainHero => FaultOf("hero", "gameCharacters"),
        Pet => FaultOf("pet", "petData"),
        LootBox or Treasure => Definitions.Get<ListTreaSureModelSave>().Get(Id) is null ? Unknown("case") : null,
        Recipe => Definitions.Recipe(Id) is null ? Unknown("recipe") : null,
        InGameSkill => Definitions.Get<ItemSupportAssetData>().GetItemWithID(Id) is null ? Unknown("battle skill") : null,
        InGameItem => Definitions.Get<ItemSupportAssetData>().GetItemOtherID(Id) is null ? Unknown("battle item") : null,
        PVPBot => Definitions.Get<PvpPetData>().GetPet(Id) is null ? Unknown("duel pet") : null,
        _ => $"{Kind} is no kind of reward"
    };

    string? FaultOf(string what, string file)
    {
        if (Definitions.Get<ListCharacter>(file).Get(Id) is not { } who) return Unknown(what);
        return Rank > who.evolutionList.Count ? $"{who.name} has no rank {Rank}" : null;
    }

    string? FaultOf(ItemModel item)
    {
        if (item.itemType != KindOf(Kind)) return $"item {Id} is {item.itemType}, not {Kind}";
        return Rank > item.evolutionList.Count ? $"item {Id} has no rank {Rank}" : null;
    }

    string Unknown(string what) => $"there is no {what} {Id}";

    static ItemType KindOf(BonusItems.BonusItemType kind) => kind switch
    {
        ItemWeapon => ItemType.Weapon,
        ItemArmor => ItemType.Armor,
        ItemArtifact => ItemType.Artifact,
        _ => ItemType.Material
    };
}
