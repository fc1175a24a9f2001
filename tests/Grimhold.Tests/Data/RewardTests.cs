/*
 * Checks the path of a reward: a data record becomes a Reward through Reward.Of, the granter hands
 * it to the player, and Restart shows whether the save kept it. The kinds table drives the tests
 * that run over many reward types, while the others cover ranks, heroes, allies, stacks and
 * quests. State is read through Profile again after a Restart, because objects fetched earlier
 * belong to the state before it.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Tests;

public class RewardTests : ProfileTest
{
    /// <summary>
    /// Heroes 3 and 5 both pay into this one count under id 0, so cards are not kept per hero here.
    /// </summary>
    static int Cards => ZombieSaveGameManager.instance.GetHeroCard(0);

    /// <summary>
    /// Each kind has an id that can be granted and a function that reads how much is owned. The
    /// functions look up their managers when called, so the same one works before and after a
    /// restart. A new kind needs a row here to be covered by both theories. The id of a reward can
    /// differ from the id it is stored under: InGameItem 1 is read as skill item 101.
    /// </summary>
    internal static readonly Dictionary<BonusItems.BonusItemType, (int Id, Func<PlayerModel, double> Owned)> kinds = new()
    {
        [ItemWeapon] = (8, p => p.listItemWeapontModel.listItemModel.Count(i => i.itemID == 8)),
        [ItemArmor] = (201, p => p.listItemArmorModel.listItemModel.Count(i => i.itemID == 201)),
        [ItemArtifact] = (401, p => p.listItemArtifactModel.listItemModel.Count(i => i.itemID == 401)),
        [Material] = (604, p => p.listItemMaterialModel.listItemModel.Where(i => i.itemID == 604).Sum(i => i.numb)),
        [AllyHero] = (2, p => p.listSupportCharacter.listCharacters.Count(a => a.charID == 2)),
        [MainHero] = (3, _ => Cards),
        [RaidTicket] = (0, p => p._playerdata.raidTicket),
        [LootBox] = (2, _ => KeysOf(2)),
        [Recipe] = (10, p => p.GetCraftDBModel(10)?.craftNumb ?? 0),
        [Coins] = (0, p => p._playerdata.money),
        [Gem] = (0, p => p._playerdata.diamond),
        [Treasure] = (3, _ => KeysOf(3)),
        [ResearchPoint] = (0, p => p._playerdata.reSearchPoint),
        [InGameItem] = (1, _ => SkillManager.GetInstance().GetSkillItemDBModel(101).numb),
        [InGameSkill] = (2, _ => SkillManager.GetInstance().GetSkillItemDBModel(2).numb),
        [Scrap] = (0, p => p._playerdata.scrap),
        [HolyBalm] = (0, p => p._playerdata.goldenStar),
        [PVPBot] = (1, _ => PvpPetManager.GetInstance().GetItemWithID(1)?.level ?? 0),
        [PVPEnergy] = (0, p => p._playerdata.pvpEnergy),
        [PVPPoint] = (0, p => p._playerdata.pvpPoint),
        [Pet] = (1, _ => PetManager.GetInstance().listPet.Count(p => p.petDBModel.petID == 1)),
    };

    public static TheoryData<BonusItems.BonusItemType> Kinds => [.. kinds.Keys];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void EveryKindReachesThePlayerAndTheSave(BonusItems.BonusItemType kind)
    {
        var (id, owned) = kinds[kind];
        double before = owned(Profile);
        int told = 0;
        GameItemManager.Granted += _ => told++;
        Granter.Grant(new(kind, id, 3), CurrencySource.Event);
        // A PVPBot grant raises the level by one whatever the amount, while the other kinds grow
        // by the 3 granted. MainHero counts in cards here: three without a rank add three.
        double after = kind == PVPBot ? before + 1 : before + 3;
        Assert.Equal((after, 1), (owned(Profile), told));
        Restart();
        Assert.Equal(after, owned(Profile));
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void EveryKindHasAPicture(BonusItems.BonusItemType kind) =>
        Assert.NotNull(GamePrefabsManager.instance.GetRewardSprite(new(kind, kinds[kind].Id, 1)));

    [Fact]
    public void RecordsSayWhatTheyMean()
    {
        // What bonusValue means depends on the type. For gems it is the size of one portion, so 50
        // * 3 = 150 with no id; for a treasure it is the id, and numbBonus alone is the amount.
        Assert.Equal(new(Gem, 0, 150), Reward.Of(new LevelBonusItemModel { bonusItemTypes = Gem, bonusValue = 50, numbBonus = 3 }));
        Assert.Equal(new(Treasure, 4, 2), Reward.Of(new LevelBonusItemModel { bonusItemTypes = Treasure, bonusValue = 4, numbBonus = 2 }));
        Assert.Equal(new(RaidTicket, -1, 5), Reward.Of(new BonusItems { itemID = -1, numbItems = 5 }));
        // Four billion does not fit an int, so the amount must stay in a wider type all the way.
        Assert.Equal(new(Coins, 0, 4_000_000_000), Reward.Of(new BonusItems { bonusItemTypes = Coins, numbItems = 4_000_000_000 }));
        Assert.Equal(new(ItemWeapon, 8, 2, 3), Reward.Of(new TreasureItemModel { items = { itemID = 8 }, numb = 2, itemRank = 3 }));
        // Without a numbBonus the entry counts once, giving 500 and not 0.
        var none = new LevelBonusItemModel { bonusItemTypes = Coins, bonusValue = 500 };
        Assert.Equal(500, Reward.Of(none).Amount);
        Assert.Equal(1, none.numbBonus);
    }

    [Fact]
    public void EveryCopyHasTheShownRankAndLevel()
    {
        Granter.ClaimBonusItem(new() { itemID = 8, numbItems = 2, itemRank = 3, levelBonus = 5 }, CurrencySource.Other);
        Granter.ClaimBonusItemModel(new() { bonusValue = 8, itemRank = 2 }, CurrencySource.Other);
        // Packs evolution and level into one number, so 35 is evolution 3 at level 5. As a
        // function it reads the current Profile each time, which matters after the restart.
        int[] Ranks() =>
            [.. Profile.listItemWeapontModel.listItemModel.Where(i => i.itemID == 8).Select(i => i.evolutionLevel * 10 + i.level)];
        Assert.Equal([35, 35, 21], Ranks());
        Restart();
        Assert.Equal([35, 35, 21], Ranks());
        // The rank belongs to the player's copies; the shared definition must stay at 0 or later
        // grants would start from it.
        Assert.Equal(0, Game.GetItemWithId(8)!.evolutionLevel);
    }

    [Fact]
    public void AHeroComesOnceAndThenAsCards()
    {
        var first = Granter.Grant(new(MainHero, 5, 1, Rank: 2), CurrencySource.Other);
        Assert.Equal((true, 1), (first.IsNew, first.Cards));
        // The hero arrives with a weapon, linked from both sides: the row holds the weapon's
        // counter and the weapon holds the hero's id.
        var row = Profile.listMainHeroesDB[5];
        var weapon = Profile.GetItemModelWithCounter(row.itemWeapon)!;
        Assert.Equal((2, 1, 1, 5), (row.evolutionLevel, weapon.id, weapon.equip, weapon._itemModel!.heroQuipID));

        var steps = Game.GetMainHeroWithId(5)!.evolutionList;
        // A hero already owned is paid out as the cards of the evolution steps up to the granted
        // rank: the first three steps for rank 3, once for each of the two copies.
        int worth = steps.Take(3).Sum(s => s.numbCardEvolution);
        int before = Cards;
        var second = Granter.Grant(new(MainHero, 5, 2, Rank: 3), CurrencySource.Other);
        Assert.Equal((false, worth * 2), (second.IsNew, second.Cards));
        Assert.Equal(before + worth * 2, Cards);
        Assert.Equal(3, Profile.GetMainHeroWithId(5)!.evolutionLevel);

        // A lower rank still pays its cards, here two steps, but must not pull the hero down from
        // rank 3.
        Assert.Equal(steps[0].numbCardEvolution + steps[1].numbCardEvolution, Granter.UnlockMainHero(5, 2));
        Restart();
        Assert.Equal(3, Profile.GetMainHeroWithId(5)!.evolutionLevel);
    }

    [Fact]
    public void AlliesComeOneByOneAtTheirRank()
    {
        Granter.Grant(new(AllyHero, 2, 2, Rank: 3), CurrencySource.Other);
        (int, int)[] Allies() => [.. Profile.listSupportCharacter.listCharacters.Select(a => (a.index, a.evolutionLevel))];
        // Allies do not merge: two granted give two rows with their own index, both at rank 3.
        Assert.Equal([(1, 3), (2, 3)], Allies());
        Restart();
        Assert.Equal([(1, 3), (2, 3)], Allies());
    }

    [Fact]
    public void AFailingListenerCostsNothing()
    {
        log.Clear();
        ExpectError("a handler of");
        GameItemManager.Granted += _ => throw new InvalidOperationException();
        Granter.Grant(new(Gem, 0, 5), CurrencySource.Other);
        Granter.Grant(new(Gem, 0, 5), CurrencySource.Other);
        // The starting 100 gems grow by 5 twice although the handler throws each time, and each
        // throw leaves one log entry.
        Assert.Equal((110, 2), (Profile._playerdata.diamond, log.Count));
    }

    /// <summary>
    /// 201 exists, but as armor, so the id must also fit the kind. IAPPack is a kind that cannot be
    /// granted at all.
    /// </summary>
    [Theory]
    [InlineData(ItemWeapon, 999)]
    [InlineData(ItemWeapon, 201)]
    [InlineData(MainHero, 99)]
    [InlineData(Recipe, 1001)]
    [InlineData(IAPPack, 1)]
    public void WhatDoesNotExistGivesNothingAndIsTold(BonusItems.BonusItemType kind, int id)
    {
        ExpectError("a reward was not given");
        Granter.Grant(new(kind, id, 1), CurrencySource.Other);
        Assert.Empty(Profile.listAllItemsDB);
    }

    [Fact]
    public void AnEmptyStackIsGoneForGood()
    {
        Granter.Grant(new(Material, 604, 2), CurrencySource.Other);
        var stack = Profile.listItemMaterialModel.listItemModel.Single();
        Granter.RemoveItem(stack, 1);
        Assert.Equal(1, stack.numb);
        Granter.RemoveItem(stack, 1);
        Assert.Empty(Profile.listItemMaterialModel.listItemModel);
        // The row must leave listAllItemsDB as well as the list shown to the player, or the
        // restart would bring the stack back.
        Assert.Empty(Profile.listAllItemsDB);
        Restart();
        Assert.Empty(Profile.listAllItemsDB);
    }

    [Fact]
    public void TheStrongestSpareWeaponMustBeat()
    {
        Granter.Grant(new(ItemWeapon, 8, 2), CurrencySource.Other);
        Granter.Grant(new(ItemWeapon, 8, 1, Rank: 3), CurrencySource.Other);
        var weapons = Profile.listItemWeapontModel.listItemModel;
        // Items stand in the order of the grants, so index 2 is the one of rank 3. Equipping it
        // below takes it out of the search.
        Assert.Same(weapons[2], Granter.GetStrongestItem(weapons[0]));
        weapons[2].equip = 1;
        Assert.Null(Granter.GetStrongestItem(weapons[0])); // the other one is only as strong
        Assert.Null(Granter.GetStrongestItem(null));
    }

    [Fact]
    public void AClaimedQuestStaysClaimed()
    {
        var step = new QuestTypeModel
        {
            Id = 2,
            RewardItems = [new() { numb = 30, items = { bonusItemTypes = Gem } },
            new() { numb = 1, items = { bonusItemTypes = Treasure, itemID = 1 } }]
        };
        int gems = Profile._playerdata.diamond;
        // The claim has to save itself, since nothing else here writes before the restart. The
        // state is then looked up by the number 3 and the step's Id 2.
        Granter.ClaimQuestReward(false, step, 3);
        Restart();
        Assert.Equal(gems + 30, Profile._playerdata.diamond);
        Assert.True(Save.CheckQuestClaimState(false, 3, 2));
    }
}
