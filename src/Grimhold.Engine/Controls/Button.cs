namespace Grimhold.Engine;

public sealed class Button : Pressable
{
    Routine? repeating;
    bool hasRepeated;
    double restsUntil;

    public Signal Clicked { get; set; } = new();

    /// <summary>Raised at once when the finger comes down: for previews that follow it and act on the release.</summary>
    public Signal Pressed { get; set; } = new();
    public Signal Released { get; set; } = new();

    /// <summary>
    /// The seconds after which a held button clicks, and then again and again; 0 never does. The release is no further click then.
    /// </summary>
    public float RepeatAfter { get; set; }
    public float RepeatEvery { get; set; } = 0.1f;

    /// <summary>
    /// The seconds after a click in which the button takes no other: a double click must not pay again for what nobody has seen yet.
    /// </summary>
    public float RestsFor { get; set; }

    /// <summary>Raises Clicked as if the player had clicked, whatever the state of the button.</summary>
    public void Click() => Clicked.Raise();

    protected internal override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        hasRepeated = false;
        if (RepeatAfter > 0) repeating = Run(Repeat());
        Pressed.Raise();
    }

    protected internal override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        Stop(repeating);
        Released.Raise();
    }

    protected internal override void OnPointerClick(PointerEvent e)
    {
        if (hasRepeated || GameTime.Seen < restsUntil) return;
        restsUntil = GameTime.Seen + RestsFor;
        PlaySound();
        Click();
    }

    IEnumerator<Wait> Repeat()
    {
        yield return Wait.RealSeconds(RepeatAfter);
        while (CanUse)
        {
            hasRepeated = true;
            if (IsPushed) Click();
            yield return Wait.RealSeconds(MathF.Max(0.02f, RepeatEvery));
        }
    }
}
