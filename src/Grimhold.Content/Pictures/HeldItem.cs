using System.Xml.Linq;

namespace Grimhold.Content;

/// <summary>Turns a weapon's icon, which lies on the diagonal, upright as a hand holds it. Lengths are units of the figure.</summary>
public static class HeldItem
{
    /// <summary>The room around the hand.</summary>
    public const float Left = 150, Above = 230, Width = 300, Height = 340;

    /// <summary>A weapon's icon turned upright. The turn goes inside the filters, so that the light stays where it is.</summary>
    public static XElement Upright(XElement icon, bool ammo)
    {
        var root = new XElement(icon);
        var ns = root.Name.Namespace;
        foreach (var g in root.Elements().Where(e => (string?)e.Attribute("id") == "ammo").ToList())
            if (ammo) g.ReplaceWith(g.Elements());
            else g.Remove();
        var grip = icon.Point("data-grip") ?? throw icon.Wrong("what a hand holds needs data-grip");
        float size = icon.List("data-size")?[0] ?? 1.15f;
        var turn = new XAttribute("transform",
            FormattableString.Invariant($"translate({Left} {Above}) rotate(-45) scale({size}) translate({-grip.X} {-grip.Y})"));
        foreach (var e in root.Elements().Where(e => e.Name.LocalName != "defs").ToList())
            if (e.Attribute("filter") == null) e.ReplaceWith(new XElement(ns + "g", turn, e));
            else e.ReplaceNodes(new XElement(ns + "g", turn, e.Nodes()));
        root.SetAttributeValue("viewBox", $"0 0 {Width} {Height}");
        root.SetAttributeValue("width", Width);
        root.SetAttributeValue("height", Height);
        return root;
    }
}
