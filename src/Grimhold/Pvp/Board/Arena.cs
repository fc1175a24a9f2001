namespace Grimhold;

/// <summary>The measures of the place where duels are fought.</summary>
public static class Arena
{
    /// <summary>How many places there are on each side of the board.</summary>
    public const int Slots = 16;

    /// <summary>The id of the last hero who fights duels, from 1 on; the old masters don't.</summary>
    public const int LastHero = 11;

    /// <summary>The edges of the ground, below and above which the players' panels and the table begin.</summary>
    public const float Lowest = 1.5f, Highest = 11.8f, Outermost = 12;

    /// <summary>The room that a fighter wants for himself: with less, others would hide his face.</summary>
    public const float Room = 3.4f;

    /// <summary>Moves apart who stand too close to each other, each half of the way, and within their half of the ground.</summary>
    public static void Spread(Span<Vector2> places)
    {
        const int rounds = 12;
        for (int round = 0; round < rounds; round++)
            for (int i = 0; i < places.Length; i++)
                for (int k = i + 1; k < places.Length; k++)
                {
                    var apart = places[i] - places[k];
                    float distance = apart.Length();
                    if (distance >= Room || distance == 0) continue;
                    var step = apart / distance * ((Room - distance) / 2);
                    (places[i], places[k]) = (Within(places[i] + step, places[i].X), Within(places[k] - step, places[k].X));
                }

        static Vector2 Within(Vector2 place, float side) =>
            new(MathF.CopySign(Math.Clamp(Math.Abs(place.X), 1, Outermost), side), Math.Clamp(place.Y, Lowest, Highest));
    }
}
