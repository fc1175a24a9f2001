namespace Grimhold;

/// <summary>Sells prizes for boss points. The first exchange ever costs half.</summary>
public static class BossExchange
{
    public const int MostAtOnce = 20;

    public static List<StarRewardModel> Prizes => Definitions.Get<BossEventAssetData>().listEndlessPrizeModel;
    public static bool IsFirst => BossEventServerAssetData.GetBossPointNumbEx() == 0;

    public static Price PriceOf(StarRewardModel prize, int count = 1) =>
        new(Currency.BossPoints, (double)prize.bossPoint * count / (IsFirst ? 2 : 1));

    /// <summary>What one piece of a prize gives.</summary>
    public static LevelBonusItemModel EntryOf(StarRewardModel prize)
    {
        var entry = prize.listbonusItem[0].Copy();
        entry.numbBonus = Math.Max(1, entry.numbBonus);
        return entry;
    }

    public static bool Buy(StarRewardModel prize, int count)
    {
        if (!Wallet.TryPay(PriceOf(prize, count), CurrencySpendSource.Other)) return false;
        BossEventServerAssetData.SetBossPointExchangeNumb(BossEventServerAssetData.GetBossPointNumbEx() + 1);
        Main.ShowPopupClaimItemNEW([.. Enumerable.Repeat(EntryOf(prize), count)], CurrencySource.Other);
        return true;
    }
}
