/*
 * Checks what a figure looks like after its skin, parts, pictures, rig or weapon kind change, and
 * that a second figure of the same rig stays as it was. Two() installs made-up rigs and clips and
 * puts down twins; a test alters one and compares LocalBounds or clip lengths with the other. The
 * sources have to be in place before a figure is put down, since its rig is found by name through
 * them.
 */
namespace Grimhold.Tests.Figures;

public class LookTests : FigureTest
{
    /// <summary>
    /// The pictures differ in size so that a change shows in the bounds: the plain head is 2 × size
    /// wide and the angry one 3 × size, so 20 against 30 for "small".
    /// </summary>
    RigInfo Person(string name, float size, float hatAt) => Rig(name,
        Part("torso", 50, 50),
        Part("head", 50, 30, "torso", look: Picture(-size, -size, 2 * size, size), angry: Picture(-size, -size, 3 * size, size)),
        Part("hat", 50, hatAt, "head"));

    (Figure, Figure) Two()
    {
        Rigs.Forget();
        // Only idle has a variant for the bow, 2 s long; walk has none, which lets a test see the
        // fall back to the plain clip.
        Clips.Source = name => name == "kind" ? Standing + "idle_bow 2 loop\n  torso x 0:0\nwalk 1 loop\n" : null;
        Rigs.Source = name => name switch { "small" => Person(name, 10, 20), "large" => Person(name, 40, 0), _ => null };
        var two = (Put("small"), Put("small"));
        Frame();
        return two;
    }

    Sprite LargeHat => Sprites.Get(Picture(-50, -50, 100, 100).Name);

    public static TheoryData<string, Action<Figure, LookTests>> Changes => new()
    {
        { "skin", (f, _) => f.Skin = "angry" },
        { "a part of another figure", (f, _) => f.Wear("head", "large") },
        { "an exchanged picture", (f, test) => f.Exchange("hat", test.LargeHat) },
        { "another figure", (f, _) => f.Look = "large" },
    };

    [Theory, MemberData(nameof(Changes), DisableDiscoveryEnumeration = true)]
    public void AChangeOfLooksTouchesThisFigureOnly(string what, Action<Figure, LookTests> change)
    {
        var (changed, other) = Two();
        var before = other.LocalBounds;
        change(changed, this);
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
    public void OwnPartsComeBack()
    {
        var (f, other) = Two();
        f.Wear("head", "large");
        f.Exchange("hat", LargeHat);
        f.Skin = "angry";
        // Null or an empty skin takes a change back. The part goes before the skin and picture, so
        // these must survive its removal until they are undone themselves.
        f.Wear("head", null);
        f.Exchange("hat", null);
        f.Skin = "";
        Assert.Equal(other.LocalBounds, f.LocalBounds);
    }

    [Fact]
    public void AnotherSkeletonGoesOnWithWhatItCanDo()
    {
        var (f, _) = Two();
        f.Play("walk", loop: true);
        f.Look = "large";
        Play(0.5);
        Assert.Equal("walk", f.Playing());
        // A name without a rig leaves empty bounds and a single line in the log, rather than an
        // exception.
        f.Look = "unknown";
        Frame();
        Assert.Equal(default, f.LocalBounds);
        Assert.Single(log, l => l.Contains("unknown"));
    }

    [Fact]
    public void TheKindOfWeaponPicksTheClips()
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
