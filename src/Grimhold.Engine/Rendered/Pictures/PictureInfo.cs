namespace Grimhold.Engine;

/// <summary>
/// One picture as the build rendered it. Lengths count in design pixels from the upper left corner of the drawing, y down.
/// </summary>
public sealed record PictureInfo
{
    /// <summary>
    /// The picture's path below content/art without ending, "ui/panel". Other colours: "ui/icon_info?#fff3d0=#3a9df5". Parts of a
    /// figure: "characters/sleepwalker/head"; a weapon as a hand holds it: "items/weapon_moon_sword/held". A street comes in two:
    /// "backgrounds/zone_07/back", then who rises behind its end, then "backgrounds/zone_07/front".
    /// </summary>
    public required string Name { get; init; }

    /// <summary>The size of the whole drawing; for a part of a figure, of the whole figure.</summary>
    public Vector2 Size { get; init; }

    /// <summary>The place in the drawing of the upper left corner of the pixels: empty borders are cut off.</summary>
    public Vector2 Offset { get; init; }

    public int PixelWidth { get; init; }
    public int PixelHeight { get; init; }

    /// <summary>The number of pixels to the design pixel.</summary>
    public float Scale { get; init; } = 2;

    /// <summary>
    /// The point of the drawing that lies on the spot where the picture stands: the drawing's own, else its middle.
    /// For a part of a figure, its joint.
    /// </summary>
    public Vector2 Pivot { get; init; }

    /// <summary>The edges that keep their shape when the picture is stretched.</summary>
    public Slices Slices { get; init; }

    /// <summary>
    /// For how many seconds each frame of an effect is shown. The effect's first frame has it, and in
    /// Loops whether the frames go round.
    /// </summary>
    public float FrameSeconds { get; init; }
    public bool Loops { get; init; }

    /// <summary>The pieces that lie over each other, the lowest first. Most pictures are one piece.</summary>
    public IReadOnlyList<PicturePiece> Pieces { get; init; } = [];

    internal void Write(BinaryWriter w)
    {
        w.Write(Name);
        foreach (var v in (Vector2[])[Size, Offset, Pivot])
        {
            w.Write(v.X);
            w.Write(v.Y);
        }
        w.Write(PixelWidth);
        w.Write(PixelHeight);
        w.Write(Scale);
        w.Write(Slices.Left);
        w.Write(Slices.Bottom);
        w.Write(Slices.Right);
        w.Write(Slices.Top);
        w.Write(FrameSeconds);
        w.Write(Loops);
        w.Write((byte)Pieces.Count);
        foreach (var piece in Pieces)
        {
            piece.Pixels.Write(w);
            w.Write(piece.X);
            w.Write(piece.Y);
            w.Write(piece.Width);
            w.Write(piece.Height);
        }
    }

    internal static PictureInfo Read(BinaryReader r, string own)
    {
        Vector2 Vector() => new(r.ReadSingle(), r.ReadSingle());
        return new()
        {
            Name = r.ReadString(),
            Size = Vector(),
            Offset = Vector(),
            Pivot = Vector(),
            PixelWidth = r.ReadInt32(),
            PixelHeight = r.ReadInt32(),
            Scale = r.ReadSingle(),
            Slices = new(r.ReadSingle(), r.ReadSingle(), r.ReadSingle(), r.ReadSingle()),
            FrameSeconds = r.ReadSingle(),
            Loops = r.ReadBoolean(),
            Pieces = ReadPieces(r, own),
        };
    }

    static PicturePiece[] ReadPieces(BinaryReader r, string own)
    {
        var pieces = new PicturePiece[r.ReadByte()];
        for (int i = 0; i < pieces.Length; i++)
            pieces[i] = new(FilePart.Read(r, own), r.ReadInt32(), r.ReadInt32(), r.ReadInt32(), r.ReadInt32());
        return pieces;
    }
}
