namespace Grimhold;

/// <summary>Sells prizes for boss points. The first exchange ever costs half.</summary>
public static class BossExchange
{
    const int MostAtOnce = 20;

    /// <summary>What is on sale: nobody who is with the player already.</summary>
    public static List<StarRewardModel> Prizes => Definitions.Get<BossEventAssetData>().listEndlessPrizeModel
        .FindAll(prize => GameItemManager.CardsFor(Reward.Of(EntryOf(prize))) is null);

    public static bool IsFirst => BossEventServerAssetData.GetBossPointNumbEx() == 0;

    public static Price PriceOf(StarRewardModel prize, int count = 1) =>
        new(Currency.BossPoints, (double)prize.bossPoint * count / (IsFirst ? 2 : 1));

    /// <summary>How many of a prize can be bought at once. A hero joins only once.</summary>
    public static int MostOf(StarRewardModel prize) =>
        EntryOf(prize).bonusItemTypes == BonusItems.BonusItemType.MainHero ? 1 : MostAtOnce;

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
