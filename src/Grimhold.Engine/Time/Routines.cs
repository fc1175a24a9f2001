namespace Grimhold.Engine;

/// <summary>A flow that takes longer than a frame. It belongs to the component that started it and ends with its object.</summary>
public sealed class Routine
{
    internal enum State : byte { Running, Done, Stopped }

    internal readonly IEnumerator<Wait> steps;
    internal readonly Component owner;
    internal Routine? nextOfOwner;
    internal State state;
    internal Wait wait;
    internal int notBefore; // frame
    internal bool isStepping;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        this.owner = owner;
        this.steps = steps;
    }

    public bool IsRunning => state == State.Running;
}

/// <summary>Resumes the routines that are due, in the order of their start.</summary>
sealed class Routines
{
    /// <summary>
    /// A routine with what it waits for. Until: on the clock that the wait uses, else 0. That most are not due is seen without a
    /// look at the routines themselves.
    /// </summary>
    readonly record struct Waiter(Routine What, Wait.Kind For, double Until);

    readonly List<Waiter> all = [];
    int ended;

    public Routine? Start(Component owner, IEnumerator<Wait> steps)
    {
        if (owner.IsGone || !owner.Node.IsActive)
        {
            Log.Warn($"a routine can't start on an inactive object: {owner}");
            return null;
        }
        var r = new Routine(owner, steps) { nextOfOwner = owner.routines };
        owner.routines = r;
        all.Add(new(r, default, 0));
        Step(all.Count - 1, 0, 0);
        return r;
    }

    /// <summary>Runs a routine up to its next wait. late: how long ago the last wait was over; the next one counts from there.</summary>
    void Step(int at, double gameLate, double realLate)
    {
        var r = all[at].What;
        bool more = false;
        r.isStepping = true;
        try { more = r.steps.MoveNext(); }
        catch (Exception e)
        {
            Log.Error($"a routine of {r.owner}", e);
            End(r, Routine.State.Stopped);
        }
        r.isStepping = false;
        if (!r.IsRunning) return; // stopped itself, or failed
        if (!more) { End(r, Routine.State.Done); return; }
        var w = r.wait = r.steps.Current;
        r.notBefore = GameTime.Frame + 1;
        all[at] = new(r, w.kind, w.kind switch
        {
            Wait.Kind.Seconds => GameTime.Now - gameLate + w.seconds,
            Wait.Kind.RealSeconds => GameTime.Real - realLate + w.seconds,
            _ => 0,
        });
    }

    void End(Routine r, Routine.State how)
    {
        if (!r.IsRunning) return;
        r.state = how;
        ended++;
        ref var link = ref r.owner.routines;
        while (link is not null)
        {
            if (link == r) { link = r.nextOfOwner; break; }
            link = ref link.nextOfOwner;
        }
        r.nextOfOwner = null;
    }

    public void Stop(Routine? r)
    {
        if (r is not null) End(r, Routine.State.Stopped);
    }

    public void EndAll(Component owner)
    {
        while (owner.routines is { } r) End(r, Routine.State.Stopped);
    }

    public void RunDue()
    {
        Drop();
        // Those started meanwhile stand behind and have run already; those that wait for one that ends here follow at once.
        for (int i = 0; i < all.Count; i++) Try(i);
        bool again = true;
        while (again)
        {
            again = false;
            for (int i = 0; i < all.Count; i++)
                if (all[i].For == Wait.Kind.Routine && Try(i)) again = true;
        }
    }

    bool Try(int at)
    {
        var (r, kind, until) = all[at];
        double now = kind == Wait.Kind.RealSeconds ? GameTime.Real : GameTime.Now;
        if (now + 1e-7 < until || kind is Wait.Kind.FixedStep or Wait.Kind.FrameEnd) return false;
        if (!r.IsRunning || r.isStepping || GameTime.Frame < r.notBefore && kind != Wait.Kind.Routine) return false;
        double gameLate = 0, realLate = 0;
        switch (kind)
        {
            case Wait.Kind.Seconds:
                if (GameTime.Scale == 0 && GameTime.Delta == 0 && r.wait.seconds > 0) return false;
                gameLate = Math.Clamp(now - until, 0, GameTime.Delta);
                break;
            case Wait.Kind.RealSeconds:
                realLate = Math.Clamp(now - until, 0, GameTime.RealDelta);
                break;
            case Wait.Kind.Until:
                try { if (!((Func<bool>)r.wait.what!)()) return false; }
                catch (Exception e)
                {
                    Log.Error($"a condition of {r.owner}", e);
                    End(r, Routine.State.Stopped);
                    return false;
                }
                break;
            case Wait.Kind.Routine:
                var other = (Routine)r.wait.what!;
                if (other.IsRunning) return false;
                if (other.state == Routine.State.Stopped) { End(r, Routine.State.Stopped); return true; }
                break;
        }
        Step(at, gameLate, realLate);
        return true;
    }

    public void RunFixedStep() => RunAll(Wait.Kind.FixedStep);
    public void RunFrameEnd() => RunAll(Wait.Kind.FrameEnd);

    void RunAll(Wait.Kind kind)
    {
        int count = all.Count; // a routine that waits for the next one of its kind is not run twice
        for (int i = 0; i < count; i++)
            if (all[i].For == kind && all[i].What is { IsRunning: true, isStepping: false }) Step(i, 0, 0);
    }

    static readonly Predicate<Waiter> isOver = w => !w.What.IsRunning;

    void Drop()
    {
        if (ended == 0) return;
        ended = 0;
        all.RemoveAll(isOver);
    }
}
