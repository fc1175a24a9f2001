/*
 * Checks when and in which order components get their hooks as nodes are added, switched,
 * destroyed and carried from scene to scene. Each Teller writes its hooks into the shared list
 * told, and Told returns them as one string and empties the list, so an assertion sees only what
 * came since the last call. Make builds detached nodes, which get no hook until Scene.Add takes
 * them in.
 */
namespace Grimhold.Tests.Engine;

public class LifeCycleTests : WorldTest
{
    static readonly List<string> told = [];

    /// <summary>
    /// The list is static and outlives a test, while xUnit makes a new instance for each one, so
    /// this is where it is emptied.
    /// </summary>
    public LifeCycleTests() => told.Clear();

    class Teller : Component
    {
        public string Name = "";
        public Action? WhenCreated, WhenFrame;
        void Tell(string what) => told.Add(Name + "." + what);
        protected override void OnCreated() { Tell("created"); WhenCreated?.Invoke(); }
        protected override void OnEnabled() => Tell("enabled");
        protected override void OnStarted() => Tell("started");
        protected override void OnFixedStep() => Tell("step");
        /// <summary>
        /// The hook is written down before the action runs, so it shows in the list even if the
        /// action throws.
        /// </summary>
        protected override void OnFrame() { Tell("frame"); WhenFrame?.Invoke(); }
        protected override void OnLateFrame() => Tell("late");
        protected override void OnDisabled() => Tell("disabled");
        protected override void OnDestroyed() => Tell("destroyed");
    }

    static Teller Make(string name, Node? parent = null)
    {
        var node = new Node(name);
        var t = node.Add<Teller>();
        t.Name = name;
        if (parent is not null) node.SetParent(parent, false);
        return t;
    }

    static string Told()
    {
        var all = string.Join(" ", told);
        told.Clear();
        return all;
    }

    [Fact]
    public void ATreeIsCreatedThenEnabledThenStartedParentsFirstAndTheOlderRunsFirst()
    {
        var a = Make("a");
        Make("b", a.Node);
        Scene.Add(a.Node);
        Assert.Equal("a.created b.created a.enabled b.enabled", Told());
        // Long enough for one fixed step, unlike the shorter frames in the other tests, whose
        // lists have no "step".
        Frame(0.02);
        Assert.Equal("a.started b.started a.step b.step a.frame b.frame a.late b.late", Told());
    }

    [Fact]
    public void WhatAFrameMakesStartsInTheNextFrameSetUpByItsMaker()
    {
        var a = Make("a");
        a.WhenFrame = () =>
        {
            // Taken away first, so that only one b is made.
            a.WhenFrame = null;
            // Add creates and enables b at once, but starting waits for the next frame, so the
            // maker can still set it up after this call.
            Scene.Add(Make("b").Node);
        };
        Scene.Add(a.Node);
        Frame(0.01);
        Assert.Equal("a.created a.enabled a.started a.frame b.created b.enabled a.late", Told());
        Frame(0.005);
        Assert.Equal("b.started a.frame b.frame a.late b.late", Told());
    }

    [Fact]
    public void SwitchingEnablesAgainButNeverStartsAgain()
    {
        var a = Make("a");
        a.Node.IsOn = false;
        Scene.Add(a.Node);
        Assert.Equal("", Told()); // nothing has run, yet its operations may be called
        a.Node.IsOn = true;
        a.Node.IsOn = true;
        Frame(0.001);
        Told();
        a.IsOn = false;
        // A component runs only if both it and its node are on. It is off already, so neither this
        // line nor the next one tells anything, and "disabled" comes once.
        a.Node.IsOn = false;
        a.IsOn = true;
        Frame(0.001);
        Assert.Equal("a.disabled", Told());
        a.Node.IsOn = true;
        Frame(0.001);
        Assert.Equal("a.enabled a.frame a.late", Told());
    }

    [Fact]
    public void DestroyedReadsAsNoneAtOnceButKeepsItsPlaceUntilTheEndOfTheFrame()
    {
        var parent = new Node("parent");
        Scene.Add(parent);
        for (int i = 0; i < 3; i++) Make("c" + i, parent);
        Frame();
        Told();
        // Destroying only marks a child. If it left the list at once, the next would move into its
        // place and the loop would skip it.
        for (int i = 0; i < parent.ChildCount; i++) parent.Child(i).Destroy(); // reaches all
        Assert.Equal(3, parent.ChildCount);
        // The comparison treats a destroyed node as null though the object still exists. Operators
        // such as ?. do not know that, so OrNull turns it into a real null.
        Assert.True(parent.Child(0) == null);
        Assert.Null(parent.Child(0).OrNull());
        Assert.Null(Scene.Single<Teller>());
        Frame();
        Assert.Equal(0, parent.ChildCount);
        Assert.Equal("c0.disabled c0.destroyed c1.disabled c1.destroyed c2.disabled c2.destroyed", Told());
    }

