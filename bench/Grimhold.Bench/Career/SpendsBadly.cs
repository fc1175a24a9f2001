/*
 * Arms the squad, then spends in rounds: each tries one random chest, one hero level and one
 * weapon level, until a round buys nothing or the cap is reached.
 */
namespace Grimhold.Bench;

/// <summary>
/// The habit of letting money go as it comes: for whatever chest he can pay, and for levels of whomever he happens to look at.
/// </summary>
sealed class SpendsBadly : Habit
{
    const int MostAtATime = 200;

    public override void Follow()
    {
        while (ChoosesHeroes.Fill()) { }
        foreach (var hero in Squad.Heroes)
            if (GameItemManager.GetInstance().GetStrongestItem(hero, ItemType.Weapon) is { } better) Equipment.Wear(hero, better);
        // The single | runs all three even after a success, so a round can buy up to three things;
        // with || a bought chest would keep the levels from being tried.
        for (int i = 0; i < MostAtATime && (OpenChest() | RaiseHero() | RaiseWeapon()); i++) { }
    }

    static bool OpenChest()
    {
        if (!IsOpen("Cases")) return false;
        var boxes = LootBoxManager.GetInstance().GetListLootBoxes().listTreaSureModel
            .FindAll(box => LootBoxes.IsOnSale(box) && Wallet.CanPay(LootBoxes.PriceOf(box, 1)));
        return Any(boxes) is { } chosen && LootBoxes.Buy(chosen, 1).Count > 0;
    }

    /// <summary>
    /// Draws from the whole character list, not only from the heroes on the wall.
    /// </summary>
    static bool RaiseHero() =>
        Any(Profile.listMainCharacter.listCharacters.FindAll(HeroLevel.CanRaise)) is { } hero && HeroLevel.TryRaise(hero);

    static bool RaiseWeapon()
    {
        var weapons = Profile.listItemWeapontModel.listItemModel
            .FindAll(weapon => !ItemUpgrade.IsTop(weapon) && Wallet.CanPay(ItemUpgrade.ScrapPrice(weapon)));
        return Any(weapons) is { } weapon && ItemUpgrade.TryRaise(weapon, ItemUpgrade.ScrapPrice(weapon));
    }

    /// <summary>
    /// Null for an empty list fails the callers' patterns, so they return false without trying to
    /// pay.
    /// </summary>
    static T? Any<T>(List<T> all) where T : class => all.Count == 0 ? null : all[Rand.Range(0, all.Count)];
}
