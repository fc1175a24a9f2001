using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Grimhold.Engine;

/// <summary>
/// Finds who touches whom and tells both sides when it begins and ends. Each layer has a grid over the field, so layers
/// that can't touch cost nothing.
/// </summary>
sealed class Bodies
{
    const int Side = 64; // cells each way; what lies beyond falls into the outermost ones
    const float Cell = 0.75f;
    const int Few = 8; // on a layer: they are compared with everybody

    readonly List<Collider> all = [];
    readonly List<Body> bodies = [];
    readonly Grid?[] grids = new Grid?[32];
    readonly List<Grid> used = [];
    readonly List<(int Slot, int Next)> entries = [];
    readonly List<(Touch What, int Step)> touches = []; // Step: in which it was last found
    readonly Dictionary<ulong, int> places = []; // of touches, by their keys
    readonly List<Touch> over = [];
    readonly Stack<Touch> free = new();
    Slot[] slots = new Slot[64]; // as the colliders in "all"
    Shape[] shapes = new Shape[64];
    (Collider Older, Collider Younger)[] begun = new (Collider, Collider)[64];
    ulong[] keys = new ulong[64]; // of what has begun, to sort it
    int begunCount;
    int step;

    /// <summary>Two colliders that touch. Who has heard of the beginning hears of the end, too.</summary>
    internal sealed class Touch
    {
        public Collider A = null!, B = null!; // the older one first
        public ulong Key;
        public bool ToldA, ToldB, IsOver;
    }

    /// <summary>A touch as one of the two colliders sees it.</summary>
    internal readonly record struct Contact(Collider Other, Touch Touch);

    /// <summary>What the search for pairs has to know of a collider, side by side in memory.</summary>
    struct Slot
    {
        public Rect Box;
        public uint Age, Carrier; // Carrier: the age of its body, 0 if it has none
        public byte X0, Y0, X1, Y1;
        public bool Listens;
    }

    sealed class Grid(int layer)
    {
        public readonly int Layer = layer;
        public readonly int[] Heads = new int[Side * Side];
        public readonly List<int> Members = [];
        public int Cells; // that its members lie in
        public bool IsLaidOut;
    }

    public List<Collider> All => all;

    public void Add(Body b)
    {
        b.id = bodies.Count;
        bodies.Add(b);
    }

    public void Remove(Body b)
    {
        if (b.id < 0) return;
        bodies[b.id] = bodies[^1];
        bodies[b.id].id = b.id;
        bodies.RemoveAt(bodies.Count - 1);
        b.id = -1;
    }

    public void Add(Collider c)
    {
        c.listenersKnown = false;
        c.id = all.Count;
        c.since = step;
        all.Add(c);
    }

    /// <summary>Takes out a collider that went off. The side that is still on is told that the contact has ended.</summary>
    public void Remove(Collider c)
    {
        if (c.id < 0) return;
        all[c.id] = all[^1];
        all[c.id].id = c.id;
        all.RemoveAt(all.Count - 1);
        c.id = -1;
        while (c.contacts.Count > 0)
        {
            var (other, t) = c.contacts[0];
            End(t);
            if (ReferenceEquals(t.A, c) ? t.ToldB : t.ToldA) Tell(other, c, ended: true);
        }
    }

    public void Step(float seconds)
    {
        for (int i = 0; i < bodies.Count; i++) bodies[i].Step(seconds);
        if (all.Count == 0) return;
        step++;
        Fill();
        Pairs();
        // Hooks run only now: what they switch off or destroy gets no more contacts in this step.
        for (int i = 0; i < begunCount; i++)
        {
            var (a, b) = begun[i];
            if (!IsOn(a) || !IsOn(b) || a.since == step || b.since == step) continue; // off, or off and on again elsewhere
            var t = Begin(a, b);
            t.ToldA = true;
            Tell(a, b, ended: false);
            if (t.IsOver || !IsOn(a) || !IsOn(b)) continue;
            t.ToldB = true;
            Tell(b, a, ended: false);
        }
        Array.Clear(begun, 0, begunCount);
        begunCount = 0;
        FindEnded();
        for (int i = 0; i < over.Count; i++)
        {
            var t = over[i];
            if (!t.IsOver)
            {
                End(t);
                if (t.ToldA) Tell(t.A, t.B, ended: true);
                if (t.ToldB) Tell(t.B, t.A, ended: true);
            }
            GiveBack(t);
        }
        over.Clear();
    }

