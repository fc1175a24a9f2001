namespace Grimhold.Engine;

/// <summary>One part of a figure, and what it hangs on.</summary>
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
