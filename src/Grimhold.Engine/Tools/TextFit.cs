namespace Grimhold.Engine;

/// <summary>
/// Looks whether every text that is shown has the room it needs: that it keeps most of its size, stays in its place, on its
/// picture and in its list, and neither meets another text nor runs under a button.
/// </summary>
public static class TextFit
{
    const float Smallest = 0.8f; // what letters may shrink to
    const float Touch = 2; // design pixels that are too few to see
    const float Solid = 0.9f; // an alpha that hides what lies behind
    const float Close = 0.7f; // of the room between two lines of a text
    const float Blank = 0.25f; // of the height of letters

    public readonly record struct Fault(Label Label, string What);

    /// <summary>
    /// Something drawn, in the order of drawing. What a widget shows is one thing: its picture first, then what lies on it.
    /// </summary>
    readonly record struct Thing(Node Node, Rect Area, bool Hides, bool IsControl, Label? Label, List<Rect>? Lines)
    {
        /// <summary>The area with what a mask cuts off: a row that is half scrolled away is no smaller for that.</summary>
        public Rect Whole { get; init; }
    }

    /// <summary>Finds all texts on canvases that lack room.</summary>
    public static List<Fault> Find()
    {
        var faults = new List<Fault>();
        foreach (var canvas in World.Now.Canvases)
            if (canvas.DrawsApart) Find(canvas, canvas.Node, faults);
        return faults;
    }

    /// <summary>Finds the texts in a part of a canvas that lack room, as if the part stood there alone.</summary>
    public static List<Fault> Find(Node part)
    {
        var faults = new List<Fault>();
        if (part.GetAbove<Canvas>() is { } canvas) Find(canvas, part, faults);
        return faults;
    }

    static void Find(Canvas canvas, Node part, List<Fault> faults)
    {
        if (canvas.Node.Matrix.Determinant == 0) return;
        var things = new List<Thing>();
        Collect(part, canvas, canvas.Node.Matrix.Inverse(), null, things);
        for (int i = 0; i < things.Count; i++)
            if (things[i].Label is { } label && Wrong(things, i) is { } wrong) faults.Add(new(label, wrong));
    }

    // ---------------------------------------------------------------- what there is

    static void Collect(Node n, Canvas canvas, in Affine toCanvas, Rect? seen, List<Thing> things)
    {
        if (!n.IsActive || n.IsGone || n.Matrix.Determinant == 0 || n.Get<CanvasGroup>() is { Alpha: < 0.1f }) return;
        if (n.Get<Canvas>() is { DrawsApart: true } other && other != canvas) return;
        var m = toCanvas * n.Matrix;
        if (n.Box is { } box)
        {
            var area = box.Rect.Through(m);
            if (n.Get<Mask>() is not null) seen = seen?.Common(area) ?? area;
            var visible = seen?.Common(area) ?? area;
            foreach (var c in n.Components)
                if (c is Label { Tint.A: > 25, IsOn: true } label) AddText(label, m, seen, things);
                else if (c is Renderer { Tint.A: var alpha, IsOn: true } and (Image { Sprite: not null } or SolidRect))
                {
                    bool hides = alpha >= Solid * 255 || IsShade(c);
                    things.Add(new(n, visible, hides, n.Get<Control>() is not null, null, null) { Whole = area });
                }
        }
        foreach (var child in n.Children) Collect(child, canvas, toCanvas, seen, things);
    }

    /// <summary>Whether a component is the dark below a popup: what lies behind it isn't read now.</summary>
    static bool IsShade(Component c) => c is SolidRect && c.Get<Blocker>() is not null;

    static void AddText(Label label, in Affine m, Rect? seen, List<Thing> things)
    {
        var lines = new List<Rect>();
        label.AddLines(lines);
        Rect? all = null;
        for (int i = lines.Count - 1; i >= 0; i--)
        {
            var line = lines[i].Through(m);
            if (seen is { } view && !view.Contains(line.Centre)) lines.RemoveAt(i); // scrolled away
            else all = (lines[i] = line).With(all ?? line);
        }
        if (all is { } area) things.Add(new(label.Node, area, false, false, label, lines));
    }

    // ---------------------------------------------------------------- what is wrong with it

