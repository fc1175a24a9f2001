namespace Grimhold.Engine;

/// <summary>A sound that belongs to an object: it can loop, be changed while it sounds, and stops when the object goes inactive.</summary>
public sealed class SoundSource : Component
{
    Voice? voice;
    long turn; // voices are used again by others

    [Names("sound")]
    public string Sound { get; set; } = "";
    public float Volume { get; set; } = 1;

    /// <summary>A factor on speed and height, 0.5 to 2.</summary>
    public float Pitch { get; set; } = 1;
    public bool Loop { get; set; }

    /// <summary>Whether this source plays music, which follows the volume of music, and fades.</summary>
    public bool IsMusic { get; set; }

    /// <summary>Whether the sound begins by itself whenever the object or this source goes on.</summary>
    public bool PlaysAtOnce { get; set; }

    Voice? Own => voice is { IsOver: false } v && v.Turn == turn ? v : null;

    public bool IsPlaying => Own is { IsPlaying: true };
    public bool IsPaused => Own is { IsPaused: true };

    /// <summary>Seconds until the sound is over or begins anew; endless while it does not sound.</summary>
    public double SecondsLeft => Own?.SecondsLeft ?? double.PositiveInfinity;

    /// <summary>Plays the sound from its beginning, also if it sounds already.</summary>
    public void Play() => Begin(null);

    /// <summary>
    /// Begins this sound at the moment in which that of another source ends, and has it read in time. A pause holds both.
    /// </summary>
    public void PlayAfter(SoundSource other) => Begin(other.Own);

    void Begin(Voice? before)
    {
        Stop();
        if (!IsActiveAndOn || Sounds.Find(Sound) is not { } sound) return;
        voice = Sounds.Begin(Sound, sound, Volume, Sounds.PanOf(Node), this, before);
        turn = voice?.Turn ?? 0;
    }

    public void Stop() => Own?.Stop();
    public void Pause() => Own?.Pause();
    public void Resume() => Own?.Resume();

    protected internal override void OnEnabled()
    {
        if (PlaysAtOnce) Play();
    }

    protected internal override void OnDisabled() => Stop();
}
