using Grimhold.Engine;

namespace Grimhold.Content;

/// <summary>Adds pictures that are others laid over each other. They cost no room: the reader puts them together.</summary>
static class Compositions
{
    public static void Add(ContentIndex index)
    {
        foreach (var rig in index.Rigs.Values) Figure(index, rig);
        foreach (var name in index.Pictures.Keys.Where(n => n.StartsWith("backgrounds/") && n.EndsWith("/field")).Select(n => n[..^6])
            .ToList()) Street(index, name);
        foreach (var name in index.Pictures.Keys.Where(n => n.StartsWith("backgrounds/castle_wall") && n.Count('/') == 1).ToList())
            Wall(index, name);
    }

    /// <summary>
    /// Adds the castle's wall where a battle has it: at the lower end of the screen, from where it goes on beyond all edges.
    /// </summary>
    static void Wall(ContentIndex index, string name)
    {
        var (wall, screen) = (index.Pictures[name], new Vector2(1080, 1920));
        Add(index, name + "/stage", screen, [(wall, new Vector2(0, screen.Y - wall.Size.Y))]);
        foreach (var side in Sides)
            if (index.Pictures.GetValueOrDefault($"{name}/{side}") is { } more)
                Add(index, $"{name}/stage/{side}", more.Size with { Y = screen.Y }, [(more, new Vector2(0, screen.Y - wall.Size.Y))]);
    }

    /// <summary>Adds a figure as it is drawn, with what it holds: for lists and cards.</summary>
    static void Figure(ContentIndex index, RigInfo rig)
    {
        var held = rig.Holds == null ? null : index.Pictures[rig.Holds + "/held"];
        Add(index, rig.Name, rig.Size, rig.Parts.Where(p => !p.Hidden).Select(p =>
            p.Id == "weapon" && held != null ? (held, p.Pivot - held.Pivot) : (p.Looks.GetValueOrDefault(""), Vector2.Zero)));
    }

    /// <summary>Adds a street in two parts, and enemies come up between them. A zone lies over its city; three zones share one.</summary>
    static void Street(ContentIndex index, string name)
    {
        (PictureInfo?, Vector2) Layer(string of, string layer) => (index.Pictures.GetValueOrDefault($"{of}/{layer}"), Vector2.Zero);
        var under = name.StartsWith("backgrounds/zone_") ? $"backgrounds/city_{(int.Parse(name[^2..]) + 2) / 3:00}" : "";
        var size = index.Pictures[name + "/field"].Size;
        var back = new[] { Layer(under, "far"), Layer(name, "far") };
        var front = new[] { Layer(under, "field"), Layer(name, "field"), Layer(under, "edge"), Layer(name, "edge") };
        Add(index, name + "/back", size, back);
        Add(index, name + "/front", size, front);
        Add(index, name, size, back.Concat(front));
        foreach (var side in Sides)
            if (index.Pictures.GetValueOrDefault($"{(under == "" ? name : under)}/{side}") is { } more)
                Add(index, $"{name}/front/{side}", more.Size, [(more, Vector2.Zero), Layer(name, side)]);
    }

    /// <summary>The names of the pictures that a wide window shows beside the screen.</summary>
    static readonly string[] Sides = ["left", "right"];

    static void Add(ContentIndex index, string name, Vector2 size, IEnumerable<(PictureInfo? Picture, Vector2 Shift)> layers)
    {
        var pieces = layers.Where(l => l.Picture is { PixelWidth: > 0 }).SelectMany(l => l.Picture!.Pieces.Select(p =>
        {
            var at = (l.Picture.Offset + l.Shift) * l.Picture.Scale;
            return p with { X = p.X + (int)MathF.Round(at.X), Y = p.Y + (int)MathF.Round(at.Y) };
        })).ToArray();
        if (pieces.Length == 0) return;
        int left = pieces.Min(p => p.X) & ~1, top = pieces.Min(p => p.Y) & ~1;
        float scale = layers.First(l => l.Picture != null).Picture!.Scale;
        index.Pictures[name] = new()
        {
            Name = name,
            Size = size,
            Scale = scale,
            Pivot = size / 2,
            Offset = new Vector2(left, top) / scale,
            PixelWidth = pieces.Max(p => p.X + p.Width) - left + 1 & ~1,
            PixelHeight = pieces.Max(p => p.Y + p.Height) - top + 1 & ~1,
            Pieces = [.. pieces.Select(p => p with { X = p.X - left, Y = p.Y - top })],
        };
    }
}
