using SkiaSharp;

namespace Grimhold.Engine;

/// <summary>
/// A shared reference to a picture by its name: "ui/button_primary". It knows its measures without a window; the pixels
/// are read when somebody draws it or asks for them in advance.
/// </summary>
public sealed class Sprite : IPictured
{
    internal PictureInfo? Picture { get; private set; }
    internal Cell? Cell; // where its pixels lie, if they are loaded
    readonly byte[]? file; // as it was downloaded
    readonly Variant variant;
    Sprite? grey, tile;

    enum Variant { None, Grey, Tile }

    internal Sprite(string name, PictureInfo? picture) : this(name, picture, Variant.None) { }

    Sprite(string name, PictureInfo? picture, Variant variant)
    {
        Name = name;
        this.variant = variant;
        Take(picture);
    }

    /// <summary>Gives the sprite a picture that a developer has drawn anew: whoever holds the sprite shows it from now on.</summary>
    internal void Take(PictureInfo? picture)
    {
        Picture = picture;
        Cell = null;
        grey?.Take(picture);
        tile?.Take(picture);
        knowsBeside = false;
        if (picture is null)
        {
            Size = new(100);
            Pivot = new(0.5f);
            Area = new(-50, -50, 100, 100);
            return;
        }
        Size = picture.Size;
        Pivot = new(picture.Pivot.X / Size.X, 1 - picture.Pivot.Y / Size.Y);
        int edge = Pictured.Edge;
        var seen = new Vector2(picture.PixelWidth + 2 * edge, picture.PixelHeight + 2 * edge) / picture.Scale;
        var corner = picture.Offset - new Vector2(edge / picture.Scale);
        Area = new(corner.X - picture.Pivot.X, picture.Pivot.Y - corner.Y - seen.Y, seen.X, seen.Y);
    }

    /// <summary>Makes a sprite for a picture that comes from elsewhere than a file.</summary>
    internal Sprite(string name, Vector2 size)
    {
        Name = name;
        Size = size;
        Pivot = new(0.5f);
        Area = new(-size.X / 2, -size.Y / 2, size.X, size.Y);
    }

    /// <summary>
    /// Makes a sprite of a picture from outside, such as a player's portrait; none if the file is no picture, or a huge one.
    /// </summary>
    internal static Sprite? FromFile(string name, byte[] file)
    {
        using var codec = SKCodec.Create(new SKMemoryStream(file));
        return codec?.Info is { Width: > 0 and <= LargestFile, Height: > 0 and <= LargestFile } found
            ? new(name, file, new(found.Width, found.Height)) : null;
    }

    const int LargestFile = 2048;

    Sprite(string name, byte[] file, Vector2 size) : this(name, size) => this.file = file;

    public string Name { get; }

    /// <summary>The picture's size in design pixels.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>The point that lies on the node's place, as parts of the size from the lower left corner. Not always within it.</summary>
    public Vector2 Pivot { get; private set; }

    public Slices Slices => Picture?.Slices ?? default;

    /// <summary>
    /// The part of the picture where there is something to see, in design pixels from the pivot, y up. This is what the
    /// corners of a drawn quad enclose.
    /// </summary>
    public Rect Area { get; private set; }

    /// <summary>
    /// For how many seconds each frame of an effect is shown. The effect's first frame knows it, and in
    /// Loops whether the frames go round.
    /// </summary>
    public float FrameSeconds => Picture?.FrameSeconds ?? 0;
    public bool Loops => Picture?.Loops ?? false;

    /// <summary>Whether this is the placeholder that stands in for an unknown name.</summary>
    public bool IsMissing => Picture is null && file is null;

    /// <summary>The same picture without colours, as what is disabled looks.</summary>
    public Sprite Grey => variant == Variant.Grey ? this : grey ??= new(Name, Picture, Variant.Grey);

    /// <summary>The same picture with its edges continued, for laying one at the other.</summary>
    internal Sprite Tile => tile ??= new(Name, Picture, Variant.Tile);

    /// <summary>The two pictures that continue this one at its left and right in a wide window, if there are any.</summary>
    internal (Sprite Left, Sprite Right)? Beside
    {
        get
        {
            if (knowsBeside) return beside;
            knowsBeside = true;
            return beside = Sprites.Find(Name + "/left") is { } left && Sprites.Find(Name + "/right") is { } right
                ? (left.Tile, right.Tile) : null;
        }
    }
    (Sprite, Sprite)? beside;
    bool knowsBeside;

    // ---------------------------------------------------------------- pixels

    Pixels? ahead;

    IPictured Pictured => this;

    Cell? IPictured.Cell { get => Cell; set => Cell = value; }
    bool IPictured.IsWanted { get; set; }
    int IPictured.Work => Picture is null ? 0 : Picture.PixelWidth * Picture.PixelHeight;
    float IPictured.PixelScale => Picture?.Scale ?? 1;
    int IPictured.Edge => Picture is null || variant == Variant.Tile ? 0 : 1;
    bool IPictured.Extends => variant == Variant.Tile;

    internal void ReadAhead() => ahead = Read();

    Pixels IPictured.Read() => Interlocked.Exchange(ref ahead, null) ?? Read();

    Pixels Read()
    {
        if (file is not null) return Decode(file);
        if (Picture is not { } picture) return Pixels.Placeholder(); // a developer's change may exchange it meanwhile
        var pixels = new Pixels(picture.PixelWidth, picture.PixelHeight);
        PictureFiles.Read(picture, pixels.Bytes);
        if (variant == Variant.Grey) pixels.TurnGrey();
        return pixels;
    }

    unsafe Pixels Decode(byte[] file)
    {
        var pixels = new Pixels((int)Size.X, (int)Size.Y, clear: true);
        using var codec = SKCodec.Create(new SKMemoryStream(file));
        // What was cut off on its way shows as far as it came.
        var form = new SKImageInfo(pixels.Width, pixels.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        fixed (uint* to = pixels.All) codec.GetPixels(form, (nint)to);
        return pixels;
    }

    public override string ToString() => Name;
}
