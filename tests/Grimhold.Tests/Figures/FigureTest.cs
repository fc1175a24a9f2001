namespace Grimhold.Tests.Figures;

/// Figures of a few square parts that move by clips written in the test. One unit of the drawing is one pixel on a canvas.
public abstract class FigureTest : WorldTest
{
    protected const string Standing = "idle 1 loop\n  torso x 0:0\n";

    readonly Func<string, Rig?> rigs = Rigs.Source;
    readonly Func<string, string?> clips = Clips.Source;

    protected FigureTest() => Rigs.Forget();

    public override void Dispose()
    {
        (Rigs.Source, Clips.Source) = (rigs, clips);
        Rigs.Forget();
        Clips.Forget();
        base.Dispose();
    }

    /// A square of 10 units round its pivot.
    protected static FigurePart Part(string id, float x, float y, string? parent = null, params string[] skins) =>
        new(id, parent, new(x, y), false, 0, new[] { "" }.Concat(skins).ToDictionary(s => s, s => new PartLook(Sprites.Get(id + s), new(-5), new(10))));

    protected static Figure Make(string clips, params FigurePart[] parts)
    {
        Clips.Forget();
        Clips.Source = name => name == "kind" ? clips : null;
        Rigs.Source = name => new() { Name = name, Kind = "kind", Feet = new(0, 100), Width = 100, Scale = 1, Parts = parts };
        return Put();
    }

    protected static Figure Put(string look = "one")
    {
        var node = new Node(look);
        node.Add(new Figure { Look = look });
        Scene.Add(node);
        return node.Get<Figure>()!;
    }

    /// Middle of what is drawn, in units of the drawing but counted up and from between the feet.
    protected static Vector2 Middle(Figure f) => f.LocalBounds.Centre / f.Unit;

    protected static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 0.3f, $"expected {expected}, found {actual}");
}
