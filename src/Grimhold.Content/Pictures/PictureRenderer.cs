using System.Runtime.InteropServices;
using System.Xml.Linq;
using Grimhold.Engine;
using SkiaSharp;

namespace Grimhold.Content;

/// <summary>Turns one drawing into all pictures that the game needs of it.</summary>
sealed class PictureRenderer(ArtFolder art, string name, PackWriter pack)
{
    /// <summary>
    /// The number of pixels to the design pixel. What fills the window is never enlarged, not even on the largest displays.
    /// </summary>
    static float ScaleOf(SKRect frame)
    {
        if (frame.Width >= Reach) return 0.75f;
        if (frame.Width >= 1080) return 1.25f;
        return 2;
    }

    /// <summary>
    /// How far a picture that fills the screen goes on beside it, for wide windows: its group "beyond", and what sticks out of the rest.
    /// </summary>
    const float Reach = 1760;

    readonly XElement drawing = art.Read(name);

    public void Render()
    {
        PictureCheck.Run(art, name, drawing);
        if (drawing.List("data-tall") is [var height]) Tall(height, Group("tall"));
        Sides(name, drawing);
        if (drawing.Elements().Any(e => e.Attribute("data-parent") != null)) Figure();
        else if (name.StartsWith("backgrounds/") && drawing.Elements().Any(e => e.Attribute("id")?.Value == "field")) Street();
        else
        {
            Add(name, drawing);
            if (drawing.Attribute("data-grip") != null) Held();
        }
    }

    XElement? Group(string id) => drawing.Elements().FirstOrDefault(e => e.Attribute("id")?.Value == id);

    /// <summary>
    /// Adds NAME/tall, for screens that show more of a picture, down to this height, with a group that is in no other picture.
    /// </summary>
    void Tall(float height, XElement? group)
    {
        var tall = new XElement(drawing);
        See(tall, 0, drawing.List("viewBox")![2], height);
        Sides(name + "/tall", tall);
        Add(name + "/tall", tall);
        group?.Remove();
    }

    /// <summary>
    /// Adds what a wide window shows beside the picture, NAME/left and NAME/right: the whole drawing seen from there, so that
    /// whatever crosses the edge goes on. The picture itself does without the group.
    /// </summary>
    void Sides(string name, XElement drawing)
    {
        if (drawing.Elements().FirstOrDefault(e => e.Attribute("id")?.Value == "beyond") is not { } beyond) return;
        var view = drawing.List("viewBox")!;
        Each([("left", -Reach), ("right", view[2])], side =>
        {
            var part = new XElement(drawing);
            See(part, side.Item2, Reach, view[3]);
            return Picture($"{name}/{side.Item1}", part, pivot: new Vector2(Reach, view[3]) / 2);
        });
        beyond.Remove();
    }

    /// <summary>Turns the view to another part of the drawing. x counts from the old left edge.</summary>
    static void See(XElement drawing, float x, float width, float height)
    {
        var view = drawing.List("viewBox")!;
        drawing.SetAttributeValue("viewBox", FormattableString.Invariant($"{view[0] + x} {view[1]} {width} {height}"));
        drawing.SetAttributeValue("width", width);
        drawing.SetAttributeValue("height", height);
    }

    /// <summary>Adds the layers of a street, as they go over or under those of another drawing.</summary>
    void Street() => Each([("far", (string[])["far", "gate"]), ("field", ["field"]), ("edge", ["edge"])],
        layer => Picture($"{name}/{layer.Item1}", ArtFolder.Only(drawing, layer.Item2.Contains)));

    /// <summary>
    /// Adds a weapon's icon as the thing in the hand: turned upright inside its filters, so that the light stays where it is. What
    /// lies in its group "ammo" can be gone for a moment.
    /// </summary>
    void Held() => Each([("held", true), ("held_empty", false)], look =>
    {
        var item = HeldItem.Upright(drawing, look.Item2);
        return Picture($"{name}/{look.Item1}", item, pivot: new(HeldItem.Left, HeldItem.Above));
    });

