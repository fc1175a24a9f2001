/*
 * Walks a canvas's nodes depth first, a node's own renderers before its children, so later
 * siblings cover earlier ones. Draw settles fade and whether to descend, DrawInside draws the
 * content and calls Draw for each child. The painter's Alpha and Opening carry group fades and
 * masks down the tree.
 */
namespace Grimhold.Engine;

/// <summary>Draws the widgets of a canvas in the order of its tree, with the groups and masks that lie between.</summary>
static class CanvasTree
{
    const float Overhang = 120; // badges and shadows of a cell may stand out of it

    public static void Draw(Canvas canvas, Painter to)
    {
        // Starts at the parent because Draw multiplies in the canvas node's own group; starting at
        // the node would fade it twice.
        to.Alpha = AlphaAbove(canvas.Node.Parent);
        Draw(canvas.Node, to, isTop: true);
        to.Alpha = 1;
    }

    static float AlphaAbove(Node? n)
    {
        float alpha = 1;
        for (; n is not null; n = n.Parent)
            if (n.Get<CanvasGroup>() is { IsOn: true } group) alpha *= group.Alpha;
        return alpha;
    }

    static void Draw(Node n, Painter to, bool isTop = false)
    {
        if (!n.IsActive || n.IsGone) return;
        // Put back at the end, so that this node's fade and mask don't reach its siblings.
        var (alpha, opening) = (to.Alpha, to.Opening);
        AppearsWhole? screen = null;
        bool isMine = true;
        foreach (var c in n.components)
            if (c is CanvasGroup { isEnabled: true } group) to.Alpha *= group.Alpha;
            else if (c is AppearsWhole { isEnabled: true } s) screen = s;
            else if (c is Canvas { isEnabled: true } other && !isTop) isMine = !other.DrawsApart;
        int first = to.Batch.Quads;
        // At alpha 0 the whole subtree is skipped, as is a nested canvas that draws apart.
        if (isMine && to.Alpha > 0)
            if (screen is null || to.Screen is not null) DrawInside(n, to);
            else screen.Draw(to);
        if (World.Now.Input.Lit is { } button && ReferenceEquals(button.Node, n)) to.Batch.Lighten(first);
        to.Alpha = alpha;
        to.Opening = opening;
    }

    /// <summary>Draws what the node itself shows, then what lies in it.</summary>
    internal static void DrawInside(Node n, Painter to)
    {
        Mask? mask = null;
        foreach (var c in n.components)
            if (c is Renderer { isEnabled: true } r) r.Draw(to);
            else if (c is Mask { isEnabled: true } m) mask = m;
        // Set after the node's own renderers have drawn, so the mask cuts only the children.
        if (mask != null && n.Box is { } box) to.Opening = to.Opening.With(box.Rect.Grown(mask.Margin).Through(to.View * n.Matrix));
        if (n.children is null || to.Opening.IsEmpty) return;
        bool isList = to.Opening.IsOn && n.Box is { CullsInside: true };
        foreach (var child in n.children)
            if (!isList || child.Box is not { } cell || to.Opening.Rect.Meets(cell.Rect.Grown(Overhang).Through(to.View * child.Matrix)))
                Draw(child, to);
    }
}
