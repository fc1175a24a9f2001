namespace Grimhold.Engine;

/// <summary>A figure cut into its parts. Lengths count in units of the figure from the upper left corner of its drawing, y down.</summary>
public sealed class RigInfo
{
    /// <summary>The name of the figure's picture: "characters/sleepwalker".</summary>
    public required string Name { get; init; }

    /// <summary>The name of the clips that move the figure, unless it has clips of its own.</summary>
    public required string Kind { get; init; }

    public Vector2 Size { get; init; }

    /// <summary>The height on which the feet stand.</summary>
    public float Ground { get; init; }

    /// <summary>The parts of the figure in drawing order, the farthest first.</summary>
    public IReadOnlyList<RigPart> Parts { get; init; } = [];

    /// <summary>The item in the figure's hand unless told otherwise, "items/weapon_blunderbuss", or none.</summary>
    public string? Holds { get; init; }

    internal void Write(BinaryWriter w)
    {
        w.Write(Name);
        w.Write(Kind);
        w.Write(Size.X);
        w.Write(Size.Y);
        w.Write(Ground);
        w.Write(Holds ?? "");
        w.Write((byte)Parts.Count);
        foreach (var part in Parts) part.Write(w);
    }

    internal static RigInfo Read(BinaryReader r, Dictionary<string, PictureInfo> pictures)
    {
        string name = r.ReadString(), kind = r.ReadString();
        Vector2 size = new(r.ReadSingle(), r.ReadSingle());
        float ground = r.ReadSingle();
        var holds = r.ReadString();
        var parts = new RigPart[r.ReadByte()];
        for (int i = 0; i < parts.Length; i++) parts[i] = RigPart.Read(r, pictures);
        return new() { Name = name, Kind = kind, Size = size, Ground = ground, Holds = holds == "" ? null : holds, Parts = parts };
    }
}
