/*
 * Checks how pictures are measured, ordered and seen by the camera. No picture files are needed:
 * the constructor puts in a source that reads the size out of the name, and Dispose gives the old
 * one back, as Sprites.Source is static. PutSprite makes a renderer with a picture of 100 by 50,
 * and Same compares rectangles within a small tolerance. The tests then change nodes, the camera
 * or the screen and read the bounds, the drawing order or what was reported.
 */
namespace Grimhold.Tests;

public class DrawingTests : WorldTest
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so this still gets the source that was
    /// there before.
    /// </summary>
    readonly Func<string, PictureInfo?> source = Sprites.Source;

    public DrawingTests()
    {
        // "100x50": that size, the pivot on its lower edge.
        Sprites.Source = name => name.Split('x') is [var w, var h] && int.TryParse(w, out int width) && int.TryParse(h, out int height)
            ? new()
            {
                Name = name,
                Size = new(width, height),
                PixelWidth = width * 2,
                PixelHeight = height * 2,
                Pivot = new(width / 2f, height)
            }
            : null;
    }

    public override void Dispose()
    {
        Sprites.Source = source;
        base.Dispose();
    }

    static Camera PutCamera() => Put<Camera>();

    static SpriteRenderer PutSprite(Vector2 at, Node? parent = null)
    {
        var r = Put<SpriteRenderer>(parent: parent);
        r.Sprite = Sprites.Get("100x50");
        r.Node.Position = at;
        return r;
    }

    static void Same(Rect expected, Rect actual)
    {
        foreach (var (a, b) in new[] { (expected.X, actual.X), (expected.Y, actual.Y), (expected.Width, actual.Width),
            (expected.Height, actual.Height) })
            Assert.Equal(a, b, 0.001f);
    }

    [Fact]
    public void SpritesStandOnTheirPivotWhateverTheirSize()
    {
        const float unit = 1 / Camera.UnitPixels;
        var r = PutSprite(new(2, 3));
        // The pivot is in the middle of the lower edge, so half the width lies to the left of x =
        // 2 and the picture begins at y = 3.
        Same(new(2 - 50 * unit, 3, 100 * unit, 50 * unit), r.Bounds);
        r.Size = new(4, 1);
        Same(new(0, 3, 4, 1), r.Bounds);
        // The flip is about the pivot: what stood on y = 3 now hangs below it, from 2 to 3.
        r.FlipY = true;
        Same(new(0, 2, 4, 1), r.Bounds);
        r.FlipY = false;
        // A quarter turn to the left lays the picture to the left of its pivot: x from 1 to 2, and
        // the width of 4 becomes the height, from 1 to 5.
        r.Node.Rotation = 90;
        Same(new(1, 1, 1, 4), r.Bounds);
    }

    [Fact]
    public void ACopyTakesTheSizeOfItsNextPictureUnlessItsOwnWasSet()
    {
        var r = PutSprite(default);
        var copy = r.Copy();
        // The first renderer has its size from the picture alone, so the copy goes by the new
        // picture. Once Size is set by hand, that choice is copied and outlasts the change.
        copy.Sprite = Sprites.Get("200x50");
        Assert.Equal(200 / Camera.UnitPixels, copy.Size.X, 0.001f);
        r.Size = new(4, 1);
        copy = r.Copy();
        copy.Sprite = Sprites.Get("200x50");
        Assert.Equal(new(4, 1), copy.Size);
    }

    [Fact]
    public void OnACanvasAPictureMeasuresInDesignPixels()
    {
        var canvas = Put<Canvas>().Node;
        var r = PutSprite(default, parent: canvas);
        Same(new(-50, 0, 100, 50), r.LocalBounds);
        // Off the canvas the same picture is measured in world units again, so its size depends on
        // where its node hangs.
        r.Node.SetParent(null);
        Assert.Equal(100 / Camera.UnitPixels, r.LocalBounds.Width, 0.001f);
    }

    [Fact]
    public void LayerOrderAndDepthDecideWhatLiesOnTop()
    {
        SpriteRenderer Make(string name, SortingLayer layer, int order, float depth)
        {
            var r = PutSprite(default);
            r.Node.Name = name;
            r.SortingLayer = layer;
            r.Order = order;
            r.Node.Depth = depth;
            return r;
        }
        // The layer decides first, then Order, then Depth with the greater one further back, and
        // last the age: "near" and "alike" differ in nothing else. That is why "sky" stays at the
        // back in spite of its Order of 100.
        Make("cover", SortingLayer.Cover, -5, 0);
        Make("near", SortingLayer.Default, 0, -2);
        Make("far", SortingLayer.Default, 0, 3);
        var raised = Make("raised", SortingLayer.Default, 1, 9);
        Make("alike", SortingLayer.Default, 0, -2);
        Make("sky", SortingLayer.Background, 100, -50);
        var canvas = Put<Canvas>("canvas").Node;
        // The sprite does not appear in the list by itself. Its canvas stands there for it,
        // between the default layer and the cover.
        PutSprite(default, parent: canvas);
        Assert.Equal("sky far near alike raised canvas cover", Order());
        // A lower Order now puts it behind "far", whose Depth of 3 is less than its own 9.
        raised.Order = -1;
        Assert.Equal("sky raised far near alike canvas cover", Order());

        static string Order() => string.Join(' ', World.Now.Renderers.InOrder.Select(c => c.Node.Name));
    }

    sealed class Watcher : Component
    {
        public string Heard = "";
        protected override void OnStarted() => Heard += "started ";
        protected override void OnVisible() => Heard += "visible ";
        protected override void OnOutOfView() => Heard += "gone ";
    }

    [Fact]
    public void ObjectsHearWhenTheyComeIntoViewAndLeaveIt()
    {
        PutCamera();
        var enemy = Put<Watcher>();
        // The camera stands at the origin and sees 9 units up and down, so 20 is out of view and 5
        // is within it.
        enemy.Node.Position = new(0, 20);
        var figure = PutSprite(default, parent: enemy.Node); // the figure hangs below the one who listens
        Frame();
        Frame();
        Assert.Equal("started ", enemy.Heard);
        enemy.Node.Position = new(0, 5);
        Frame();
        Frame();
        Assert.Equal("started visible ", enemy.Heard);
        enemy.Node.Position = new(0, 20);
        Play(0.1);
        Assert.Equal("started visible gone ", enemy.Heard);

        // Reuse from a pool: off without a word, seen anew.
        enemy.Node.Position = default;
        Frame();
        enemy.Heard = "";
        // Off and on within one frame: no "gone" and no second "started", but "visible" comes
        // again.
        enemy.Node.IsOn = false;
        enemy.Node.IsOn = true;
        Frame();
        Frame();
        Assert.Equal("visible ", enemy.Heard);
        figure.IsOn = false;
        Frame();
        Assert.Equal("visible ", enemy.Heard);
    }

    [Fact]
    public void TheWindowShowsAtLeastTheDesignAndMoreOfTheWorldWhereItIsWider()
    {
        var camera = PutCamera();
        camera.Node.Position = new(1, 2);
        // The design is 10.125 by 18 units. A wider window keeps the 18 and shows 32 across; a
        // narrower one keeps the 10.125 and shows 10.125 * 1920 / 540 = 36 in height. All are
        // centred on the camera at (1, 2).
        foreach (var (size, view) in new[] { (new Vector2(1080, 1920), new Rect(-4.0625f, -7, 10.125f, 18)),
            (new(1920, 1080), new(-15, -7, 32, 18)), (new(540, 1920), new(-4.0625f, -16, 10.125f, 36)) })
        {
            Screen.Size = size;
            Same(view, camera.View);
            Assert.Equal(camera.View.Width, 2 * camera.HalfHeight * camera.Aspect, 0.001f);
            // Screen places count from the upper left corner, so zero is the view's left and top.
            Assert.Equal(new(view.X, view.Top), camera.ToWorld(Vector2.Zero));
            var there = camera.ToScreen(new(3, -1));
            Assert.Equal(3, camera.ToWorld(there).X, 0.001f);
            Assert.Equal(-1, camera.ToWorld(there).Y, 0.001f);
        }
        // The size is static and would otherwise stay at that of the last round.
        Screen.Size = new(1080, 1920);
        camera.Node.Destroy();
        // Compared with ==, because Assert.Null looks at the bare reference and asks no operator.
        Assert.True(Camera.Main == null);
    }

    [Fact]
    public void AShakeEndsExactlyWhereItBegan()
    {
        var camera = PutCamera();
        Camera.Shakes["test"] = new(0.3f, 0.4f);
        camera.Shake("test");
        Play(0.1);
        Assert.NotEqual(Vector2.Zero, camera.ShakeOffset);
        // By 0.5 s the shake is over, and the offset must be exactly zero, or the picture would
        // stay shifted a little after each one.
        Play(0.4);
        Assert.Equal(Vector2.Zero, camera.ShakeOffset);
        camera.Shake("no such shake");
        Assert.Contains("there is no camera shake \"no such shake\"", log);
    }

    [Fact]
    public void AnUnknownPictureIsAPlaceholderAndOneLineInTheLog()
    {
        ExpectError("ui/nothing");
        // Get answers with a placeholder, the same one each time, while Find answers with null.
        // All these calls together leave a single line in the log.
        Assert.True(Sprites.Get("ui/nothing").IsMissing);
        Assert.Same(Sprites.Get("ui/nothing"), Sprites.Get("ui/nothing"));
        Assert.Null(Sprites.Find("ui/nothing"));
        Assert.Single(log, "there is no picture \"ui/nothing\"");
    }
}
