namespace Grimhold.Engine;

/// <summary>
/// A component that takes over drags which begin on it or on a widget inside it; from then on it gets them as pointer hooks. The way
/// is in the world, since the press.
/// </summary>
public interface ITakesDrags
{
    bool TakesDrag(Vector2 way);
}

interface ITakesWheel
{
    /// <summary>Scrolls by steps of the wheel, to the right and up. False if it can't go there: then the next one above is asked.</summary>
    bool Wheel(Vector2 steps);
}

sealed partial class Input
{
    const float DragBegins = 10; // design pixels

    /// <summary>How soon, and how near, a press is the second one of a double click.</summary>
    const float DoubleClick = 0.4f, SamePlace = 30;

    Node? target; // what was pressed
    Component? taker; // took the drag over
    Vector2 start, last; // pixels
    double pressedAt;
    bool isDragging, isKept, isFigure;
    bool isMuted; // it was disabled when it was pressed, or the press was meant for another

    /// <summary>
    /// The last click on a control: on which, where, and when. One beside them doesn't count, for the next may chase what flies by.
    /// </summary>
    (Node On, Vector2 At, double Time)? clicked;

    /// <summary>The text field that letters go to.</summary>
    public TextInput? Focus { get; private set; }

    /// <summary>The real seconds since the press; 0 if nothing is held.</summary>
    public float HeldFor => Held ? (float)(GameTime.Real - pressedAt) : 0;

    /// <summary>Whether the pressed widget is this one, or inside it.</summary>
    public bool IsPressedInside(Node n) => Held && target is not null && n.Holds(target);

    /// <summary>Tells the widgets what the player did in this frame: press, drag, release, then click.</summary>
    public void Dispatch()
    {
        // A press or release is always the last that a frame takes: letters typed before it still go to the old field.
        if (typed.Count > 0) Type();
        if (Wheel != Vector2.Zero) Roll();
        if (target is not null && (target.IsGone || !target.IsActive || taker is { isEnabled: false })) Lose();
        if (Pressed) Press();
        else if (target is not null)
        {
            if (Position != last) Drag();
            if (Released) Release();
        }
        if (!Held) LookUnderMouse();
    }

    // ---------------------------------------------------------------- the mouse above a button

    const int LooksAgain = 8; // frames: what lies under a resting mouse changes, too

    bool isMouse; // that was the last to move. A finger comes out of nowhere, and leaves nothing behind
    Vector2 looked;

    /// <summary>The button under the mouse, which is drawn a little lighter.</summary>
    public Pressable? Lit { get; private set; }

    void LookUnderMouse()
    {
        if (isMouse && Position == looked && GameTime.Frame % LooksAgain != 0) return;
        looked = Position;
        Lit = isMouse && Hits.Find(Position)?.Get<Pressable>() is { CanUse: true, IsPage: false } button ? button : null;
    }

    void Press()
    {
        Lose(); // a press without a release before it
        start = last = Position;
        pressedAt = GameTime.Real;
        isDragging = isKept = false;
        target = Find(out isFigure);
        isMuted = target?.Get<Control>() is { } control && (!control.CanUse || IsMeantForAnother);
        if (Focus.OrNull() is { } field && !ReferenceEquals(field.Node, target)) SetFocus(null);
        Send(Event.Down);
    }

    /// <summary>
    /// Tells whether this is the second press of a double click, and the first has put another widget under the finger: a price that nobody
    /// has read must not be paid, nor anything pressed below a popup that has just closed. What stood beside the first and has moved up is
    /// meant.
    /// </summary>
    bool IsMeantForAnother => clicked is var (on, at, time) && !ReferenceEquals(on, target) && !ReferenceEquals(on.Parent, target!.Parent)
        && GameTime.Seen - time < DoubleClick && (Position - at).Length() < SamePlace * Screen.Scale;

    Node? Find(out bool isFigure)
    {
        var hit = Hits.Find(Position);
        var figure = hit?.Get<PointerThrough>() is { isEnabled: true } ? Hits.Figure(Pointer.World) : null;
        isFigure = figure is not null;
        return figure ?? hit;
    }

