namespace Grimhold.Engine;

/// <summary>Operations that run after some seconds, once or again and again. Unlike routines they survive switching off.</summary>
sealed class Calls
{
    sealed class Call
    {
        public Component? Owner;
        public Node? Target; // to be destroyed instead of an operation
        public double Due, Every;
        public bool Real, Over;
        public Action? Action;
    }

    readonly List<Call> all = [];
    readonly Stack<Call> free = new();

    public void Add(Component? owner, Node? target, float after, float every, bool real, Action? action)
    {
        if (owner is { IsGone: true }) { Log.Once($"a delayed call on something destroyed: {owner}"); return; }
        var c = free.Count > 0 ? free.Pop() : new();
        c.Owner = owner;
        c.Target = target;
        c.Every = every;
        c.Real = real;
        c.Over = false;
        c.Action = action;
        c.Due = (real ? GameTime.Real : GameTime.Now) + after;
        all.Add(c);
    }

    public void Cancel(Component owner, Action? action)
    {
        foreach (var c in all)
            if (ReferenceEquals(c.Owner, owner) && (action is null || c.Action == action)) c.Over = true;
    }

    /// <summary>Cancels the calls of an object's components, and its own delayed destruction.</summary>
    public void CancelAll(Node node)
    {
        foreach (var c in all)
            if (ReferenceEquals(c.Target, node) || ReferenceEquals(c.Owner?.Node, node)) c.Over = true;
    }

    public bool IsPending(Component owner, Action action)
    {
        foreach (var c in all)
            if (!c.Over && ReferenceEquals(c.Owner, owner) && c.Action == action) return true;
        return false;
    }

    public void RunDue()
    {
        int count = all.Count;
        for (int i = 0; i < count; i++)
        {
            var c = all[i];
            if (c.Owner is { IsGone: true } || c.Target is { IsGone: true }) c.Over = true;
            double now = (c.Real ? GameTime.Real : GameTime.Now) + 1e-7;
            if (c.Over || now < c.Due) continue;
            if (!c.Real && GameTime.Delta == 0) continue; // game time stands still
            if (c.Every > 0)
                do c.Due += c.Every;
                while (c.Due < now); // after a long gap one call is enough
            else c.Over = true;
            if (c.Target is not null) { c.Target.Destroy(); continue; }
            try { c.Action!(); }
            catch (Exception e) { Log.Error($"a delayed call of {c.Owner}", e); }
        }
        for (int i = all.Count - 1; i >= 0; i--)
            if (all[i].Over)
            {
                var c = all[i];
                all.RemoveAt(i);
                c.Owner = null;
                c.Target = null;
                c.Action = null;
                free.Push(c);
            }
    }
}

public abstract partial class Component
{
    /// <summary>Runs a flow at once, up to its first wait.</summary>
    public Routine? Run(IEnumerator<Wait> steps) => World.Now.Routines.Start(this, steps);

    /// <summary>Stops a routine. Stopping none or an ended one is harmless.</summary>
    public void Stop(Routine? routine) => World.Now.Routines.Stop(routine);

    /// <summary>Ends all routines that this component started; those of others go on.</summary>
    public void StopRoutines() => World.Now.Routines.EndAll(this);

    public void CallLater(float seconds, Action action) => World.Now.Calls.Add(this, null, seconds, 0, false, action);
    public void CallLaterReal(float seconds, Action action) => World.Now.Calls.Add(this, null, seconds, 0, true, action);

    /// <summary>Calls an operation first after "first" seconds, then every so many seconds.</summary>
    public void CallEvery(float seconds, Action action, float first = 0) => World.Now.Calls.Add(this, null, first, seconds, false, action);
    public void CallEveryReal(float seconds, Action action, float first = 0) =>
        World.Now.Calls.Add(this, null, first, seconds, true, action);
    public void CancelCall(Action action) => World.Now.Calls.Cancel(this, action);
    public void CancelCalls() => World.Now.Calls.Cancel(this, null);
    public bool IsCallPending(Action action) => World.Now.Calls.IsPending(this, action);
}
