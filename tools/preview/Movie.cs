/*
 * Draws moving figures by letting time pass on the shared Stage and drawing between the waits.
 * Strip puts the moments of one clip side by side on a surface that the caller must dispose. Film
 * draws several figures frame by frame, encodes each frame as a still WebP, and has Join pack them
 * into one animated file. As a figure shows whatever moment the Stage has reached, the order of
 * Play, Wait and Draw decides what is seen.
 */
using System.Text;
using Grimhold.Content;
using Grimhold.Engine;
using SkiaSharp;

namespace Grimhold.Tools;

/// <summary>Plays clips: into a strip of frames, or into a moving picture that any browser shows.</summary>
static class Movie
{
    /// <summary>The number of frames a second of a film.</summary>
    const int Rate = 30;

    /// <summary>
    /// Draws a clip as a strip: large frames to judge the drawing, and below them the same frames as the game shows them.
    /// </summary>
    public static SKSurface Strip(Figure figure, string clip, int frames, SKColor ground)
    {
        // The command line program catches this exception and prints its message.
        if (!figure.Has(clip)) throw new ArgumentException($"{figure.Look} has no clip \"{clip}\"");
        var size = PictureFiles.FindRig(figure.Look)!.Size;
        bool loops = figure.Rig!.Clips[clip].IsLoop;
        float game = figure.Rig.Scale, large = 300 / size.Y, room = 1.45f, length = figure.LengthOf(clip);
        // Rounds the rows up: 8 frames give 6 columns and 2 rows. At least one frame is needed, as
        // columns is a divisor.
        int columns = Math.Min(frames, 6), rows = (frames + columns - 1) / columns;
        float width = size.X * large * room * columns, high = size.Y * large * 1.3f, low = size.Y * game * 1.2f;
        int many = Math.Min(frames, Math.Max(1, (int)(width / (size.X * game * 1.1f)))), lows = (frames + many - 1) / many;
        // Spreads the small figures evenly: if 7 of 8 fit in a row, two rows are needed, and each
        // gets 4 instead of 7 and 1.
        many = (frames + lows - 1) / lows;

        var s = Stage.New(width, high * rows + low * lows, ground);
        var c = s.Canvas;
        using var line = new SKPaint { Color = SKColors.White.WithAlpha(50), StrokeWidth = 2 };
        using var mark = new SKPaint { Color = SKColor.Parse("#ffd24a") };
        using var font = new SKFont(SKTypeface.FromFile(Path.Combine(Workshop.Folder, "fonts/ui-latin.ttf")), 18);
        var events = new StringBuilder();
        figure.ClipEvent += e => events.Append($" {e.Name}");

        // The end of a loop is its beginning, so five frames show 0 to 80 per cent; a clip that
        // ends shows 0 to 100, its last pose included.
        float step = length / (loops ? frames : Math.Max(1, frames - 1));
        Stage.Wait(1); // what hangs finds its swing
        figure.Play(clip, loops);
        // One full round brings a loop back to its start, already in motion. Events heard up to
        // here belong to no frame and are dropped.
        if (loops) Stage.Wait(length);
        events.Clear();
        for (int i = 0; i < frames; i++)
        {
            float cell = width / columns, top = high * (i / columns);
            At(cell, i % columns, top + high - 40 * large, large);
            At(width / many, i % many, high * rows + low * (i / many + 1) - 24 * game, game);
            // The label has the position in per cent and the events since the frame before, which
            // were gathered during the last wait.
            c.DrawText($"{step * i / length * 100:0}{events}", cell * (i % columns) + 8, top + 20, SKTextAlign.Left, font, mark);
            events.Clear();
            Stage.Wait(step);
        }
        return s;

        // Stage.Draw already applies the figure's scale in the game, so that is divided out; the
        // small row ends up with a factor of 1.
        void At(float cell, int column, float y, float scale)
        {
            float x = cell * (column + .5f);
            c.DrawLine(x - cell * .46f, y, x + cell * .46f, y, line);
            c.Save();
            c.Translate(x, y);
            c.Scale(scale / game);
            Stage.Draw(c, figure);
            c.Restore();
        }
    }

