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

public sealed class RigPart
{
    public required string Id { get; init; }

    /// <summary>The part that this one hangs on: another one, or "hip", which has no picture.</summary>
    public required string Parent { get; init; }

    /// <summary>The joint round which the part turns.</summary>
    public Vector2 Pivot { get; init; }

    /// <summary>Whether the part is not there until a clip shows it: closed eyelids.</summary>
    public bool Hidden { get; init; }

    /// <summary>The distance from the joint to the heavy end of a part that dangles; 0 for all others.</summary>
    public float Hang { get; init; }

    /// <summary>The pictures by skin; "" is the usual one. A skin that a part lacks looks as usual.</summary>
    public IReadOnlyDictionary<string, PictureInfo> Looks { get; init; } = new Dictionary<string, PictureInfo>();

    internal void Write(BinaryWriter w)
    {
        w.Write(Id);
        w.Write(Parent);
        w.Write(Pivot.X);
        w.Write(Pivot.Y);
        w.Write(Hidden);
        w.Write(Hang);
        w.Write((byte)Looks.Count);
        foreach (var (skin, look) in Looks)
        {
            w.Write(skin);
            w.Write(look.Name);
        }
    }

    internal static RigPart Read(BinaryReader r, Dictionary<string, PictureInfo> pictures)
    {
        string id = r.ReadString(), parent = r.ReadString();
        Vector2 pivot = new(r.ReadSingle(), r.ReadSingle());
        bool hidden = r.ReadBoolean();
        float hang = r.ReadSingle();
        var looks = new Dictionary<string, PictureInfo>();
        for (int n = r.ReadByte(); n > 0; n--) looks.Add(r.ReadString(), pictures[r.ReadString()]);
        return new() { Id = id, Parent = parent, Pivot = pivot, Hidden = hidden, Hang = hang, Looks = looks };
    }
}
