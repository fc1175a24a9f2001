namespace Grimhold.Server;

sealed record Hero(int CharID, Evolution[] EvolutionList, Hero.Passive[] ListPassive)
{
    static readonly Dictionary<int, Hero> all = Content.Read<HeroesFile>("gameCharacters").ListCharacters.ToDictionary(hero => hero.CharID);

    public static Hero With(int id) => all[id];

    public int LastLevel => EvolutionList[^1].MaxLevel;

    /// <summary>The number of the first evolution that allows the level, from 1.</summary>
    public int EvolutionFor(int level)
    {
        int index = 0;
        while (EvolutionList[index].MaxLevel < level) index++;
        return index + 1;
    }

    public Evolution At(int level) => EvolutionList[EvolutionFor(level) - 1];

    /// <summary>The factor that the hero's passive puts on damage and speed of a weapon.</summary>
    public double SkillWith(Weapon weapon)
    {
        foreach (var passive in ListPassive)
            if (passive.AdditionEffect is { } effect && weapon.PassiveKind.Equals(effect.Type, StringComparison.OrdinalIgnoreCase))
                return 1 + effect.AValue1 / 100;
        return 1;
    }

    public sealed record Passive(Effect? AdditionEffect);
    public sealed record Effect(string Type, double AValue1);
    sealed record HeroesFile(Hero[] ListCharacters);
}
