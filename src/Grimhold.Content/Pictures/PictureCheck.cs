/*
 * Stops a drawing that would not paint as drawn, by throwing a fault at the element to blame; the
 * first one found ends the check. PictureRenderer runs the general check on the drawing as read,
 * before it takes any group out, and the one for figures once FigureDrawing has cut the parts.
 * Neither changes the drawing.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Grimhold.Content;

/// <summary>Finds what a machine can see of a drawing that will not come out as its author meant; the eye judges the rest.</summary>
static partial class PictureCheck
{
    static readonly string[] Layers = ["far", "gate", "field", "edge"];

    public static void Run(ArtFolder art, string name, XElement drawing)
    {
        // The kit's ids count too, since ArtFolder.Picture puts the kit into the drawing before it
        // is painted.
        var ids = drawing.Descendants().Concat(art.Kit.Descendants()).Select(e => (string?)e.Attribute("id")).ToHashSet();
        foreach (var e in drawing.DescendantsAndSelf())
        {
            if (e.Name.LocalName == "text") throw e.Wrong("text belongs to the game, not into a picture");
            foreach (var a in e.Attributes())
            {
                // A reference may stand in any attribute: "url(#glow)" needs an element with the
                // id "glow".
                foreach (Match m in Reference().Matches(a.Value))
                    if (!ids.Contains(m.Groups[1].Value))
                        throw e.Wrong($"there is no \"{m.Groups[1].Value}\" in this drawing or in the kit");
                // The local name is compared, so xlink:href is caught as well.
                if (a.Name.LocalName != "href") continue;
                if (!a.Value.StartsWith('#')) throw e.Wrong("a picture can't use other files");
                if (!ids.Contains(a.Value[1..])) throw e.Wrong($"there is no \"{a.Value[1..]}\" in this drawing");
            }
            if (e.Attribute("filter") == null) continue;
            foreach (var inside in e.Descendants())
                if (inside.Attributes().FirstOrDefault(a => a.Name.LocalName is "opacity" or "clip-path" or "mask") is { } deaf)
                    throw inside.Wrong($"{deaf.Name.LocalName} does nothing inside a filtered group");
        }
        if (name.StartsWith("items/weapon_") && (drawing.Attribute("data-grip") == null || drawing.Attribute("data-size") == null))
            throw drawing.Wrong("a weapon needs data-grip and data-size");
        // Other elements give -1 and drop out. far, field, edge gives 0, 2, 3 and passes, so a
        // layer may be missing; field, gate gives 2, 1 and fails.
        var layers = drawing.Elements().Select(e => Array.IndexOf(Layers, (string?)e.Attribute("id"))).Where(i => i >= 0).ToList();
        if (name.StartsWith("backgrounds/") && !layers.SequenceEqual(layers.Order()))
            throw drawing.Wrong("the layers are far, gate, field and edge, in this order");
    }

    /// <summary>Checks that the parts of a figure hang on each other, and that their joints lie in the picture.</summary>
    public static void Run(FigureDrawing figure, XElement drawing)
    {
        foreach (var part in figure.Parts)
        {
            // The group only tells the fault where to point. Its id is cut as FigureDrawing cuts
            // it, so "head.angry" also stands for "head".
            var group = drawing.Elements().First(e => ((string?)e.Attribute("id"))?.Split('.')[0] == part.Id);
            // "hip" is accepted as a parent even when no part has that id.
            if (part.Parent != "hip" && figure.Parts.All(p => p.Id != part.Parent))
                throw group.Wrong($"{part.Id} hangs on \"{part.Parent}\", which this figure lacks");
            if (!figure.Box.Contains(part.Pivot)) throw group.Wrong($"the joint of {part.Id} lies outside the picture");
        }
    }

    [GeneratedRegex(@"url\(#([^)]+)\)")]
    private static partial Regex Reference();
}
