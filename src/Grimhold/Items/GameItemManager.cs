using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// Gives the player things and takes them away: every screen and mode comes here. What it writes reaches the save together
/// with the price that the same frame took.
/// </summary>
public sealed class GameItemManager : Store<GameItemManager>
{
    /// <summary>Raised after each reward. The top bar, the lists of allies and quests follow it.</summary>
    public static Signal<Reward> Granted { get; set; } = new();
    /// <summary>Raised at the end of the frame in which a hero has joined, however he came.</summary>
    public static Signal HeroJoined { get; } = new();

    /// <summary>The id of the weapon that every new hero brings: none comes empty-handed.</summary>
    public const int FirstWeapon = 1;

    // ----- giving

    /// <summary>What a hero's cell shows: is the hero new, and how many hero cards came with it?</summary>
    public readonly record struct HeroGift(bool IsNew, long Cards);

    /// <summary>Gives all of these, and answers what screens show of them: equal ones are one.</summary>
    public List<(Reward, HeroGift)> GrantAll(IEnumerable<Reward> rewards, CurrencySource source) =>
        [.. rewards.GroupBy(reward => reward with { Amount = 0 }, (kind, equal) => kind with { Amount = equal.Sum(one => one.Amount) })
            .Select(reward => (reward, Grant(reward, source)))];

    /// <summary>Gives one reward of any kind. One that can't be given brings nothing, and a test or tour ends there.</summary>
    public HeroGift Grant(Reward reward, CurrencySource source)
    {
        if (reward.Fault() is { } fault)
        {
            Log.Missing($"a reward was not given: {fault}");
            return default;
        }
        var hero = default(HeroGift);
        bool isStranger = Greetings.GetInstance().IsStranger(reward);
        int count = (int)Math.Min(reward.Amount, int.MaxValue);
        switch (reward.Kind)
        {
            case ItemWeapon or ItemArmor or ItemArtifact: AddItems(reward.Id, count, reward.Level, reward.Rank); break;
            case Material: AddMaterial(reward.Id, count); break;
            case AllyHero: AddAllies(reward.Id, count, reward.Rank); break;
            case MainHero: hero = AddHero(reward.Id, reward.Rank, reward.Amount); break;
            case Recipe: AddRecipe(reward.Id, count); break;
            case Treasure or LootBox: ZombieSaveGameManager.instance.AddTreasureKey(count, null, reward.Id); break;
            case InGameSkill: SkillManager.GetInstance().Add(reward.Id, count); break;
            case InGameItem: SkillManager.GetInstance().Add(SkillManager.RowOfBarrier(reward.Id), count); break;
            case Pet:
                for (int i = 0; i < count; i++) PetManager.GetInstance().AddNewPet(reward.Id, 1, reward.Rank);
                break;
            case Coins: Player.IncreaseMoney(reward.Amount, source); break;
            case Gem: Player.IncreaseDiamond(count, source); break;
            case ResearchPoint: Player.IncreaseReSearchPoint(reward.Amount, source); break;
            case Scrap: Player.IncreaseScrap(reward.Amount, source); break;
            case HolyBalm: Player.IncreaseVipToken(count, source); break;
            case PVPEnergy: Player.IncreasePvpEnergy(count, source); break;
            case PVPPoint: Player.IncreasePvpPoint(count, source); break;
            case RaidTicket: Player.raidTicket = (int)Math.Min((long)Player.raidTicket + count, int.MaxValue); break;
            default: Hook.All<RewardGiver>().Single(giver => giver.Kind == reward.Kind).Give(reward); break;
        }
        if (Reward.IsMoney(reward.Kind)) Save.SavePlayerData();
        if (isStranger) Greetings.GetInstance().Add(reward);
        Granted.Raise(reward);
        return hero;
    }

    public HeroGift ClaimBonusItem(BonusItems item, CurrencySource source) => Grant(Reward.Of(item), source);
    public HeroGift ClaimBonusItemModel(LevelBonusItemModel item, CurrencySource source) => Grant(Reward.Of(item), source);
    public HeroGift ClaimTreasureItem(TreasureItemModel item) => Grant(Reward.Of(item), CurrencySource.Treasuare);

    /// <summary>Gives what was bought at the black market. A loot box is opened on the spot.</summary>
    public void ClaimBlackMarketItem(BlackMarketItemModel offer)
    {
        if (Reward.Of(offer.items) is { Kind: LootBox } boxes)
            Main.OpenLootBox(LootBoxManager.GetInstance().GetTreaSureModelWithID(boxes.Id)!, (int)boxes.Amount);
        else ClaimBonusItem(offer.items, CurrencySource.Other);
    }

