namespace Grimhold.Tests.Figures;

/// <summary>
/// Base of tests with figures of a few square parts, which move by clips written in the test. One unit of the drawing is 0.6 pixels on a
/// canvas.
/// </summary>
public abstract class FigureTest : WorldTest
{
    protected const string Standing = "idle 1 loop\n  torso x 0:0\n";

    readonly Func<string, RigInfo?> rigs = Rigs.Source;
    readonly Func<string, string?> clips = Clips.Source;
    readonly Func<string, PictureInfo?> pictures = Sprites.Source;
    readonly Dictionary<string, PictureInfo> drawn = [];

    protected FigureTest()
    {
        Rigs.Forget();
        Sprites.Source = drawn.GetValueOrDefault;
    }

    public override void Dispose()
    {
        Rigs.Source = rigs;
        Clips.Source = clips;
        Sprites.Source = pictures;
        Rigs.Forget();
        base.Dispose();
    }

    /// <summary>A picture whose left, upper edge and size count from the joint.</summary>
    protected PictureInfo Picture(float left, float top, float width, float height)
    {
        var name = $"test {left} {top} {width} {height}";
        return drawn[name] = new()
        {
            Name = name,
            Size = new(500),
            Pivot = new(100),
            Offset = new(100 + left, 100 + top),
            PixelWidth = (int)(2 * width),
            PixelHeight = (int)(2 * height),
        };
    }

    /// <summary>A part of a figure: a square of 10 units round its joint unless there are pictures for it.</summary>
    protected RigPart Part(string id, float x, float y, string parent = "all", float hang = 0, PictureInfo? look = null,
        PictureInfo? angry = null)
    {
        var looks = new Dictionary<string, PictureInfo> { [""] = look ?? Picture(-5, -5, 10, 10) };
        if (angry != null) looks["angry"] = angry;
        return new() { Id = id, Parent = parent, Pivot = new(x, y), Hang = hang, Looks = looks };
    }

    /// <summary>A figure whose feet stand at 50, 100.</summary>
    protected static RigInfo Rig(string name, params RigPart[] parts) =>
        new() { Name = name, Kind = "kind", Size = new(100, 114), Ground = 100, Parts = parts };

    protected static Figure Make(string clips, params RigPart[] parts)
    {
        Rigs.Forget();
        Clips.Source = name => name == "kind" ? clips : null;
        Rigs.Source = name => Rig(name, parts);
        return Put("one");
    }

    protected static Figure Put(string look)
    {
        var node = new Node(look);
        node.Add(new Figure { Look = look });
        Scene.Add(node);
        return node.Get<Figure>()!;
    }

    /// <summary>What is drawn, in units of the drawing from between the feet, but counted up.</summary>
    protected static Rect Drawn(Figure f) => f.LocalBounds.Through(Affine.Of(default, 0, new(1 / (0.6f * f.Unit))));

    protected static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 0.3f, $"expected {expected}, found {actual}");
}
