namespace Grimhold.Engine;

/// <summary>
/// Plays the frames NAME_1, NAME_2 and so on in the picture beside it, from the first whenever it is switched on.
/// The first frame tells how long each is shown and whether they go round.
/// </summary>
public sealed class FrameAnimation : Component, IEffectPart, IUsesSprites
{
    const float Usual = 0.06f;

    Sprite[] frames = [];
    IShowsSprite? shown;
    float time;

    /// <summary>The name of the frames without their number: "effects/explosion".</summary>
    public string Frames
    {
        get;
        set
        {
            field = value;
            frames = value == "" ? [] : Sprites.Frames(value);
            if (Node is { IsActive: true }) Restart();
        }
    } = "";

    public float Speed { get; set; } = 1;

    /// <summary>Whether the frames run on in a pause.</summary>
    public bool RealTime { get; set; }

    /// <summary>Whether the animation begins somewhere within the round, so that many of a kind don't move alike.</summary>
    public bool StartsAnywhere { get; set; }

    float FrameTime => frames[0].FrameSeconds > 0 ? frames[0].FrameSeconds : Usual;
    bool Loops => frames[0].Loops;

    /// <summary>The seconds that one round takes.</summary>
    public float Length => frames.Length == 0 ? 0 : FrameTime * frames.Length / Speed;

    public bool IsOver => frames.Length == 0 || !Loops && time >= FrameTime * frames.Length;

    void IUsesSprites.AddSprites(ICollection<Sprite> to)
    {
        foreach (var frame in frames) to.Add(frame);
    }

    public bool IsEndless => frames.Length > 0 && Loops;

    public void Restart()
    {
        time = StartsAnywhere && frames.Length > 0 ? Rand.Value * FrameTime * frames.Length : 0;
        Show();
    }

    protected internal override void OnEnabled()
    {
        shown = Node.Get<IShowsSprite>();
        Restart();
    }

    protected internal override void OnAnimation()
    {
        if (IsOver) return;
        time += GameTime.Passed(RealTime) * Speed;
        Show();
    }

    void Show()
    {
        if (frames.Length == 0 || shown is null) return;
        int at = (int)(time / FrameTime);
        shown.Sprite = frames[Loops ? at % frames.Length : Math.Min(at, frames.Length - 1)];
    }
}
