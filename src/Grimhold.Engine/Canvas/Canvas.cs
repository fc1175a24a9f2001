namespace Grimhold.Engine;

/// <summary>
/// The root of widgets: a box of 1080 x 1920 design pixels in the middle of the window, whatever its size. Its tree is drawn
/// in order, parents first, as one thing among the world's renderers.
/// A canvas lies in the world, right before its camera: so places of widgets and of figures can be compared and exchanged,
/// and both are found under Camera.ToWorld of the pointer. Box and Position measure in design pixels as ever.
/// </summary>
public sealed class Canvas : Layered
{
    public static readonly Vector2 Size = new(1080, 1920);

    Vector2 window; // that those who hug its edges were placed for

    /// <summary>The camera before which the canvas lies. None means the main camera; without any the canvas stays where it is.</summary>
    public Camera? Camera;

    /// <summary>A canvas below another one is drawn in that one's order, unless its layer or its order is changed.</summary>
    public Canvas()
    {
        SortingLayer = SortingLayer.Canvas;
        canvas = this;
    }

    /// <summary>Whether the canvas stands in the world like any other object instead of before a camera.</summary>
    public bool IsInWorld { get; set; }

    /// <summary>Makes a node that is a canvas; it still has to be put into a scene.</summary>
    public static Node Make(string name)
    {
        var node = new Node(name);
        node.Add<Box>().Size = Size;
        node.Add<Canvas>();
        return node;
    }

    /// <summary>Whether this canvas is part of another one.</summary>
    public bool IsNested => Node.Parent?.GetAbove<Canvas>() is not null;

    /// <summary>Whether the canvas has a place of its own among all that is drawn; else it is part of the canvas above.</summary>
    internal bool DrawsApart => !IsNested || SortingLayer != SortingLayer.Canvas || Order != 0;

    /// <summary>The canvas whose place before the camera decides about this widget's; none in the world.</summary>
    internal static Canvas? RootOf(Node n)
    {
        Canvas? root = null;
        for (var p = n; p is not null; p = p.Parent) root = p.Get<Canvas>() ?? root;
        return root;
    }

    /// <summary>Turns a pixel of the window into the place where the widgets under it stand; ToScreen turns it back.</summary>
    internal Vector2 ToWorld(Vector2 pixel)
    {
        if (RootOf(Node) is { IsInWorld: false } root) return root.Node.ToWorld(Screen.ToDesign(pixel));
        if (View is { } view) return view.ToWorld(pixel);
        return Vector2.Zero;
    }

    internal Vector2 ToScreen(Vector2 world)
    {
        if (RootOf(Node) is { IsInWorld: false } root) return Screen.ToPixel(root.Node.ToOwn(world));
        if (View is { } view) return view.ToScreen(world);
        return Vector2.Zero;
    }

    Camera? View => Camera.OrNull() ?? Engine.Camera.Main;

    protected internal override void OnCreated()
    {
        if (!IsInWorld && !IsNested) (Node.Box ?? Node.Add<Box>()).Size = Size;
    }

    protected internal override void OnEnabled()
    {
        World.Now.Canvases.Add(this);
        Follow();
    }

    protected internal override void OnDisabled() => World.Now.Canvases.Remove(this);

    protected internal override void Draw(Painter to) => CanvasTree.Draw(this, to);

    /// <summary>Puts the canvas before its camera and makes it as large as what that shows.</summary>
    internal void Follow()
    {
        if (window != Screen.Size)
        {
            window = Screen.Size;
            PlaceAtWindow(Node);
        }
        if (IsInWorld || IsNested) return;
        var camera = View;
        if (camera is null && Node.Scale != Vector2.One) return;
        float scale = (camera?.HalfHeight ?? 9) / (Size.Y / 2);
        var above = Node.Parent?.WorldScale ?? Vector2.One;
        Node.Scale = above.X == 0 || above.Y == 0 ? new(scale) : new Vector2(scale) / above;
        Node.WorldPosition = camera?.Node.WorldPosition ?? Vector2.Zero;
    }

    /// <summary>
    /// The whole window, as a widget of this canvas sees it that hangs under this parent. How parents are scaled does not count: they
    /// may be popping up at the moment.
    /// </summary>
    internal Rect WindowIn(Node parent)
    {
        var area = Screen.Area;
        for (var n = parent; n is not null && !ReferenceEquals(n, Node); n = n.Parent)
            area = new(area.X - n.X, area.Y - n.Y, area.Width, area.Height);
        return area;
    }

    static void PlaceAtWindow(Node n)
    {
        if (n.Box is { ToWindow: true } box) box.Refresh();
        foreach (var child in n.ChildList) PlaceAtWindow(child);
    }
}

public sealed partial class World
{
    internal readonly List<Canvas> Canvases = [];

    /// <summary>Puts canvases before their cameras, and their widgets into place; called before drawing.</summary>
    void LayOut()
    {
        for (int i = 0; i < Canvases.Count; i++)
        {
            var canvas = Canvases[i];
            canvas.Follow();
            if (canvas.Node.layoutDirty) Layouts.Run(canvas.Node);
        }
    }
}
