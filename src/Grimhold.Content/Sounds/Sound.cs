namespace Grimhold.Content;

/// <summary>Two channels of samples at 44.1 kHz.</summary>
sealed class Sound(int length)
{
    public const int Rate = 44100;
    public float[] L = new float[length], R = new float[length];
    public int Length => L.Length;
    public bool Mono;              // both channels are the same and one is stored
    public bool Loops;             // the end runs on into the start

    /// <summary>Adds another sound at a sample position. In a loop, what runs over the end continues at the start.</summary>
    public void Add(Sound s, int at, double left, double right, bool loop = false)
    {
        for (int i = 0, n = at; i < s.Length; i++, n++)
        {
            if (loop) n = (n % Length + Length) % Length;
            else if (n < 0) continue;
            else if (n >= Length) break;
            L[n] += (float)(s.L[i] * left);
            R[n] += (float)(s.R[i] * right);
        }
    }

    public void Scale(double gain)
    {
        for (int i = 0; i < Length; i++) { L[i] = (float)(L[i] * gain); R[i] = (float)(R[i] * gain); }
    }
}