    void Drag()
    {
        if (!isDragging)
        {
            if ((Position - start).Length() < DragBegins * Screen.Scale) return;
            isDragging = true;
            last = start;
            isKept = isFigure;
        }
        if (taker is null && !isKept) TakeOver();
        if (taker is null && !isMuted && target!.Get<Control>() is { } control) control.PressedOver(ReferenceEquals(Find(out _), target));
        Send(Event.Drag);
        last = Position;
    }

    /// <summary>
    /// The pressed widget keeps a drag that it has a use for; else the nearest list above that moves this way gets it,
    /// perhaps only after a turn of the finger.
    /// </summary>
    void TakeOver()
    {
        var way = WorldAt(Position) - WorldAt(start);
        for (var n = target; n is not null; n = n.Parent)
            foreach (var c in n.components)
            {
                if (!c.isEnabled) continue;
                if (c is ITakesDrags list)
                {
                    if (!list.TakesDrag(way)) continue;
                    Send(Event.Up, but: c);
                    taker = c;
                    if (!ReferenceEquals(n, target)) Send(Event.Down);
                    return;
                }
                if (ReferenceEquals(n, target) && (c.kind.Has & ComponentKind.Hooks.Drag) != 0)
                {
                    isKept = true;
                    return;
                }
            }
    }

    void Release()
    {
        bool click = taker is null && !IsLost && ReferenceEquals(Find(out _), target);
        var pressed = target;
        Send(Event.Up);
        if (click && pressed is { IsGone: false, IsActive: true })
        {
            if (!isMuted && pressed.Get<Control>() is not null) clicked = (pressed, Position, GameTime.Seen);
            Send(Event.Click);
        }
        target = null;
        taker = null;
    }

    /// <summary>Gives up the pressed widget, which went away: it hears of the release, but there is no click.</summary>
    void Lose()
    {
        if (target is { IsGone: false }) Send(Event.Up, lost: true);
        target = null;
        taker = null;
    }

    // ---------------------------------------------------------------- telling the components

    enum Event { Down, Drag, Up, Click }

    void Send(Event what, Component? but = null, bool lost = false)
    {
        if (target is null) return;
        var at = WorldAt(Position);
        var e = new PointerEvent(at, what == Event.Drag ? at - WorldAt(last) : Vector2.Zero, target);
        if (taker is not null) { Send(taker, what, what == Event.Down ? e with { Position = WorldAt(start) } : e, lost); return; }
        // A disabled control hears nothing but the end of what it was told before.
        if (isMuted || what != Event.Up && target.Get<Control>() is { CanUse: false }) return;
        var components = target.Components;
        for (int i = 0; i < components.Count; i++)
            if (!ReferenceEquals(components[i], but)) Send(components[i], what, e, lost);
    }

    static void Send(Component c, Event what, in PointerEvent e, bool lost)
    {
        if (c.IsGone || !c.isEnabled && !(lost && c.isCreated) || (c.kind.Has & ComponentKind.Hooks.Pointer) == 0) return;
        try
        {
            switch (what)
            {
                case Event.Down: c.OnPointerDown(e); break;
                case Event.Drag: c.OnPointerDrag(e); break;
                case Event.Up: c.OnPointerUp(e); break;
                default: c.OnPointerClick(e); break;
            }
        }
        catch (Exception error) { Log.Error($"{c}.OnPointer{what}", error); }
    }

    Vector2 WorldAt(Vector2 pixel) => !isFigure && target is not null && Canvas.RootOf(target) is { } canvas ? canvas.ToWorld(pixel)
        : Camera.Main.OrNull()?.ToWorld(pixel) ?? Screen.ToDesign(pixel) / Camera.UnitPixels;

    // ---------------------------------------------------------------- wheel and letters

    void Roll()
    {
        for (var n = Hits.Find(Position); n is not null; n = n.Parent)
            foreach (var c in n.components)
                if (c is ITakesWheel list && c.isEnabled && list.Wheel(Wheel)) return;
    }

    public void SetFocus(TextInput? field)
    {
        if (Focus == field) return;
        var old = Focus;
        Focus = field;
        old.OrNull()?.FocusChanged();
        field?.FocusChanged();
    }

    void Type()
    {
        for (int i = 0; i < typed.Count; i++)
            if (Focus is { isEnabled: true, IsGone: false } field) field.Take(typed[i]);
    }
}
