namespace Grimhold.Engine;

/// All renderers that are on.
public sealed class RendererList
{
    readonly List<Renderer> all = [];

    public IReadOnlyList<Renderer> All => all;
    internal void Add(Renderer r) => all.Add(r);
    internal void Remove(Renderer r) => all.Remove(r);
}

/// Tells components when a camera sees them.
static class Visibility
{
    public static void Run(RendererList renderers) { }
}
