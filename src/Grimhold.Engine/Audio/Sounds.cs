namespace Grimhold.Engine;

/// <summary>
/// Effects by name, and the masters over all that sounds. Sources on objects, music among them, are SoundSources.
/// Without a sound device, and in runs without a window, everything goes on in silence.
/// </summary>
public static class Sounds
{
    /// <summary>
    /// Effects that may sound at a time; beyond that the quietest goes, of equals the oldest. Loops and music stay and do
    /// not count, but the device has no more voices than this in all.
    /// </summary>
    const int MostEffects = 60, MostVoices = 200;
    /// <summary>
    /// The loudness of a crowd of effects, in LUFS: while they are as loud as this together, a new one begins 3 dB
    /// softer; in a thicker crowd more.
    /// </summary>
    internal const float Crowd = -20;
    const int Remembered = 4096;

    /// <summary>The factor that puts music below the effects.</summary>
    internal const float MusicLevel = 0.7f;
    /// <summary>
    /// The factor that keeps all sounds below full scale: files peak just below it, and this leaves room for a blow
    /// that falls on a beat of the music.
    /// </summary>
    internal const float Headroom = 0.85f;

    /// <summary>How far music steps back for a jingle, and in how many seconds it does and returns.</summary>
    const float Aside = 0.4f, StepsBack = 0.2f, Returns = 1.5f;

    static readonly List<Voice> voices = [];
    static readonly Stack<Voice> free = new();
    static readonly List<string> played = new(Remembered);
    static Dictionary<string, Sound>? all;
    static long turn;

    /// <summary>The factor on all music at this moment: 1, or less while it steps back for a jingle.</summary>
    public static float MusicShare { get; private set; } = 1;

    static Sounds() => World.Reset += Restart;

    /// <summary>Whether effects may begin; while this is off nothing but music does.</summary>
    public static bool EffectsOn { get; set; } = true;
    public static float EffectsVolume { get; set; } = 1;
    public static float MusicVolume { get; set; } = 1;

    /// <summary>The names of what was played of late, oldest first.</summary>
    public static IReadOnlyList<string> Played => played;

    internal static void ForgetPlayed() => played.Clear();

    /// <summary>The names of sounds that are stopped together, by the name of their group.</summary>
    public static Dictionary<string, string[]> Groups { get; } = [];

    /// <summary>
    /// Plays an effect, heard from where the object stands. The volume is a factor on the sound's
    /// own. An unknown name is logged once.
    /// </summary>
    public static void Play([Names("sound")] string name, float volume = 1, Node? at = null)
    {
        if (Find(name) is not { } sound || sound.Frame == GameTime.Frame) return; // equal ones in a frame sound once
        sound.Frame = GameTime.Frame;
        Begin(name, sound, volume, at.OrNull() is { } node ? PanOf(node) : 0, null);
    }

    /// <summary>
    /// Stops all sounds of a group. The game has none of its own: a feature that adds one to <see cref="Groups"/> can silence it so.
    /// </summary>
    public static void StopGroup(string group)
    {
        if (!Groups.TryGetValue(group, out var names)) { Log.Missing($"there is no group of sounds \"{group}\""); return; }
        foreach (var voice in voices)
            if (names.Contains(voice.Name)) voice.Stop();
    }

    public static bool Exists(string name) => All.ContainsKey(name);

    internal static Voice? Begin(string name, Sound sound, float volume, float pan, SoundSource? source, Voice? before = null)
    {
        if (!(volume > 0) && source is null) return null;
        if (!EffectsOn && source is not { IsMusic: true }) return null;
        bool lasts = source is { Loop: true } or { IsMusic: true };
        float bend = lasts ? 1 : sound.NextBend(), gain = lasts ? 1 : sound.Tire();
        if (!MakeRoom(volume * gain, lasts)) return null;
        if (played.Count == Remembered) played.RemoveRange(0, Remembered / 2);
        played.Add(name);
        var voice = free.Count > 0 ? free.Pop() : new();
        var take = sound.Next();
        voice.Begin(name, take, turn++, volume, pan, source, gain, bend, before);
        voices.Add(voice);
        return voice;
    }

