/*
 * Presses at 1600 by 900, changes the window to 540 by 960 before letting go, and checks that the
 * hero or the skill lands where the finger is then. Positions must therefore be worked out from
 * the current size and not kept from the press.
 */
namespace Grimhold.Tests.Pvp;

/// <summary>Windows that change their shape while a finger is down.</summary>
public class ResizeTests : DuelTest
{
    static void Resize(int width, int height)
    {
        Screen.Size = new(width, height);
        Frame();
        Frame();
    }

    [Fact]
    public void AHeroWhoIsDraggedMeanwhileLandsUnderTheFinger()
    {
        AtBoard("1:80:3 2:80:3 3:80:3 4:80:3");
        Resize(1600, 900);
        Pointer.Press(Pointer.PixelOf(Widget("Duelist1")));
        Frame();
        Pointer.Move(Screen.Size / 2);
        Frame();
        Resize(540, 960);
        // The design's units times Screen.Scale give pixels; the check below divides by it again
        // and compares in units.
        var place = new Vector2(442, 927) * Screen.Scale; // a free tile, in the middle column of a window of the design's shape
        Pointer.Move(place);
        Frame();
        Pointer.Release(place);
        Play(0.6);
        var now = Camera.Main!.ToScreen(Widget("Duelist1").WorldPosition) / Screen.Scale;
        Assert.InRange(Vector2.Distance(now, new(442, 927)), 0, 60);
        Do("expect lblNumbHero 4/4");
    }

    [Fact]
    public void ASkillThatIsAimedMeanwhileGoesWhereTheFingerIs()
    {
        Do("stage 4 3 3:8:4:11", "ceasefire", "wait until readdyFXObj", "wait 1");
        Resize(1600, 900);
        Pointer.Press(Pointer.PixelOf(Widget("SkillButton#1")));
        Frame();
        Pointer.Move(Screen.Size / 2);
        Frame();
        Resize(540, 960);
        // Given in pixels, without Screen.Scale, so the tolerance of 40 below is in pixels too.
        var place = new Vector2(270, 410);
        Pointer.Move(place);
        Frame();
        Pointer.Release(place);
        Do("wait until HailRing");
        var ring = Camera.Main!.ToScreen(Widget("HailRing").WorldPosition);
        Assert.InRange(Vector2.Distance(ring, place), 0, 40);
    }
}
