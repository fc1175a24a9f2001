using System.Xml;
using System.Xml.Linq;

namespace Grimhold.Engine;

/// <summary>What a motion can change of a node. Place and turn count as in the clips of figures: right, down and clockwise.</summary>
enum MotionChange
{
    /// <summary>The place, counted from where the node stood when it was first moved, in its own units.</summary>
    X, Y,
    /// <summary>The factor on the node's size; 1 is the picture's own.</summary>
    Scale, ScaleX, ScaleY,
    /// <summary>How far the node is turned, in degrees.</summary>
    Turn,
    /// <summary>How much of the node is to be seen, 0 to 1; a group fades with all that lies in it.</summary>
    Alpha,
    /// <summary>The size of a widget in design pixels.</summary>
    Width, Height,
    /// <summary>How far a bar or a picture is filled, 0 to 1.</summary>
    Fill,
    /// <summary>Whether the node is on: 0 switches it off.</summary>
    On,
}

/// <summary>
/// A named movement of popups, cells and turrets, which any animator can play:
///
///   &lt;state name="ShowPopup" seconds="0.25"&gt;
///     &lt;scale of="panel" keys="0:0.8 60:1.04 100:1"/&gt;
///     &lt;call at="50" name="opened"/&gt;
///   &lt;/state&gt;
///
/// "of" names the nearest node below the animator; if it has none of that name, its own node moves. loop="true" goes round.
/// Keys are those of Curve.
/// </summary>
sealed class Motion
{
    public readonly record struct Line(string Of, MotionChange Change, Curve Curve);

    public readonly record struct Call(float At, string Name);

    public required string Name { get; init; }
    public required float Length { get; init; }
    public bool Loop { get; init; }
    public required Line[] Lines { get; init; }
    public required Call[] Calls { get; init; }

    public static IEnumerable<Motion> Read(string file, string text)
    {
        XElement root;
        try { root = XDocument.Parse(text, LoadOptions.SetLineInfo).Root!; }
        catch (XmlException e) { throw new TemplateException(new(file, e.LineNumber, e.Message)); }
        foreach (var state in root.Elements())
        {
            var at = state;
            Motion made;
            try
            {
                if (state.Name.LocalName != "state") throw new FormatException($"<{state.Name}> is no state");
                float length = Curve.Number(Needed(state, "seconds"));
                if (length <= 0) throw new FormatException("a state lasts longer than nothing");
                var lines = new List<Line>();
                var calls = new List<Call>();
                foreach (var e in state.Elements())
                {
                    at = e;
                    if (e.Name.LocalName == "call")
                        calls.Add(new(Curve.Percent(Needed(e, "at")) / 100 * length, (string?)e.Attribute("name") ?? ""));
                    else lines.Add(new((string?)e.Attribute("of") ?? "", Change(e.Name.LocalName),
                        Curve.Read(Needed(e, "keys").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))));
                }
                at = state;
                made = new()
                {
                    Name = Needed(state, "name"),
                    Length = length,
                    Loop = (string?)state.Attribute("loop") == "true",
                    Lines = [.. lines],
                    Calls = [.. calls.OrderBy(c => c.At)],
                };
            }
            catch (FormatException e) { throw new TemplateException(new(file, ((IXmlLineInfo)at).LineNumber, e.Message)); }
            yield return made;
        }
    }

    static string Needed(XElement e, string attribute) =>
        (string?)e.Attribute(attribute) ?? throw new FormatException($"<{e.Name}> has no {attribute}");

    static MotionChange Change(string name) =>
        Enum.TryParse<MotionChange>(name, true, out var change) && !char.IsDigit(name[0]) ? change
            : throw new FormatException($"<{name}> changes nothing{Nearest.Hint(name, Enum.GetNames<MotionChange>())}");
}
