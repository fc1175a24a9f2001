/*
 * Decodes each sound to 16-bit samples and measures it for clipping, clicks and a silent start.
 * All() yields the decoded sounds one at a time, and Loudest and LargestStep supply the figures
 * that the test compares with its limits. Looping sounds are judged at their seam, the others at
 * their beginning and end.
 */
namespace Grimhold.Tests.Content;

/// <summary>What nobody has listened to is at least measured: every sound and piece of music, as the game plays it.</summary>
public class SoundFilesTests
{
    const int Full = short.MaxValue;
    static readonly string[] music = ["home", "battle_1", "battle_2", "duel", "knife_game"];

    static IEnumerable<(string Name, bool Loops, int Channels, short[] Samples)> All() => ContentFiles.List("sounds").Select(path =>
    {
        using var file = new SoundReader(new MemoryStream(ContentFiles.Bytes(path)!));
        // Length counts sample frames, each with one sample per channel, interleaved.
        var samples = new short[file.Length * file.Channels];
        file.Read(samples);
        var name = Path.GetFileNameWithoutExtension(path);
        return (name, name.EndsWith("_loop") || music.Contains(name), file.Channels, samples);
    });

    static int Loudest(ReadOnlySpan<short> samples)
    {
        int top = 0;
        // Widened to int first, because Math.Abs throws on the short -32768.
        foreach (short sample in samples) top = Math.Max(top, Math.Abs((int)sample));
        return top;
    }

    static int LargestStep(short[] samples, int channels, int from, int to)
    {
        int top = 0;
        for (int i = from; i < to; i++)
            top = Math.Max(top, Math.Abs(samples[(i + channels) % samples.Length] - samples[i % samples.Length]));
        return top;
    }

    [Fact]
    public void NoneClipsOrClicksAndAllAreHeardAtOnce()
    {
        const int soon = 441 * 3; // 30 ms
        // Faults are collected so that one run names them for the whole set of sounds.
        List<string> faults = [];
        foreach (var (name, loops, channels, x) in All())
        {
            int top = Loudest(x), around = 2205 * channels;
            if (top > 0.9 * Full) faults.Add($"{name} comes close to clipping: {top}");
            if (loops)
            {
                // The step from the last sample to the first is like those around it.
                int seam = LargestStep(x, channels, x.Length - channels, x.Length),
                    usual = Math.Max(LargestStep(x, channels, x.Length - around, x.Length - channels), LargestStep(x, channels, 0, around));
                if (seam > usual * 1.2) faults.Add($"{name} clicks where it comes round: {seam}, around it {usual}");
                // A loop has no edges, so the checks below do not apply to it.
                continue;
            }
            double blow = 0.2 * LargestStep(x, channels, 0, Math.Min(around, x.Length - channels)); // no click is heard before it
            // The first frame may reach 2% of full scale, about 655, or a fifth of the largest
            // step near the start if that is more, so a sharp attack may start abruptly.
            if (Loudest(x.AsSpan(0, channels)) > Math.Max(0.02 * Full, blow))
                faults.Add($"{name} begins with a click: {x[0]}");
            if (Loudest(x.AsSpan(x.Length - channels)) > 0.001 * Full) faults.Add($"{name} ends with a click: {x[^1]}");
            if (Loudest(x.AsSpan(0, Math.Min(x.Length, soon * channels))) < 0.005 * top) faults.Add($"{name} begins with silence");
        }
        Assert.Empty(faults);
    }
}
