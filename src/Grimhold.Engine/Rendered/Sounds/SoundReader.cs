using System.Buffers;
using Vector4 = System.Numerics.Vector4;

namespace Grimhold.Engine;

/// <summary>
/// Reads a sound as the build stores it: how loud each tone is in frames of 6 ms, loud ones less exactly, as the ear hears them. That
/// takes a seventh of the samples' room. The usual formats have no reader that makes as little garbage as a battle may.
/// </summary>
public sealed class SoundReader : IDisposable
{
    public const int Rate = 44100;

    /// <summary>The number of frames of which each tone's values lie side by side: neighbours are alike and pack well.</summary>
    internal const int FramesInBlock = 256;

    /// <summary>
    /// How loud a tone is by its value in the file, and the factor on that: what is almost too high for the ear is less exact.
    /// </summary>
    internal static readonly float[] Steps =
        [.. Enumerable.Range(0, 256).Select(i => MathF.CopySign(MathF.Pow(Math.Abs((int)(sbyte)i), Curve) / Finest, (sbyte)i))],
        Weights = [.. Enumerable.Range(0, ToneFrame.Length).Select(i => 1 + MathF.Pow((i + 0.5f) / ToneFrame.Length * Rate / 30000, 8))];
    internal const float Curve = 2.25f, Finest = 4000;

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
        const int size = ToneFrame.Length, atOnce = 4;
        var frame = new ToneFrame();
        var tones = new Vector4[size];
        var sound = new float[Channels][];
        for (int c = 0; c < Channels; c++) sound[c] = new float[(atOnce + 1) * size];
        var block = ArrayPool<byte>.Shared.Rent(FramesInBlock * size * Channels);
        int skipped = size; // the first frame begins before the sound
        for (int left = Frames(Length); left > 0; left -= FramesInBlock)
        {
            int count = Math.Min(FramesInBlock, left);
            stream.ReadExactly(block, 0, count * size * Channels);
            for (int at = 0; at < count; at += atOnce)
            {
                for (int c = 0; c < Channels; c++)
                {
                    Unpack(block.AsSpan(c * size * count, size * count), count, at, tones);
                    sound[c].AsSpan(atOnce * size).CopyTo(sound[c]);
                    sound[c].AsSpan(size).Clear();
                    frame.Add(tones, sound[c]);
                }
                samples = samples[Write(sound, skipped, samples)..];
                skipped = 0;
            }
        }
        ArrayPool<byte>.Shared.Return(block);
    }

    /// <summary>Tells the tones of four frames by their values in the file; frames behind the last one are silent.</summary>
    static void Unpack(ReadOnlySpan<byte> block, int count, int at, Span<Vector4> tones)
    {
        var steps = Steps;
        var weights = Weights;
        for (int i = 0; i < tones.Length; i++)
        {
            var four = block.Slice(i * count + at, Math.Min(4, count - at));
            var tone = four.Length == 4 ? new Vector4(steps[four[0]], steps[four[1]], steps[four[2]], steps[four[3]])
                : new(steps[four[0]], four.Length > 1 ? steps[four[1]] : 0, four.Length > 2 ? steps[four[2]] : 0, 0);
            tones[i] = tone * weights[i];
        }
    }

    /// <summary>Writes the samples that are complete. Two channels are stored as what they share and how they differ.</summary>
    int Write(float[][] sound, int from, Span<short> to)
    {
        static short Sample(float value) => (short)MathF.Round(Math.Clamp(value, -1, 1) * short.MaxValue);
        int count = Math.Min(4 * ToneFrame.Length - from, to.Length / Channels);
        var first = sound[0].AsSpan(from, count);
        if (Channels == 1)
        {
            for (int i = 0; i < first.Length; i++) to[i] = Sample(first[i]);
            return count;
        }
        var second = sound[1].AsSpan(from, count);
        for (int i = 0; i < first.Length; i++)
        {
            to[2 * i] = Sample(first[i] + second[i]);
            to[2 * i + 1] = Sample(first[i] - second[i]);
        }
        return count * 2;
    }

    public void Dispose() => head.Dispose();
}
