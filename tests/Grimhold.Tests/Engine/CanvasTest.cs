namespace Grimhold.Tests.Engine;

/// <summary>Base of tests of widgets on an empty canvas, with a list of what was heard of them.</summary>
public abstract class CanvasTest : WorldTest
{
    protected readonly Node canvas;
    protected readonly List<string> heard = [];

    protected CanvasTest() => canvas = Scene.Add(Canvas.Make("Canvas"));

    protected T Add<T>(string name, float x = 0, float y = 0, float width = 200, float height = 100, Node? parent = null)
        where T : Component, new()
    {
        var node = new Node(name);
        node.Add<Box>().Size = new(width, height);
        var c = node.Add<T>();
        node.SetParent(parent ?? canvas, keepWorldPlace: false);
        node.Position = new(x, y);
        return c;
    }

    /// <summary>What was heard since this was last asked.</summary>
    protected string Heard()
    {
        var all = string.Join(", ", heard);
        heard.Clear();
        return all;
    }

    protected static Vector2 At(float x, float y) => Screen.ToPixel(new(x, y));
}
