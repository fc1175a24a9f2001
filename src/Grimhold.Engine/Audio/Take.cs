using System.Buffers;
using System.Buffers.Binary;
using Microsoft.Xna.Framework.Audio;

namespace Grimhold.Engine;

/// <summary>One rendered file of a sound. It is read beside the game when it is first needed; until then whoever plays it waits.</summary>
sealed class Take(string path)
{
    const int HeadSize = 56;
    const double LongJingle = 2;

    const int LongestEffect = 1 << 20;
    /// <summary>Buffers that hold a file's samples until the device has taken its copy.</summary>
    static readonly ArrayPool<byte> buffers = ArrayPool<byte>.Create(LongestEffect, maxArraysPerBucket: 4);
    /// <summary>
    /// The buffer for one piece of music. It is as large as all effects together, and in battles the next
    /// one is read every other minute.
    /// </summary>
    static byte[]? roomForMusic;

    readonly Stack<SoundEffectInstance> idle = new();
    SoundEffect? effect;
    Task? reading;
    int users;

    /// <summary>The length of the file; known once it is ready.</summary>
    public double Seconds { get; private set; }

    /// <summary>What this take adds to the sum of all effects at full volume; a crowd has 1. Known once the file is ready.</summary>
    public float Power { get; private set; }

    /// <summary>Whether this is a jingle, for moments that matter: such files are stereo, while battle effects are mono.</summary>
    public bool IsJingle { get; private set; }

    /// <summary>Whether this is a jingle with a tune or a scene of its own.</summary>
    public bool IsLongJingle => IsJingle && Seconds > LongJingle;

    public bool IsReady => reading is { IsCompleted: true };

    /// <summary>Has the file read for somebody who will play it; he calls Leave when he is done with it.</summary>
    public void Prepare()
    {
        users++;
        reading ??= Sounds.Opening is { IsCompleted: false } device
            ? device.ContinueWith(_ => Read(), TaskScheduler.Default).Unwrap() : Read();
    }

    Task Read()
    {
        if (Sounds.HasDevice) return Task.Run(() => Guarded(ReadSamples));
        Guarded(() => ReadLength()); // at once: test runs must not depend on other threads
        return Task.CompletedTask;
    }

    void Guarded(Action read)
    {
        try { read(); }
        catch (Exception e) { Log.Error($"reading {path}; it stays silent", e); }
    }

    void ReadLength()
    {
        Span<byte> head = stackalloc byte[HeadSize];
        ContentFiles.Index.Files[path].Read(head);
        Parse(head);
    }

    void ReadSamples()
    {
        using var file = ContentFiles.Index.Files[path].Open();
        Span<byte> head = stackalloc byte[HeadSize];
        file.ReadExactly(head);
        var (rate, channels, length) = Parse(head);
        var samples = length > LongestEffect ? RoomForMusic(length) : buffers.Rent(length);
        file.ReadExactly(samples, 0, length);
        effect = new(samples, 0, length, rate, channels, 0, 0);
        if (length > LongestEffect) roomForMusic = samples;
        else buffers.Return(samples);
    }

    /// <summary>Answers the buffer for a piece of music. Two may be read at once: then the second gets its own.</summary>
    static byte[] RoomForMusic(int length) =>
        Interlocked.Exchange(ref roomForMusic, null) is { } room && room.Length >= length ? room
            : GC.AllocateUninitializedArray<byte>(length);

    /// <summary>
    /// Reads the head of a sound file. The build writes nothing but 16-bit WAV files, and a chunk with their loudness in between.
    /// </summary>
    (int Rate, AudioChannels Channels, int Length) Parse(ReadOnlySpan<byte> head)
    {
        if (!head.StartsWith("RIFF"u8) || !head[8..].StartsWith("WAVEfmt "u8) || !head[36..].StartsWith("loud"u8)
            || !head[48..].StartsWith("data"u8)) throw new InvalidDataException("no WAV file of ours");
        int channels = BinaryPrimitives.ReadInt16LittleEndian(head[22..]), rate = BinaryPrimitives.ReadInt32LittleEndian(head[24..]);
        int length = BinaryPrimitives.ReadInt32LittleEndian(head[52..]);
        Seconds = length / (2.0 * rate * channels);
        Power = MathF.Pow(10, (BinaryPrimitives.ReadSingleLittleEndian(head[44..]) - Sounds.Crowd) / 10);
        IsJingle = channels == 2;
        return (rate, (AudioChannels)channels, length);
    }

    /// <summary>An instance of the sound to be played; none without a device, and for what could not be read.</summary>
    public SoundEffectInstance? Rent() => idle.Count > 0 ? idle.Pop() : effect?.CreateInstance();

    /// <summary>
    /// Takes back what was rented, if it ever began. The last user can have the file forgotten, also while it is still being read.
    /// </summary>
    public void Leave(SoundEffectInstance? instance, bool forget)
    {
        instance?.Stop(true);
        if (instance is not null) idle.Push(instance);
        users--;
        if (!forget) return;
        if (IsReady) Forget(); else reading!.ContinueWith(_ => MainThread.Post(Forget));
    }

    void Forget()
    {
        if (users > 0 || !IsReady) return; // somebody else has come, or has come and gone while it is read: he forgets it
        while (idle.Count > 0) idle.Pop().Dispose();
        effect?.Dispose();
        effect = null;
        reading = null;
    }
}
