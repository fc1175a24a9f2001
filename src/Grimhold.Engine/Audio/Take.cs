using System.Buffers.Binary;
using Microsoft.Xna.Framework.Audio;

namespace Grimhold.Engine;

/// One rendered file. It is read beside the game when it is first needed; until then whoever plays it waits.
sealed class Take(string? path)
{
    readonly Stack<SoundEffectInstance> idle = new();
    SoundEffect? effect;
    Task? reading;
    int rented;

    /// Known once it is ready. A sound without a file lasts a second, so that test runs need no rendered sounds.
    public double Seconds { get; private set; } = 1;

    public bool IsReady => reading is { IsCompleted: true };

    public Task Prepare()
    {
        if (reading is not null) return reading;
        if (Sounds.Opening is not { IsCompleted: false } device) return reading = Read();
        return reading = device.ContinueWith(_ => Read(), TaskScheduler.Default).Unwrap();
    }

    Task Read()
    {
        if (path is null) return Task.CompletedTask;
        if (Sounds.HasDevice) return Task.Run(() => Read(withSamples: true));
        Read(withSamples: false); // only the length, and at once: test runs must not depend on other threads
        return Task.CompletedTask;
    }

    void Read(bool withSamples)
    {
        try
        {
            using var file = File.OpenRead(path!);
            var (rate, channels, length) = ReadHead(file);
            Seconds = length / (2.0 * rate * channels);
            if (!withSamples) return;
            var samples = GC.AllocateUninitializedArray<byte>(length);
            file.ReadExactly(samples);
            effect = new(samples, rate, channels == 1 ? AudioChannels.Mono : AudioChannels.Stereo);
        }
        catch (Exception e) { Log.Error($"reading the sound {Path.GetFileName(path)}; it stays silent", e); }
    }

    /// Leaves the file where the samples begin.
    static (int Rate, int Channels, int Length) ReadHead(Stream file)
    {
        Span<byte> head = stackalloc byte[16];
        file.ReadExactly(head[..12]);
        if (!head.StartsWith("RIFF"u8) || !head[8..].StartsWith("WAVE"u8)) throw new InvalidDataException("no WAV file");
        int rate = 0, channels = 0;
        while (true)
        {
            file.ReadExactly(head[..8]);
            int length = BinaryPrimitives.ReadInt32LittleEndian(head[4..]);
            if (length < 0 || length > file.Length - file.Position) throw new InvalidDataException("a part is cut off");
            if (head.StartsWith("data"u8))
                return rate > 0 && channels is 1 or 2 ? (rate, channels, length) : throw new InvalidDataException("no 16-bit samples in one or two channels");
            if (head.StartsWith("fmt "u8))
            {
                file.ReadExactly(head);
                if (BinaryPrimitives.ReadInt16LittleEndian(head) == 1 && BinaryPrimitives.ReadInt16LittleEndian(head[14..]) == 16)
                    (channels, rate) = (BinaryPrimitives.ReadInt16LittleEndian(head[2..]), BinaryPrimitives.ReadInt32LittleEndian(head[4..]));
                length -= head.Length;
            }
            file.Position += length + (length & 1);
        }
    }

    /// None without a device, and for what could not be read.
    public SoundEffectInstance? Rent()
    {
        if (effect is null) return null;
        rented++;
        return idle.Count > 0 ? idle.Pop() : effect.CreateInstance();
    }

    public void GiveBack(SoundEffectInstance instance, bool forget)
    {
        instance.Stop(true);
        idle.Push(instance);
        if (--rented > 0 || !forget) return;
        while (idle.Count > 0) idle.Pop().Dispose();
        effect!.Dispose();
        (effect, reading) = (null, null);
    }
}
