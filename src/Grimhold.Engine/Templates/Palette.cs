/*
 * Reads colours from text, with the palette file as the first source of names. The file is read at
 * the first use of All and kept until Forget, after which the next use reads it again.
 */
namespace Grimhold.Engine;

/// <summary>The game's colours by name, as content/art/palette.txt lists them.</summary>
public static class Palette
{
    static Dictionary<string, Color>? colours;

    public static IReadOnlyDictionary<string, Color> All => colours ??= ReadFile();

    /// <summary>Reads a colour: "gold3", "#ffd24a", either with its strength: "gold3 50%".</summary>
    public static Color Read(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length is 0 or > 2) throw new FormatException($"\"{text}\" is no colour");
        // The file's names come first, so it can redefine "white" and "none".
        var colour = All.TryGetValue(parts[0], out var named) ? named : parts[0] switch
        {
            "white" => Color.White,
            "none" => Color.Transparent,
            _ when parts[0][0] == '#' => Colors.Parse(parts[0]),
            _ => throw new FormatException($"there is no colour \"{parts[0]}\"{Nearest.Hint(parts[0], All.Keys)}"),
        };
        if (parts.Length == 1) return colour;
        if (!parts[1].EndsWith('%') || !Values.TryNumber(parts[1][..^1], out float percent))
            throw new FormatException($"\"{parts[1]}\" is no strength such as 50%");
        // Strength scales the colour's own alpha: 128 at 50% gives 64. More than 100% stops at
        // 255.
        return new Color(colour.R, colour.G, colour.B, (byte)Math.Clamp(MathF.Round(colour.A * percent / 100), 0, 255));
    }

    static Dictionary<string, Color> ReadFile()
    {
        var found = new Dictionary<string, Color>();
        // A line counts if its second word begins with '#'; a lone "#" in front makes it a remark.
        // A missing file gives an empty palette.
        foreach (var line in (ContentFiles.Text("art/palette.txt") ?? "").Split('\n'))
            if (line.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries) is [var name, ['#', ..] value, ..] && name != "#")
                found[name] = Colors.Parse(value);
        // Where a name is listed twice, the later line has won.
        return found;
    }

    internal static void Forget() => colours = null;
}
