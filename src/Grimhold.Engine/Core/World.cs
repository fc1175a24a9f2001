namespace Grimhold.Engine;

/// <summary>
/// All that lives, and the order in which it gets its turn. One frame, in order:
///   1. clocks, a scene that is ready takes over   2. start hooks   3. fixed steps with bodies and contacts
///   4. widget events   5. main-thread queue   6. frame hooks   7. routines and delayed calls   8. tweens, animation
///   9. late frame hooks   10. destroyed objects leave   11. layout and drawing   12. end-of-frame routines
/// Within a phase the older component comes first. The host (a window, or a test) calls Frame and EndFrame.
/// </summary>
public sealed partial class World
{
    public const float FixedStep = 0.02f;
    internal const float LongestFrame = 0.1f; // what one frame may add to game time at most

    static long ages;
    internal static long NextAge() => Interlocked.Increment(ref ages);

    /// <summary>The running world. A test makes a new one and forgets the old.</summary>
    public static World Now { get; private set; } = new();

    /// <summary>Ends everything and begins anew, as a freshly started program would.</summary>
    public static World Restart(bool simulated = true)
    {
        RawInputs.Clear();
        MainThread.Forget();
        Screen.Reset();
        Now = new World();
        GameTime.Reset();
        Clock.Reset(simulated);
        Log.Forget();
        Scenes.Forget();
        Reset?.Invoke();
        return Now;
    }

    /// <summary>
    /// Raised when the world begins anew, for services outside the tree (input, sound, preferences) that must start afresh with it.
    /// </summary>
    public static event Action? Reset;

    internal readonly List<Node> SceneRoots = [], PersistentRoots = [];
    internal readonly Routines Routines = new();
    internal readonly Calls Calls = new();
    internal readonly LateSignals LateSignals = new();
    public readonly Tweens Tweens = new();
    internal readonly Bodies Bodies = new();
    internal readonly SceneLoader Loader = new();

    /// <summary>All that is drawn in the world, in its order.</summary>
    public readonly RendererList Renderers = new();

    /// <summary>Raised when the frame's work is done and about to be seen: the save commits what players take as done.</summary>
    public event Action? BeforeDraw;

    /// <summary>Raised when the program ends: all objects are destroyed and the queue is empty.</summary>
    public event Action? Exiting;

    // ---------------------------------------------------------------- the frame

    /// <summary>Runs the phases 1 to 10 of a frame, with the real time since the last one in seconds.</summary>
    public void Frame(double realSeconds)
    {
        GameTime.Advance(realSeconds);
        Input.Read();
        Loader.TakeOver();
        StartPass();
        FixedSteps();
        Input.Dispatch();
        MainThread.Run();
        RunHooks(frameHooks, Hook.Frame);
        Routines.RunDue();
        Calls.RunDue();
        Tweens.Advance();
        RunHooks(animatedHooks, Hook.Animation);
        RunHooks(lateHooks, Hook.LateFrame);
        LateSignals.Raise();
        Sweep();
    }

    /// <summary>Runs the phases 11 and 12 of a frame; draw is none in a world without a window.</summary>
    public void EndFrame(Action? draw = null)
    {
        Guard("before drawing", BeforeDraw);
        LayOut();
        Sounds.Advance();
        draw?.Invoke();
        Visibility.Run(Renderers);
        Routines.RunFrameEnd();
        Sweep();
    }

    /// <summary>
    /// Ends the world when the window closes: destroys everything, so that last hooks can save, empties the
    /// queue and saves the preferences.
    /// </summary>
    public void Exit()
    {
        foreach (var root in SceneRoots.Concat(PersistentRoots).ToList()) root.DestroyNow();
        Sweep();
        MainThread.Run();
        MainThread.Run(); // what the last run posted
        Guard("exit", Exiting);
        Prefs.Finish();
    }

    internal static void Guard(string place, Action? action)
    {
        if (action is null) return;
        foreach (var one in Delegate.EnumerateInvocationList(action))
            try { one(); }
            catch (Exception e) { Log.Error(place, e); }
    }

    void FixedSteps()
    {
        int steps = GameTime.TakeSteps();
        for (int i = 0; i < steps; i++)
        {
            GameTime.InFixedStep = true;
            RunHooks(fixedHooks, Hook.FixedStep);
            Bodies.Step(FixedStep);
            Routines.RunFixedStep();
            Input.StepDone();
            GameTime.InFixedStep = false;
        }
    }

    // ---------------------------------------------------------------- hooks

    enum Hook { Frame, Animation, LateFrame, FixedStep }

    readonly List<Component> frameHooks = [], animatedHooks = [], lateHooks = [], fixedHooks = [], toStart = [], starting = [];
    int hooked, stopped; // in those four lists, and how many of them do not run

    internal void Enabled(Component c)
    {
        if (!c.isWaitingForStart)
        {
            c.isWaitingForStart = true;
            toStart.Add(c);
        }
        foreach (var index in IndexesOf(c)) index.Add(c);
        if (c is Renderer r) Renderers.Add(r);
        if (c is Collider hit) Bodies.Add(hit);
        else if (c is Body body) Bodies.Add(body);
    }

