namespace Grimhold.Engine;

/// <summary>A figure's drawing, ready for use by all figures that look like it. Lengths are units of the drawing, y down.</summary>
sealed class Rig(RigInfo info)
{
    public string Name => info.Name;
    public IReadOnlyList<RigPart> Parts => info.Parts;

    /// <summary>The point on the ground between the figure's feet.</summary>
    public readonly Vector2 Feet = new(info.Size.X / 2, info.Ground);

    /// <summary>The point that the figure aims from.</summary>
    public readonly Vector2 Shoulder =
        (info.Parts.FirstOrDefault(p => p.Id == "weapon") ?? info.Parts.FirstOrDefault(p => p.Id == "head"))?.Pivot
            ?? new(info.Size.X / 2, info.Ground);

    /// <summary>
    /// The number of design pixels to a unit of the drawing: all enemies, and all heroes, are drawn with lines of the same width.
    /// </summary>
    public readonly float Scale = info.Kind switch { "hero" => 0.8f, "ally" or "pet" => 0.5f, _ => 0.6f };

    /// <summary>The item in the figure's hand unless told otherwise; empty if it holds none.</summary>
    public string Holds => info.Holds ?? "";

    public IReadOnlyDictionary<string, Clip> Clips => field ??= Engine.Clips.Of(Name, info.Kind);

    public override string ToString() => Name;
}

/// <summary>
/// A part's picture with its place, given its joint: the upper left corner and the size, in units of the drawing, y down.
/// </summary>
readonly struct PartLook(Sprite sprite, Vector2 joint)
{
    public readonly Sprite? Sprite = sprite;
    public readonly Vector2 At = joint + new Vector2(sprite.Area.Left, -sprite.Area.Top), Size = sprite.Area.Size;
}
