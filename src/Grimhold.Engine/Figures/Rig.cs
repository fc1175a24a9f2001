namespace Grimhold.Engine;

/// A figure as it is drawn: its parts in drawing order, in units of the drawing, whose y points down.
public sealed class Rig
{
    public required string Name { get; init; }

    /// Names the clips that move it, unless there are some under its own name.
    public required string Kind { get; init; }

    /// The point on the ground between its feet.
    public required Vector2 Feet { get; init; }

    /// Where it aims from.
    public Vector2 Shoulder => (Parts.FirstOrDefault(p => p.Id == "weapon") ?? Parts.FirstOrDefault(p => p.Id == "head"))?.Pivot ?? Feet;

    /// Width of the whole picture; the shadow follows it.
    public required float Width { get; init; }

    /// Design pixels of a unit: enemies are drawn smaller than heroes.
    public required float Scale { get; init; }
    public required IReadOnlyList<FigurePart> Parts { get; init; }

    /// What it holds unless told otherwise.
    public HeldLook? Held { get; init; }

    internal IReadOnlyDictionary<string, Clip> Clips => field ??= Engine.Clips.Of(Name, Kind);

    public override string ToString() => Name;
}

/// A part of a figure, carried along by its parent. Looks: its pictures by skin; "" is the usual one.
public sealed record FigurePart(string Id, string? Parent, Vector2 Pivot, bool IsHidden, float Hang, IReadOnlyDictionary<string, PartLook> Looks);

/// A picture with its place: left upper corner and size, from the pivot of its part, in units of the drawing, y down.
public readonly record struct PartLook(Sprite Sprite, Vector2 At, Vector2 Size);

/// A thing in the hand. While its shot is under way it shows the empty look.
public sealed record HeldLook(PartLook Full, PartLook Empty);