    static string? Wrong(List<Thing> things, int at)
    {
        var text = things[at];
        var label = text.Label!;
        if (label.ShrunkTo < Smallest - 0.005f) return $"shrinks to {label.ShrunkTo * 100:0} %";
        if (label.Node.Box is { } box && !label.Node.Components.OfType<FitSize>().Any())
        {
            var own = new List<Rect>();
            label.AddLines(own);
            var lines = own.Aggregate((a, b) => a.With(b));
            if (lines.Width > box.Size.X + Touch) return $"is {lines.Width - box.Size.X:0} wider than its place";
            if (lines.Height > box.Size.Y + Touch) return $"is {lines.Height - box.Size.Y:0} higher than its place";
        }
        if (CutOff(label) is > Touch and var cut) return $"loses {cut:0} at the side of its list";
        if (Frame(things, at) is { } frame)
        {
            float beyond = MathF.Max(MathF.Max(frame.Whole.Left - text.Area.Left, text.Area.Right - frame.Whole.Right),
                MathF.Max(frame.Whole.Bottom - text.Area.Bottom, text.Area.Top - frame.Whole.Top));
            if (beyond > Touch) return $"reaches {beyond:0} beyond \"{frame.Node.Name}\"";
        }
        for (int i = 0; i < things.Count; i++)
            if (i != at && Meet(things, i, at) && (things[i].Label is not null ? i < at : things[i].IsControl))
                return things[i].Label is { } other ? $"meets \"{other.Text}\" of {Named(other.Node)}" : $"meets {Named(things[i].Node)}";
        for (int i = 0; i < things.Count; i++)
            if (i != at && things[i].Label is { } near && Crowds(text.Lines!, things[i].Lines!)
                && Frame(things, i)?.Node == Frame(things, at)?.Node)
                return $"crowds \"{near.Text}\" of {Named(near.Node)}";
        for (int i = 0; i < at; i++)
            if (IsOfOtherCell(things[i], text) && RunOn(things[i].Lines!, text.Lines!)
                && !IsHidden(things, things[i].Area, things[i], i, things.Count))
                return $"runs on from \"{things[i].Label!.Text}\" beside it";
        return null;
    }

    /// <summary>How much of a text lies beside a list that scrolls only down: nobody can bring that into view.</summary>
    static float CutOff(Label label)
    {
        if (label.Node.GetAbove<ScrollList>() is not { IsHorizontal: false } list || list.Get<Mask>() is not { } mask) return 0;
        var lines = new List<Rect>();
        label.AddLines(lines);
        var (toList, view) = (list.Node.Matrix.Inverse() * label.Node.Matrix, list.Node.Box!.Rect);
        float beside = lines.Select(line => line.Through(toList)).Max(line => MathF.Max(view.Left - line.Left, line.Right - view.Right));
        return beside - mask.Margin;
    }

    /// <summary>
    /// Whether a text of several lines stands closer to another one than its own lines do to each other: then nobody sees what belongs
    /// together.
    /// </summary>
    static bool Crowds(List<Rect> lines, List<Rect> others)
    {
        float own = lines.SelectMany(_ => lines, Apart).Where(apart => apart > 0).DefaultIfEmpty().Min();
        return own > 0 && lines.SelectMany(_ => others, Apart).Any(apart => apart > -Touch && apart < own * Close);
    }

    /// <summary>How far apart two lines are, one above the other; below 0 if they aren't.</summary>
    static float Apart(Rect one, Rect two) => MathF.Min(one.Right, two.Right) - MathF.Max(one.Left, two.Left) > Touch
        ? MathF.Max(one.Bottom - two.Top, two.Bottom - one.Top) : float.NegativeInfinity;

    /// <summary>Whether a thing is the text that tells the same as another one in the next cell of a row.</summary>
    static bool IsOfOtherCell(in Thing thing, in Thing text) =>
        thing.Label is not null && thing.Node.Name == text.Node.Name && thing.Node.Parent != text.Node.Parent;

    /// <summary>Whether two texts stand on one line, hardly a blank apart, so that they read as one.</summary>
    static bool RunOn(List<Rect> texts, List<Rect> others)
    {
        foreach (var one in texts)
            foreach (var two in others)
            {
                float apart = MathF.Max(two.Left - one.Right, one.Left - two.Right);
                bool isOneLine = MathF.Min(one.Top, two.Top) - MathF.Max(one.Bottom, two.Bottom) > one.Height / 2;
                if (isOneLine && apart > -Touch && apart < one.Height * Blank) return true;
            }
        return false;
    }

    static string Named(Node n) => $"\"{n.Name}\"";

    /// <summary>Finds the picture that a text stands on.</summary>
    static Thing? Frame(List<Thing> things, int at)
    {
        for (int i = at - 1; i >= 0; i--)
            if (things[i] is { Label: null } thing && thing.Node.Holds(things[at].Node) && thing.Area.Contains(things[at].Area.Centre))
                return thing;
        return null;
    }

    static bool Meet(List<Thing> things, int a, int b)
    {
        var (back, front) = a < b ? (things[a], things[b]) : (things[b], things[a]);
        if (back.Node.Holds(front.Node) || front.Node.Holds(back.Node) || back.IsControl && Holds(back.Area, front.Area)) return false;
        foreach (var one in back.Lines ?? [back.Area])
            foreach (var two in front.Lines ?? [front.Area])
            {
                var common = one.Common(two);
                if (common.Width > Touch && common.Height > Touch && !IsHidden(things, common, back, Math.Min(a, b), Math.Max(a, b)))
                    return true;
            }
        return false;
    }

    /// <summary>Whether something solid lies between two things and hides the part that they share.</summary>
    static bool IsHidden(List<Thing> things, in Rect part, in Thing back, int from, int to)
    {
        for (int i = from + 1; i < to; i++)
            if (things[i] is { Hides: true, Area: var area } thing && !thing.Node.Holds(back.Node) && Holds(area, part)) return true;
        return false;
    }

    static bool Holds(in Rect area, in Rect part) =>
        area.Left <= part.Left && area.Right >= part.Right && area.Bottom <= part.Bottom && area.Top >= part.Top;
}
