namespace Grimhold;

/// <summary>Sells the levels of main heroes, and writes them. They cost the same wherever they are bought.</summary>
static class HeroLevel
{
    const float Growth = 1.07f;

    public static bool IsTop(CharacterModel hero) => hero.level >= hero.CurrentEvolution.maxLevel;

    /// <summary>The price of a level in coins, less what research saves.</summary>
    public static Price PriceOf(CharacterModel hero, int level) =>
        Price.Coins(ReSearchSkillManager.GetInstance().GetCoinsLevelUpHero(Math.Pow(Growth, level - 1) * hero.CurrentEvolution.goldLvUp));

    /// <summary>The gems that the player has to have for a level; they are not spent.</summary>
    public static Price GemsToHold(CharacterModel hero) =>
        Price.Gems(hero.CurrentEvolution.gemLvUp is > 0 and var gems ? hero.level / 10 * 5 + (long)gems * hero.level : 0);

    /// <summary>Tells whether there is a next level that the player can pay.</summary>
    public static bool CanRaise(CharacterModel hero) => !IsTop(hero) && Wallet.CanPay(PriceOf(hero, hero.level), GemsToHold(hero));

    /// <summary>Buys the next level: pays and writes it; or tells the player what is lacking.</summary>
    public static bool TryRaise(CharacterModel hero) => Wallet.Require(GemsToHold(hero)) && TryRaise(hero, PriceOf(hero, hero.level));

    public static bool TryRaise(CharacterModel hero, Price price)
    {
        if (IsTop(hero)) Wallet.Refuse("alert_hero_max_level");
        else if (Wallet.TryPay(price, CurrencySpendSource.UpgradeHero))
        {
            hero.level++;
            Write(hero, 1);
            return true;
        }
        return false;
    }

    /// <summary>Writes the new level, and counts it for the quests.</summary>
    public static void Write(CharacterModel hero, int levels, bool isEndless = false)
    {
        Deeds.Levelled(hero, levels);
        if (!isEndless) Profile.UpdateMainHero(hero);
        else if (Save.GetMainHeroWithID(hero.charID) is { } row)
        {
            row.enlessLevel = hero.level;
            Save.SaveMainHeroes(row);
        }
    }
}
