/*
 * Checks the popup that hands over rewards: what the player owns, and when, against the cells that
 * appear one after another. The tests open it through Main with lists of rewards or a bought pack,
 * play some time and compare the labels of the cells, the way out and the player's belongings.
 * Giving and showing are separate things here, so the tests look at both: the goods must be there
 * before the first cell, and neither waiting nor a press may add them again.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Tests;

public class ClaimTests : AppTest
{
    static bool CanGoBack => Scene.Find("btnBack") is not null;
    static List<BonusItemUI> Cells => Scene.All<BonusItemUI>();

    /// <summary>
    /// Amounts come in the order of RewardTests.kinds, which lets a test match them with the keys
    /// by index.
    /// </summary>
    static double[] Owned() => [.. RewardTests.kinds.Values.Select(kind => kind.Owned(Profile))];

    static LevelBonusItemModel Entry(BonusItems.BonusItemType kind, int value, int count = 1) =>
        new() { bonusItemTypes = kind, bonusValue = value, numbBonus = count };

    [Fact]
    public void EverythingIsThePlayersBeforeTheFirstCellComes()
    {
        Player.Tutorial = 1; // from here on a start keeps what the player has
        var before = Owned();
        // Money is entered as a value of 3 once, other kinds as their id three times. Either way
        // the player gains 3, except for PVPBot, of which he gets 1.
        Main.ShowPopupClaimItemNEW([.. RewardTests.kinds.Select(k =>
            Entry(k.Key, Reward.IsMoney(k.Key) ? 3 : k.Value.Id, Reward.IsMoney(k.Key) ? 1 : 3))], CurrencySource.Event);
        Frame();
        Assert.Empty(Cells);
        Restart(); // killed
        Assert.Equal(RewardTests.kinds.Keys.Select((kind, i) => before[i] + (kind == PVPBot ? 1 : 3)), Owned());
    }

    [Fact]
    public void TheyComeOneByOneAlsoInAPauseAndThenTheWayOut()
    {
        GameTime.Scale = 0;
        Main.ShowPopupClaimItem([new() { bonusItemTypes = Gem, numbItems = 20 }, new() { itemID = 8, numbItems = 1, levelBonus = 3 },
            new() { itemID = 8, numbItems = 2 }], CurrencySource.Other);
        Play(0.6);
        // After 0.6 seconds the first cell stands alone; after 1.9 there are three but still no
        // way out, which has come by 2.6. Time scale is zero throughout, so the popup must not
        // depend on game time.
        Assert.Equal(["20"], Cells.Select(c => c.lblItemLevel.Text));
        Play(1.3);
        Assert.Equal((3, false), (Cells.Count, CanGoBack));
        Assert.Equal(["20", "Lv 3", "x2"], Cells.Select(c => c.lblItemLevel.Text));
        Play(0.7);
        Pointer.Tap(Scene.Find("btnBack")!);
        Play(0.5);
        Assert.Equal(("", 120), (OpenPopups(), Player.diamond));
    }

    [Fact]
    public void WhatIsTooLongForItsCellIsWrittenShort()
    {
        Main.ShowPopupClaimItemNEW([Entry(Scrap, 1500), Entry(Scrap, 584_000_000, 10)], CurrencySource.Event);
        Play(2);
        // Value times count is what gets written: 584 million ten times is 5.84B.
        Assert.Equal(["1.5K", "5.84B"], Cells.Select(c => c.lblItemLevel.Text));
    }

    [Fact]
    public void APressShowsTheRestAndNothingIsGivenTwice()
    {
        Main.ShowPopupClaimItemPVP([.. Enumerable.Range(0, 30).Select(_ => Entry(Gem, 1))], CurrencySource.Event, "Season's end");
        Play(1.1); // the second one flies
        Pointer.Tap(Screen.Size / 2);
        Play(0.1);
        // All 30 gems are there on top of the 100 at the start, though only two cells had begun to
        // appear before the press.
        Assert.Equal((30, true, 130), (Cells.Count, CanGoBack, Player.diamond));
        // This includes the cell that was caught in flight: it has to end at its place and in full
        // size.
        Assert.All(Cells, cell => Assert.Equal((Vector2.Zero, Vector2.One), (cell.Node.Position, cell.Node.Scale)));
        Play(2);
        Assert.Equal((30, 130), (Cells.Count, Player.diamond));
    }

    [Fact]
    public void APackBringsWhatThePurchaseHasNotGiven()
    {
        var pack = new InAppModel
        {
            coins = 500,
            gem = 50,
            scrap = 7,
            iapType = IAPType.Hero,
            listBonusItems = [new() { bonusItemTypes = MainHero, itemID = 4, numbItems = 1 },
                new() { itemID = 8, numbItems = 2, itemRank = 2 }, new() { bonusItemTypes = Pet, itemID = 1, numbItems = 0 }]
        };
        var (money, gems) = (Player.money, Player.diamond);
        Main.ShowPopupClaimItem(pack, CurrencySource.IAP);
        // Coins and gems of the pack get cells but are not added to the player here, while its
        // scrap is.
        Assert.Equal((money, gems, 7), (Player.money, Player.diamond, Player.scrap));
        Play(5);
        // Three currencies, the hero without a label, then one cell for each of the two weapons.
        // The pet with a count of zero gets neither a cell nor a place in the list.
        Assert.Equal(["500", "50", "7", "", "Lv 1", "Lv 1"], Cells.Select(c => c.lblItemLevel.Text));
        Assert.Empty(PetManager.GetInstance().listPet);

        // He holds the weapon that came with him, and not his first one.
        var worn = Profile.GetItemModelWithCounter(Profile.listMainHeroesDB[4].itemWeapon)!;
        Assert.Equal((8, 1, 4), (worn.id, worn.equip, worn._itemModel!.heroQuipID));
        // The pack brings two weapons of the same kind, and just one row may be marked as worn.
        Assert.All(Profile.listAllItemsDB.Values.Where(row => row != worn), row => Assert.Equal(0, row.equip));
    }

    [Fact]
    public void APackLeavesAHeroTheWeaponHeWasGiven()
    {
        // The hero is there with weapon 7 before the pack is opened. He is tied to it by the
        // counter of the owned row, not by the id of the item.
        GameItemManager.GetInstance().UnlockMainHero(4, 1, Profile.AddNewItems(Game.GetItemWithId(7)!, 1, 1)!.counterID);
        Main.ShowPopupClaimItem(new InAppModel
        {
            iapType = IAPType.Hero,
            listBonusItems = [new() { bonusItemTypes = MainHero, itemID = 4, numbItems = 1 }, new() { itemID = 8, numbItems = 1 }]
        }, CurrencySource.IAP);
        Assert.Equal(7, Profile.GetItemModelWithCounter(Profile.listMainHeroesDB[4].itemWeapon)!.id);
    }
}
