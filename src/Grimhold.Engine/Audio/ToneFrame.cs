namespace Grimhold.Engine;

/// <summary>
/// Turns stretches of sound into tones and back. Each stretch overlaps the next one by half; laid over each other they are the sound
/// again, without edges. It makes no garbage.
/// </summary>
sealed class ToneFrame
{
    /// <summary>The number of tones in a frame, and of samples from one frame to the next.</summary>
    public const int Length = 256;
    const int Half = Length / 2;

    static readonly float[] window = [.. Enumerable.Range(0, Length * 2).Select(i => (float)Rise(i))];
    static readonly (float Re, float Im)[] twist = [.. Enumerable.Range(0, Half).Select(i => Turn((i + 0.25) / Length / 2))];
    static readonly (float Re, float Im)[] turns = [.. Enumerable.Range(0, Half / 2).Select(i => Turn((double)i / Half))];
    static readonly float scale = MathF.Sqrt(2f / Length);

    readonly float[] folded = new float[Length], re = new float[Half], im = new float[Half];

    /// <summary>The window's height: its square and that of the frame before add up to 1 everywhere.</summary>
    static double Rise(int i)
    {
        double sine = Math.Sin(Math.PI * (i + 0.5) / (Length * 2));
        return Math.Sin(Math.PI / 2 * sine * sine);
    }

    static (float, float) Turn(double part) => ((float)Math.Cos(2 * Math.PI * part), (float)-Math.Sin(2 * Math.PI * part));

    /// <summary>Tells how much of each tone is in two lengths of samples.</summary>
    public void Read(ReadOnlySpan<float> samples, Span<float> tones)
    {
        float At(ReadOnlySpan<float> all, int i) => all[i] * window[i];
        for (int i = 0; i < Half; i++)
        {
            tones[i] = -At(samples, Length + Half - 1 - i) - At(samples, Length + Half + i);
            tones[Half + i] = At(samples, i) - At(samples, Length - 1 - i);
        }
        Transform(tones);
    }

    /// <summary>Adds what tones sound like to two lengths of samples.</summary>
    public void Add(ReadOnlySpan<float> tones, Span<float> samples)
    {
        tones.CopyTo(folded);
        Transform(folded);
        for (int i = 0; i < Half; i++)
        {
            samples[i] += folded[Half + i] * window[i];
            samples[Length - 1 - i] -= folded[Half + i] * window[Length - 1 - i];
            samples[Length + Half - 1 - i] -= folded[i] * window[Length + Half - 1 - i];
            samples[Length + Half + i] -= folded[i] * window[Length + Half + i];
        }
    }

    /// <summary>The cosine transform of the fourth kind, which undoes itself, by a Fourier transform of half the length.</summary>
    void Transform(Span<float> x)
    {
        for (int i = 0; i < Half; i++) (re[i], im[i]) = Times(x[2 * i], x[Length - 1 - 2 * i], twist[i]);
        Fourier();
        for (int i = 0; i < Half; i++)
        {
            var (a, b) = Times(re[i], im[i], twist[i]);
            x[2 * i] = a * scale;
            x[Length - 1 - 2 * i] = -b * scale;
        }
    }

    static (float, float) Times(float re, float im, (float Re, float Im) by) => (re * by.Re - im * by.Im, re * by.Im + im * by.Re);

    void Fourier()
    {
        for (int i = 1, j = 0; i < Half; i++)
        {
            int bit = Half >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i >= j) continue;
            (re[i], re[j]) = (re[j], re[i]);
            (im[i], im[j]) = (im[j], im[i]);
        }
        for (int length = 1; length < Half; length *= 2)
            for (int k = 0; k < length; k++)
                for (int i = k; i < Half; i += 2 * length)
                {
                    var (a, b) = Times(re[i + length], im[i + length], turns[k * (Half / 2 / length)]);
                    (re[i], re[i + length]) = (re[i] + a, re[i] - a);
                    (im[i], im[i + length]) = (im[i] + b, im[i] - b);
                }
    }
}
