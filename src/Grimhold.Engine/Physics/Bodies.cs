using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// Finds who touches whom, with a grid over the field, and tells both sides when it begins and ends.
sealed class Bodies
{
    const int Side = 64; // cells each way; what lies beyond falls into the outermost ones
    const float Cell = 0.75f;

    readonly List<Collider> all = [];
    readonly List<Body> bodies = [];
    readonly int[] heads = new int[Side * Side];
    readonly List<(int Collider, int Next)> entries = [];
    readonly Dictionary<(long, long), Touch> touches = [];
    readonly List<(long, long)> over = [];
    readonly List<(Collider, Collider)> begun = [];
    int step;
    bool bodiesKnown;

    /// Who has heard of the beginning hears of the end, too.
    struct Touch { public Collider A, B; public int Step; public bool ToldA, ToldB; }

    public List<Collider> All => all;

    public void Add(Collider c)
    {
        c.listenersKnown = false;
        c.id = all.Count;
        all.Add(c);
        bodiesKnown = false;
    }

    /// The side that is still on is told that the contact has ended.
    public void Remove(Collider c)
    {
        if (c.id < 0) return;
        int at = c.id;
        all[at] = all[^1];
        all[at].id = at;
        all.RemoveAt(all.Count - 1);
        c.id = -1;
        bodiesKnown = false;
        if (touches.Count == 0) return;
        int from = over.Count;
        foreach (var (key, t) in touches)
            if (ReferenceEquals(t.A, c) || ReferenceEquals(t.B, c)) over.Add(key);
        int to = over.Count;
        for (int i = from; i < to; i++)
            if (touches.Remove(over[i], out var t))
            {
                bool first = ReferenceEquals(t.A, c);
                if (first ? t.ToldB : t.ToldA) Tell(first ? t.B : t.A, c, ended: true);
            }
        over.RemoveRange(from, to - from);
    }

    public void Step(float seconds)
    {
        if (all.Count == 0) return;
        step++;
        if (!bodiesKnown) FindBodies();
        for (int i = 0; i < bodies.Count; i++)
            if (bodies[i] is { IsActiveAndOn: true } b) b.Step(seconds);
        Fill();
        Pairs();
        // Hooks run only now: what they switch off or destroy gets no more contacts in this step.
        for (int i = 0; i < begun.Count; i++)
        {
            var (a, b) = begun[i];
            if (!IsOn(a) || !IsOn(b)) continue;
            if (Mark(a, b, first: true)) Tell(a, b, ended: false);
            if (IsOn(a) && IsOn(b) && Mark(a, b, first: false)) Tell(b, a, ended: false);
        }
        begun.Clear();
        foreach (var (key, t) in touches)
            if (t.Step != step) over.Add(key);
        for (int i = 0; i < over.Count; i++)
            if (touches.Remove(over[i], out var t))
            {
                Tell(t.A, t.B, ended: true);
                Tell(t.B, t.A, ended: true);
            }
        over.Clear();
    }

    /// False if the contact has ended meanwhile: a hook can switch a side off and on again.
    bool Mark(Collider a, Collider b, bool first)
    {
        ref var t = ref CollectionsMarshal.GetValueRefOrNullRef(touches, (a.age, b.age));
        if (Unsafe.IsNullRef(ref t)) return false;
        if (first) t.ToldA = true; else t.ToldB = true;
        return true;
    }

    static bool IsOn(Collider c) => c.id >= 0 && !c.IsGone;

    static void Tell(Collider to, Collider other, bool ended)
    {
        if (!IsOn(to)) return;
        for (int i = 0; i < to.listeners.Count; i++)
        {
            var c = to.listeners[i];
            if (!c.isRunning || c.IsGone) continue;
            try { if (ended) c.OnContactEnded(other); else c.OnContact(other); }
            catch (Exception e) { Log.Error($"a contact of {c}", e); }
        }
    }

    /// A component that came later wants to hear of contacts, too.
    public void Relisten(Node below)
    {
        foreach (var c in below.GetAllBelow<Collider>(inactive: true)) c.listenersKnown = false;
        bodiesKnown = false;
    }

    void FindBodies()
    {
        bodiesKnown = true;
        bodies.Clear();
        foreach (var c in all)
        {
            if (!c.listenersKnown) c.FindListeners();
            if (c.body is { IsGone: false } b && !bodies.Contains(b)) bodies.Add(b);
        }
    }

    void Fill()
    {
        Array.Fill(heads, -1);
        entries.Clear();
        for (int i = 0; i < all.Count; i++)
        {
            var c = all[i];
            if (!c.isRunning) continue; // not started yet
            c.shape = c.ShapeNow;
            if (c.body is { Swept: true } b) c.shape = c.shape.Swept(b.way);
            c.box = c.shape.Box;
            var (x0, y0, x1, y1) = CellsOf(c.box);
            for (int y = y0; y <= y1; y++)
                for (int x = x0; x <= x1; x++)
                {
                    ref int head = ref heads[y * Side + x];
                    entries.Add((i, head));
                    head = entries.Count - 1;
                }
        }
    }

    static (int, int, int, int) CellsOf(in Rect r) => (At(r.Left), At(r.Bottom), At(r.Right), At(r.Top));
    static int At(float v) => Math.Clamp((int)MathF.Floor(v / Cell) + Side / 2, 0, Side - 1);

    void Pairs()
    {
        var entry = CollectionsMarshal.AsSpan(entries);
        var list = CollectionsMarshal.AsSpan(all);
        for (int cell = 0; cell < heads.Length; cell++)
            for (int i = heads[cell]; i >= 0; i = entry[i].Next)
                for (int k = entry[i].Next; k >= 0; k = entry[k].Next)
                {
                    var (a, b) = (list[entry[i].Collider], list[entry[k].Collider]);
                    if (!a.listens && !b.listens || a.body is null && b.body is null || ReferenceEquals(a.body, b.body) && a.body is not null) continue;
                    if (!Layers.Touch(a.Node.Layer, b.Node.Layer) || !a.box.Meets(b.box)) continue;
                    // Two shapes can share several cells: only the lowest one that both lie in counts.
                    int x = Math.Max(At(a.box.Left), At(b.box.Left)), y = Math.Max(At(a.box.Bottom), At(b.box.Bottom));
                    if (y * Side + x != cell || !a.shape.Meets(b.shape)) continue;
                    var (first, second) = a.age < b.age ? (a, b) : (b, a);
                    ref var t = ref CollectionsMarshal.GetValueRefOrAddDefault(touches, (first.age, second.age), out bool known);
                    if (!known) begun.Add((first, second));
                    (t.A, t.B, t.Step) = (first, second, step);
                }
        if (begun.Count > 1) begun.Sort(byAge);
    }

    static readonly Comparison<(Collider, Collider)> byAge = (p, q) =>
        p.Item1.age != q.Item1.age ? p.Item1.age.CompareTo(q.Item1.age) : p.Item2.age.CompareTo(q.Item2.age);
}
