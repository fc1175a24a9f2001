/*
 * Checks drawings for colours that are not in the palette and for shapes that run over the frame.
 * Run reviews the named pictures, or all that have a drawing, in parallel; Review yields the
 * findings for one picture and asks Cut about its edges. The result of Run becomes the exit code
 * of the check command.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Grimhold.Content;
using Grimhold.Engine;
using SkiaSharp;

namespace Grimhold.Tools;

/// <summary>Finds in pictures what the build lets pass, but an eye would not.</summary>
static partial class PictureReview
{
    public static bool Run(IEnumerable<string> names)
    {
        var named = names.ToList();
        // Review turns a picture's colours to small letters before it compares them, so
        // palette.txt must have them in small letters too.
        var palette = Colour().Matches(File.ReadAllText(Path.Combine(Workshop.Art.Root, "palette.txt"))).Select(m => m.Value)
            .Append("#ffffff").ToHashSet();
        var files = named.Count > 0 ? named
            : PictureFiles.All.Select(p => p.Name).Where(n => File.Exists(Workshop.Art.FileOf(n)) && !n.Contains('?')).Order().ToList();
        // AsOrdered keeps the findings in the order of the names, although the reviews run side by
        // side.
        var found = files.AsParallel().AsOrdered().SelectMany(name => Review(name, palette).Select(f => $"{name}: {f}")).ToList();
        found.ForEach(Console.WriteLine);
        Console.WriteLine(found.Count == 0 ? "no faults" : $"{found.Count} faults");
        return found.Count == 0;
    }

    static IEnumerable<string> Review(string name, HashSet<string> palette)
    {
        var drawing = Workshop.Art.Read(name);
        if (!name.Contains("backgrounds/"))
        {
            var other = Colour().Matches(drawing.ToString()).Select(m => m.Value.ToLowerInvariant())
                .Distinct().Where(c => !palette.Contains(c)).ToList();
            if (other.Count > 0) yield return "colours outside the palette: " + string.Join(" ", other);
        }
        // Only pictures in these four folders are drawn and tested at the edges; the others skip
        // Cut.
        if (name.Split('/')[0] is "items" or "portraits" or "objects" or "effects" && Cut(drawing) is { } side)
            yield return $"is cut at the {side}";
    }

    /// <summary>The side on which a picture runs out of its frame. Glows that have almost faded may.</summary>
    static string? Cut(XElement drawing)
    {
        // Draws a copy with 8 units more on every side and looks at the first line of pixels
        // outside the old frame. For a picture 100 wide the bitmap is 116 wide, and columns 7 and
        // 108 are tested. Without a viewBox of four numbers there is no finding.
        const int room = 8;
        var wider = new XElement(drawing);
        if (wider.List("viewBox") is not [var x, var y, var w, var h]) return null;
        wider.SetAttributeValue("viewBox", $"{x - room} {y - room} {w + 2 * room} {h + 2 * room}");
        wider.SetAttributeValue("width", w + 2 * room);
        wider.SetAttributeValue("height", h + 2 * room);
        using var bitmap = new SKBitmap((int)w + 2 * room, (int)h + 2 * room);
        using (var c = new SKCanvas(bitmap)) c.DrawPicture(Workshop.Art.Picture(wider));
        // An alpha up to 40 of 255 counts as faded.
        bool Drawn(int px, int py) => bitmap.GetPixel(px, py).Alpha > 40;
        var across = Enumerable.Range(0, bitmap.Width);
        var down = Enumerable.Range(0, bitmap.Height);
        if (across.Any(i => Drawn(i, room - 1))) return "top";
        if (across.Any(i => Drawn(i, bitmap.Height - room))) return "bottom";
        if (down.Any(i => Drawn(room - 1, i))) return "left";
        if (down.Any(i => Drawn(bitmap.Width - room, i))) return "right";
        return null;
    }

    /// <summary>
    /// Exactly six digits: #fff is too short, and in #11223344 the word goes on after the sixth, so
    /// neither is matched.
    /// </summary>
    [GeneratedRegex("#[0-9a-fA-F]{6}\\b")]
    private static partial Regex Colour();
}
