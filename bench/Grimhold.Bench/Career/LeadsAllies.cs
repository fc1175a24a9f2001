namespace Grimhold.Bench;

/// <summary>
/// The habit of putting the strongest allies on the wall. Two spare ones of a kind make a certain star, and levels cost a little of the
/// coins.
/// </summary>
sealed class LeadsAllies : Habit
{
    const double ForALevel = 0.02, ForAStar = 0.2;

    public override void Follow()
    {
        if (!IsOpen("Allies")) return;
        Evolve();
        LineUp();
        foreach (var ally in CastleManager.GetInstance().listSupportHero.Values)
            while (IsSmall(AllyLevel.CoinsOf(ally, ally.level), ForALevel) && Wallet.CanPay(HeroLevel.GemsToHold(ally))
                && AllyLevel.TryRaise(ally)) { }
    }

    /// <summary>Tells whether that ally would be better than somebody on the wall.</summary>
    public static bool IsWanted(int ally) =>
        Game.GetAlliesHeroWithID(ally) is { } known && CastleManager.GetInstance().listSupportHero.Values is var wall
        && (wall.Count < CastleUpgrade.Now.slot || wall.Any(other => Talent(known) > Talent(other)))
        && !wall.Any(other => other.charID == ally);

    static double Talent(CharacterModel ally) => ally.CurrentEvolution._levelUpModel.damage * ally.CurrentEvolution.maxLevel;

    static void Evolve()
    {
        foreach (var ally in AllyRoster.All.OrderByDescending(Talent).ThenByDescending(ally => ally.level).ToList())
            while (AllyRoster.All.Contains(ally) && !AllyEvolution.IsComplete(ally))
            {
                var evolution = new AllyEvolution(ally);
                foreach (var helper in evolution.Candidates.Where(other => other.evolutionLevel == ally.evolutionLevel).Take(2).ToList())
                    evolution.Toggle(helper);
                if (evolution.Chance(0) < 100 || !IsSmall([evolution.Coins, evolution.Gems], ForAStar) || evolution.Try(0) != true) break;
            }
    }

    /// <summary>Lets an ally of a kind take the place of one on the wall.</summary>
    public static void Swap(int leaves, int joins)
    {
        var (slot, _) = CastleManager.GetInstance().listSupportHero.FirstOrDefault(place => place.Value.index == leaves);
        if (slot > 0 && AllyRoster.All.Find(one => one.charID == joins) is { } ally) Grimhold.LineUp.Place(slot, ally);
    }

    public static void LineUp()
    {
        var best = AllyRoster.All.OrderByDescending(Talent).DistinctBy(ally => ally.charID).Take(CastleUpgrade.Now.slot).ToList();
        foreach (var ally in CastleManager.GetInstance().listSupportHero.Values.Except(best).ToList())
        {
            if (Equipment.WornBy(ally, ItemType.Weapon) is { } weapon) Equipment.TakeOff(ally, weapon);
            Grimhold.LineUp.TakeOut(ally);
        }
        foreach (var ally in best.Where(ally => !Grimhold.LineUp.Holds(ally))) Grimhold.LineUp.Place(Grimhold.LineUp.FirstFree, ally);
    }
}
