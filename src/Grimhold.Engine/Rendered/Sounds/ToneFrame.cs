using System.Runtime.InteropServices;
using Vector4 = System.Numerics.Vector4;

namespace Grimhold.Engine;

/// <summary>
/// Turns stretches of sound into tones and back. Each stretch overlaps the next one by half; laid over each other they are the sound
/// again, without edges. It makes no garbage, and works on four stretches at once.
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

    readonly Vector4[] folded = new Vector4[Length], re = new Vector4[Half], im = new Vector4[Half];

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
        static Vector4 At(ReadOnlySpan<float> all, int i) => new(all[i] * window[i]);
        for (int i = 0; i < Half; i++)
        {
            folded[i] = -At(samples, Length + Half - 1 - i) - At(samples, Length + Half + i);
            folded[Half + i] = At(samples, i) - At(samples, Length - 1 - i);
        }
        Transform(folded);
        for (int i = 0; i < Length; i++) tones[i] = folded[i].X;
    }

    /// <summary>Adds what the tones of four frames sound like to five lengths of samples. The tones are lost.</summary>
    public void Add(Span<Vector4> tones, Span<float> samples)
    {
        Transform(tones);
        var all = MemoryMarshal.Cast<Vector4, float>(tones);
        for (int frame = 0; frame < 4; frame++)
        {
            var to = samples.Slice(frame * Length, 2 * Length);
            for (int i = 0; i < Half; i++)
            {
                float late = all[i * 4 + frame], early = all[(Half + i) * 4 + frame];
                to[i] += early * window[i];
                to[Length - 1 - i] -= early * window[Length - 1 - i];
                to[Length + Half - 1 - i] -= late * window[Length + Half - 1 - i];
                to[Length + Half + i] -= late * window[Length + Half + i];
            }
        }
    }

    /// <summary>The cosine transform of the fourth kind, which undoes itself, by a Fourier transform of half the length.</summary>
    void Transform(Span<Vector4> x)
    {
        for (int i = 0; i < Half; i++)
        {
            var (cos, sin) = twist[i];
            Vector4 a = x[2 * i], b = x[Length - 1 - 2 * i];
            re[i] = a * cos - b * sin;
            im[i] = a * sin + b * cos;
        }
        Fourier();
        for (int i = 0; i < Half; i++)
        {
            var (cos, sin) = twist[i];
            x[2 * i] = (re[i] * cos - im[i] * sin) * scale;
            x[Length - 1 - 2 * i] = -(re[i] * sin + im[i] * cos) * scale;
        }
    }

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
            {
                var (cos, sin) = turns[k * (Half / 2 / length)];
                for (int i = k; i < Half; i += 2 * length)
                {
                    Vector4 a = re[i + length], b = im[i + length], c = a * cos - b * sin, d = a * sin + b * cos;
                    re[i + length] = re[i] - c;
                    im[i + length] = im[i] - d;
                    re[i] += c;
                    im[i] += d;
                }
            }
    }
}
