/*
 * Reads the space for four sides from text: Parse turns a false from TryParse into a
 * FormatException, and a single number reaches all sides through the implicit conversion.
 */
using System.Globalization;

namespace Grimhold.Engine;

/// <summary>Room kept free on each side. Written as "all", "across down" or "left top right bottom".</summary>
public readonly record struct Sides(float Left, float Top, float Right, float Bottom) : IParsable<Sides>
{
    public Vector2 Size => new(Left + Right, Top + Bottom);

    public static implicit operator Sides(float all) => new(all, all, all, all);

    public static Sides Parse(string s, IFormatProvider? provider = null) =>
        TryParse(s, provider, out var sides) ? sides : throw new FormatException($"\"{s}\" is neither one number, nor two, nor four");

    public static bool TryParse(string? s, IFormatProvider? provider, out Sides result)
    {
        // Null or only spaces gives no parts, so the loop is skipped and the count check refuses
        // it.
        var parts = (s ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var n = new float[parts.Length];
        result = default;
        // Without a provider, "1.5" reads the same whatever the machine's culture.
        for (int i = 0; i < n.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, provider ?? CultureInfo.InvariantCulture, out n[i])) return false;
        if (n.Length is not (1 or 2 or 4)) return false;
        // "8 4" becomes left 8, top 4, right 8, bottom 4.
        result = n.Length switch { 1 => n[0], 2 => new Sides(n[0], n[1], n[0], n[1]), _ => new(n[0], n[1], n[2], n[3]) };
        return true;
    }
}
