using System.Xml.Linq;
using SkiaSharp;

namespace Grimhold.Content;

/// <summary>A figure cut into its top-level groups. Lengths are those of the file.</summary>
public sealed class FigureDrawing
{
    /// <summary>How far the ground line lies above the lower edge of a figure's drawing.</summary>
    public const float Sole = 14;

    /// <summary>The room on every side of a part that stands alone in a drawing, for its outline.</summary>
    public const float Hem = 14;

    public SKRect Box { get; }
    public string Kind { get; }
    public string? Holds { get; }
    public List<Part> Parts { get; } = [];

    /// <summary>A part of a figure, with a drawing for each skin in Looks; "" is the usual one.</summary>
    public record Part(string Id, string Parent, SKPoint Pivot, bool Hidden, float Hang, Dictionary<string, XElement> Looks);

    public FigureDrawing(XElement root)
    {
        var ns = root.Name.Namespace;
        if (root.List("viewBox") is not [var x, var y, var w, var h]) throw root.Wrong("a figure needs a viewBox of four numbers");
        Box = SKRect.Create(x, y, w, h);
        Kind = (string?)root.Attribute("data-kind") ?? throw root.Wrong("a figure needs data-kind, which names its clips");
        Holds = (string?)root.Attribute("data-hold");
        var room = SKRect.Inflate(Box, Hem, Hem);
        var defs = root.Elements(ns + "defs").ToList();
        var skins = ((string?)root.Attribute("data-skins") ?? "").Split(';',
            StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(s => s.Split(' ', 2)).ToList();
        foreach (var g in root.Elements(ns + "g").Where(g => g.Attribute("id") != null))
        {
            var id = ((string)g.Attribute("id")!).Split('.'); // "head.angry" is the head of the skin "angry"
            bool hidden = g.Attribute("display") != null; // in the plain picture; a clip or a skin shows it
            var shown = new XElement(g);
            shown.Attribute("display")?.Remove();
            var alone = new XElement(ns + "svg",
                new XAttribute("viewBox", FormattableString.Invariant($"{room.Left} {room.Top} {room.Width} {room.Height}")),
                new XAttribute("width", room.Width), new XAttribute("height", room.Height), defs, shown);
            var part = Parts.Find(p => p.Id == id[0]);
            if (part == null)
                Parts.Add(part = new(id[0], (string?)g.Attribute("data-parent") ?? throw g.Wrong($"{id[0]} needs data-parent"),
                    g.Point("data-pivot") ?? throw g.Wrong($"{id[0]} needs data-pivot"), hidden && id.Length == 1,
                    g.List("data-hang")?[0] ?? 0, []));
            part.Looks[id.Length > 1 ? id[1] : ""] = alone;
            if (id.Length > 1) continue;
            var plain = alone.ToString(SaveOptions.DisableFormatting);
            foreach (var skin in skins)
                if (ArtFolder.Swap(plain, skin[1]) is var other && other != plain)
                    part.Looks.TryAdd(skin[0], XElement.Parse(other, LoadOptions.PreserveWhitespace));
        }
    }
}
