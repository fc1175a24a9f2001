using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The amounts that cities pay. They keep their fractions until they are paid out.</summary>
public readonly record struct Tax(double Coins, double Scrap, double Points)
{
    public bool IsAny => Coins >= 1 || Scrap >= 1 || Points >= 1;

    /// <summary>How many prizes of luck the amounts are worth at this point of the campaign.</summary>
    public double Prizes =>
        In(BonusItems.BonusItemType.Coins, Coins) + In(BonusItems.BonusItemType.Scrap, Scrap) + In(ResearchPoint, Points);

    static double In(BonusItems.BonusItemType money, double amount) => amount / Math.Max(BattlePay.PrizeOf(money), 1);

    public static Tax operator +(Tax a, Tax b) => new(a.Coins + b.Coins, a.Scrap + b.Scrap, a.Points + b.Points);

    public List<Reward> Rewards(int times)
    {
        List<Reward> all = [Of(BonusItems.BonusItemType.Coins, Coins), Of(BonusItems.BonusItemType.Scrap, Scrap),
            Of(ResearchPoint, Points)];
        return all.FindAll(reward => reward.Amount > 0);

        Reward Of(BonusItems.BonusItemType money, double amount) => new(money, 0, (long)amount * times);
    }
}
