namespace Grimhold.Bench;

/// <summary>
/// The habit of buying perks that help in battle, drawn with the day's free draws; their levels; and the castle's machines for a small part
/// of the points.
/// </summary>
sealed class DoesResearch : Habit
{
    const double ForLevels = 0.25, ForMachines = 0.03, ForAMachine = 0.5;

    static readonly ReSearchSkillType[] wanted =
        [ReSearchSkillType.BaseDamage, ReSearchSkillType.AttackSpeed, ReSearchSkillType.HeroCostUpgrade, ReSearchSkillType.Gold];

    public override void Follow()
    {
        if (IsOpen("Cannons")) BuildMachines();
        if (!IsOpen("Perks")) return;
        Learn();
        RaisePerks();
    }

    static bool IsWanted(ReSearchSkillModel perk) =>
        wanted.Contains(perk.skillType)
            || Squad.Heroes.Exists(hero =>
                Equipment.WornBy(hero, ItemType.Weapon) is { } weapon && ReSearchSkillModel.TypeFor(weapon) == perk.skillType);

    static void Learn()
    {
        while (!Perks.AreAllOwned && Wallet.CanPay(Perks.PriceOfNext()))
        {
            if (!PerkRoll.Untaken.Exists(IsWanted) && !PerkRoll.Roll() && PerkRoll.Untaken.Count == 0) return;
            var perk = PerkRoll.Untaken.OrderByDescending(drawn => Array.IndexOf(wanted, drawn.skillType) >= 0).ThenByDescending(IsWanted)
                .FirstOrDefault();
            if (perk is null || Perks.GetInstance().Buy([perk], Perks.PriceOfNext()).Count == 0) return;
        }
    }

    /// <summary>Raises the perks as long as that does not delay the next one for long.</summary>
    static void RaisePerks()
    {
        double part = Perks.AreAllOwned ? 1 : ForLevels;
        while (Perks.Owned.Where(perk => !Perks.IsTop(perk) && IsSmall(Perks.LevelPrice(perk), part))
            .MinBy(perk => Perks.LevelPrice(perk).Amount / (IsWanted(perk) ? 2 : 1)) is { } next && Perks.GetInstance().Raise(next)) { }
    }

    static void BuildMachines()
    {
        foreach (var cannon in CannonManager.GetInstance().listCannonModel)
        {
            if (!cannon.isUnlock && Cannons.IsReached(cannon) && Cannons.PricesOf(cannon) is var prices && IsSmall(prices, ForAMachine))
                Cannons.GetInstance().Unlock(cannon, prices);
            while (cannon.isUnlock && Cannons.LevelPrice(cannon, Currency.ResearchPoints) is var price && IsSmall(price, ForMachines)
                && Cannons.GetInstance().Raise(cannon, price)) { }
        }
    }
}
