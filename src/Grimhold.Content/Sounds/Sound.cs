using Grimhold.Engine;

namespace Grimhold.Content;

/// <summary>Two channels of samples at 44.1 kHz.</summary>
sealed class Sound(int length)
{
    public const int Rate = SoundReader.Rate;
    public float[] L = new float[length], R = new float[length];
    public int Length => L.Length;
    public bool Mono;              // both channels are the same and one is stored
    public bool Loops;             // the end runs on into the start

    /// <summary>The samples of a loop that lasts about so long: whole frames, so that the last one leads into the first.</summary>
    public static int LoopLength(double seconds) =>
        Math.Max(1, (int)Math.Round(seconds * Rate / ToneFrame.Length)) * ToneFrame.Length;

    /// <summary>Adds another sound at a sample position. In a loop, what runs over the end continues at the start.</summary>
    public void Add(Sound s, int at, double left, double right, bool loop = false)
    {
        int from = loop ? 0 : Math.Max(0, -at);
        at = loop ? (at % Length + Length) % Length : Math.Max(0, at);
        do
        {
            int fits = Math.Min(s.Length - from, Length - at);
            for (int i = 0; i < fits; i++)
            {
                L[at + i] += (float)(s.L[from + i] * left);
                R[at + i] += (float)(s.R[from + i] * right);
            }
            (from, at) = (from + fits, 0);
        }
        while (loop && from < s.Length);
    }

    public void Scale(double gain)
    {
        for (int i = 0; i < Length; i++) { L[i] = (float)(L[i] * gain); R[i] = (float)(R[i] * gain); }
    }
}
