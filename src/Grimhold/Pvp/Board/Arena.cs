namespace Grimhold;

/// <summary>Measures of the place where duels are fought.</summary>
public static class Arena
{
    /// <summary>Places on each side of the board.</summary>
    public const int Slots = 16;

    /// <summary>Heroes from 1 to this one fight duels; the old masters don't.</summary>
    public const int LastHero = 11;

    /// <summary>The camera stands far back: heroes, shots and flashes are so much larger than on the wall.</summary>
    public const float FigureSize = 1.5f;
}
