namespace Grimhold.Engine;

/// <summary>
/// Reads the short forms for place and size. On canvases they count right and down from an edge or corner of the parent: at="top 40
/// 120" size="400 112", size="100%-48 112", stretch="24 116". In the world y points up: at="1.5 2".
/// </summary>
static class TemplatePlaces
{
    public static readonly string[] Attributes = ["at", "size", "stretch", "pivot", "fit", "turn", "scale", "depth", "tiltY"];
    static readonly string[] forCanvas = ["size", "stretch", "pivot", "fit"];

    /// <summary>Whether an attribute is a short form for a node. In the world a size belongs to the component that has one.</summary>
    public static bool Takes(string attribute, bool onCanvas) =>
        Attributes.Contains(attribute) && (onCanvas || !forCanvas.Contains(attribute));

    public static void Apply(TemplateElement e, Node node, bool onCanvas, Func<string, string?> attribute,
        Action<TemplateElement, string> report)
    {
        try
        {
            if (attribute("scale") is { } scale) node.Scale = (Vector2)Values.Read(scale, typeof(Vector2))!;
            if (attribute("turn") is { } turn) node.Rotation = onCanvas ? -Values.Number(turn) : Values.Number(turn);
            if (attribute("tiltY") is { } tilt) node.TiltY = Values.Number(tilt);
            if (attribute("depth") is { } depth) node.Depth = Values.Number(depth);
            if (onCanvas) OnCanvas(node, attribute);
            else if (attribute("at") is { } at) node.Position = (Vector2)Values.Read(at, typeof(Vector2))!;
        }
        catch (FormatException wrong) { report(e, wrong.Message); }
    }

    static void OnCanvas(Node node, Func<string, string?> attribute)
    {
        var box = node.Get<Box>()!;
        if (attribute("fit") is { } fit) Fit(node, fit);
        string? pivot = attribute("pivot");
        if (attribute("stretch") is { } stretch)
        {
            if (pivot != null) box.Pivot = Point(pivot);
            Stretch(box, Sides.Parse(stretch));
        }
        else Put(node, box, attribute("at"), attribute("size"), pivot);
    }

    static void Fit(Node node, string fit)
    {
        var rule = node.Get<FitSize>() ?? node.Add<FitSize>();
        (rule.FitWidth, rule.FitHeight) = fit switch
        {
            "both" => (true, true),
            "width" => (true, false),
            "height" => (false, true),
            _ => throw new FormatException($"fit is width, height or both, not \"{fit}\""),
        };
    }

    static void Stretch(Box box, Sides margin)
    {
        (box.AnchorMin, box.AnchorMax) = (Vector2.Zero, Vector2.One);
        box.SizeDelta = -margin.Size;
        box.Anchored = new Vector2(margin.Left, margin.Bottom) * (Vector2.One - box.Pivot)
            - new Vector2(margin.Right, margin.Top) * box.Pivot;
    }

    static void Put(Node node, Box box, string? at, string? size, string? pivot)
    {
        if (at is null && size is null && pivot is null) return;
        // Where a frame or a style has put it, unless said anew.
        var share = box.AnchorMax - box.AnchorMin;
        var corner = new Vector2(Corner(box.AnchorMin.X, share.X), Corner(box.AnchorMin.Y, share.Y));
        var offset = box.Anchored + (corner - box.Pivot) * box.SizeDelta;
        if (size != null)
        {
            var parts = Values.Items(size);
            if (parts.Length is 0 or > 2) throw new FormatException($"\"{size}\" is no size such as \"400 112\" or \"100%-48 112\"");
            var (x, y) = (Length(parts[0]), Length(parts[^1]));
            share = new(x.Share, y.Share);
            box.SizeDelta = new(x.Fixed, y.Fixed);
        }
        if (at != null) (corner, offset) = Place(at);
        // What grows with its content grows away from the edge that it hangs on; everything else turns and swells round its middle.
        if (pivot != null) box.Pivot = Point(pivot);
        else if (node.Get<FitSize>() != null) box.Pivot = corner;
        box.AnchorMin = corner * (Vector2.One - share);
        box.AnchorMax = box.AnchorMin + share;
        box.Anchored = offset - (corner - box.Pivot) * box.SizeDelta;
    }

    /// <summary>Reads a place such as "top left 24 -8": words for an edge or corner, then right and down.</summary>
    static (Vector2 Corner, Vector2 Offset) Place(string text)
    {
        var parts = Values.Items(text);
        int words = parts.TakeWhile(p => char.IsLetter(p[0])).Count();
        var numbers = Array.ConvertAll(parts[words..], Values.Number);
        if (numbers.Length is 1 or > 2) throw new FormatException($"\"{text}\" is no place such as \"top left 24 120\"");
        return (Point(string.Join(' ', parts[..words])), numbers.Length == 0 ? Vector2.Zero : new(numbers[0], -numbers[1]));
    }

    static float Corner(float anchorMin, float share) => share < 1 ? anchorMin / (1 - share) : 0.5f;

    static Vector2 Point(string words)
    {
        var at = new Vector2(0.5f);
        foreach (var word in words.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            switch (word)
            {
                case "left": at.X = 0; break;
                case "right": at.X = 1; break;
                case "top": at.Y = 1; break;
                case "bottom": at.Y = 0; break;
                case "middle": break;
                default:
                    var hint = Nearest.Hint(word, ["left", "right", "top", "bottom", "middle"]);
                    throw new FormatException($"\"{word}\" is no edge{hint}");
            }
        return at;
    }

    /// <summary>Reads a length: "400", "50%", "100%-48".</summary>
    static (float Share, float Fixed) Length(string text)
    {
        int percent = text.IndexOf('%');
        if (percent < 0) return (0, Values.Number(text));
        return (Values.Number(text[..percent]) / 100, percent == text.Length - 1 ? 0 : Values.Number(text[(percent + 1)..]));
    }
}
