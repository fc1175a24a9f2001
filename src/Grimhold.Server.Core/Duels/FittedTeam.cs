namespace Grimhold.Server;

/// <summary>
/// Levels and weapons that make a team as strong as its totals say. So no save is opened, and armour and pets count although the
/// record of an opponent has no place for them. The formulas follow the game's HeroData; a test holds the two together.
/// </summary>
sealed class FittedTeam
{
    /// <summary>The factor that makes damage a second, with a usual weapon, of the damage a hit that the totals hold.</summary>
    const double UsualAttacks = 1.3;
    const double Tolerance = 0.05;
    const int LevelsForPerk = 16;

    public Hero[] Heroes { get; }
    /// <summary>The level of all heroes of the team.</summary>
    public int Level { get; }
    public int PerkLevel { get; }
    /// <summary>The weapons of the team, one for each hero.</summary>
    public List<Arm> Arms { get; } = [];

    public FittedTeam(Team team, Random dice)
    {
        Heroes = [.. team.Places.Select(place => Hero.With(place.Hero))];
        Level = NearestLevel(team.Hp);
        PerkLevel = Math.Clamp(Level / LevelsForPerk, 1, Perk.BaseDamage.MaxLevel);

        // What one hero misses, those after him make up for.
        double wanted = UsualAttacks * team.Strength / BloodAt(Level), unarmed = Heroes.Sum(DamageOf);
        foreach (var hero in Heroes)
        {
            var arm = Draw(hero, wanted * DamageOf(hero) / unarmed, dice);
            Arms.Add(arm);
            wanted -= arm.Dps;
            unarmed -= DamageOf(hero);
        }
    }

    double BloodAt(int level) => Heroes.Sum(hero => hero.At(level).BloodAt(level));

    double DamageOf(Hero hero) => hero.At(Level).DamageAt(Level) * Perk.BaseDamage.FactorAt(PerkLevel);

    int NearestLevel(double hp)
    {
        int below = 1, above = Heroes.Min(hero => hero.LastLevel);
        while (above - below > 1)
        {
            int middle = (below + above) / 2;
            if (BloodAt(middle) < hp) below = middle;
            else above = middle;
        }
        return hp - BloodAt(below) <= BloodAt(above) - hp ? below : above;
    }

    Arm Draw(Hero hero, double share, Random dice)
    {
        var arms = Choices(hero, share).ToList();
        var fitting = arms.FindAll(arm => Math.Abs(arm.Dps - share) <= Tolerance * share);
        if (fitting.Count > 0) return fitting[dice.Next(fitting.Count)];
        // Clamped, for beside an absurd share all distances round to the same number.
        double reachable = Math.Clamp(share, 0, arms.Max(arm => arm.Dps));
        return arms.MinBy(arm => Math.Abs(arm.Dps - reachable));
    }

    /// <summary>Every evolution of every weapon, at the level that comes nearest to the share.</summary>
    IEnumerable<Arm> Choices(Hero hero, double share)
    {
        double damage = DamageOf(hero), ownRate = hero.At(Level).RateAt(Level);
        foreach (var weapon in Weapon.All)
        {
            double skill = hero.SkillWith(weapon);
            for (int index = 0; index < weapon.EvolutionList.Length; index++)
            {
                var row = weapon.EvolutionList[index];
                double first = DpsAt(1), step = DpsAt(2) - first;
                int level = step > 0 ? (int)Math.Clamp(1 + Math.Round((share - first) / step), 1, row.MaxLevel) : 1;
                yield return new(weapon.ItemID, index + 1, level, DpsAt(level));

                double DpsAt(int at) =>
                    damage * (1 + row.DamageAt(at) * skill / 100) * (ownRate + Math.Min(row.RateAt(at) * skill, weapon.MaxAtkRate));
            }
        }
    }

    /// <summary>A weapon of a hero with its evolution and level. Dps is that of the hero who holds it.</summary>
    public readonly record struct Arm(int Weapon, int Evolution, int Level, double Dps);
}
