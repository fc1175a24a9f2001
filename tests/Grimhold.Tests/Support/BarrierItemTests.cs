/*
 * Checks what a barrier costs, where it may stand and what happens if its drag comes to nothing.
 * Place drags the button of the first barrier onto the street, and the tests compare coins, gems,
 * stock and the barriers standing afterwards, starting from 100,000 coins.
 */
namespace Grimhold.Tests;

public class BarrierItemTests : ItemTest
{
    static int Standing => Scene.All<BarrierControl>().Count;

    static void Place(float y) => Drag(BarrierButton(1), new(1, y));

    [Fact]
    public void EveryOtherBarrierCostsGems()
    {
        var paid = new List<(double Coins, int Gems)>();
        for (int i = 0; i < 6; i++)
        {
            var (coins, gems) = (Player.money, Player.diamond);
            Place(i / 2f);
            paid.Add((coins - Player.money, gems - Player.diamond));
        }
        // A price in coins is 300 times the barrier's number: 300, 600, 1200 for the fourth, 1800
        // for the sixth. The third and fifth cost 5 gems instead.
        Assert.Equal([(300, 0), (600, 0), (0, 5), (1200, 0), (0, 5), (1800, 0)], paid);
        Assert.Equal(6, Standing);
    }

    [Fact]
    public void OwnedBarriersGoFirst()
    {
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.InGameItem, 1, 2), CurrencySource.Other);
        // The granted item 1 is counted under 101, the number that its button uses.
        Assert.Equal((2, 0), (Owned(101), Owned(Supply)));
        Place(1);
        Assert.Equal((1, 100_000.0, 1), (Owned(101), Player.money, Standing));
        Assert.Equal(1, Saved(101).Items);
    }

    [Fact]
    public void TooNearToTheWallNothingIsPlacedOrTaken()
    {
        Place(-2.1f);
        Assert.Equal((0, 100_000.0, 0), (Standing, Player.money, BarrierButton(1).numbUsed));
    }

    [Fact]
    public void AnotherWindowInFrontTakesItBack()
    {
        Drag(BarrierButton(1), new(0, 1), meanwhile: () => RawInputs.Add(new(RawKind.FocusLost)));
        Assert.Equal((0, 100_000.0), (Standing, Player.money));
    }

    /// <summary>Heroes who rise by themselves may spend the coins while the barrier hangs under the finger.</summary>
    [Fact]
    public void NoMoneyNoBarrier()
    {
        // The purse falls one coin short of the first price during the drag, so the price must be
        // checked at the release, too.
        Drag(BarrierButton(1), new(0, 1), meanwhile: () => Player.money = 299);
        Assert.Equal((0, 299.0), (Standing, Player.money));
    }

    [Fact]
    public void ALockedBarrierStaysWhereItIs()
    {
        Definitions.Get<SkillButtonData>().Get(101).levelUnlock = 60;
        Place(1);
        Assert.Equal((0, 100_000.0), (Standing, Player.money));
    }
}
