using System.Runtime.InteropServices;

namespace Grimhold.Engine;

/// <summary>All that is drawn in the world, in its order. Canvases are among it; they keep the order of their widgets themselves.</summary>
public sealed class RendererList
{
    internal record struct Entry(ulong Key, Layered What)
    {
        public readonly bool IsBefore(in Entry other) => Key != other.Key ? Key < other.Key : What.age < other.What.age;
    }

    readonly List<Entry> all = [];
    internal readonly List<Camera> Cameras = [];
    internal readonly List<Visibility.Watch> Watches = [];

    internal void Add(Renderer r)
    {
        Hang(r);
        Visibility.Add(r, Watches);
    }

    void Hang(Renderer r)
    {
        r.canvas = r.Node.GetAbove<Canvas>();
        if (r.isListed || r.canvas is not null) return;
        r.isListed = true;
        all.Add(new(0, r));
    }

    /// <summary>Tells that a tree that is on was hung elsewhere.</summary>
    internal void Moved(Node tree)
    {
        foreach (var c in tree.components)
            if (c is Renderer { isEnabled: true } r) Hang(r);
        if (tree.children != null)
            foreach (var child in tree.children) Moved(child);
    }

    static readonly Predicate<Entry> left = e =>
    {
        if (e.What.isEnabled && e.What.canvas is null) return false; // a canvas is its own, for canvases come anew each time
        e.What.isListed = false;
        return true;
    };

    /// <summary>
    /// Drops renderers that are off or on a canvas by now. Drawing does it by the way; a run without a window never draws.
    /// </summary>
    internal void DropLeft() => all.RemoveAll(left);

    /// <summary>Renderers and canvases from the back to the front.</summary>
    public IEnumerable<Component> InOrder => Sorted().ToArray().Select(e => e.What);

    /// <summary>
    /// Brings all that is drawn into its order. Little changes between two frames, so moving what has
    /// lost its place beats sorting anew.
    /// </summary>
    internal ReadOnlySpan<Entry> Sorted()
    {
        DropLeft();
        foreach (var canvas in World.Now.Canvases)
            if (canvas.DrawsApart) all.Add(new(0, canvas));
        var list = CollectionsMarshal.AsSpan(all);
        for (int i = 0; i < list.Length; i++)
        {
            ref var e = ref list[i];
            e.Key = KeyOf(e.What.SortingLayer, e.What.Order, e.What.Node.WorldDepth);
            if (i > 0 && e.IsBefore(list[i - 1])) MoveBack(list, i);
        }
        return list;
    }

    static void MoveBack(Span<Entry> list, int at)
    {
        var e = list[at];
        for (; at > 0 && e.IsBefore(list[at - 1]); at--) list[at] = list[at - 1];
        list[at] = e;
    }

    /// <summary>The number by which things are sorted: layer, then order, then depth with the nearest last.</summary>
    static ulong KeyOf(SortingLayer layer, int order, float depth)
    {
        uint bits = BitConverter.SingleToUInt32Bits(depth + 0f); // turns -0 into 0
        uint falling = (int)bits < 0 ? bits : ~bits & 0x7fffffff;
        return (ulong)((int)layer + 128) << 56 | (ulong)(uint)(Math.Clamp(order, -0x800000, 0x7fffff) + 0x800000) << 32 | falling;
    }
}
