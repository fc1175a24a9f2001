namespace Grimhold.Engine;

/// <summary>
/// Tells objects when a camera sees them. An object hears of its own renderers and of those below it, unless a nearer
/// object listens.
/// </summary>
static class Visibility
{
    const int Turns = 4;

    /// <summary>A node with components that want to know.</summary>
    internal sealed class Watch(Node node)
    {
        public readonly Node Node = node;
        public readonly List<Renderer> Renderers = new(8); // an enemy with all that can befall him has no more
        public bool IsListed, IsVisible, HasLost;
    }

    public static void Add(Renderer r, List<Watch> to)
    {
        for (var n = r.Node; n is not null; n = n.parent)
        {
            if (!Listens(n)) continue;
            var watch = n.watch ??= new(n);
            if (watch.Renderers.Contains(r)) watch.IsVisible = false; // it was off since the last look
            // measuring a figure takes longest, and one that is seen is enough
            else watch.Renderers.Insert(r is Figure ? watch.Renderers.Count : 0, r);
            r.watch = watch;
            if (!watch.IsListed) to.Add(watch);
            watch.IsListed = true;
            return;
        }
    }

    /// <summary>Tells that a renderer went off. It leaves its watch with the next look.</summary>
    public static void Remove(Renderer r) => r.watch?.HasLost = true;

    static bool Listens(Node n)
    {
        foreach (var c in n.components)
            if ((c.kind.Has & ComponentKind.Hooks.Visible) != 0) return true;
        return false;
    }

    static readonly Predicate<Renderer> off = r => !r.isEnabled;
    static readonly Predicate<Watch> over = w =>
    {
        if (!w.HasLost) return false;
        w.HasLost = false;
        w.Renderers.RemoveAll(off);
        if (w.Renderers.Count > 0 && !w.Node.IsGone) return false;
        w.IsListed = w.IsVisible = false; // shown again, it becomes visible again
        return true;
    };

    /// <summary>
    /// Looks who is seen. Who comes into view hears of it at once. Who is there is looked at in every fourth
    /// frame, for a crowd hardly leaves.
    /// </summary>
    public static void Run(RendererList renderers)
    {
        var all = renderers.Watches;
        if (all.Count == 0) return;
        Span<Rect> views = stackalloc Rect[renderers.Cameras.Count];
        for (int i = 0; i < views.Length; i++) views[i] = renderers.Cameras[i].View;
        all.RemoveAll(over);
        for (int i = 0; i < all.Count; i++)
        {
            var watch = all[i];
            if (watch.IsVisible && (i + GameTime.Frame) % Turns != 0) continue;
            bool isSeen = IsSeen(watch, views);
            if (isSeen == watch.IsVisible || !HasStarted(watch.Node)) continue;
            watch.IsVisible = isSeen;
            Tell(watch.Node, isSeen);
        }
    }

    static bool IsSeen(Watch watch, ReadOnlySpan<Rect> views)
    {
        foreach (var r in watch.Renderers)
        {
            var bounds = r.Bounds;
            foreach (var view in views)
                if (view.Meets(bounds)) return true;
        }
        return false;
    }

    static bool HasStarted(Node n)
    {
        foreach (var c in n.components)
            if (c.isEnabled && !c.isRunning && (c.kind.Has & ComponentKind.Hooks.Visible) != 0) return false;
        return true;
    }

    static void Tell(Node n, bool isSeen)
    {
        for (int i = 0; i < n.components.Count; i++)
        {
            var c = n.components[i];
            if (!c.isRunning || c.IsGone || (c.kind.Has & ComponentKind.Hooks.Visible) == 0) continue;
            try
            {
                if (isSeen) c.OnVisible(); else c.OnOutOfView();
            }
            catch (Exception e) { Log.Error($"{c}.{(isSeen ? "OnVisible" : "OnOutOfView")}", e); }
        }
    }
}

public sealed partial class Node
{
    internal Visibility.Watch? watch;
}
