using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// What a win pays the player at the stage that he fights next, by day and with his gold perk. Whatever is sold for coins, and coins that
/// are sold or given, keep up with it: it doubles with every twelve stages.
/// </summary>
public static class BattlePay
{
    /// <summary>So many gems cost as much as a battle pays in coins, where something is sold for either.</summary>
    const double GemsOfABattle = 10;

    const int WinsOfAPrize = 2, TaxMinutesOfAPrize = 15;

    public static double Coins => ReSearchSkillManager.GetInstance().GetBonusCoins(StagePlace.Next.DayCoins);

    /// <summary>The scrap of a first win with all stars.</summary>
    public static double Scrap => StagePlace.Next.DayScrap;

    /// <summary>The least price in coins of what could be had for so many gems.</summary>
    /// <param name="coins">What a battle pays.</param>
    public static double PriceOf(double gems, double coins) => gems / GemsOfABattle * coins;

    /// <summary>
    /// A prize of luck in a currency of the campaign. It follows the campaign, also if another mode gives it, and is far less than an hour
    /// of everything else brings.
    /// </summary>
    public static long PrizeOf(BonusItems.BonusItemType money) => (long)(money switch
    {
        BonusItems.BonusItemType.Coins => Coins,
        BonusItems.BonusItemType.Scrap => Scrap * WinsOfAPrize,
        ResearchPoint => CityTaxManager.GetInstance().TaxOf(TaxMinutesOfAPrize).Points,
        _ => throw new ArgumentOutOfRangeException(nameof(money), money, "no currency of the campaign")
    });

    /// <summary>The reward of an entry that may keep up with the campaign. Cells show it by this, too.</summary>
    public static Reward Of(LevelBonusItemModel entry)
    {
        var reward = Reward.Of(entry);
        if (entry.prizes == 0) return reward;
        double least = entry.prizes * (double)PrizeOf(reward.Kind);
        return reward with { Amount = Math.Max(reward.Amount, (long)least) };
    }
}