    /// <summary>Films any number of figures side by side, each playing its clips one after the other, in the size of the game.</summary>
    public static void Film(string file, IReadOnlyList<(Figure Figure, string[] Clips)> cast, float zoom, SKColor ground)
    {
        var sizes = cast.Select(a => PictureFiles.FindRig(a.Figure.Look)!.Size * a.Figure.Rig!.Scale * zoom).ToList();
        int w = (int)(sizes.Max(z => z.X) * 1.25f), h = (int)(sizes.Max(z => z.Y) * 1.3f);
        // The longest performance sets the length of the film for all.
        float length = cast.Max(a => a.Clips.Sum(a.Figure.LengthOf));
        foreach (var (figure, clips) in cast)
        {
            figure.Play(clips[0]);
            foreach (var clip in clips[1..]) figure.Queue(clip);
        }
        var frames = new List<byte[]>();
        using var s = Stage.New(w * cast.Count, h, ground);
        // A performance of 1.5 seconds gives 45 frames.
        for (int f = 0; f < length * Rate; f++)
        {
            // The surface is used again for every frame, so the previous one must be wiped.
            s.Canvas.Clear(ground);
            for (int i = 0; i < cast.Count; i++)
            {
                s.Canvas.Save();
                s.Canvas.Translate(w * (i + .5f), h - 20 * zoom);
                s.Canvas.Scale(zoom);
                Stage.Draw(s.Canvas, cast[i].Figure);
                s.Canvas.Restore();
            }
            using var image = s.Snapshot();
            frames.Add(image.Encode(SKEncodedImageFormat.Webp, 88)!.ToArray());
            Stage.Wait(1f / Rate);
        }
        // The whole division gives 33 milliseconds, so 30 frames play in 0.99 seconds.
        File.WriteAllBytes(file, Join(frames, w * cast.Count, h, 1000 / Rate));
    }

    /// <summary>Joins pictures into an animated WebP: the data of each behind a frame header.</summary>
    static byte[] Join(List<byte[]> pictures, int width, int height, int milliseconds)
    {
        using var o = new MemoryStream();
        using var w = new BinaryWriter(o);
        void Number(int n, int bytes)
        {
            // Low byte first, as WebP wants it. Shifts of an int wrap at 32 bits, so more than
            // four bytes are right only for 0.
            for (int i = 0; i < bytes; i++) w.Write((byte)(n >> 8 * i));
        }
        void Chunk(string name, int length)
        {
            w.Write(Encoding.ASCII.GetBytes(name));
            w.Write(length);
        }
        // The length is not known yet; it is filled in at the end.
        Chunk("RIFF", 0);
        w.Write("WEBP"u8);
        Chunk("VP8X", 10);
        // Flag 2 marks an animation. The sizes that follow are stored less one, as the format
        // demands.
        Number(2, 4);
        Number(width - 1, 3);
        Number(height - 1, 3);
        Chunk("ANIM", 6);
        // Four bytes of background colour and two for the number of rounds, where 0 means endless.
        Number(0, 6);
        foreach (var picture in pictures)
        {
            // A frame may hold only the image chunks. The file header takes 12 bytes, and a VP8X
            // chunk 8 + 10 more, which makes 30.
            int data = picture.AsSpan(12, 4).SequenceEqual("VP8X"u8) ? 30 : 12; // behind the picture's own headers
            // The 16 bytes are the frame's own fields: position 6, size 6, duration 3, flags 1.
            Chunk("ANMF", 16 + picture.Length - data);
            Number(0, 6);
            Number(width - 1, 3);
            Number(height - 1, 3);
            Number(milliseconds, 3);
            // Flag 2 makes the frame replace what is below it instead of blending.
            Number(2, 1);
            w.Write(picture, data, picture.Length - data);
        }
        // The RIFF length leaves out its own first 8 bytes.
        o.Position = 4;
        w.Write((int)o.Length - 8);
        return o.ToArray();
    }
}
