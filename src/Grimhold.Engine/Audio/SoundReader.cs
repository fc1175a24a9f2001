using System.Buffers;

namespace Grimhold.Engine;

/// <summary>
/// Reads a sound as the build stores it: how loud each tone is in frames of 6 ms, loud ones less exactly, as the ear hears them. That
/// takes a seventh of the samples' room. A known format would make thirty times as much garbage as a battle does.
/// </summary>
public sealed class SoundReader : IDisposable
{
    public const int Rate = 44100;

    /// <summary>The number of frames of which each tone's values lie side by side: neighbours are alike and pack well.</summary>
    internal const int FramesInBlock = 256;

    /// <summary>How loud a tone is by its value in the file, and the factor on that: high tones are told less exactly.</summary>
    internal static readonly float[] Steps = [.. Enumerable.Range(0, 128).Select(i => MathF.Pow(i, Curve) / Finest)],
        Weights = [.. Enumerable.Range(0, ToneFrame.Length).Select(i => 1 + (i + 0.5f) / ToneFrame.Length * Rate / 2 / 4000)];
    internal const float Curve = 2.25f, Finest = 3000;

    readonly Stream stream;
    readonly BinaryReader head;

    public SoundReader(Stream stream)
    {
        this.stream = stream;
        head = new(stream);
        Length = head.ReadInt32();
        Channels = head.ReadInt32();
        Loudness = head.ReadSingle();
    }

    /// <summary>The number of samples in each channel.</summary>
    public int Length { get; }
    public int Channels { get; }

    /// <summary>The loudest moment, in LUFS.</summary>
    public float Loudness { get; }

    /// <summary>The number of frames for so many samples. The first one begins before them, and the last ends behind them.</summary>
    internal static int Frames(int length) => (length + ToneFrame.Length - 1) / ToneFrame.Length + 1;

    /// <summary>Reads all samples, those of two channels in turns.</summary>
    public void Read(Span<short> samples)
    {
        const int size = ToneFrame.Length;
        var frame = new ToneFrame();
        var tones = new float[size];
        var sound = new float[Channels][];
        for (int c = 0; c < Channels; c++) sound[c] = new float[2 * size];
        var block = ArrayPool<byte>.Shared.Rent(FramesInBlock * size * Channels);
        int frames = Frames(Length), inBlock = 0;
        for (int n = 0; n < frames; n++)
        {
            int at = n % FramesInBlock;
            if (at == 0)
            {
                inBlock = Math.Min(FramesInBlock, frames - n);
                stream.ReadExactly(block, 0, inBlock * size * Channels);
            }
            for (int c = 0; c < Channels; c++)
            {
                for (int i = 0; i < size; i++)
                {
                    int step = (sbyte)block[(c * size + i) * inBlock + at];
                    tones[i] = (step < 0 ? -Steps[-step] : Steps[step]) * Weights[i];
                }
                frame.Add(tones, sound[c]);
            }
            if (n > 0) Write(sound, samples[((n - 1) * size * Channels)..]);
            foreach (var channel in sound)
            {
                channel.AsSpan(size).CopyTo(channel);
                channel.AsSpan(size).Clear();
            }
        }
        ArrayPool<byte>.Shared.Return(block);
    }

    /// <summary>Writes the samples that are complete. Two channels are stored as what they share and how they differ.</summary>
    void Write(float[][] sound, Span<short> to)
    {
        static short Sample(float value) => (short)MathF.Round(Math.Clamp(value, -1, 1) * short.MaxValue);
        int count = Math.Min(ToneFrame.Length, to.Length / Channels);
        for (int i = 0; i < count; i++)
            if (Channels == 1) to[i] = Sample(sound[0][i]);
            else
            {
                to[2 * i] = Sample(sound[0][i] + sound[1][i]);
                to[2 * i + 1] = Sample(sound[0][i] - sound[1][i]);
            }
    }

    public void Dispose() => head.Dispose();
}
