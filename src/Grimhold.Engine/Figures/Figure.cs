namespace Grimhold.Engine;

/// <summary>An event on a clip that a figure has passed.</summary>
public readonly record struct ClipEvent(int Track, string Clip, string Name);

/// <summary>
/// An animated figure: heroes, enemies, allies, pets, and the guns on the wall, in the world or on a canvas. Its node
/// stands on the ground between its feet. What is changed here changes this figure only.
/// This file holds what it plays, Figure.Looks.cs what it wears and Figure.Pose.cs how it stands and is drawn.
/// </summary>
public sealed partial class Figure : Renderer, IChecked, IUsesSprites
{
    readonly ClipTrack[] tracks;

    public Figure() => tracks = [new(this, 0), new(this, 1)];

    /// <summary>The clip that the figure plays until told otherwise.</summary>
    public string FirstClip { get; set; } = "idle";

    /// <summary>The factor on the speed of all that the figure does. 0 freezes it.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Whether the figure moves on in a pause.</summary>
    public bool RealTime { get; set; }

    /// <summary>Raised each time that a clip's event is passed, in order.</summary>
    public event Action<ClipEvent>? ClipEvent;

    /// <summary>Raised when a clip that does not loop has come to its end; Name stays empty.</summary>
    public event Action<ClipEvent>? ClipEnded;

    // ---------------------------------------------------------------- clips

    /// <summary>
    /// Starts a clip at once, from its start even if it runs already; what was queued is forgotten.
    /// Track 1 is added to track 0, and a clip that ends there gives way. An unknown clip changes nothing.
    /// from: the moment at which it begins, in seconds at speed 1; events before it are not raised.
    /// </summary>
    public void Play(string clip, bool loop = false, int track = 0, float speed = 1, float from = 0)
    {
        if (Known(clip) is not { } found) return;
        tracks[track].Play(clip, found, loop, speed, from);
        HasMoved();
    }

    /// <summary>Starts a clip when the running one ends; a looping one ends with its round.</summary>
    public void Queue(string clip, bool loop = false, int track = 0, float speed = 1)
    {
        if (Known(clip) is { } found) tracks[track].Queue(clip, found, loop, speed);
    }

    /// <summary>Ends the clip that runs on top of track 0.</summary>
    public void StopTrack(int track = 1)
    {
        tracks[track].Stop();
        HasMoved();
    }

    /// <summary>Sets the speed of the clip that runs on a track; the next clip brings its own.</summary>
    public void SetTrackSpeed(int track, float speed) => tracks[track].Speed = speed;

    /// <summary>The name of the clip that runs on a track; none if nothing does.</summary>
    public string? Playing(int track = 0) => tracks[track].Playing;

    public bool Has(string clip) => Find(clip) is not null;

    string IChecked.Fault() => Rig is null || FirstClip.Length == 0 || Has(FirstClip) ? ""
        : $"{Look} has no clip \"{FirstClip}\"{Nearest.Hint(FirstClip, Rig.Clips.Keys)}";

    /// <summary>The seconds that a clip takes at speed 1; 0 if there is no such clip.</summary>
    public float LengthOf(string clip) => Find(clip)?.Length ?? 0;

    /// <summary>When a clip first passes an event, in seconds at speed 1; its end if it has no such event.</summary>
    public float MomentOf(string clip, string passed)
    {
        if (Find(clip) is not { } found) return 0;
        foreach (var mark in found.Marks)
            if (mark.Name == passed) return mark.At;
        return found.Length;
    }

    /// <summary>
    /// Finds a clip by its name. Figures with a weapon have clips for its kind: "attack" is "attack_bow" for who holds a bow.
    /// </summary>
    Clip? Find(string name)
    {
        if (Rig is not { } rig) return null;
        var clips = rig.Clips;
        if (Weapon.Length > 0)
        {
            if (!weaponClips.TryGetValue(name, out var own)) weaponClips[name] = own = clips.GetValueOrDefault($"{name}_{Weapon}");
            if (own is not null) return own;
        }
        return clips.GetValueOrDefault(name);
    }

    readonly Dictionary<string, Clip?> weaponClips = [];

    /// <summary>Reads and samples the figure's clips now, which is otherwise done in the frame that first plays each.</summary>
    public void PrepareClips()
    {
        foreach (var clip in Rig?.Clips.Values ?? []) clip.Prepare();
    }

    Clip? Known(string name)
    {
        var found = Find(name);
        if (found is null && Rig is { } rig) Log.Missing($"{rig} has no clip \"{name}\"");
        return found;
    }

    // ---------------------------------------------------------------- time

    protected internal override void OnEnabled()
    {
        foreach (var t in tracks) t.IsUnseen = true;
        if (tracks[0].Playing is null && Has(FirstClip)) Play(FirstClip, loop: true);
        Array.Clear(bobs); // they hang still
    }

    protected internal override void OnAnimation()
    {
        float passed = GameTime.Passed(RealTime) * Speed;
        if (passed <= 0) return;
        swinging += passed;
        TurnToAim(tracks[0].IsUnseen ? 2 * WidestAim : AimSpeed * passed);
        HasMoved();
        foreach (var t in tracks)
        {
            t.Advance(passed);
            t.IsUnseen = false;
        }
    }

    internal void Raise(ClipEvent e) => Tell(ClipEvent, e);
    internal void RaiseEnd(int track, string clip) => Tell(ClipEnded, new(track, clip, ""));

    void Tell(Action<ClipEvent>? to, ClipEvent e)
    {
        if (to is null) return;
        foreach (var one in Delegate.EnumerateInvocationList(to))
            try { one(e); }
            catch (Exception error) { Log.Error($"{e} of {this}", error); }
    }
}