    /// <summary>The factor on the volume of an effect that begins now, by how much sounds already: that adds up by its power.</summary>
    public static float GainInCrowd()
    {
        float power = 0;
        foreach (var voice in voices) power += voice.Power;
        return 1 / MathF.Sqrt(1 + power);
    }

    static bool MakeRoom(float volume, bool lasts)
    {
        Voice? least = null;
        int effects = 0;
        foreach (var v in voices) // the oldest stand first
        {
            if (v.IsLoop || v.IsMusic) continue;
            effects++;
            if (least is null || v.Loudness < least.Loudness) least = v;
        }
        if ((lasts || effects < MostEffects) && voices.Count < MostVoices) return true;
        if (least is null || !lasts && least.Loudness > volume) return false;
        least.End();
        Sweep();
        return true;
    }

    /// <summary>Lets all that sounds fade and follow its object, and ends what is over; called once a frame.</summary>
    internal static void Advance()
    {
        float goal = voices.Exists(voice => voice.HasFloor) ? Aside : 1, step = GameTime.RealDelta * (1 - Aside);
        MusicShare = Math.Clamp(goal, MusicShare - step / StepsBack, MusicShare + step / Returns);
        foreach (var voice in voices) voice.Advance(GameTime.RealDelta);
        Sweep();
        if (Opening is { IsCompleted: true }) SoundDevice.Advance();
    }

    static void Sweep()
    {
        int kept = 0;
        for (int i = 0; i < voices.Count; i++)
            if (voices[i].IsOver) free.Push(voices[i]); else voices[kept++] = voices[i];
        voices.RemoveRange(kept, voices.Count - kept);
    }

    /// <summary>
    /// From which side an object is heard: -1 at the left edge of the street, 1 at the right; what lies on a
    /// canvas is heard from the middle.
    /// </summary>
    internal static float PanOf(Node node)
    {
        if (node.GetAbove<Canvas>() is not null) return 0;
        float middle = Camera.Main is { } camera ? camera.Node.WorldPosition.X : 0;
        return Math.Clamp((node.WorldPosition.X - middle) / (540 / Camera.UnitPixels), -1, 1);
    }

    static void Restart()
    {
        foreach (var voice in voices) voice.End();
        Sweep();
        played.Clear();
        EffectsOn = true;
        EffectsVolume = 1;
        MusicVolume = 1;
        MusicShare = 1;
        if (all is not null)
            foreach (var sound in all.Values) sound.Restart();
    }

    // ---------------------------------------------------------------- device and files

    /// <summary>The search for a sound device, under way or done once the window has asked for it; none before.</summary>
    internal static Task<bool>? Opening { get; private set; }
    internal static bool HasDevice => Opening is { IsCompletedSuccessfully: true, Result: true };

    /// <summary>Finds the sound device beside the start of the game; the window asks for it.</summary>
    internal static void Open() => Opening ??= Task.Run(SoundDevice.TryOpen);

    /// <summary>Has everything heard from now on: the first device has come while the game runs.</summary>
    internal static void BeginToSound()
    {
        Opening = Task.FromResult(true);
        foreach (var take in All.Values.SelectMany(sound => sound.Takes)) take.ReadAgain();
        foreach (var voice in voices) voice.BeginToSound();
    }

    static Dictionary<string, Sound> All => all ??= ContentFiles.List("sounds")
        .GroupBy(path => Path.GetFileNameWithoutExtension(path).Split('~')[0])
        .ToDictionary(takes => takes.Key, takes => new Sound([.. takes.Select(path => new Take(path))]));

    internal static Sound? Find(string name)
    {
        var sound = All.GetValueOrDefault(name);
        if (sound is null) Log.Missing($"there is no sound \"{name}\"");
        return sound;
    }
}
