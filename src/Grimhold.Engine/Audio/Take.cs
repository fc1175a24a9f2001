using System.Buffers;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Audio;

namespace Grimhold.Engine;

/// <summary>One rendered file of a sound. It is read beside the game when it is first needed; until then whoever plays it waits.</summary>
sealed class Take(string path)
{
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

    /// <summary>Reads the samples, too, of a file at which the game has only looked while there was no device.</summary>
    public void ReadAgain() => reading = users > 0 ? Read() : null;

    Task Read()
    {
        if (Sounds.HasDevice) return Task.Run(() => Guarded(ReadSamples));
        Guarded(() => Open().Dispose()); // at once: test runs must not depend on other threads
        return Task.CompletedTask;
    }

    void Guarded(Action read)
    {
        try { read(); }
        catch (Exception e) { Log.Error($"reading {path}; it stays silent", e); }
    }

    void ReadSamples()
    {
        using var file = Open();
        int length = file.Length * file.Channels * sizeof(short);
        var samples = length > LongestEffect ? RoomForMusic(length) : buffers.Rent(length);
        file.Read(MemoryMarshal.Cast<byte, short>(samples.AsSpan(0, length)));
        effect = new(samples, 0, length, SoundReader.Rate, (AudioChannels)file.Channels, 0, 0);
        if (length > LongestEffect) roomForMusic = samples;
        else buffers.Return(samples);
    }

    /// <summary>Answers the buffer for a piece of music. Two may be read at once: then the second gets its own.</summary>
    static byte[] RoomForMusic(int length) =>
        Interlocked.Exchange(ref roomForMusic, null) is { } room && room.Length >= length ? room
            : GC.AllocateUninitializedArray<byte>(length);

    /// <summary>Opens the file, and remembers what its head tells.</summary>
    SoundReader Open()
    {
        var file = new SoundReader(ContentFiles.Index.Files[path].Open());
        Seconds = file.Length / (double)SoundReader.Rate;
        Power = MathF.Pow(10, (file.Loudness - Sounds.Crowd) / 10);
        IsJingle = file.Channels == 2;
        return file;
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
