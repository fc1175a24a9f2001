/*
 * Turns a finished sound into figures for loudness, peak, attack and tone balance, without
 * changing it. Moment and Whole share one path: Energy weighs and sums steps of 100 ms, Blocks
 * joins them to 400 ms, and Lufs turns power into a level. Balance sums the windows that Spectrum
 * yields through Fourier, while Peak and Attack read the samples directly.
 */
namespace Grimhold.Content;

/// <summary>Measures what ears would judge, as numbers.</summary>
static class Measure
{
    /// <summary>Energy of each 100 ms, weighted as the ear weighs tones (ITU-R BS.1770).</summary>
    static double[] Energy(Sound s)
    {
        int hop = Sound.Rate / 10;
        // Rounds up, so a last part step counts: 250 ms gives 3 steps and 3 empty ones.
        var e = new double[(s.Length + hop - 1) / hop + 3];
        // The first filter lifts the highs by about 4 dB, the second cuts below about 38 Hz. Both
        // are worked out from Sound.Rate.
        double k = Math.Tan(Math.PI * 1681.974450955533 / Sound.Rate), v = Math.Pow(10, 3.999843853973347 / 20),
            vb = Math.Pow(v, .4996667741545416), q = .7071752369554196, a = 1 + k / q + k * k;
        double k2 = Math.Tan(Math.PI * 38.13547087602444 / Sound.Rate), q2 = .5003270373238773, c = 1 + k2 / q2 + k2 * k2;
        double[] b1 = [(v + vb * k / q + k * k) / a, 2 * (k * k - v) / a, (v - vb * k / q + k * k) / a],
            a1 = [2 * (k * k - 1) / a, (1 - k / q + k * k) / a], a2 = [2 * (k2 * k2 - 1) / c, (1 - k2 / q2 + k2 * k2) / c];
        double part = s.Mono ? .71 : 1;                   // the engine plays one channel on two speakers, at 0.6 each
        foreach (var x in s.Mono ? [s.L] : new[] { s.L, s.R })
        {
            double x1 = 0, x2 = 0, y1 = 0, y2 = 0, z1 = 0, z2 = 0;
            for (int i = 0; i < x.Length; i++)
            {
                double y = b1[0] * x[i] + b1[1] * x1 + b1[2] * x2 - a1[0] * y1 - a1[1] * y2, z = y - 2 * y1 + y2 - a2[0] * z1 - a2[1] * z2;
                // Older values move first; the other way round, the last two would become equal.
                x2 = x1;
                x1 = x[i];
                y2 = y1;
                y1 = y;
                z2 = z1;
                z1 = z;
                e[i / hop + 3] += z * z / hop * part;    // three empty steps in front: a click counts as 400 ms too
            }
        }
        return e;
    }

    /// <summary>
    /// Blocks overlap by 300 ms. A click within one step fills a quarter of each block it touches,
    /// so it reads 6 dB below that step's own level.
    /// </summary>
    static double[] Blocks(Sound s)
    {
        var e = Energy(s);
        return [.. Enumerable.Range(0, e.Length - 3).Select(i => (e[i] + e[i + 1] + e[i + 2] + e[i + 3]) / 4)];
    }

    /// <summary>
    /// The floor of 1e-12 keeps silence finite, at about -120.7.
    /// </summary>
    static double Lufs(double power) => -.691 + 10 * Math.Log10(Math.Max(power, 1e-12));

    /// <summary>The loudness of the loudest 400 ms: for effects.</summary>
    public static double Moment(Sound s) => Lufs(Blocks(s).Max());

    /// <summary>Loudness of a whole piece, quiet places left out.</summary>
    public static double Whole(Sound s)
    {
        // Skips the three blocks that contain empty steps, so the piece must last over 300 ms and
        // rise above -70 somewhere.
        var b = Blocks(s)[3..].Where(p => Lufs(p) > -70).ToArray();
        // A tenth of the mean power is 10 dB below it. Powers of 1, 1 and .01 set the gate at
        // .067, and the last is left out.
        double gate = b.Average() / 10;
        return Lufs(b.Where(p => p > gate).Average());
    }

