using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Grimhold.Content;

/// <summary>A folder of pictures as they are drawn. The shared kit (outline and light as filters) is put into each of them.</summary>
public sealed partial class ArtFolder(string root)
{
    readonly Lazy<string> kitText = new(() => File.ReadAllText(Path.Combine(root, "kit.svg")));
    XElement? kit;

    public string Root { get; } = root;

    public string KitText => kitText.Value;

    public XElement Kit => kit ??= Parse(FileOf("kit"), KitText).Elements().First();

    /// <summary>The version of the libraries that draw.</summary>
    public static string Version { get; } = $"{typeof(SKCanvas).Assembly.GetName().Version} {typeof(SKSvg).Assembly.GetName().Version}";

    /// <summary>The file of a picture such as "characters/x" or "characters/x?#7a45a8=#2f9c8c,#b07ae0=#5fe0c4".</summary>
    public string FileOf(string name) => Path.Combine(Root, name.Split('?')[0] + ".svg");

    /// <summary>Reads a drawing as it stands in its file, in the colours asked for.</summary>
    public XElement Read(string name)
    {
        var file = FileOf(name);
        var text = File.ReadAllText(file);
        return Parse(file, name.Split('?') is [_, var colours] ? Swap(text, colours) : text);
    }

    /// <summary>Swaps colours in a drawing, "#7a45a8=#2f9c8c,#b07ae0=#5fe0c4": in one pass, so that swaps never chain.</summary>
    public static string Swap(string svg, string colours)
    {
        var swaps = colours.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries).Select(s => s.Split('='))
            .ToDictionary(s => s[0], s => s[1], StringComparer.OrdinalIgnoreCase);
        return Colour().Replace(svg, m => swaps.GetValueOrDefault(m.Value, m.Value));
    }

    /// <summary>Makes a drawing ready to be painted, and leaves the drawing itself as it is.</summary>
    public SKPicture Picture(XElement drawing)
    {
        var whole = new XElement(drawing);
        whole.AddFirst(Kit);
        using var reader = whole.CreateReader();
        return new SKSvg().Load(reader) ?? throw new InvalidDataException("not a readable SVG");
    }

    public SKPicture Picture(string name) => Picture(Read(name));

    /// <summary>A copy of a drawing with only some of its top-level groups.</summary>
    public static XElement Only(XElement drawing, Func<string, bool> group)
    {
        var part = new XElement(drawing);
        part.Elements().Where(e => e.Name.LocalName != "defs" && !(e.Attribute("id") is { } id && group(id.Value))).Remove();
        return part;
    }

    static XElement Parse(string file, string text)
    {
        try
        {
            return XDocument.Parse(text, LoadOptions.PreserveWhitespace | LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException e)
        {
            throw new Fault(file, e.LineNumber, e.LinePosition, e.Message.Split(" Line ")[0]);
        }
    }

    [GeneratedRegex("#[0-9a-fA-F]{6}")]
    private static partial Regex Colour();
}

static class Numbers
{
    /// <summary>The numbers of an attribute, "128 240"; none if the attribute is missing.</summary>
    public static float[]? List(this XElement e, string attribute) => e.Attribute(attribute) is not { } a ? null
        : a.Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
            .Select(s => float.TryParse(s, CultureInfo.InvariantCulture, out float v) ? v
                : throw e.Wrong($"{attribute}=\"{a.Value}\" should hold numbers")).ToArray();

    public static SKPoint? Point(this XElement e, string attribute) => e.List(attribute) switch
    {
        null => null,
        [var x, var y] => new(x, y),
        _ => throw e.Wrong($"{attribute} needs two numbers"),
    };

    /// <summary>A fault at this element. Its file is known to whoever opened it.</summary>
    public static Fault Wrong(this XElement e, string reason) =>
        e is IXmlLineInfo at && at.HasLineInfo() ? new("", at.LineNumber, at.LinePosition, reason) : new("", 0, 0, reason);
}
