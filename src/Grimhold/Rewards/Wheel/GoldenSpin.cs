using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// The golden wheel draws nothing: each purchase brings the next of its prizes, also if the game was closed meanwhile. Else whoever buys
/// one turn a day would never come to the dearest.
/// </summary>
public sealed class GoldenSpin : Store<GoldenSpin>
{
    /// <summary>Packs come in threes, of which a draw picks one.</summary>
    const int Choices = 3;

    static readonly Stored<int> sector = Stored.Int("golden.wheel.sector", least: 0);

    /// <summary>The sector on which the last spin came to rest.</summary>
    public int Sector => sector.Value;
    public Payout? Prize { get; private set; }

    public void Spin()
    {
        var prizes = LuckySpin.Data.listPrizeGolden;
        sector.Value = (Sector + 1) % prizes.Count;
        var won = prizes[Sector];
        Prize = new(CurrencySource.LuckySpin);
        if (won.coins > 0) Prize.Give(new Reward(Coins, 0, CoinsOf(won)));
        if (won.gem > 0) Prize.Give(new Reward(Gem, 0, won.gem));
        if (LootBoxManager.GetInstance().GetTreaSureModelWithID(won.treasure) is { } box)
            foreach (var found in LootBoxes.Open(box, won.numb)) Prize.Note(found.Reward, found.Hero);
        int lot = Rand.Range(1, 20) % Choices;
        foreach (var packs in won.packID.Chunk(Choices).Reverse()) Prize.Give(ContentsOf(packs[lot]));
        LuckySpin.Count();
    }

    public static long CoinsOf(LuckySpinWheelData.GoldenPrize prize) => Math.Max(prize.coins, (long)(prize.wins * BattlePay.Coins));

    public static IEnumerable<Reward> ContentsOf(int pack) =>
        ListIAPManager.GetInstance().GetInAppModelWithPackID(pack)?.listBonusItems.Select(Reward.Of) ?? [];
}
