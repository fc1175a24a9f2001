namespace Grimhold.Engine;

/// <summary>
/// Looks for pages that are much higher than what stands on them, or too small for it. A page is a picture that stops presses, like the
/// ground of a popup.
/// </summary>
public static class PageFit
{
    const float Usual = 80; // design pixels between two things, or from the last one to the edge
    const float Blank = 1 / 3f; // of the page, and too much
    // a frame as large as this part of the page holds other things, and fills nothing itself
    static readonly Vector2 ground = new(0.5f, 0.25f);

    /// <summary>Finds the pages on all canvases of which too much is blank, and what part of each that is.</summary>
    public static List<(Node Page, float Part)> Find()
    {
        var found = new List<(Node, float)>();
        foreach (var page in Pages())
            if (BlankPart(page, page.Box!.Rect) is > Blank and var part) found.Add((page, part));
        return found;
    }

    /// <summary>Finds the buttons and other controls whose middle lies beside the page that they belong to.</summary>
    public static List<Node> FindBeside()
    {
        var found = new List<Node>();
        foreach (var page in Pages()) FindBeside(page, page, found);
        return found;
    }

    static void FindBeside(Node n, Node page, List<Node> found)
    {
        foreach (var child in n.Children)
        {
            if (!IsShown(child) || child.Get<Mask>() is not null) continue; // what scrolls out of a list can't be seen
            if (child.Get<Control>() is null) FindBeside(child, page, found);
            else if (!page.Box!.Rect.Contains(child.Box!.Rect.Through(page.Matrix.Inverse() * child.Matrix).Centre)) found.Add(child);
        }
    }

    static List<Node> Pages()
    {
        var pages = new List<Node>();
        foreach (var canvas in World.Now.Canvases)
            if (canvas.DrawsApart) AddPages(canvas.Node, pages);
        return pages;
    }

    static void AddPages(Node n, List<Node> pages)
    {
        if (!IsShown(n)) return;
        if (n.Box is not null && n.Get<Blocker>() is not null && n.Get<Image>() is { Sprite.Slices.IsNone: false })
        {
            pages.Add(n); // a frame on a page may keep room for more
            return;
        }
        foreach (var child in n.Children) AddPages(child, pages);
    }

    static bool IsShown(Node n) =>
        n is { IsActive: true, IsGone: false } && n.Matrix.Determinant != 0 && n.Get<CanvasGroup>() is not { Alpha: < 0.1f };

    static float BlankPart(Node page, Rect area)
    {
        if (page.GetAbove<Canvas>() is { Node.Box: { } screen } canvas)
            area = Common(area, screen.Rect.Through(page.Matrix.Inverse() * canvas.Node.Matrix));
        if (area.Height <= 0) return 0;
        var filled = new List<(float Bottom, float Top)>();
        foreach (var child in page.Children)
            if (!Collect(child, page.Matrix.Inverse(), area, area.Size * ground, filled)) return 0;
        if (filled.Count == 0) return 0; // the ground of what lies beside it
        filled.Sort();
        filled.Add((area.Top, area.Top));
        float blank = 0, reached = area.Bottom;
        foreach (var (bottom, top) in filled)
        {
            blank += MathF.Max(0, bottom - reached - Usual);
            reached = MathF.Max(reached, top);
        }
        return blank / area.Height;
    }

    /// <summary>Collects the stretches of a page that something fills. False: something is still growing into its place.</summary>
    static bool Collect(Node n, in Affine toPage, Rect seen, Vector2 least, List<(float, float)> filled)
    {
        if (!n.IsActive || n.IsGone) return true;
        if (!IsShown(n)) return false;
        if (n.Box is { } box)
        {
            var area = box.Rect.Through(toPage * n.Matrix);
            var shown = Common(area, seen);
            if (n.Get<Mask>() is not null) seen = shown;
            if (shown.Height > 0 && n.Components.Any(c => Fills(c, area.Size, least))) filled.Add((shown.Bottom, shown.Top));
        }
        foreach (var child in n.Children)
            if (!Collect(child, toPage, seen, least, filled)) return false;
        return true;
    }

    /// <summary>The part that two areas share; only its height counts.</summary>
    static Rect Common(in Rect a, in Rect b)
    {
        float bottom = MathF.Max(a.Bottom, b.Bottom);
        return new(a.X, bottom, a.Width, MathF.Min(a.Top, b.Top) - bottom);
    }

    static bool Fills(Component c, Vector2 size, Vector2 least) => c switch
    {
        Label { IsOn: true, Text.Length: > 0 } => true,
        Image { IsOn: true, Sprite: { } sprite } => sprite.Slices.IsNone || size.X < least.X || size.Y < least.Y,
        _ => false
    };
}