    [Fact]
    public void ASecondCopyThatDestroysItselfWhenCreatedRunsNoOtherHook()
    {
        var doomed = Make("first");
        var other = doomed.Node.Add<Teller>();
        other.Name = "other";
        // Destroyed inside its first hook, the node is never enabled, so it is not disabled
        // either. The second component has not been created yet and therefore gets no hook at all,
        // not even "destroyed".
        doomed.WhenCreated = () => doomed.Node.Destroy();
        Scene.Add(doomed.Node);
        Frame();
        Assert.Equal("first.created first.destroyed", Told());
    }

    [Fact]
    public void AnErrorEndsOnlyItsOwnHook()
    {
        var a = Make("a");
        ExpectError("boom");
        // Thrown after "a.frame" was told. The frame goes on with b, and a still gets its late
        // hook.
        a.WhenFrame = () => throw new InvalidOperationException("boom");
        Scene.Add(a.Node);
        Scene.Add(Make("b").Node);
        Frame(0.001);
        Assert.EndsWith("a.frame b.frame a.late b.late", Told());
        Assert.Contains(log, l => l.Contains("boom") && l.Contains("\"a\""));
    }

    [Fact]
    public void TheSingleInstanceIsTheOldestActiveOneAndIsKeptWhileOff()
    {
        Assert.Null(Scene.Single<Teller>());
        var (a, b) = (Make("a"), Make("b"));
        a.Node.IsOn = false;
        Scene.Add(a.Node);
        Scene.Add(b.Node);
        Assert.Same(b, Scene.Single<Teller>());
        a.Node.IsOn = true;
        b.Node.IsOn = false;
        // The instance found before is kept while it is off, whereas All lists only active ones.
        // Only its destruction makes room for a.
        Assert.Same(b, Scene.Single<Teller>());
        Assert.Equal([a], Scene.All<Teller>());
        b.Node.DestroyNow();
        Assert.Same(a, Scene.Single<Teller>());
    }

    [Fact]
    public void ATypeThatWasLookedForOnceDoesNotKeepItsDestroyedComponents()
    {
        // This look-up comes first, so that the type is already known when its components come and
        // go.
        Assert.Empty(Scene.All<Teller>());
        var gone = Enumerable.Range(0, 600).Select(ComeAndGo).ToList();
        GC.Collect();
        // References to destroyed components may be dropped some time later, but at least half of
        // the 600 must be free by now.
        Assert.InRange(gone.Count(one => one.IsAlive), 0, 300);

        // A function of its own, so that no local variable of the test keeps a teller alive during
        // the collection.
        WeakReference ComeAndGo(int i)
        {
            var teller = Make($"{i}");
            Scene.Add(teller.Node);
            Frame(0.001);
            teller.Node.DestroyNow();
            return new(teller);
        }
    }

    [Fact]
    public void ANewSceneComesAfterTheOldOneHasGoneAndPersistentObjectsStay()
    {
        ExpectError("nowhere");
        // A name without a scene gives null, which Load passes on.
        Scenes.Source = name => name == "next" ? new Node("holder").With(Make("new").Node) : null;
        var (old, kept) = (Make("old"), Make("kept"));
        Scene.Add(old.Node);
        Scene.Add(kept.Node);
        kept.Node.Persist();
        Frame(0.001);
        Told();
        // Loading has to go on while game time stands still, and the new scene sets the scale back
        // to 1.
        GameTime.Scale = 0;
        Assert.Null(Scenes.Load("nowhere"));
        var load = Scenes.Load("next")!;
        Assert.Null(Scenes.Load("next")); // one at a time
        Frame(0.001);
        // A load waits at 0.9 until it is released, and until then the old scene stays.
        Assert.Equal((0.9f, false), (load.Progress, load.IsDone));
        Scenes.Loaded += _ => told.Add("loaded");
        load.Release();
        Told();
        // The swap comes at the start of this frame: the old scene is gone before the new one is
        // created, and Loaded comes after enabling but before starting. The persistent node only
        // gets its frame hooks.
        Frame(0.001);
        Assert.Equal("old.disabled old.destroyed new.created new.enabled loaded new.started kept.frame new.frame kept.late new.late",
            Told());
        Assert.Equal((true, 1f), (load.IsDone, GameTime.Scale));
    }

    [Fact]
    public void ExitRunsLastHooksAndThenTheQueue()
    {
        Scene.Add(Make("a").Node);
        Frame();
        Told();
        // Posted before the exit, yet it runs after the last hooks, so what those post can still
        // be carried out too.
        MainThread.Post(() => told.Add("saved"));
        World.Now.Exit();
        Assert.Equal("a.disabled a.destroyed saved", Told());
    }
}

static class Building
{
    /// <summary>Hangs a node below this one while both are still detached.</summary>
    public static Node With(this Node parent, Node child)
    {
        child.SetParent(parent, keepWorldPlace: false);
        return parent;
    }
}
