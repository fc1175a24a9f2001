namespace Grimhold.Tests.Figures;

public class LookTests : FigureTest
{
    static Rig Square(string name, float size, float hatAt) => new()
    {
        Name = name,
        Kind = "kind",
        Feet = new(0, 100),
        Width = 100,
        Scale = 1,
        Parts =
        [
            Part("torso", 0, 50), Part("head", 0, 30, "torso", "angry") with
            {
                Looks = new Dictionary<string, PartLook> { [""] = Of(size), ["angry"] = Of(size * 2) },
            },
            Part("hat", 0, hatAt, "head"),
        ],
    };

    static PartLook Of(float size) => new(Sprites.Get("any"), new(-size / 2), new(size));

    (Figure, Figure) Two()
    {
        Clips.Forget();
        Clips.Source = name => name == "kind" ? Standing + "idle_bow 2 loop\n  torso x 0:0\nwalk 1 loop\n" : null;
        Rigs.Source = name => name switch { "small" => Square(name, 10, 20), "large" => Square(name, 40, 0), _ => null };
        var two = (Put("small"), Put("small"));
        Frame();
        return two;
    }

    public static TheoryData<string, Action<Figure>> Changes => new()
    {
        { "skin", f => f.Skin = "angry" },
        { "a part of another figure", f => f.Wear("head", "large") },
        { "an exchanged picture", f => f.Exchange("hat", Sprites.Get("a large hat")) },
        { "another figure", f => f.Look = "large" },
    };

    [Theory, MemberData(nameof(Changes), DisableDiscoveryEnumeration = true)]
    public void A_change_of_looks_touches_this_figure_only(string what, Action<Figure> change)
    {
        var (changed, other) = Two();
        var before = other.LocalBounds;
        change(changed);
        Frame();
        Assert.NotEqual(before, changed.LocalBounds);
        Assert.Equal(before, other.LocalBounds);

        // A copy looks like its model, also of a figure that was dressed at run time.
        if (what == "an exchanged picture") return;
        var copy = changed.Copy();
        Frame();
        Assert.Equal(changed.LocalBounds, copy.LocalBounds);
    }

    [Fact]
    public void Own_parts_come_back()
    {
        var (f, other) = Two();
        f.Wear("head", "large");
        f.Exchange("hat", Sprites.Get("a large hat"));
        f.Skin = "angry";
        f.Wear("head", null);
        f.ResetParts();
        f.Skin = "";
        Assert.Equal(other.LocalBounds, f.LocalBounds);
    }

    [Fact]
    public void Another_skeleton_goes_on_with_what_it_can_do()
    {
        var (f, _) = Two();
        f.Play("walk", loop: true);
        f.Look = "large";
        Play(0.5);
        Assert.Equal("walk", f.Playing());
        f.Look = "unknown";
        Frame();
        Assert.Equal(default, f.LocalBounds);
        Assert.Single(log, l => l.Contains("unknown"));
    }

    [Fact]
    public void The_kind_of_weapon_picks_the_clips()
    {
        var (f, other) = Two();
        Assert.Equal(1, f.LengthOf("idle"));
        f.Weapon = "bow";
        Assert.Equal(2, f.LengthOf("idle"));
        Assert.Equal(1, f.LengthOf("walk"));
        Assert.Equal("idle", f.Playing());
        Assert.Equal(1, other.LengthOf("idle"));
    }
}
