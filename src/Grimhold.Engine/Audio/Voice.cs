using Microsoft.Xna.Framework.Audio;

namespace Grimhold.Engine;

/// <summary>Something that sounds right now, with its fades. Runs without a sound device keep the same times.</summary>
sealed class Voice
{
    const float PanWidth = 0.7f; // what stands at the edge of the street is not heard on one side alone
    const double Echo = 0.8;
    const double LatestStart = 0.25; // an effect that was read too late is left out
    const double Rest = 0.2; // the device is a little behind: music may play its last notes

    enum State : byte { Playing, Pausing, Paused, Stopping, Over }

    Take take = null!;
    SoundEffectInstance? instance;
    SoundSource? source;
    State state;
    bool isLoop, isMusic, hasBegun;
    float volume, gain, bend, pitch, pan, fade, fadeIn, fadeOut;
    double waited, left;
    Voice? before;
    long turnBefore;
    (float Volume, float Pitch, float Pan)? applied; // each word to the device waits for its mixer

    public string Name { get; private set; } = "";
    /// <summary>A number that tells this use of the voice from later ones.</summary>
    public long Turn { get; private set; }
    public bool IsOver => state == State.Over;
    public bool IsPlaying => state == State.Playing;
    public bool IsPaused => state is State.Pausing or State.Paused;
    public bool IsMusic => isMusic;
    public bool IsLoop => isLoop;
    /// <summary>Seconds until the sound is over or begins anew.</summary>
    public double SecondsLeft => hasBegun ? left / pitch : double.PositiveInfinity;
    public float Loudness => volume * gain * fade;
    /// <summary>What this voice adds to the sum of all effects; an effect is loudest when it begins.</summary>
    public float Power => isMusic || IsPaused || !hasBegun ? 0 : Loudness * Loudness * take.Power * (isLoop ? 1 : Left * Left);
    float Left => (float)(left / take.Seconds);
    /// <summary>Whether music steps back for this voice: for a long jingle, but not for its echo.</summary>
    public bool HasFloor => hasBegun && take.IsLongJingle && !isLoop && !isMusic && left > Echo;

    /// <param name="bend">A factor on speed and height that the voice keeps.</param>
    /// <param name="before">Another voice, at whose end this one begins.</param>
    public void Begin(string name, Take take, long turn, float volume, float pan, SoundSource? source, float gain, float bend,
        Voice? before)
    {
        Name = name;
        this.take = take;
        Turn = turn;
        this.volume = volume;
        this.pan = pan;
        this.source = source;
        this.bend = bend;
        this.before = before;
        turnBefore = before?.Turn ?? 0;
        pitch = PitchNow;
        isLoop = source is { Loop: true };
        isMusic = source is { IsMusic: true };
        this.gain = gain;
        fadeIn = isMusic && before is null ? 0.3f : 0;
        fadeOut = 0.3f;
        if (isLoop && !isMusic)
        {
            fadeIn = 0.05f;
            fadeOut = 0.2f;
        }
        state = State.Playing;
        hasBegun = false;
        waited = 0;
        fade = fadeIn > 0 ? 0 : 1;
        take.Prepare();
        if (take.IsReady && !IsEarly) Start();
    }

    /// <summary>
    /// Whether the voice before this one still sounds. Within half a frame of its end it counts as over, so that
    /// there is neither a gap nor a stumble.
    /// </summary>
    bool IsEarly => before is { IsOver: false } && before.Turn == turnBefore && before.left > GameTime.RealDelta / 2;

    void Start()
    {
        hasBegun = true;
        left = take.Seconds;
        if (take.IsJingle)
        {
            // a tune stays in tune
            pitch /= bend;
            bend = 1;
        }
        if (!isLoop && !isMusic && !take.IsJingle) gain *= Sounds.GainInCrowd(); // what lasts would stay soft after the crowd has gone
        instance = take.Rent();
        if (instance is null) return;
        instance.IsLooped = isLoop;
        applied = null;
        Apply();
        instance.Play();
    }

    /// <summary>Begins what lasts once more, now that there is a device; a silent effect is soon over.</summary>
    public void BeginToSound()
    {
        if (isLoop || isMusic) hasBegun = false;
    }

    /// <summary>Fades the sound out, and then ends it.</summary>
    public void Stop()
    {
        source = null; // it may be moved or changed while this one fades
        if (state == State.Paused || !hasBegun) End();
        else if (state != State.Over) state = State.Stopping;
    }

    public void Pause()
    {
        if (state == State.Playing) state = State.Pausing;
    }

    public void Resume()
    {
        if (state == State.Paused) instance?.Resume();
        if (IsPaused) state = State.Playing;
    }

    public void Advance(float seconds)
    {
        if (state is State.Over or State.Paused) return;
        if (!hasBegun)
        {
            if (state == State.Pausing || IsEarly) return;
            waited += seconds;
            if (!take.IsReady) return;
            if (!isLoop && !isMusic && waited > LatestStart) End(); else Start();
            return;
        }
        if (source is not null) Follow(source);
        left -= seconds * pitch;
        if (left < (isMusic ? -Rest : 0) && !isLoop) { End(); return; }
        if (left < 0 && isLoop) left += take.Seconds;
        bool rising = state == State.Playing && !(isLoop && !isMusic && GameTime.Scale == 0); // no fire roars on in a pause
        float length = rising ? fadeIn : fadeOut;
        if (length > 0) fade = Math.Clamp(fade + (rising ? seconds : -seconds) / length, 0, 1);
        else if (rising) fade = 1;
        else fade = 0;
        if (fade == 0 && state == State.Stopping) { End(); return; }
        if (fade == 0 && state == State.Pausing)
        {
            state = State.Paused;
            instance?.Pause();
            return;
        }
        Apply();
    }

    void Follow(SoundSource from)
    {
        volume = from.Volume;
        pitch = PitchNow;
        pan = Sounds.PanOf(from.Node);
        if (isLoop == from.Loop) return;
        isLoop = from.Loop;
        instance?.IsLooped = isLoop;
    }

    float PitchNow => Math.Clamp(bend * (source?.Pitch ?? 1), 0.5f, 2);

    void Apply()
    {
        if (instance is null) return;
        float all = Sounds.Headroom * volume * gain * fade
            * (isMusic ? Sounds.MusicVolume * Sounds.MusicLevel * Sounds.MusicShare : Sounds.EffectsVolume);
        if (applied == (all, pitch, pan)) return;
        applied = (all, pitch, pan);
        instance.Volume = all > 0 ? Math.Min(all, 1) : 0; // the library throws at anything outside of 0 to 1
        instance.Pitch = MathF.Log2(pitch);
        instance.Pan = pan * PanWidth;
    }

    public void End()
    {
        if (state == State.Over) return;
        state = State.Over;
        take.Leave(instance, forget: isMusic); // music takes a lot of memory
        instance = null;
        source = null;
    }
}
