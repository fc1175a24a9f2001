namespace Grimhold.Engine;

/// <summary>
/// Plays named states on its node and what lies below: popups, cells, turrets. A state that has ended lets go of the nodes.
/// </summary>
public sealed class Animator : Component, IEffectPart
{
    /// <summary>A node's value that some state moves, and what it was before.</summary>
    sealed class Moved
    {
        public required Node Node;
        public required MotionChange Change;
        public required float Before;
    }

    readonly List<Moved> touched = [];
    readonly Dictionary<Motion, Moved[]> bound = [];
    Motion? motion;
    Moved[] moved = [];
    float time;
    int call, starts;

    /// <summary>The state that is played whenever the animator is switched on.</summary>
    [Names("state")]
    public string First { get; set; } = "";

    /// <summary>Whether the states run on in a pause, as popups do.</summary>
    public bool RealTime { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>Raised when a call in a state is passed, with its name. Templates bind an operation to it.</summary>
    public Signal<string> Called { get; set; } = new();

    /// <summary>The name of the state that is played; none once it has ended.</summary>
    public string? Playing => motion?.Name;
    public bool IsOver => motion is null;
    public bool IsEndless => motion is { Loop: true };

    /// <summary>Plays a state from its start; an unknown one does nothing. What only other states move goes back to where it was.</summary>
    public void Play([Names("state")] string state)
    {
        if (!IsActiveAndOn || Motions.Find(state) is not { } found) return;
        if (!bound.TryGetValue(found, out var values)) bound[found] = values = [.. found.Lines.Select(l => Bind(l.Of, l.Change))];
        foreach (var t in touched)
            if (Array.IndexOf(values, t) < 0) Write(t, t.Before);
        motion = found;
        moved = values;
        time = 0;
        call = 0;
        starts++;
        Pose();
    }

    /// <summary>The seconds that a state takes at speed 1; 0 if there is no such state.</summary>
    public float LengthOf([Names("state")] string state) => Motions.Find(state)?.Length ?? 0;

    protected internal override void OnEnabled() => Play(First);

    protected internal override void OnDisabled() => motion = null;

    protected internal override void OnAnimation()
    {
        if (motion is not { } m || Get<AppearsWhole>() is { IsWaiting: true }) return;
        time += GameTime.Passed(RealTime) * Speed;
        int start = starts;
        while (true)
        {
            while (call < m.Calls.Length && m.Calls[call].At <= time)
            {
                Called.Raise(m.Calls[call++].Name);
                if (starts != start || motion is null) return;
            }
            if (!m.Loop || time < m.Length) break;
            time -= m.Length;
            call = 0;
        }
        Pose();
        if (time >= m.Length) motion = null;
    }

    void Pose()
    {
        float at = MathF.Min(time / motion!.Length * 100, 100);
        for (int i = 0; i < moved.Length; i++)
        {
            var m = moved[i];
            float v = motion.Lines[i].Curve.Value(at, motion.Loop);
            Write(m, m.Change switch
            {
                MotionChange.X => m.Before + v,
                MotionChange.Y or MotionChange.Turn => m.Before - v,
                _ => v,
            });
        }
    }

    // ---------------------------------------------------------------- nodes

    Moved Bind(string of, MotionChange change)
    {
        var node = (of.Length == 0 ? null : Nearest(of)) ?? Node;
        // A widget fades with all that lies in it, so it needs a group.
        if (change == MotionChange.Alpha && node.Box is not null && node.Get<CanvasGroup>() is null) node.Add<CanvasGroup>();
        var found = touched.Find(t => ReferenceEquals(t.Node, node) && t.Change == change);
        if (found is null) touched.Add(found = new() { Node = node, Change = change, Before = Read(node, change) });
        return found;
    }

    Node? Nearest(string name)
    {
        var level = new Queue<Node>(Node.Children);
        while (level.TryDequeue(out var n))
        {
            if (n.Name == name) return n;
            foreach (var child in n.Children) level.Enqueue(child);
        }
        return null;
    }

    static float Read(Node n, MotionChange change) => change switch
    {
        MotionChange.X => n.Box?.Anchored.X ?? n.X,
        MotionChange.Y => n.Box?.Anchored.Y ?? n.Y,
        MotionChange.Scale or MotionChange.ScaleX => n.Scale.X,
        MotionChange.ScaleY => n.Scale.Y,
        MotionChange.Turn => n.Rotation,
        MotionChange.Alpha => n.Get<CanvasGroup>()?.Alpha ?? (n.Get<ITinted>()?.Tint.A / 255f) ?? 1,
        MotionChange.Width => n.Box?.Size.X ?? 0,
        MotionChange.Height => n.Box?.Size.Y ?? 0,
        MotionChange.Fill => n.Get<IFilled>()?.Fill ?? 1,
        _ => n.IsOn ? 1 : 0,
    };

    static void Write(Moved m, float v)
    {
        var n = m.Node;
        if (n.IsGone) return;
        var box = n.Box;
        switch (m.Change)
        {
            case MotionChange.X when box is not null: box.Anchored = new(v, box.Anchored.Y); break;
            case MotionChange.Y when box is not null: box.Anchored = new(box.Anchored.X, v); break;
            case MotionChange.X: n.X = v; break;
            case MotionChange.Y: n.Y = v; break;
            case MotionChange.Scale: n.Scale = new(v); break;
            case MotionChange.ScaleX: n.Scale = new(v, n.Scale.Y); break;
            case MotionChange.ScaleY: n.Scale = new(n.Scale.X, v); break;
            case MotionChange.Turn: n.Rotation = v; break;
            case MotionChange.Width when box is not null: box.Size = new(v, box.Size.Y); break;
            case MotionChange.Height when box is not null: box.Size = new(box.Size.X, v); break;
            case MotionChange.Fill when n.Get<IFilled>() is { } filled: filled.Fill = v; break;
            case MotionChange.On: n.IsOn = v > 0.5f; break;
            case MotionChange.Alpha:
                if (n.Get<CanvasGroup>() is { } group) group.Alpha = v;
                else if (n.Get<ITinted>() is { } tinted)
                    tinted.Tint = tinted.Tint with { A = (byte)Math.Clamp(MathF.Round(v * 255), 0, 255) };
                break;
        }
    }
}
