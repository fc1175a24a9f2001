using Grimhold.Engine;

namespace Grimhold.Content;

/// <summary>Writes sounds in the form that the game reads (SoundReader), and reads them again for those who measure them.</summary>
static class SoundFile
{
    public static byte[] Write(Sound s)
    {
        var file = new MemoryStream();
        using var to = new BinaryWriter(file);
        to.Write(s.Length);
        to.Write(s.Mono ? 1 : 2);
        to.Write((float)Measure.Moment(s));
        float[][] channels = s.Mono ? [s.L] : [[.. s.L.Zip(s.R, (l, r) => (l + r) / 2)], [.. s.L.Zip(s.R, (l, r) => (l - r) / 2)]];
        int frames = SoundReader.Frames(s.Length);
        for (int first = 0; first < frames; first += SoundReader.FramesInBlock)
        {
            int count = Math.Min(SoundReader.FramesInBlock, frames - first);
            foreach (var channel in channels) to.Write(Block(channel, first, count, s.Loops));
        }
        return file.ToArray();
    }

    /// <summary>The tones of some frames, each tone's side by side.</summary>
    static byte[] Block(float[] channel, int first, int count, bool loops)
    {
        const int size = ToneFrame.Length;
        var block = new byte[size * count];
        var frame = new ToneFrame();
        float[] samples = new float[2 * size], tones = new float[size];
        for (int n = 0; n < count; n++)
        {
            for (int i = 0; i < samples.Length; i++) samples[i] = At(channel, (first + n - 1) * size + i, loops);
            frame.Read(samples, tones);
            for (int i = 0; i < size; i++) block[i * count + n] = (byte)Step(tones[i] / SoundReader.Weights[i]);
        }
        return block;
    }

    /// <summary>A loop goes on before its start and behind its end, so nothing is heard where it comes round.</summary>
    static float At(float[] channel, int i, bool loops)
    {
        if (loops) return channel[(i + channel.Length) % channel.Length];
        return i >= 0 && i < channel.Length ? channel[i] : 0;
    }

    /// <summary>The value that comes nearest: faint tones that are rounded up are heard as noise.</summary>
    static int Step(double tone)
    {
        double loud = Math.Abs(tone);
        int step = (int)Math.Min(Math.Pow(loud * SoundReader.Finest, 1 / SoundReader.Curve), 126);
        if (loud > (SoundReader.Steps[step] + SoundReader.Steps[step + 1]) / 2) step++;
        return Math.Sign(tone) * step;
    }

    /// <summary>A sound as the game will play it.</summary>
    public static Sound Heard(Sound s)
    {
        using var file = new SoundReader(new MemoryStream(Write(s)));
        var samples = new short[s.Length * file.Channels];
        file.Read(samples);
        var heard = new Sound(s.Length) { Mono = s.Mono, Loops = s.Loops };
        for (int i = 0; i < s.Length; i++)
        {
            heard.L[i] = samples[i * file.Channels] / (float)short.MaxValue;
            heard.R[i] = samples[(i + 1) * file.Channels - 1] / (float)short.MaxValue;
        }
        return heard;
    }
}
