namespace Grimhold.Engine;

/// <summary>
/// Pages side by side, of which one is in the middle: let go, it glides to a whole page. The children of the content are the
/// pages, also those that are off; it lines them up itself.
/// </summary>
public class PageView : Scroller
{
    const float Spring = 14, Flick = 350; // design pixels a second

    int shown = -1, target, startedAt;
    float left, seconds, from; // of a glide that takes a set time
    bool isChanging;

    /// <summary>The distance from one page to the next; 0 is the width of the view.</summary>
    public float PageWidth { get; set; }

    /// <summary>Raised when a drag or a glide begins.</summary>
    public Signal ChangeStarted { get; set; } = new();

    /// <summary>Raised when another page has become the nearest to the middle.</summary>
    public Signal<int> Changed { get; set; } = new();

    /// <summary>Raised when the view has come to rest on a page.</summary>
    public Signal<int> ChangeEnded { get; set; } = new();

    private protected virtual float Step => PageWidth > 0 ? PageWidth : View.Width;

    /// <summary>The greatest number of pages that a quick flick moves on by.</summary>
    private protected virtual int MostPages => 1;

    public int PageCount => Inner?.Node.ChildCount ?? 0;

    /// <summary>The page nearest to the middle, counted from 0.</summary>
    public int CurrentPage => Math.Max(0, shown);

    /// <summary>Where the content stands when a page is in the middle.</summary>
    private protected float XOf(int page) => View.Centre.X - page * Step;
    float PageAt(float x) => (View.Centre.X - x) / MathF.Max(1, Step);

    /// <summary>Glides to a page in so many seconds, at once by 0. Pages beyond the ends lead to the last one.</summary>
    public void GoTo(int page, float seconds = 0.3f)
    {
        if (Node.IsActive && Node.layoutDirty) Node.ForceLayout();
        if (Inner is not { } c) return;
        Stop();
        target = Math.Clamp(page, 0, Math.Max(0, PageCount - 1));
        this.seconds = seconds;
        left = seconds;
        from = c.Node.X;
        Begin();
        Go();
        if (seconds > 0 && Node.IsActive) return;
        Put(c, new(XOf(target), c.Node.Y));
        End();
    }

    public void Next() => GoTo(target + 1);
    public void Previous() => GoTo(target - 1);

    void Begin()
    {
        if (isChanging) return;
        isChanging = true;
        ChangeStarted.Raise();
    }

    void End()
    {
        Stop();
        if (!isChanging) return;
        isChanging = false;
        ChangeEnded.Raise(CurrentPage);
    }

    protected internal override void Apply()
    {
        if (Inner is { } c)
            for (int i = 0; i < c.Node.ChildCount; i++)
                if (c.Node.Child(i) is { IsGone: false, Box: { } page })
                    page.PutCorner(new Vector2(i * Step, c.Rect.Centre.Y) - page.Size / 2);
        base.Apply();
        if (Inner is { } content && !IsMoving) Put(content, new(XOf(target), content.Node.Y));
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        isChanging = false;
    }

    private protected override Vector2 Out(Box content)
    {
        float x = content.Node.X, first = XOf(0), last = XOf(Math.Max(0, PageCount - 1));
        return new(Math.Clamp(x, MathF.Min(first, last), first) - x, 0);
    }

    private protected override void HasMoved()
    {
        if (Inner is { } c && PageCount > 0)
        {
            int now = Math.Clamp((int)MathF.Round(PageAt(c.Node.X)), 0, PageCount - 1);
            if (now != shown)
            {
                bool isFirst = shown < 0;
                shown = now;
                if (!isFirst) Changed.Raise(now);
            }
        }
        base.HasMoved();
    }

    private protected override Vector2 Along(Vector2 way) => new(way.X, 0);
    private protected override bool TakesDrag(Box content, Vector2 way) => PageCount > 1 && MathF.Abs(way.X) > MathF.Abs(way.Y);

    private protected override void OnDragStarted()
    {
        left = 0;
        startedAt = CurrentPage;
        Begin();
    }

    private protected override void OnDragEnded()
    {
        if (Inner is not { } c) return;
        float at = PageAt(c.Node.X);
        // A flick goes on to the next page although the finger has hardly left this one.
        int to;
        if (MathF.Abs(velocity.X) < Flick) to = (int)MathF.Round(at);
        else if (MostPages == 1) to = startedAt - MathF.Sign(velocity.X);
        else to = (int)MathF.Round(at - velocity.X * 0.25f / MathF.Max(1, Step));
        target = Math.Clamp(Math.Clamp(to, startedAt - MostPages, startedAt + MostPages), 0, Math.Max(0, PageCount - 1));
    }

    private protected override bool Roll(Box content, Vector2 steps)
    {
        if (steps.X != 0 && left > 0) return true; // a touchpad tells one swipe in many small steps
        int to = Math.Clamp(target - MathF.Sign(steps.Y - steps.X), 0, Math.Max(0, PageCount - 1));
        if (to == target) return false;
        GoTo(to);
        return true;
    }

    private protected override void Glide(Box content, float dt)
    {
        float to = XOf(target), x = content.Node.X;
        if (left > 0)
        {
            left = MathF.Max(0, left - dt);
            x = from + (to - from) * Easing.Of(Ease.OutCubic, 1 - left / seconds);
            if (left == 0) x = to;
        }
        else x = to + Settle(x - to, ref velocity.X, Spring, dt);
        bool isThere = MathF.Abs(x - to) < 0.5f && MathF.Abs(velocity.X) < 30;
        Put(content, new(isThere ? to : x, content.Node.Y));
        if (isThere) End();
    }
}