    void Figure()
    {
        var figure = new FigureDrawing(drawing);
        PictureCheck.Run(figure, drawing);
        var parts = figure.Parts;
        var looks = parts.SelectMany(p => p.Looks.Select(l => (Part: p, Skin: l.Key, Drawing: l.Value))).ToArray();
        var box = figure.Box;
        Vector2 At(SKPoint p) => new(p.X - box.Left, p.Y - box.Top);
        var pictures = Each(looks, look => Picture($"{name}/{look.Part.Id}{(look.Skin == "" ? "" : "." + look.Skin)}", look.Drawing,
            pivot: At(look.Part.Pivot), size: new(box.Width, box.Height), shift: -FigureDrawing.Hem));
        pack.Index.Rigs[name] = new()
        {
            Name = name,
            Kind = figure.Kind,
            Size = new(box.Width, box.Height),
            Ground = box.Height - FigureDrawing.Sole,
            Holds = figure.Holds,
            Parts = [.. parts.Select(p => new RigPart
            {
                Id = p.Id, Parent = p.Parent, Pivot = At(p.Pivot), Hidden = p.Hidden, Hang = p.Hang,
                Looks = looks.Zip(pictures).Where(l => l.First.Part == p).ToDictionary(l => l.First.Skin, l => l.Second),
            })],
        };
    }

    /// <summary>
    /// Renders several pictures and adds them. Filters are slow, so they are drawn side by side; they are stored in their order, for
    /// equal sources give equal files.
    /// </summary>
    PictureInfo[] Each<T>(IReadOnlyList<T> all, Func<T, Rendered> render)
    {
        var done = new Rendered[all.Count];
        Parallel.For(0, all.Count, i => done[i] = render(all[i]));
        return [.. done.Select(Add)];
    }

    void Add(string name, XElement drawing) => Add(Picture(name, drawing));

    PictureInfo Add(Rendered r)
    {
        var info = r.Info;
        if (info.PixelWidth > 0) info = info with { Pieces = [new(pack.Add(r.Pixels), 0, 0, info.PixelWidth, info.PixelHeight)] };
        return pack.Index.Pictures[info.Name] = info;
    }

    /// <summary>A picture that has no place yet, and its pixels.</summary>
    record Rendered(PictureInfo Info, Packed Pixels);

    /// <summary>Renders a drawing. shift: where its upper left corner lies in the measures given by size.</summary>
    Rendered Picture(string name, XElement drawing, Vector2? pivot = null, Vector2? size = null, float shift = 0)
    {
        using var picture = art.Picture(drawing);
        var frame = picture.CullRect;
        float scale = ScaleOf(frame);
        var info = new SKImageInfo((int)MathF.Ceiling(frame.Width * scale), (int)MathF.Ceiling(frame.Height * scale), SKColorType.Rgba8888,
            SKAlphaType.Premul);
        using var bitmap = new SKBitmap(info);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Scale(scale);
            canvas.DrawPicture(picture);
        }
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        var box = Seen(pixels, info.Width, info.Height);
        var whole = size ?? new(frame.Width, frame.Height);
        var slice = drawing.List("data-slice");
        return new(new()
        {
            Name = name,
            Size = whole,
            Offset = new Vector2(box.Left, box.Top) / scale + new Vector2(shift),
            PixelWidth = box.Width,
            PixelHeight = box.Height,
            Scale = scale,
            Pivot = pivot ?? Pivot(drawing, whole),
            Slices = slice switch
            {
                null => default,
                [var all] => new(all, all, all, all),
                [var x, var y] => new(x, y, x, y),
                _ => throw drawing.Wrong("data-slice needs one number, or one for the sides and one for top and bottom"),
            },
            FrameSeconds = drawing.List("data-ms") is [var ms] ? ms / 1000 : 0,
            Loops = drawing.Attribute("data-loop") != null,
        }, new(PixelWriter.Write(pixels, info.Width, box)));
    }

    static Vector2 Pivot(XElement drawing, Vector2 size)
    {
        if (drawing.Point("data-pivot") is not { } p) return size / 2;
        var view = drawing.List("viewBox")!;
        return new((p.X - view[0]) * size.X / view[2], (p.Y - view[1]) * size.Y / view[3]);
    }

    /// <summary>
    /// The box of a picture without its empty border. It lies on even pixels, so that the first mipmap has the same edges.
    /// </summary>
    static SKRectI Seen(ReadOnlySpan<uint> all, int width, int height)
    {
        int left = width, top = height, right = 0, bottom = 0;
        for (int y = 0; y < height; y++)
        {
            var row = all.Slice(y * width, width);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        return right == 0 ? SKRectI.Empty : new(left & ~1, top & ~1, Math.Min(width, right + 1 & ~1), Math.Min(height, bottom + 1 & ~1));
    }
}