    void FindEnded()
    {
        int kept = 0;
        for (int i = 0; i < touches.Count; i++)
        {
            var (t, found) = touches[i];
            if (found != step)
            {
                if (!t.IsOver) places.Remove(t.Key); // else it may be another one's
                over.Add(t);
                continue;
            }
            if (kept < i)
            {
                touches[kept] = touches[i];
                places[t.Key] = kept;
            }
            kept++;
        }
        touches.RemoveRange(kept, touches.Count - kept);
    }

    void End(Touch t)
    {
        t.IsOver = true;
        if (places.Remove(t.Key, out int at)) touches[at] = (t, 0);
        t.A.contacts.Remove(new(t.B, t));
        t.B.contacts.Remove(new(t.A, t));
    }

    void GiveBack(Touch t)
    {
        t.A = t.B = null!;
        free.Push(t);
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

    /// <summary>Tells that a component that came later wants to hear of contacts, too.</summary>
    public static void Relisten(Node below)
    {
        foreach (var c in below.GetAllBelow<Collider>(inactive: true)) c.listenersKnown = false;
    }

    // ---------------------------------------------------------------- the search

    void Fill()
    {
        foreach (var grid in used) grid.Members.Clear();
        used.Clear();
        entries.Clear();
        if (slots.Length < all.Count)
        {
            slots = new Slot[all.Count * 2];
            shapes = new Shape[all.Count * 2];
        }
        for (int i = 0; i < all.Count; i++)
        {
            var c = all[i];
            if (!c.isRunning) continue; // not started yet
            if (!c.listenersKnown) c.FindListeners();
            ref var shape = ref shapes[i];
            shape = c.body is { Swept: true } b ? c.ShapeNow.Swept(b.way) : c.ShapeNow;
            var cells = CellsOf(shape.Box);
            ref var s = ref slots[i];
            s.Box = shape.Box;
            s.Age = (uint)c.age;
            s.X0 = (byte)cells[0];
            s.Y0 = (byte)cells[1];
            s.X1 = (byte)cells[2];
            s.Y1 = (byte)cells[3];
            s.Listens = c.listens;
            s.Carrier = (uint)(c.body?.age ?? 0);
            var grid = GridOf(c.Node.Layer);
            grid.Members.Add(i);
            grid.Cells += (s.X1 - s.X0 + 1) * (s.Y1 - s.Y0 + 1);
        }
    }

    Grid GridOf(int layer)
    {
        var grid = grids[layer] ??= new(layer);
        if (grid.Members.Count > 0) return grid;
        grid.Cells = 0;
        grid.IsLaidOut = false;
        used.Add(grid);
        return grid;
    }

    void LayOut(Grid grid)
    {
        grid.IsLaidOut = true;
        Array.Fill(grid.Heads, -1);
        foreach (int i in grid.Members)
        {
            ref readonly var s = ref slots[i];
            for (int y = s.Y0; y <= s.Y1; y++)
                for (int x = s.X0; x <= s.X1; x++)
                {
                    ref int head = ref grid.Heads[y * Side + x];
                    entries.Add((i, head));
                    head = entries.Count - 1;
                }
        }
    }

    /// <summary>The cells in which a box lies: the column and row of its lower left corner, then those of the upper right one.</summary>
    static Vector128<int> CellsOf(in Rect box)
    {
        var at = Vector128.Create(box.Left, box.Bottom, box.Right, box.Top) * (1 / Cell) + Vector128.Create(Side / 2f);
        return Vector128.Clamp(Vector128.ConvertToInt32(at), Vector128<int>.Zero, Vector128.Create(Side - 1));
    }

    void Pairs()
    {
        for (int i = 0; i < used.Count; i++)
            for (int k = i; k < used.Count; k++)
            {
                var (one, other) = (used[i], used[k]);
                if (!Layers.Touch(one.Layer, other.Layer)) continue;
                if (one.Members.Count <= Few) PairsOfFew(one, other);
                else if (other.Members.Count <= Few) PairsOfFew(other, one);
                else if (one.Cells >= other.Cells) Pairs(one, other); // looking into a cell is cheaper than lying in it
                else Pairs(other, one);
            }
        if (begunCount > 1) Array.Sort(keys, begun, 0, begunCount);
    }

    /// <summary>
    /// Compares a layer of few colliders with everybody: the castle, or areas as large as the field, which cells
    /// would only find again and again.
    /// </summary>
    void PairsOfFew(Grid few, Grid others)
    {
        bool same = ReferenceEquals(few, others);
        foreach (int i in few.Members)
        {
            var a = slots[i];
            foreach (int k in CollectionsMarshal.AsSpan(others.Members))
                if ((!same || k > i) && MayMeet(a, slots[k]) && shapes[i].Meets(shapes[k])) Found(i, k);
        }
    }

    void Pairs(Grid seeking, Grid lying)
    {
        if (!lying.IsLaidOut) LayOut(lying);
        var entry = CollectionsMarshal.AsSpan(entries);
        bool same = ReferenceEquals(seeking, lying);
        foreach (int i in seeking.Members)
        {
            ref readonly var a = ref slots[i];
            for (int y = a.Y0; y <= a.Y1; y++)
                for (int x = a.X0; x <= a.X1; x++)
                    for (int e = lying.Heads[y * Side + x]; e >= 0; e = entry[e].Next)
                    {
                        int k = entry[e].Slot;
                        ref readonly var b = ref slots[k];
                        if (same && k <= i || !MayMeet(a, b)) continue;
                        // Two shapes can share several cells: only the lowest one that both lie in counts.
                        if (Math.Max(a.X0, b.X0) == x && Math.Max(a.Y0, b.Y0) == y && shapes[i].Meets(shapes[k])) Found(i, k);
                    }
        }
    }

    static bool MayMeet(in Slot a, in Slot b) => a.Box.Meets(b.Box) && (a.Listens || b.Listens) && a.Carrier != b.Carrier;

    void Found(int one, int other)
    {
        var (a, b) = slots[one].Age < slots[other].Age ? (one, other) : (other, one);
        ulong key = (ulong)slots[a].Age << 32 | slots[b].Age;
        if (places.TryGetValue(key, out int at))
        {
            CollectionsMarshal.AsSpan(touches)[at].Step = step;
            return;
        }
        if (begunCount == begun.Length)
        {
            Array.Resize(ref begun, begunCount * 2);
            Array.Resize(ref keys, begunCount * 2);
        }
        begun[begunCount] = (all[a], all[b]);
        keys[begunCount++] = key;
    }

    /// <summary>
    /// Makes the record of a touch that has begun, right before both sides are told and not earlier: in a crowd most of what
    /// begins is over with its first hook.
    /// </summary>
    Touch Begin(Collider a, Collider b)
    {
        var t = free.Count > 0 ? free.Pop() : new();
        t.A = a;
        t.B = b;
        t.Key = (ulong)a.age << 32 | (uint)b.age;
        t.ToldA = false;
        t.ToldB = false;
        t.IsOver = false;
        a.contacts.Add(new(b, t));
        b.contacts.Add(new(a, t));
        places[t.Key] = touches.Count;
        touches.Add((t, step));
        return t;
    }
}
