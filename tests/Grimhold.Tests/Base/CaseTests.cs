/*
 * Checks the cases from the draw to the page that offers them: the chances of the four tiers,
 * which prizes may come, payment by gems, coins or keys, the free cases, and which case the tab
 * selects. Draw tests use a made-up box whose openings are counted in a row of its own, while the
 * others use the game's boxes. Prizes are drawn and stored by the opening itself, and the show
 * only presents them. The constructor boots the game before a test touches Player or the saved
 * keys and counters.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Tests;

public class CaseTests : AppTest
{
    /// <summary>
    /// Asked for at each use, so that reads after a Restart don't go to an object held from before
    /// it.
    /// </summary>
    static TreasureSaveData Saved => ZombieSaveGameManager.instance._treasureSaveData;
    static LootBoxManager Boxes => LootBoxManager.GetInstance();

    /// <summary>Puts up the page of the cases.</summary>
    static T Cases<T>() where T : Component
    {
        var page = Templates.Get("TreasureCases").Copy(Scene.Add(Canvas.Make("canvas"))).Get<T>()!;
        Frame();
        return page;
    }

    public CaseTests()
    {
        GameHost.Boot();
        Player.Tutorial = 5;
    }

    /// <summary>
    /// Each tier holds one prize of its own kind, so the prize tells the tier. Each opening without
    /// a hit adds 1, 0.5 or 0.1 to the chance of the medium, hard or super-hard tier, up to 30, 20
    /// and 10.
    /// </summary>
    static TreaSureModel Box(float normal, float medium, float hard, float superHard) => new()
    {
        id = 900,
        normalRare = normal,
        mediumRare = medium,
        hardRare = hard,
        superHardRate = superHard,
        maxMediumRare = 30,
        MaxHardRare = 20,
        MaxsuperHardRate = 10,
        increaseMediumRare = 1,
        increaseHardRare = 0.5f,
        increasesuperHardRate = 0.1f,
        listItemsNormal = [Entry(Gem, 0, 1)],
        listItemsMedium = [Entry(Scrap, 0, 2)],
        listItemsHard = [Entry(Coins, 0, 3)],
        listItemsSuperHard = [Entry(ResearchPoint, 0, 4)]
    };

    static TreasureItemModel Entry(BonusItems.BonusItemType kind, int id, int numb) =>
        new() { numb = numb, items = new() { bonusItemTypes = kind, itemID = id } };

    // Openings since the last medium, hard and super-hard prize, and the chances after them.
    [Theory]
    [InlineData(0, 0, 0, "84 10 5 1")]
    [InlineData(10, 4, 20, "70 20 7 3")]
    [InlineData(25, 0, 0, "64 30 5 1")] // capped
    [InlineData(500, 500, 500, "-230 0 20 10")] // the normal share is used up: medium, then hard, pay
    public void RareTiersGrowLikelierUntilTheyCome(int medium, int hard, int superHard, string chances)
    {
        // For 10, 4 and 20 openings medium is 10 + 10 × 1 = 20, hard 5 + 4 × 0.5 = 7 and
        // super-hard 1 + 20 × 0.1 = 3. The 14 they gain is taken from the normal tier, 84 − 14 =
        // 70. After 25 openings medium would be 35 and is cut to 30, so normal loses 20.
        Boxes.listLootBoxDBModel[900] = new() { id = 900, numbMediumOpen = medium, numbHardOpen = hard, numbSuperHardOpen = superHard };
        var box = Box(84, 10, 5, 1);
        // Rounded, since steps of 0.1 in float leave tiny remainders that would spoil the
        // comparison of texts.
        Assert.Equal(chances, string.Join(' ', Enum.GetValues<CaseRare>().Select(tier => Math.Round(box.GetPercent(tier), 2))));
    }

    [Fact]
    public void AThousandOpeningsKeepTheirChancesAndEachHitBeginsAnew()
    {
        var box = Box(75, 20, 4, 1);
        // Without growth the chances stay at 75, 20, 4 and 1 for all draws, so the totals can be
        // foretold. The counters still run.
        box.increaseMediumRare = box.increaseHardRare = box.increasesuperHardRate = 0;
        var counts = new int[4];
        for (int i = 0; i < 10_000; i++)
        {
            // The numbers are copied out before the draw, which may change the row in place.
            // Before the first opening there is no row, and all three count as 0.
            var before = Boxes.listLootBoxDBModel.GetValueOrDefault(900) is { } old
                ? (old.numbMediumOpen, old.numbHardOpen, old.numbSuperHardOpen) : default;
            var tier = box.GetRandomItem();
            counts[(int)tier]++;
            var row = Boxes.listLootBoxDBModel[900];
            // A hit sets the counter of its own tier to 0 and the other two go up by one. A normal
            // prize raises all three.
            Assert.Equal((tier == CaseRare.Medium ? 0 : before.numbMediumOpen + 1, tier == CaseRare.Hard ? 0 : before.numbHardOpen + 1,
                tier == CaseRare.SuperHard ? 0 : before.numbSuperHardOpen + 1),
                (row.numbMediumOpen, row.numbHardOpen, row.numbSuperHardOpen));
        }
        // Of 10,000 draws 7,500, 2,000, 400 and 100 are expected; the ranges leave room for luck.
        Assert.InRange(counts[0], 7300, 7700);
        Assert.InRange(counts[1], 1850, 2150);
        Assert.InRange(counts[2], 330, 470);
        Assert.InRange(counts[3], 65, 140);
    }

    [Fact]
    public void HeroesAndWeaponsComeWhenThePlayerCanHaveThem()
    {
        // Hero 3 and weapon 13 are held back until zone 9, so in zone 1 each pair has just one
        // prize that can come.
        Remote.listHeroUnlock[3] = 9;
        Remote.listHeroUnlock[1] = 0;
        Remote.listWeaponUnlock[13] = 9;
        GameItemManager.GetInstance().UnlockMainHero(1, 1);
        Player.zoneID = 1;
        Assert.Equal([1], Drawn(Entry(MainHero, 1, 1), Entry(MainHero, 3, 1)));
        Assert.Equal([7], Drawn(Entry(ItemWeapon, 7, 1), Entry(ItemWeapon, 13, 1)));
        Player.zoneID = 9;
        Assert.Equal([1, 3], Drawn(Entry(MainHero, 1, 1), Entry(MainHero, 3, 1)));

        static int[] Drawn(params TreasureItemModel[] entries)
        {
            var box = Box(100, 0, 0, 0);
            // The same entries in all tiers make the result independent of the tier drawn. With
            // 200 draws, an allowed prize that never shows up is practically out of the question.
            box.listItemsNormal = box.listItemsMedium = box.listItemsHard = box.listItemsSuperHard = [.. entries];
            return [.. Enumerable.Range(0, 200).Select(_ => box.GetItemLootBox(false, out CaseRare _).items.itemID).Distinct().Order()];
        }
    }

    [Theory]
    [InlineData(90, Gem)]
    [InlineData(91, Scrap)] // no plain prizes any more
    public void TheGoldChestRisesWithThePlayer(int stage, BonusItems.BonusItemType kind)
    {
        var box = Box(100, 0, 0, 0);
        // The box takes the id of the gold chest, to which the rule belongs. All its chance lies
        // with the normal tier, so Gem is due until the rise, and Scrap shows that the medium tier
        // was used instead.
        box.id = 3;
        (Player.zoneID, Player.stageID) = StagePlace.At(stage);
        Assert.Equal(kind, box.GetItemLootBox(false, out _).items.bonusItemTypes);
    }

    [Fact]
    public void AKilledGameHasThePrizesAndHasPaidForThem()
    {
        var box = Boxes.GetTreaSureModelWithID(4)!;
        Player.diamond = 800;
        int cards = ZombieSaveGameManager.instance.GetHeroCard(0);
        var panel = Scene.Add(Canvas.Make("canvas"));
        var tab = Templates.Get("TreasureCases").Copy(panel).Get<TreasurePackUI>()!;
        Frame();
        tab.SetTreasureData(box);
        tab.OpenTreasure(5);
        Do("wait 0.4");
        // The question is still open, so nothing may have been taken yet.
        Assert.Equal(800, Player.diamond);
        Do("tap btnYes");
        int won = ZombieSaveGameManager.instance.GetHeroCard(0) - cards;
        // Each of the five openings holds at least eight cards. They must be there right after the
        // answer, not when the show hands them out.
        Assert.True(won >= 5 * 8);
        Restart(); // before the chest has opened
        // Five openings took 700 of the 800 gems. Price, cards and both counters have to outlive
        // the restart together.
        Assert.Equal((100, cards + won, 5, 5),
            (Player.diamond, ZombieSaveGameManager.instance.GetHeroCard(0), Saved.progressOpen, Boxes.listLootBoxDBModel[4].numbOpen));
    }

    [Fact]
    public void WhatThePlayerCantPayStaysShut()
    {
        Player.diamond = 59;
        Player.money = 8000;
        var tab = Cases<TreasurePackUI>();
        tab.SetTreasureData(Boxes.GetTreaSureModelWithID(2)!);
        // 59 gems don't cover one opening, so the popup comes and the count of openings stays 0.
        tab.OpenTreasure(1);
        Assert.Equal(("PopupSystemsNoGem", 59, 0), (OpenPopups(), Player.diamond, Saved.totalOpen));
        tab.SetTreasureData(Boxes.GetTreaSureModelWithID(1)!);
        // The 8,000 coins are the price of a single opening: five are refused without taking a
        // part, and then one empties the purse.
        tab.OpenTreasure(5);
        Assert.Equal(("PopupSystemsNoGem PopupSystemsNoCoins", 8000d, 0), (OpenPopups(), Player.money, Saved.totalOpen));
        tab.OpenTreasure(1);
        Assert.Equal((0d, 1), (Player.money, Saved.totalOpen));
    }

    // Keys, whether the player opens many, keys and openings after it.
    [Theory]
    [InlineData(12, true, 4, 8)]
    [InlineData(12, false, 11, 1)]
    [InlineData(1, true, 0, 1)]
    public void KeysOpenOneOrMany(int keys, bool many, int left, int opened)
    {
        Saved.SetTreasureKey(1, keys);
        var tab = Cases<TreasurePackUI>();
        tab.SetTreasureData(Boxes.GetTreaSureModelWithID(1)!);
        tab.OpenTreasureByKey();
        // While the question is open no case may be opened. With a single key there is nothing to
        // choose, so no answer is needed and the case is already open.
        if (Scene.Single<PopupConfirmController>() is { } question)
        {
            Assert.Equal(0, Saved.totalOpen);
            if (many) question.YesAction();
            else question.NoAction();
        }
        Assert.Equal((left, opened), (Saved.GetTreasureKey(1), Saved.totalOpen));
    }

    [Fact]
    public void EveryFiveOpeningsAFreeCaseInOrder()
    {
        (Player.zoneID, Player.stageID) = (2, 1);
        // Twelve openings are worth two free cases, 12 / 5 without the rest, but only the first in
        // order can be claimed. The badge counts both, and the keys as well.
        Saved.OpenTreasure(1, 12, false);
        Assert.Equal([1], Claimable());
        var badge = Templates.Get<CratesNumUI>("KeyBadge").Copy(Scene.Add(Canvas.Make("canvas"))).notifi;
        Assert.Equal($"{2 + Saved.treasureKey.Values.Sum()}", badge.lblCount.Text);
        Assert.NotNull(CaseOpening.OpenFree(1));
        Assert.Null(CaseOpening.OpenFree(1));
        Assert.Equal([2], Claimable());
        // That makes 42 openings, more than the 20 that a round of four cases needs. After the
        // fourth case both counters are back at 0, so the surplus is not carried into the next
        // round.
        Saved.OpenTreasure(1, 30, false);
        for (int crate = 2; crate <= 4; crate++) Assert.NotNull(CaseOpening.OpenFree(crate));
        Assert.Empty(Claimable());
        Assert.Equal((0, 0), (Saved.progressOpen, Saved.freeTreasureOpen));

        static int[] Claimable() => [.. Enumerable.Range(1, 4).Where(CaseOpening.CanClaim)];
    }

    [Fact]
    public void TheChestBurstsThenThePrizesComeAndATapBringsTheRest()
    {
        CaseOpeningUI.Show(Boxes.GetTreaSureModelWithID(1)!, CaseOpening.Open(Boxes.GetTreaSureModelWithID(1)!, 5, false));
        // The chest has burst by 2.2 seconds but not by 1.9. Only one prize is out then, and the
        // tap must bring the other four within 0.3 seconds.
        Play(1.9);
        Assert.Empty(Scene.All<BonusItemUI>());
        Play(0.3);
        Assert.Single(Scene.All<BonusItemUI>());
        Pointer.Tap(Screen.Size / 2);
        Play(0.3);
        Assert.Equal(5, Scene.All<BonusItemUI>().Count);
        Pointer.Tap(Scene.Find("btnBack")!);
        Play(0.5);
        Assert.Equal("", OpenPopups());
    }

    [Theory, InlineData("itemEquipArmor", 9), InlineData("itemEquipArtifact", 9), InlineData("petSlot", 10)]
    public void AnEmptyPlaceOfAHeroLeadsToACaseThatFillsIt(string place, int box)
    {
        Do("progress 8 5", "tap tabHeroes", "wait 0.6", $"tap {place}", "wait 0.5", "tap btnCases", "wait 0.8");
        // Armour and artifacts both come from case 9, pets from case 10.
        Assert.Equal(box, Scene.All<TabCaseUI>()[0]._treasurePackUI._treasureModel!.id);
    }

    [Theory, InlineData("1 4", 6), InlineData("1 8", 26)] // that with armour comes later
    public void AnEmptyPlaceTellsWhenACaseForItOpens(string won, int stage)
    {
        // Stage 26 is the sixth of zone 3, at ten stages to a zone. The button names the stage but
        // can't be pressed before it.
        Do($"progress {won}", "tap tabHeroes", "wait 0.6", "tap itemEquipArmor", "wait 0.5", $"expect btnCases/lblText Stage {stage}");
        Assert.False(Widget("btnCases").Get<Button>()!.IsInteractable);
    }

    // The last won stage, keys for one more case, and the cases that are there.
    [Theory]
    [InlineData(1, 7, 1, "1 2 3 4 5 14")]
    [InlineData(2, 5, 6, "1 2 3 4 5 6 10 14")] // pets have come
    [InlineData(3, 6, 1, "1 2 3 4 5 9 10 14")]
    [InlineData(15, 1, 12, "1 2 3 5 8 12 9 10 14")] // the great card chest takes the place of the small one
    public void CasesAreThereWhenTheirPrizesAreOfUse(int zone, int stage, int key, string cases)
    {
        (Player.zoneID, Player.stageID) = (zone, stage);
        // A key brings cases such as 6 and 12 into the list. Case 1 is there anyway, so a key for
        // it adds none.
        Saved.SetTreasureKey(key, 1);
        Game.showTabCase = true; // a hero lacks cards
        var tab = Cases<TabCaseUI>();
        Assert.Equal(cases, string.Join(' ', tab.listCaseCell.Where(cell => cell.IsShown).Select(cell => cell._treasureModel!.id)));
        // The hero who lacks cards goes before the keys in hand: a card chest is selected, the
        // small one at first and the great one in zone 15.
        Assert.Equal(zone < 15 ? 4 : 8, tab._treasurePackUI._treasureModel!.id);
    }

    [Fact]
    public void TheTabShowsTheCaseThatItsBadgeMeans()
    {
        (Player.zoneID, Player.stageID) = (2, 1);
        Saved.SetTreasureKey(11, 3);
        Assert.Equal(1, Cases<TabCaseUI>()._treasurePackUI._treasureModel!.id); // everybody begins with a key for it
        // With keys for both, case 1 goes first. Its starting key has to be taken away before case
        // 11 gets its turn.
        Saved.SetTreasureKey(1, 0);
        Assert.Equal(11, Cases<TabCaseUI>()._treasurePackUI._treasureModel!.id);
    }

    [Fact]
    public void ACaseWithoutAPriceGoesWithItsLastKey()
    {
        Saved.SetTreasureKey(6, 1);
        var tab = Cases<TabCaseUI>();
        tab.SelectCase(tab.listCaseCell.Single(cell => cell._treasureModel?.id == 6));
        // The case can't be bought, so it shows no button with a price.
        Assert.False(tab._treasurePackUI.btnObj.IsOn);
        tab._treasurePackUI.OpenTreasureByKey();
        // With the last key spent the case is gone, and the page has to move on to another one
        // instead of keeping a case that nothing can open.
        Assert.Equal((3, 1), (tab._treasurePackUI._treasureModel!.id, Saved.totalOpen));
    }
}
