namespace Grimhold.Engine;

/// <summary>Makes the game's random draws. A seed makes them repeatable.</summary>
public static class Rand
{
    static Random random = new(), heard = new();

    public static void Seed(int seed)
    {
        random = new(seed);
        heard = new(~seed);
    }

    /// <summary>
    /// Whether a chance of 0 to 1 comes true, for what is only heard. It draws apart, so that no sound changes what happens.
    /// </summary>
    public static bool Heard(float chance) => heard.NextDouble() < chance;

    /// <summary>Draws a whole number, lower end in, upper end out; equal ends give that number.</summary>
    public static int Range(int from, int to) => from >= to ? from : random.Next(from, to);

    /// <summary>Draws a number between two ends, both in, in either order.</summary>
    public static float Range(float from, float to) => from + (to - from) * (float)random.NextDouble();

    public static float Value => (float)random.NextDouble();

    /// <summary>A random point inside a circle of radius 1.</summary>
    public static Vector2 InCircle
    {
        get
        {
            float angle = Value * MathF.Tau, r = MathF.Sqrt(Value);
            return new(MathF.Cos(angle) * r, MathF.Sin(angle) * r);
        }
    }

    public static T Of<T>(IReadOnlyList<T> list) => list[random.Next(list.Count)];
}
