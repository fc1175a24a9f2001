/*
 * Runs one drawing command from the command line and ends with 0 on success or 1 on failure. The
 * switch picks the command by its first word and the number of arguments, and a local function
 * draws it on a surface and saves it. Clip and Film read the shared args themselves because their
 * options vary. Workshop.Open comes before every command, since they all take names or pictures
 * from the Workshop or build on the same set-up.
 */
using System.Globalization;
using Grimhold.Content;
using Grimhold.Engine;
using Grimhold.Tools;
using SkiaSharp;

// Numbers such as 1.5 must be read and written with a point on every machine; a culture with a
// decimal comma could read 15.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
Workshop.Open();
var ground = SKColor.Parse("#566294"); // the road: pictures are judged on it
try
{
    // Too few arguments match no case, so control falls through to the help text and the exit code
    // 1.
    switch (args)
    {
        case ["check", .. var pictures]: return PictureReview.Run(pictures.Select(Workshop.NameOf)) ? 0 : 1;
        case ["render", var picture, var file, .. var scale]:
            Render(Workshop.Picture(Workshop.NameOf(picture)), file, scale is [var number, ..] ? float.Parse(number) : 1);
            return 0;
        case ["row", var file, var height, .. var screenshots]:
            Row(file, int.Parse(height), screenshots);
            return 0;
        case ["sheet", var file, var cell, var columns, .. var pictures]:
            Sheet(file, int.Parse(cell), int.Parse(columns), [.. pictures.Select(p => Workshop.Picture(Workshop.NameOf(p)))]);
            return 0;
        case ["walk", var figure, var file]:
            Walk(Stage.Enter(Workshop.NameOf(figure)), file);
            return 0;
        case ["clip", _, _, _, ..]:
            Clip();
            return 0;
        case ["film", _, _, ..]:
            Film();
            return 0;
        case ["street", var zone, var file, .. var figures]:
            Street(int.Parse(zone), file, figures);
            return 0;
    }
}
catch (Exception e) when (e is ArgumentException or FormatException)
{
    // Only wrong arguments and unreadable numbers end in a short message; other exceptions pass
    // through.
    Console.Error.WriteLine(e.Message);
    return 1;
}
Console.WriteLine("""
    dotnet run --project tools/preview -- COMMAND          pictures by name or path: ui/panel, content/art/ui/panel.svg
      check [PICTURE...]               colours outside the palette, shapes cut by the frame; all pictures if none is named
      render PICTURE OUT.png [SCALE]   one picture
      row OUT.jpg HEIGHT FILE.png...   screenshots side by side; docs/draw makes the README's pictures with it
      sheet OUT.png CELL COLUMNS PICTURE...   many pictures side by side
      walk FIGURE OUT.png              four steps, the size in the game, the silhouette
      clip FIGURE CLIP OUT.png [FRAMES] [skin=NAME] [hold=ITEM] [aim=DEGREES] [wear=PART:FIGURE,...]   a clip as a strip of frames
      film OUT.webp [zoom=2] FIGURE=CLIP,CLIP...   figures side by side playing their clips
      street ZONE OUT.png [FIGURE...]  enemies on the way to the wall
    """);
return 1;

void Render(PictureInfo picture, string file, float scale)
{
    // The surface and the canvas grow by the same scale, so the picture fills the file exactly.
    using var s = Stage.New(picture.Size.X * scale, picture.Size.Y * scale, ground);
    s.Canvas.Scale(scale);
    Stage.Draw(s.Canvas, picture);
    Stage.Save(s, file);
}

