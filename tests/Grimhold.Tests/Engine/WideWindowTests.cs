namespace Grimhold.Tests.Engine;

/// <summary>Tests of what windows show that are wider than the design.</summary>
public class WideWindowTests : CanvasTest
{
    static void Resize(int width, int height)
    {
        Screen.Size = new(width, height);
        Frame();
    }

    [Fact]
    public void AWidgetLeavesTheColumnAsFarAsThereIsRoomAndComesBack()
    {
        var far = Add<Outward>("far", 400, 300);
        far.by = new(160, -116);
        far.larger = 1.2f;
        var all = Add<Outward>("all", 0, 100);
        all.by = new(1140, 0);
        all.needs = 1160;
        Frame();
        (Vector2, float, bool) Far() => (Vector2.Round(far.Node.Position), far.Node.Scale.X, far.IsOut);
        (float, bool) All() => (all.Node.Position.X, all.IsOut);

        Resize(1920, 1080);
        Assert.Equal((new(560, 416), 1.2f, true), Far());
        Assert.Equal((1140f, true), All());
        Resize(1288, 1920); // half of the way: still before the column, whose top bar it would reach
        Assert.Equal((new(480, 300), 1f, false), Far());
        Assert.Equal((0f, false), All());
        far.Node.Position += new Vector2(0, 50); // moved meanwhile
        Resize(608, 1080);
        Assert.Equal((new(400, 350), 1f, false), Far());
    }

    [Fact]
    public void ATextIsSeenIfThereIsRoomForItOrIfThereIsNone()
    {
        var (caption, fade) = (Add<Label>("caption"), Add<Label>("fade"));
        caption.Node.Add<ShownByRoom>().from = 490;
        fade.Node.Add<ShownByRoom>().below = 1;
        foreach (var (width, height, shown) in new[] { (1080, 1920, (false, true)), (608, 1080, (false, true)), (1024, 768, (true, false)),
            (900, 1200, (false, false)) })
        {
            Resize(width, height);
            Assert.Equal(shown, (caption.IsOn, fade.IsOn));
        }
    }

    /// <summary>
    /// Without that they would come a moment after their picture. A window of 608 x 1080 is wider than the design by a fraction, and needs
    /// none.
    /// </summary>
    [Theory]
    [InlineData(1600, 900, "town, town/left, town/right")]
    [InlineData(608, 1080, "town")]
    public void APictureBringsItsSidesOnlyWhereTheyAreSeen(int width, int height, string needed)
    {
        var source = Sprites.Source;
        Sprites.Source =
            name => new() { Name = name, Size = name == "town" ? Canvas.Size : new(1760, 1920), PixelWidth = 9, PixelHeight = 9 };
        try
        {
            var picture = Add<Image>("picture");
            picture.Sprite = Sprites.Get("town");
            Screen.Size = new(width, height);
            List<Sprite> all = [];
            ((IUsesSprites)picture).AddSprites(all);
            Assert.Equal(needed, string.Join(", ", all.Select(sprite => sprite.Name)));
        }
        finally { Sprites.Source = source; }
    }
}
