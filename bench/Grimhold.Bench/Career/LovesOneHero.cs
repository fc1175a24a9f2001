namespace Grimhold.Bench;

/// <summary>The habit of giving all coins to the first hero of the wall, and all scrap to his weapon.</summary>
sealed class LovesOneHero : Habit
{
    public override void Follow()
    {
        Train(Squad.Heroes[0]);
        Forge(Equipment.WornBy(Squad.Heroes[0], ItemType.Weapon)!);
    }

    /// <summary>Buys levels for a hero as long as the coins reach.</summary>
    public static void Train(CharacterModel hero)
    {
        while (HeroLevel.CanRaise(hero) && HeroLevel.TryRaise(hero)) { }
    }

    /// <summary>Buys levels for a weapon as long as the scrap reaches.</summary>
    public static void Forge(ItemModel weapon)
    {
        while (!ItemUpgrade.IsTop(weapon) && ItemUpgrade.ScrapPrice(weapon) is var price && Wallet.CanPay(price)
            && ItemUpgrade.TryRaise(weapon, price)) { }
    }
}
