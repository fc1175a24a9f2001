using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>Draws the prizes of daily tasks and hunted bosses by rarity, and pays them.</summary>
public static class EventPrizes
{
    const int Redraws = 10, Thousand = 1000;

    /// <summary>How much of the catalogue's coins is worth at least a battle.</summary>
    const double CoinsOfABattle = 5000;

    /// <summary>The first id of prize boxes, which keeps them apart from those of the cases.</summary>
    const int FirstBox = 100;

    static List<EventPrizeModel> All => Definitions.Get<ListPrizeDetailModel>().listPrizeModel;

    public static EventPrizeModel? GetPrizeWithID(int id) => All.Find(prize => prize.id == id);

    // ---------------------------------------------------------------- drawing

    public static EventPrizeModel GetRandomPrize(GameItemsType tier) =>
        Rand.Of(All.FindAll(prize => prize.PrizeRare == tier) is { Count: > 0 } some ? some : All);

    /// <summary>Draws the prize of a task. Chances that leave something over leave it to the common prizes.</summary>
    public static EventPrizeModel GetPrizeNewEvent(EventTypeModel goal) =>
        GetRandomPrize(TierOf(Rand.Value, goal.commonPrizeRate, goal.rarePrizeRate, goal.epicPrizeRate, goal.legendDaryPrizeRate)
            ?? GameItemsType.Common);

    /// <summary>Draws a prize, seldom plain money, and none as often as the chances leave over.</summary>
    public static EventPrizeModel? GetEventPrizeWithPercent(float commonPrizeRate, float rareRate, float epicRate, float legendaryRate)
    {
        if (TierOf(Rand.Value, commonPrizeRate, rareRate, epicRate, legendaryRate) is not { } tier) return null;
        var prize = GetRandomPrize(tier);
        for (int i = 0; i < Redraws && prize.prizeType is EventPrizeType.coins or EventPrizeType.gem; i++) prize = GetRandomPrize(tier);
        return prize;
    }

    /// <param name="percents">From common to legendary.</param>
    internal static GameItemsType? TierOf(float chance, params ReadOnlySpan<float> percents)
    {
        float sum = 0;
        for (int tier = 0; tier < percents.Length; tier++)
            if (chance <= (sum += percents[tier]) / 100) return (GameItemsType)tier;
        return null;
    }

    // ---------------------------------------------------------------- paying

    /// <summary>How many times a prize is larger for this player: a range of coins grows with his zone and what a battle pays.</summary>
    public static double FactorOf(EventPrizeModel prize) => prize is { prizeType: EventPrizeType.coins, fixValue: < 1 }
        ? Math.Max(Player.GetCoinsMultiply(), BattlePay.Coins / CoinsOfABattle) : 1;

    static long DrawAmount(EventPrizeModel prize)
    {
        if (prize.fixValue >= 1) return prize.fixValue;
        long amount = Rand.Range(prize.minValue, prize.maxValue);
        return prize.prizeType == EventPrizeType.coins ? (long)(amount / Thousand * Thousand * FactorOf(prize)) : amount;
    }

    /// <summary>Grants a prize and shows it; twice as much for a VIP.</summary>
    public static void Pay(EventPrizeModel prize, CurrencySource source = CurrencySource.Event)
    {
        bool isVip = Player.vipLevel != 1;
        long amount = DrawAmount(prize) * (isVip ? 2 : 1);
        if (MoneyOf(prize) is { } money)
        {
            new Payout(source).Give(new Reward(money, 0, amount)).Show(isVip ? Texts.Get("vip_doubles") : "");
            SoundManager.GetInstance().PlaySound(SoundManager.CollectReward, 1);
        }
        else if (prize.listItemsNormal.Count > 0) OpenBoxes(prize, (int)amount);
    }

    /// <summary>The kind of money that a prize is; none for a box of things.</summary>
    public static BonusItems.BonusItemType? MoneyOf(EventPrizeModel prize) => prize.prizeType switch
    {
        EventPrizeType.coins => Coins,
        EventPrizeType.gem => Gem,
        EventPrizeType.raidTicket => RaidTicket,
        _ => null
    };

    static void OpenBoxes(EventPrizeModel prize, int count)
    {
        var box = new TreaSureModel
        {
            id = prize.id + FirstBox,
            name = prize.name,
            treasureType = (TreaSureModel.TreasureType)prize.PrizeRare,
            normalRare = 100,
            listItemsNormal = prize.listItemsNormal
        };
        Main.OpenLootBox(box, count);
    }
}