    internal void Disabled(Component c)
    {
        if (c.isRunning && c.isHooked) stopped++;
        c.isRunning = false;
        if (c is Renderer r) Visibility.Remove(r);
        else if (c is Collider hit) Bodies.Remove(hit);
        else if (c is Body body) Bodies.Remove(body);
    }

    static readonly Comparison<Component> byAge = (a, b) => a.age.CompareTo(b.age);

    /// <summary>Starts what was enabled since the last start pass; from then on it gets the hooks of the phases.</summary>
    void StartPass()
    {
        if (stopped > 16 + hooked / 4) DropStopped();
        if (toStart.Count == 0) return;
        starting.AddRange(toStart);
        toStart.Clear();
        if (starting.Exists(isNew)) starting.Sort(byAge); // what only comes back has no start hook to wait for
        for (int i = 0; i < starting.Count; i++)
        {
            var c = starting[i];
            c.isWaitingForStart = false;
            if (!c.isEnabled || c.IsGone) continue;
            if (!c.isStarted)
            {
                c.isStarted = true;
                try { c.OnStarted(); }
                catch (Exception e) { Log.Error($"{c}.OnStarted", e); }
                if (!c.isEnabled || c.IsGone) continue;
            }
            if (c.isRunning) continue;
            c.isRunning = true;
            if (c.isHooked) { stopped--; continue; }
            var has = c.kind.Has;
            if ((has & ComponentKind.Hooks.Phases) == 0) continue;
            c.isHooked = true;
            hooked++;
            if ((has & ComponentKind.Hooks.Frame) != 0) InsertByAge(frameHooks, c);
            if ((has & ComponentKind.Hooks.Animation) != 0) InsertByAge(animatedHooks, c);
            if ((has & ComponentKind.Hooks.LateFrame) != 0) InsertByAge(lateHooks, c);
            if ((has & ComponentKind.Hooks.FixedStep) != 0) InsertByAge(fixedHooks, c);
        }
        starting.Clear();
    }

    /// <summary>
    /// Puts a component into a list by its age. Most are younger than all others; what comes back from a pool goes to its old place.
    /// </summary>
    static void InsertByAge(List<Component> list, Component c)
    {
        int from = 0, to = list.Count;
        if (to > 0 && list[^1].age < c.age) from = to;
        while (from < to)
        {
            int middle = (from + to) / 2;
            if (list[middle].age < c.age) from = middle + 1; else to = middle;
        }
        list.Insert(from, c);
    }

    /// <summary>
    /// Takes components that have stopped out of the lists of hooks. They keep their places for a while, as most
    /// of them come back from a pool.
    /// </summary>
    void DropStopped()
    {
        frameHooks.RemoveAll(hasStopped);
        animatedHooks.RemoveAll(hasStopped);
        lateHooks.RemoveAll(hasStopped);
        fixedHooks.RemoveAll(hasStopped);
        hooked -= stopped;
        stopped = 0;
    }

    static readonly Predicate<Component> isNew = c => !c.isStarted, hasStopped = c =>
    {
        if (c.isRunning) return false;
        c.isHooked = false;
        return true;
    };

    static void RunHooks(List<Component> list, Hook hook)
    {
        for (int i = 0; i < list.Count; i++)
        {
            if (i + Ahead.Steps < list.Count) Ahead.Fetch(list[i + Ahead.Steps]);
            var c = list[i];
            if (!c.isRunning || c.IsGone) continue;
            try
            {
                switch (hook)
                {
                    case Hook.Frame: c.OnFrame(); break;
                    case Hook.Animation: c.OnAnimation(); break;
                    case Hook.LateFrame: c.OnLateFrame(); break;
                    default: c.OnFixedStep(); break;
                }
            }
            catch (Exception e) { Log.Error($"{c}.On{hook}", e); }
        }
    }

    // ---------------------------------------------------------------- the tree

    internal void AddRoot(Node n, bool persistent = false)
    {
        n.isRoot = true;
        (persistent ? PersistentRoots : SceneRoots).Add(n);
    }

    internal void RemoveRoot(Node n)
    {
        if (!n.isRoot) return;
        n.isRoot = false;
        if (!SceneRoots.Remove(n)) PersistentRoots.Remove(n);
    }

    internal List<Node> RootsOf(Node n) => PersistentRoots.Contains(n) ? PersistentRoots : SceneRoots;

    /// <summary>The top of the scene and the persistent objects, in drawing order.</summary>
    public IEnumerable<Node> Roots => SceneRoots.Concat(PersistentRoots);

    readonly List<object> gone = [];

    internal void Destroy(Node n)
    {
        if (n.IsGone) return;
        n.MarkGone();
        gone.Add(n);
    }

    internal void Destroy(Component c)
    {
        if (c.IsGone) return;
        Node.MarkGone(c);
        gone.Add(c);
    }

    void Sweep()
    {
        for (int i = 0; i < gone.Count; i++)
            if (gone[i] is Node n) n.Remove();
            else
            {
                var c = (Component)gone[i];
                if (c.Node.IsGone) continue; // goes with its object
                c.Node.RemoveOne(c);
                c.Node.components.Remove(c);
            }
        gone.Clear();
    }

    readonly Stack<List<Node>> lists = new();
    internal List<Node> RentList() => lists.Count > 0 ? lists.Pop() : [];

    internal void GiveBack(List<Node> list)
    {
        list.Clear();
        lists.Push(list);
    }
}
