namespace Grimhold.Engine;

/// <summary>A list that scrolls: down unless told otherwise. Let go, it glides on.</summary>
public sealed class ScrollList : Scroller
{
    const float Slows = 0.135f; // what a second of gliding leaves of the speed
    const float Spring = 20;
    const float Notch = 180, WheelEase = 16;
    const float Exact = 1e-4f; // closer than that are rounding errors

    Vector2 wheel; // still to go

    public bool IsVertical { get; set; } = true;
    public bool IsHorizontal { get; set; }

    /// <summary>The scroll bar beside the list; seen only if there is something to scroll.</summary>
    public ScrollBar? Bar;

    static Rect Area(Box content) => content.Rect.Through(content.Node.LocalMatrix);

    /// <summary>The part of the content that the view can't hold.</summary>
    Vector2 Hidden(Box content) => Area(content).Size - View.Size;

    // ---------------------------------------------------------------- position

    /// <summary>How far the list is scrolled to the side: 0 is the left end, 1 the right one.</summary>
    [NotCopied]
    public float HorizontalPosition
    {
        get => Inner is { } c && Hidden(c).X is > 0 and var hidden ? (View.Left - Area(c).Left) / hidden : 0;
        set => GoTo(value, VerticalPosition);
    }

    /// <summary>How far the list is scrolled up: 1 is the top, 0 the bottom.</summary>
    [NotCopied]
    public float VerticalPosition
    {
        get => Inner is { } c && Hidden(c).Y is > 0 and var hidden ? (View.Bottom - Area(c).Bottom) / hidden : 1;
        set => GoTo(HorizontalPosition, value);
    }

    public float ContentHeight => Inner is { } c ? Area(c).Height : 0;

    /// <summary>The part of the content's height, or of its width, that is in view.</summary>
    public float VisiblePart => Inner is not { } c || Along(Hidden(c)) is { X: <= 0, Y: <= 0 } ? 1
        : Math.Clamp(IsVertical ? View.Height / MathF.Max(1, Area(c).Height) : View.Width / MathF.Max(1, Area(c).Width), 0, 1);

    void GoTo(float x, float y)
    {
        LayOutFirst();
        if (Inner is not { } c) return;
        Stop();
        var (area, hidden) = (Area(c), Vector2.Max(Hidden(c), Vector2.Zero));
        var by = new Vector2(View.Left - Part(x) * hidden.X - area.Left, View.Top + (1 - Part(y)) * hidden.Y - area.Top);
        Put(c, c.Node.Position + Along(by));

        static float Part(float p) => float.IsNaN(p) ? 0 : Math.Clamp(p, 0, 1);
    }

    /// <summary>Lays the list out if something in it has changed; or the ends are not where they seem.</summary>
    void LayOutFirst()
    {
        if (Node.IsActive && Node.layoutDirty) Node.ForceLayout();
    }

    /// <summary>Brings a widget of the content into view, no further than needed.</summary>
    public void Show(Node widget, float margin = 0)
    {
        LayOutFirst();
        if (Inner is not { } c || widget.Box is not { } box) return;
        Stop();
        var (view, r) = (View, box.Rect.Through(Node.Matrix.Inverse() * widget.Matrix).Grown(margin));
        var to = c.Node.Position + Along(new(
            r.Left < view.Left ? view.Left - r.Left : MathF.Min(0, view.Right - r.Right),
            r.Top > view.Top ? view.Top - r.Top : MathF.Max(0, view.Bottom - r.Bottom)));
        Put(c, to + OutAt(c, to));
    }

    private protected override Vector2 Out(Box content)
    {
        var (area, view) = (Area(content), View);
        return Along(new(
            area.Left > view.Left || area.Width <= view.Width ? view.Left - area.Left : MathF.Max(0, view.Right - area.Right),
            area.Top < view.Top || area.Height <= view.Height ? view.Top - area.Top : MathF.Min(0, view.Bottom - area.Bottom)));
    }

    private protected override Vector2 Along(Vector2 way) => new(IsHorizontal ? way.X : 0, IsVertical ? way.Y : 0);

    private protected override void HasMoved()
    {
        Bar.OrNull()?.Follow(this);
        base.HasMoved();
    }

    // ---------------------------------------------------------------- movement

    private protected override bool TakesDrag(Box content, Vector2 way)
    {
        var hidden = Hidden(content);
        bool sideways = MathF.Abs(way.X) > MathF.Abs(way.Y), x = IsHorizontal && hidden.X > 0, y = IsVertical && hidden.Y > 0;
        return x && y || (sideways ? x : y);
    }

    public override void Stop()
    {
        base.Stop();
        wheel = Vector2.Zero;
    }

    /// <summary>Scrolls by steps of the mouse's wheels. A row that lies sideways follows both wheels.</summary>
    private protected override bool Roll(Box content, Vector2 steps)
    {
        var hidden = Hidden(content);
        bool down = IsVertical && hidden.Y > 0, across = IsHorizontal && hidden.X > 0;
        var by = new Vector2(across ? -steps.X : 0, down ? -steps.Y : 0);
        if (across && !down) by.X += steps.Y;
        by *= Notch;
        var at = content.Node.Position + wheel;
        if ((OutAt(content, at + by) + by).LengthSquared() < 1) return false; // at its end: a list above may go on
        velocity = Vector2.Zero;
        wheel += by;
        Go();
        return true;
    }

    private protected override void Glide(Box content, float dt)
    {
        if (Pointer.Pressed && Pointer.Presses(Node)) Stop(); // a touch catches it
        var (at, lacks) = (content.Node.Position, Out(content));
        var to = new Vector2(Next(at.X, lacks.X, ref velocity.X, dt), Next(at.Y, lacks.Y, ref velocity.Y, dt));
        if (wheel != Vector2.Zero)
        {
            var step = wheel.LengthSquared() < 1 ? wheel : wheel * (1 - MathF.Exp(-WheelEase * dt));
            wheel -= step;
            to += step;
            var over = OutAt(content, to); // the wheel does not pull beyond the ends
            if (over != Vector2.Zero) wheel = Vector2.Zero;
            to += over;
        }
        Put(content, to);
        if (velocity == Vector2.Zero && wheel == Vector2.Zero && Out(content).LengthSquared() < Exact) Stop();
        else Go();
    }

    float Next(float at, float lacks, ref float v, float dt)
    {
        if (lacks * lacks < Exact)
        {
            v *= MathF.Pow(Slows, dt);
            if (MathF.Abs(v) < 12) v = 0;
            return at + v * dt;
        }
        if (IsElastic && (MathF.Abs(lacks) > 0.5f || MathF.Abs(v) > 30)) return at + lacks + Settle(-lacks, ref v, Spring, dt);
        v = 0;
        return at + lacks;
    }
}
