/*
 * Checks both ways of fusing equal items: QuickFusion, which picks the copies itself, and
 * FusionChoice with its popup, where the player lays them on the altar. Three items of one rank
 * make one of the next. Some tests ask these classes directly for their plan, others go through
 * the popups and compare ranks and levels after a restart. Throughout, worn items may gain a rank
 * but must not be used up.
 */
namespace Grimhold.Tests;

public class FusionTests : ItemScreenTest
{
    const int Sword = 3, Bow = 6; // six ranks, and five

    // The item's rank and those of its copies; then each option with its percent, and how many copies the first one takes.
    [Theory]
    [InlineData(1, "", "2:0 3:0", 0)]
    [InlineData(1, "1 1", "2:100 3:25", 2)]
    [InlineData(2, "2 2 2 1 3", "3:100 4:41.67", 2)]
    [InlineData(1, "1 1 1 1 1 1 1 1 1", "3:100 4:34.62", 8)]
    [InlineData(3, "3 3 3 3 3 3 3 3", "4:100 5:100", 2)]
    [InlineData(4, "4 4", "5:100", 2)]
    [InlineData(5, "5 5", "", 0)]
    public void AQuickFusionOffersWhatTheCopiesReach(int rank, string copies, string options, int taken)
    {
        var item = Own(Bow, rank: rank);
        foreach (var copy in copies.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Own(Bow, rank: int.Parse(copy));
        var plan = new QuickFusion(item);
        // One rank takes 2 copies, two take 8 and three take 26, as the item itself counts. Nine
        // copies of rank 1 are 9 / 26 = 34.62 percent of rank 4. A copy one rank lower counts a
        // third, so the third row has (3 + 1/3) / 8 = 41.67, and its higher copy adds nothing.
        Assert.Equal(options, string.Join(' ', plan.Options.Select(option => $"{option}:{ItemStats.Number(plan.Progress(option) * 100)}")));
        Assert.Equal(taken, plan.Options.Take(1).Sum(option => plan.CopiesFor(option).Count));
    }

    [Fact]
    public void TheSecondOptionRaisesByWhatItTakesAndIsSavedBeforeTheShow()
    {
        var item = Own(Bow, rank: 3);
        for (int i = 0; i < 9; i++) Own(Bow, rank: 3);
        Open(item);
        Do("tap btnQuickFusion", "wait 0.5", "tap FusionOption#2", "key back", "wait 0.5", "tap btnQuickFusion", "wait 0.5");
        // The popup opens with the first option again, rank 4, although the second had been tapped
        // before leaving. It therefore has to be tapped once more.
        Assert.Equal(4, Scene.Single<QuickFusionItemUI>()!.slots[0].curItems!.evolutionLevel);
        Do("tap FusionOption#2", "tap PopupQuickFusion/btnFusion");
        // From rank 3 to 5 takes 8 copies, so one of the nine remains.
        Assert.Equal("5 3", AfterRestart(() => RanksOf(Bow)));
    }

    /// <summary>The best one has been practised with, and another is worn.</summary>
    [Theory, InlineData("btnFusion"), InlineData("btnQuickFusion")]
    public void TheResultHasTheHighestLevel(string way)
    {
        var worn = Own(Sword, level: 18);
        Equipment.Wear(Hero(1), worn);
        ItemModel[] all = [worn, Own(Sword, level: 36), Own(Sword)];
        var (scrap, coins) = (Player.scrap, Player.money);
        Open(worn);
        Do($"tap {way}", "wait 0.5");
        // The altar starts out needing its three items picked by hand, while the quick way finds
        // them itself.
        if (way == "btnFusion")
            foreach (var item in all) Tap("PopupFusion", item);
        Do($"tap {(way == "btnFusion" ? "PopupFusion" : "PopupQuickFusion")}/btnFusion");
        // The worn sword of level 18 stays on the hero and takes over level 36 from the copy used
        // up. No scrap or coins are paid back or charged.
        Assert.Equal((36, 2, scrap, coins), AfterRestart(() =>
            (Equipment.WornBy(Hero(1), ItemType.Weapon)!.level, Equipment.WornBy(Hero(1), ItemType.Weapon)!.evolutionLevel, Player.scrap,
                Player.money)));
    }

    [Fact]
    public void OfEqualCopiesAQuickFusionSparesThoseThatWereRaised()
    {
        var item = Own(Bow);
        var raised = Own(Bow, level: 40);
        for (int i = 0; i < 2; i++) Own(Bow);
        Open(item);
        Do("tap btnQuickFusion", "wait 0.5", "tap PopupQuickFusion/btnFusion");
        // Two plain copies suffice, so the one at level 40 remains at rank 1. Rows with a number
        // of 0 are left out as used up.
        Assert.Equal(["1 2", "40 1"], AfterRestart(() => Db.Table<ItemsDBModel>().Where(row => row.id == Bow && row.numb > 0)
            .Select(row => $"{row.level} {row.evolutionLevel}").Order(StringComparer.Ordinal)));
    }

    [Fact]
    public void WhatIsWornIsRaisedButNeverUsedUp()
    {
        var worn = Own(Sword);
        var allies = Own(Sword);
        var first = Own(Sword);
        var second = Own(Sword);
        var higher = Own(Sword, rank: 2);
        Equipment.Wear(Hero(1), worn);
        Equipment.Wear(OwnAlly(), allies);
        // Left out are the item itself, the one the ally wears and the one of a higher rank.
        Assert.Equal([first, second], new QuickFusion(worn).Copies);
        Open(first);
        Do("tap btnFusion", "wait 0.5");
        // Of these four taps only two can count, since the ally's sword and the higher rank do not
        // fit. One more is needed before the button works.
        foreach (var item in new[] { worn, allies, higher, first }) Tap("PopupFusion", item);
        Assert.False(Widget("PopupFusion/btnFusion").Get<Button>()!.IsInteractable);
        Tap("PopupFusion", second);
        // The page was opened for the first sword, which has been used up, so it must not come
        // back.
        Do("tap PopupFusion/btnFusion", "wait 2.3", "tap btnGoOn", "expect not PopupItem");
        Assert.Equal(("2 1 2", 2), AfterRestart(() => (RanksOf(Sword), Equipment.WornBy(Hero(1), ItemType.Weapon)!.evolutionLevel)));
    }

    [Fact]
    public void AnEmptiedAltarTakesANewTargetButNothingJoinsTheHighestRank()
    {
        var (choice, top) = (new FusionChoice(), Own(Bow, rank: 5));
        choice.Add(top);
        Assert.False(choice.Suits(Own(Bow, rank: 5)));
        choice.Clear();
        for (int i = 0; i < 3; i++) choice.Add(Own(Bow));
        // Slot 0 holds the target. The item added next takes its place, and with the two copies
        // still lying there the choice is complete again.
        choice.Empty(0);
        var next = Own(Bow);
        choice.Add(next);
        Assert.Equal((next, true), (choice[0], choice.IsComplete));
    }
}
