namespace Grimhold;

/// <summary>Sells the levels of allies. They grow dearer in a straight line, with a step at every tenth.</summary>
public static class AllyLevel
{
    public static Price CoinsOf(CharacterModel ally, int level) => CoinsOf(ally.CurrentEvolution, level);

    /// <summary>The price of a level with the stars of an evolution: each makes it many times dearer.</summary>
    public static Price CoinsOf(EvolutionLevel evolution, int level) => Price.Coins(evolution.goldLvUp * level + level / 10 * 1000);

    /// <summary>The price of an ally's level in the castle. One whose evolution names gems is paid in them.</summary>
    public static Price CastlePriceOf(CharacterModel ally) =>
        HeroLevel.GemsToHold(ally) is { Amount: > 0 } gems ? gems : CoinsOf(ally, ally.level);

    /// <summary>As many levels of an ally as leave the player with some coins, and their price.</summary>
    public static (int Levels, Price Price) Most(CharacterModel ally)
    {
        double sum = 0;
        int level = ally.level;
        for (; level < ally.CurrentEvolution.maxLevel && Player.money > sum + CoinsOf(ally, level).Amount; level++)
            sum += CoinsOf(ally, level).Amount;
        return (level - ally.level, Price.Coins(sum));
    }

    /// <summary>Buys a level on the ally's own page, where gems only have to be held.</summary>
    public static bool TryRaise(CharacterModel ally) =>
        !HeroLevel.IsTop(ally) && Wallet.Require(HeroLevel.GemsToHold(ally)) && TryBuy(ally, 1, CoinsOf(ally, ally.level), dailySteps: 1);

    public static bool TryRaiseMost(CharacterModel ally) => Most(ally) is ( > 0 and var levels, var price) && TryBuy(ally, levels, price);

    public static bool TryRaiseInCastle(CharacterModel ally)
    {
        var price = CastlePriceOf(ally);
        return !HeroLevel.IsTop(ally) && (price.Currency != Currency.Coins || Wallet.Require(price, "alert_no_coins_upgrade"))
            && TryBuy(ally, 1, price);
    }

    /// <summary>Buys levels. They are one step for the story's quests, however many.</summary>
    static bool TryBuy(CharacterModel ally, int levels, Price price, int dailySteps = 0)
    {
        if (!Wallet.TryPay(price, CurrencySpendSource.UpgradeHero)) return false;
        ally.level += levels;
        AllyRoster.Write(ally);
        Deeds.Levelled(ally, dailySteps);
        return true;
    }
}
