/*
 * Makes an echo one stereo sample at a time. Run smears the input through two short all-pass
 * filters per side, reads the eight delay lines, dulls and fades what comes back, and feeds it
 * into all lines again together with the input. Its state lives on between calls, so samples must
 * come in order and a Room serves one sound.
 */
namespace Grimhold.Content;

/// <summary>Small stereo room: eight delay lines that feed each other and lose their high tones as they fade.</summary>
sealed class Room
{
    static readonly int[] Prime = [1123, 1327, 1559, 1787, 2011, 2273, 2521, 2789];
    readonly float[][] line = new float[8][];
    readonly float[][] smear = [new float[229], new float[331], new float[241], new float[347]];
    readonly int[] smearAt = new int[4];
    readonly double[] fade = new double[8], dull = new double[8], tap = new double[8];
    readonly double damp, wobble;
    int at;

    /// <param name="seconds">time until the sound has faded by 60 dB</param>
    /// <param name="loop">length of a loop in samples; the slow wobble then fits into it</param>
    public Room(double seconds, int loop = 0)
    {
        // 2 s gives size 1; the limits are reached at about .6 s and 2.9 s.
        double size = Math.Clamp(Math.Sqrt(seconds / 2), .55, 1.2);
        damp = .24;
        // A loop of 10 s holds 5.88 wobbles, rounded to 6. Below .85 s it rounds to 0, the cycle
        // is infinite and nothing wobbles.
        double cycle = loop > 0 ? loop / Math.Round(loop / (1.7 * Sound.Rate)) : 1.7 * Sound.Rate;
        wobble = 2 * Math.PI / cycle;
        for (int i = 0; i < 8; i++)
        {
            line[i] = new float[(int)(Prime[i] * size) + 16];
            fade[i] = Math.Pow(10, -3 * (line[i].Length - 8) / (seconds * Sound.Rate));
        }
    }

    double Smear(int n, double x)
    {
        var b = smear[n];
        int i = smearAt[n];
        double old = b[i], v = x - .6 * old;
        b[i] = (float)v;
        smearAt[n] = (i + 1) % b.Length;
        return old + .6 * v;
    }

    public (double L, double R) Run(double l, double r)
    {
        l = Smear(1, Smear(0, l));
        r = Smear(3, Smear(2, r));
        double sum = 0;
        for (int i = 0; i < 8; i++)
        {
            var b = line[i];
            // The 8 spare samples leave space for the wobble of 5 either way. Adding eight lengths
            // keeps the position positive for the remainder.
            double back = b.Length - 8 + (i < 3 ? 5 * Math.Sin(wobble * at + i * 2) : 0), p = at + 8.0 * b.Length - back;
            int n = (int)p;
            double part = p - n, v = b[n % b.Length] * (1 - part) + b[(n + 1) % b.Length] * part;
            dull[i] += (1 - damp) * (v - dull[i]);
            tap[i] = dull[i] * fade[i];
            sum += tap[i];
        }
        // Subtracting a quarter of the sum mixes eight lines without changing their energy, so
        // only fade and dull let the sound die. It needs all taps, hence the second loop.
        for (int i = 0; i < 8; i++) line[i][at % line[i].Length] = (float)(tap[i] - sum / 4 + (i % 2 == 0 ? l : r));
        at++;
        return ((tap[0] + tap[2] - tap[4] + tap[6]) * .5, (tap[1] - tap[3] + tap[5] + tap[7]) * .5);
    }
}