void Row(string file, int height, string[] screenshots)
{
    const int Gap = 8, Quality = 88;
    var images = screenshots.Select(SKImage.FromEncodedData).ToList();
    // Keeps the proportions at the common height: 1920 by 1080 at height 540 becomes 960 wide.
    var widths = images.ConvertAll(image => image.Width * height / image.Height);
    using var s = SKSurface.Create(new SKImageInfo(widths.Sum() + Gap * (images.Count - 1), height));
    // JPEG knows no transparency, so the gaps need a colour of their own.
    s.Canvas.Clear(SKColors.White);
    int x = 0;
    foreach (var (image, width) in images.Zip(widths))
    {
        s.Canvas.DrawImage(image, SKRect.Create(x, 0, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        x += width + Gap;
    }
    using var row = s.Snapshot();
    using var data = row.Encode(SKEncodedImageFormat.Jpeg, Quality);
    File.WriteAllBytes(file, data.ToArray());
}

void Sheet(string file, int cell, int columns, PictureInfo[] pictures)
{
    // Rounds the rows up: 10 pictures in 4 columns take 3 rows.
    using var s = Stage.New(cell * columns, cell * ((pictures.Length + columns - 1) / columns), ground);
    for (int i = 0; i < pictures.Length; i++)
    {
        var size = pictures[i].Size;
        // The longer side gets the cell less 12 pixels, 6 on each side. In a cell of 112 a picture
        // of 200 by 100 is drawn at 0.5. The cell must be larger than 12.
        float k = (cell - 12) / MathF.Max(size.X, size.Y);
        s.Canvas.Save();
        s.Canvas.Translate((i % columns + .5f) * cell - size.X * k / 2, (i / columns + .5f) * cell - size.Y * k / 2);
        s.Canvas.Scale(k);
        Stage.Draw(s.Canvas, pictures[i]);
        s.Canvas.Restore();
    }
    Stage.Save(s, file);
}

void Walk(Figure figure, string file)
{
    const float height = 460;
    float game = figure.Rig!.Scale, k = height / PictureFiles.FindRig(figure.Look)!.Size.Y, w = figure.Rig.Feet.X * 2 * k + 20,
        length = figure.LengthOf("move");
    // Four cells for the steps and 0.7 of a cell for the extras, whose middle is therefore at
    // 4.35.
    using var s = Stage.New(w * 4.7f, height + 20, ground);
    void At(float x, float y, float scale)
    {
        s.Canvas.Save();
        s.Canvas.Translate(x, y);
        s.Canvas.Scale(scale / game);
        Stage.Draw(s.Canvas, figure);
        s.Canvas.Restore();
    }
    figure.Play("move", loop: true);
    // After one full round the loop is back at its start, and the four drawings show it at 0, 1/4,
    // 1/2 and 3/4.
    Stage.Wait(length);
    for (int i = 0; i < 4; i++)
    {
        At(w * (i + .5f), height - FigureDrawing.Sole * k, k);
        // The size in the game is capped at half the large size, so that it fits the narrow
        // column.
        if (i == 0) At(w * 4.35f, height * .4f, MathF.Min(game, k * .5f));
        if (i == 1)
        {
            // SrcIn keeps the alpha of the figure and turns its colour black. The layer is needed
            // so that the filter works on the finished figure, when Restore puts it down.
            using var black = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(SKColors.Black, SKBlendMode.SrcIn) };
            s.Canvas.SaveLayer(black);
            At(w * 4.35f, height, k * .5f);
            s.Canvas.Restore();
        }
        Stage.Wait(length / 4);
    }
    Stage.Save(s, file);
}

void Clip()
{
    // Gives what follows the equals sign in the first matching argument, or null: aim=30 gives 30
    // for the name aim.
    string? Option(string name) => args.FirstOrDefault(a => a.StartsWith(name + "="))?[(name.Length + 1)..];
    var figure = Stage.Enter(Workshop.NameOf(args[1]));
    figure.Skin = Option("skin") ?? "";
    if (Option("hold") is { } item) figure.Held = Workshop.NameOf(item);
    if (Option("aim") is { } aim) figure.Aim = float.Parse(aim);
    // Turns each PART:FIGURE into the part and the figure's full name. Empty entries are dropped,
    // but the others need their colon.
    figure.Worn = string.Join(',',
        (Option("wear") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(w => w.Split(':'))
            .Select(w => $"{w[0]}:{Workshop.NameOf(w[1])}"));
    // The number of frames counts only directly behind the output file. If an option such as
    // skin=NAME stands there, it does not parse and 8 frames are drawn.
    using var s = Movie.Strip(figure, args[2], args.Length > 4 && int.TryParse(args[4], out int n) ? n : 8, ground);
    Stage.Save(s, args[3]);
}

void Film()
{
    float zoom = 1;
    var cast = new List<(Figure, string[])>();
    foreach (var a in args[2..])
    {
        // Splits at the last equals sign, so one within the figure's name stays with the name.
        int split = a.LastIndexOf('=');
        if (split < 0) throw new FormatException($"{a} plays nothing: FIGURE=CLIP");
        // The zoom may stand anywhere among the figures, as it is used only after all are read.
        if (a.StartsWith("zoom=")) zoom = float.Parse(a[5..]);
        else cast.Add((Stage.Enter(Workshop.NameOf(a[..split])), a[(split + 1)..].Split(',')));
    }
    Movie.Film(args[1], cast, zoom, ground);
}

void Street(int zone, string file, string[] who)
{
    string[] usual = ["sleepwalker", "scarecrow", "pot_brute", "lantern_widow", "bone_hound", "privy_porter", "hollow_king"];
    // Given names are looked up, the usual ones only get their folder. Enemy starts again from the
    // first when the list runs out.
    var names = who.Length > 0 ? who.Select(Workshop.NameOf).ToArray() : [.. usual.Select(n => "characters/" + n)];
    using var s = Stage.New(1080, 1920, SKColors.Black);
    var c = s.Canvas;
    Stage.Draw(c, Workshop.Picture($"backgrounds/zone_{zone:00}/back"));
    void Enemy(int i, float x, float y)
    {
        var figure = Stage.Enter(names[i % names.Length]);
        figure.Play("move", loop: true);
        // A different wait for each enemy keeps them from walking in step.
        Stage.Wait(i * .17f);
        c.Save();
        c.Translate(x, y);
        Stage.Draw(c, figure);
        c.Restore();
        // The figure is already on the canvas, and must not stay on the Stage while the next ones
        // are drawn.
        figure.Node.DestroyNow();
    }
    // These two are drawn before the front layer, which can therefore cover them; the twelve below
    // come after it.
    Enemy(0, 400, 540);
    Enemy(1, 690, 510);
    Stage.Draw(c, Workshop.Picture($"backgrounds/zone_{zone:00}/front"));
    // Each enemy stands 60 lower than the last, from 640 to 1300, so the nearer ones overlap those
    // behind.
    for (int i = 0; i < 12; i++) Enemy(i, 540 + 300 * MathF.Sin(i * 2.4f), 640 + i * 60);
    // Three zones make a city: zone 12 gives 14 / 3 = 4 and so the wall _04, while zones 1 to 9
    // have the wall without a number.
    int city = (zone + 2) / 3;
    // The shift is not undone, so anything drawn after the wall would be moved too.
    c.Translate(0, 1320);
    Stage.Draw(c, Workshop.Picture("backgrounds/castle_wall" + city switch { > 9 => "_10", > 6 => "_07", > 3 => "_04", _ => "" }));
    Stage.Save(s, file);
}