    /// <summary>Gives all rewards of a quest's step and records it as claimed.</summary>
    public void ClaimQuestReward(bool isDaily, QuestTypeModel quest, int parentQuestId)
    {
        foreach (var reward in quest.RewardItems) Grant(Reward.Of(reward.items, reward.numb), CurrencySource.Other);
        if (isDaily) Save.AddDailyQuestClaimList(parentQuestId, quest.Id);
        else Save.AddQuestClaimList(parentQuestId, quest.Id);
    }

    static void AddItems(int id, int count, int level, int rank)
    {
        var item = new ItemModel(); // the definition stays as it is
        item.CopyFromOther(Game.GetItemWithId(id)!);
        item.evolutionLevel = rank;
        for (int i = 0; i < count; i++) Profile.AddNewItems(item, 1, level);
        CraftManager.GetInstance().CheckCanCraftItem();
    }

    static void AddMaterial(int id, int count)
    {
        if (Profile.GetItemModelWithID(id) is { } owned)
        {
            owned.numb += count;
            Save.SaveItems(owned);
            MarkNew(Game.listNewItemID, owned.counterID);
        }
        else Profile.AddNewItems(Game.GetItemWithId(id)!, count, 1);
        CraftManager.GetInstance().CheckCanCraftItem();
    }

    static void AddAllies(int id, int count, int rank)
    {
        for (int i = 0; i < count; i++)
        {
            var row = new AllyHeroesDBModel
            {
                charID = id,
                level = 1,
                evolutionLevel = rank,
                items = "",
                skillLevel = "1",
                indexHero = Profile.listSupportCharacter.GetNewHeroIndex()
            };
            Profile.listAllyHeroesDB[row.indexHero] = row;
            Profile.AddNewAllies(row);
            Save.SaveAllyHeroes(row);
            MarkNew(Game.listNewAlliesID, row.indexHero);
        }
        AllyRoster.Changed.RaiseLater();
    }

    /// <summary>Gives a hero. One who is there already comes as the cards that the rank is worth.</summary>
    HeroGift AddHero(int id, int rank, long count)
    {
        int worth = UnlockMainHero(id, rank);
        long cards = Math.Max(worth, 1) * count;
        ZombieSaveGameManager.instance.AddHeroCard((int)Math.Min(cards, int.MaxValue), id);
        return new(worth < 0, cards);
    }

    static int CardsWorth(CharacterModel hero, int rank) => hero.evolutionList.Take(rank).Sum(step => step.numbCardEvolution);

    /// <summary>The cards that would come in place of a hero who is there already; none for any other reward.</summary>
    public static long? CardsFor(Reward reward)
    {
        if (reward.IsCards) return reward.Amount;
        if (reward.Kind == MainHero && Profile.GetMainHeroWithId(reward.Id) is { } hero)
            return Math.Max(CardsWorth(hero, reward.Rank), 1) * reward.Amount;
        return null;
    }

    /// <summary>What a hero who is new brings along by himself, to be shown beside him; nothing for any other reward.</summary>
    public static Reward[] ExtrasOf(Reward reward) =>
        reward.Kind == MainHero && CardsFor(reward) is null
            ? [new(ItemWeapon, FirstWeapon, 1), reward with { IsCards = true, Rank = 1 }] : [];

    static void AddRecipe(int id, int count)
    {
        var recipe = CraftManager.GetInstance().GetCraftModelByID(id)!;
        var row = Profile.GetCraftDBModel(recipe.craftId);
        if (row is null)
        {
            Profile.listCraftModel.Add(row = new() { id = recipe.craftId, craftID = recipe.craftId });
            recipe.Join(row);
            MarkNew(Game.listNewRecipeID, recipe.craftId);
        }
        row.craftNumb += count;
        Save.SaveCraft(row);
        GameNotifiManager.GetInstance().changeItemRecipe = true;
    }

    static void MarkNew(List<int> marks, int id)
    {
        if (!marks.Contains(id)) marks.Add(id);
    }

    // ----- heroes

