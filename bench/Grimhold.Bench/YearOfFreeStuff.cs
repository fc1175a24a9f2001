/*
 * Each day Claim compares the game's place in the chain with its own count, taps the gift that is
 * due and checks the coins paid; a mismatch throws, which Year turns into a fault that ends the
 * run.
 */
namespace Grimhold.Bench;

/// <summary>Takes one of the free gifts a day, so that their chain goes round across the restarts.</summary>
sealed class YearOfFreeStuff : YearlyClaims
{
    /// <summary>
    /// Also gives the expected step: if the chain had five items, 7 gifts taken would mean step 2.
    /// </summary>
    int gifts;

    public override string Summary => $"free gifts: {gifts}";

    public override void Claim(DateOnly day)
    {
        var items = FreeStuffManager.PanelOf(FreeStuffType.Coins).listItemFreeStuff;
        if (FreeStuffManager.instance.StepOf(FreeStuffType.Coins) != gifts % items.Count)
            throw new InvalidOperationException("the free gifts have lost their turn");
        var due = items.First(item => item._index == gifts % items.Count);
        double coins = Player.money;
        Do("tap \"Free gifts\"", "wait 0.3", due.freeStuffType == ItemFreeStuffType.Cash ? "tap btnCash#1" : "tap btnAds#1");
        if (Player.money != coins + FreeStuffManager.AmountOf(FreeStuffType.Coins, due))
            throw new InvalidOperationException("a free gift did not pay what it showed");
        CloseAll();
        gifts++;
    }

    /// <summary>
    /// Nothing is left to compare at the end, since Claim throws at the first mismatch.
    /// </summary>
    public override IEnumerable<string> Faults(int days) => [];
}
