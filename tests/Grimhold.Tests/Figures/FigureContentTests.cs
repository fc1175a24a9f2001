/*
 * Steps each figure through each of its clips in frames of 0.05 seconds and collects what is
 * logged, to find broken content.
 */
namespace Grimhold.Tests.Figures;

/// <summary>Tests of all figures of the game with all that they can do.</summary>
public class FigureContentTests : WorldTest
{
    [Fact]
    public void EveryFigurePlaysAllItsClips()
    {
        int count = 0;
        foreach (var rig in PictureFiles.AllRigs)
        {
            var f = Put<Figure>();
            f.Look = rig.Name;
            foreach (var clip in Clips.Of(rig.Name, rig.Kind).Keys)
            {
                f.Play(clip);
                for (float t = 0; t < f.LengthOf(clip); t += 0.05f)
                {
                    Frame(0.05);
                    var b = f.LocalBounds;
                    // A sum is finite only if no term is infinite or NaN, so one check covers all
                    // four.
                    Assert.True(float.IsFinite(b.X + b.Y + b.Width + b.Height) && b.Width < 25 && b.Height < 25, $"{rig.Name} {clip}: {b}");
                }
            }
            f.Node.DestroyNow();
            count++;
        }
        // The minimum of 80 keeps an empty or shortened list from passing.
        Assert.True(count >= 80 && log.Count == 0, $"{count} figures\n" + string.Join("\n", log));
    }
}