    /// <summary>
    /// Makes a hero the player's own and gives -1. An owned one rises to the evolution, if that is higher, and the hero cards are
    /// given that the steps up to it are worth. The weapon is an owned stack; below 1 a new starting weapon is added.
    /// </summary>
    public int UnlockMainHero(int mainHeroID, int evolutionLevel, int weaponID = -1)
    {
        if (Save.GetMainHeroWithID(mainHeroID) is { } row)
        {
            var hero = Profile.GetMainHeroWithId(mainHeroID)!;
            if (row.evolutionLevel < evolutionLevel)
            {
                row.evolutionLevel = evolutionLevel;
                Save.SaveMainHeroes(row);
            }
            return CardsWorth(hero, evolutionLevel);
        }

        var weapon = weaponID < 1 ? Profile.AddNewItems(Game.GetItemWithId(FirstWeapon)!, 1, 1) : Profile.GetItemModelWithCounter(weaponID);
        row = new()
        {
            charID = mainHeroID,
            level = 1,
            evolutionLevel = evolutionLevel,
            enlessLevel = 1,
            itemWeapon = weapon?.counterID ?? 0
        };
        row.SetListSkill(Profile.AddNewHero(row)!);
        Profile.listMainHeroesDB[mainHeroID] = row;
        Save.listMainHeroes.Add(row);
        Save.SaveMainHeroes(row);
        if (weapon?._itemModel is { } item) Equipment.Mark(item, isWorn: true);
        HeroJoined.RaiseLater();
        return -1;
    }

    /// <summary>Hands a hero the weapon that came with him in a pack, if he still had his first one.</summary>
    public void CheckHeroEquip(InAppModel pack)
    {
        if (pack.listBonusItems.FindLast(e => e.bonusItemTypes == MainHero) is not { } hero
            || pack.listBonusItems.FindLast(e => e.bonusItemTypes == ItemWeapon) is not { } weapon) return;
        if (Save.GetMainHeroWithID(hero.itemID) is not { } row
            || Profile.GetItemModelWithCounter(row.itemWeapon) is not { id: FirstWeapon, level: 1 }) return;
        if (Profile.GetNewsestItemWithID(weapon.itemID)?._itemModel is { } newest)
            Equipment.Wear(Profile.GetMainHeroWithId(hero.itemID)!, newest);
    }

    // ----- taking, comparing

    /// <summary>Takes some of a stack; an empty one is gone.</summary>
    public void RemoveItem(ItemModel itemRemove, int amount)
    {
        if (!Profile.listAllItemsDB.TryGetValue(itemRemove.counterID, out var row)) return;
        row.numb = Math.Max(row.numb - amount, 0);
        Save.RemoveItems(row);
        if (row.numb > 0) return;
        Profile.listAllItemsDB.Remove(row.counterID);
        Profile.Unfile(itemRemove);
        Game.listNewItemID.Remove(row.counterID);
    }

    /// <summary>
    /// Tells whether the player still has an item and nobody wears it: then it may be sold, recycled or melted into another.
    /// </summary>
    public static bool IsSpare(ItemModel item) =>
        item is { numb: > 0, equip: 0 } && Profile.GetItemModelWithCounter(item.counterID)?._itemModel == item;

    /// <summary>Takes copies of a recipe from the player.</summary>
    public void RemoveRecipe(CraftModel recipe, int amount)
    {
        if (Profile.GetCraftDBModel(recipe.craftId) is not { } row) return;
        row.craftNumb = Math.Max(row.craftNumb - amount, 0);
        Save.SaveCraft(row);
    }

    /// <summary>The strongest spare item of the same kind that beats this one for who wears it; none if there is no better.</summary>
    public ItemModel? GetStrongestItem(ItemModel? itemCompare) =>
        itemCompare is null ? null : StrongestBeside(itemCompare, Equipment.WearerOf(itemCompare), itemCompare.itemType);

    /// <summary>The strongest spare item of a kind that beats what a hero wears; none if there is no better.</summary>
    public ItemModel? GetStrongestItem(CharacterModel hero, ItemType kind) => StrongestBeside(Equipment.WornBy(hero, kind), hero, kind);

    static ItemModel? StrongestBeside(ItemModel? worn, CharacterModel? hero, ItemType kind)
    {
        var scale = new ItemPower(hero);
        long most = worn is null ? -1 : scale.Of(worn);
        ItemModel? best = null;
        foreach (var item in ListOf(kind))
            if (item is { numb: > 0, equip: 0 } && item != worn && (hero is null || Equipment.Fits(item, hero))
                && scale.Of(item) is var power && power > most)
                (best, most) = (item, power);
        return best;
    }

    /// <summary>The player's items of a kind.</summary>
    public static List<ItemModel> ListOf(ItemType kind) => (kind switch
    {
        ItemType.Weapon => Profile.listItemWeapontModel,
        ItemType.Armor => Profile.listItemArmorModel,
        ItemType.Artifact => Profile.listItemArtifactModel,
        ItemType.Material => Profile.listItemMaterialModel,
        _ => Profile.listItemAllModel
    }).listItemModel;
}