    /// <summary>Highest peak between the samples too, in dB.</summary>
    public static double Peak(Sound s)
    {
        double top = 0;
        foreach (var x in new[] { s.L, s.R })
            for (int i = 0; i < x.Length; i++)
            {
                top = Math.Max(top, Math.Abs(x[i]));
                // Interpolating is slow, so only samples within 70 % of the highest peak so far
                // are looked at more closely.
                if (Math.Abs(x[i]) < top * .7) continue;
                for (int part = 1; part < 4; part++)
                {
                    double sum = 0;
                    for (int k = -8; k < 8; k++)
                    {
                        // Never 0, as part / 4 is no whole number, and below 9, where the window
                        // closes.
                        double d = part / 4.0 - k;
                        if (i + k >= 0 && i + k < x.Length)
                            sum += x[i + k] * Math.Sin(Math.PI * d) / (Math.PI * d) * (.5 + .5 * Math.Cos(Math.PI * d / 9));
                    }
                    top = Math.Max(top, Math.Abs(sum));
                }
            }
        // Silence gives minus infinity.
        return 20 * Math.Log10(top);
    }

    /// <summary>Time from the first audible sample to the loudest 5 ms, in ms.</summary>
    public static double Attack(Sound s)
    {
        int w = Sound.Rate / 200;
        var e = Enumerable.Range(0, s.Length / w).Select(i => s.L.Skip(i * w).Take(w).Sum(v => (double)v * v)).ToArray();
        double top = e.Max();
        // Starts 40 dB below the loudest window and ends at the first with half its energy.
        // Windows 2 and 10 give 40 ms; silence finds neither and gives 0.
        int first = Array.FindIndex(e, v => v > top * 1e-4);
        return (Array.FindIndex(e, v => v > top * .5) - first) * 5;
    }

    /// <summary>Share of the energy below 120 Hz, to 500, to 2000, to 6000 and above, in percent, and the centre of it all.</summary>
    public static (int[] Share, int Centre) Balance(Sound s)
    {
        var edges = new[] { 120.0, 500, 2000, 6000, 1e9 };
        var sum = new double[5];
        double all = 0, log = 0;
        // Starts at tone 2, because the window smears a constant offset into tone 1, and tone 0
        // has no logarithm.
        foreach (var p in Spectrum(s, 4096, 2048))
            for (int i = 2; i < p.Length; i++)
            {
                double f = i * Sound.Rate / 4096.0;
                sum[Array.FindIndex(edges, e => f < e)] += p[i];
                all += p[i];
                log += p[i] * Math.Log(f);
            }
        // The centre is a mean of logarithms: equal energy at 100 and 10000 Hz gives 1000.
        return ([.. sum.Select(v => (int)Math.Round(v / all * 100))], (int)Math.Exp(log / all));
    }

    /// <summary>Energy of each tone in each window.</summary>
    public static IEnumerable<double[]> Spectrum(Sound s, int size, int hop)
    {
        var re = new double[size];
        var im = new double[size];
        // Starts half a window early, so that the first sample gets full weight.
        for (int at = -size / 2; at < s.Length; at += hop)
        {
            for (int i = 0; i < size; i++)
            {
                int n = at + i;
                re[i] = n < 0 || n >= s.Length ? 0 : (s.L[n] + s.R[n]) / 2 * (.5 - .5 * Math.Cos(2 * Math.PI * i / size));
                im[i] = 0;
            }
            Fourier(re, im);
            var p = new double[size / 2];
            // Scaled so that a sine of height 1 on a tone's centre gives 1. The array is new for
            // each window, while re and im are reused.
            for (int i = 0; i < p.Length; i++) p[i] = (re[i] * re[i] + im[i] * im[i]) / size / size * 16;
            yield return p;
        }
    }

    /// <summary>
    /// Works in place and needs a length that is a power of two.
    /// </summary>
    static void Fourier(double[] re, double[] im)
    {
        int n = re.Length;
        for (int i = 1, j = 0; i < n; i++)
        {
            int bit = n >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            // Swaps each value with the one at its mirrored bits, in 8 values 1 with 4; i < j
            // keeps a pair from being swapped back.
            if (i < j) { (re[i], re[j]) = (re[j], re[i]); (im[i], im[j]) = (im[j], im[i]); }
        }
        for (int len = 2; len <= n; len <<= 1)
        {
            double c = Math.Cos(2 * Math.PI / len), d = -Math.Sin(2 * Math.PI / len);
            for (int i = 0; i < n; i += len)
            {
                double a = 1, b = 0;
                for (int k = i; k < i + len / 2; k++)
                {
                    int m = k + len / 2;
                    double x = re[m] * a - im[m] * b, y = re[m] * b + im[m] * a;
                    // Must come before re[k] changes, as it needs the old value.
                    re[m] = re[k] - x;
                    im[m] = im[k] - y;
                    re[k] += x;
                    im[k] += y;
                    (a, b) = (a * c - b * d, a * d + b * c);
                }
            }
        }
    }
}
