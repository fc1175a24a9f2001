namespace Grimhold.Engine;

/// <summary>Finds objects and components in the running scene, so that its parts need not know each other.</summary>
public static class Scene
{
    /// <summary>
    /// The one component of a type: active, from the scene or the persistent objects, the oldest first. Never makes one.
    /// Keeps its find until that is destroyed, even while it is off.
    /// </summary>
    public static T? Single<T>() where T : class => Single(typeof(T)) as T;

    public static Component? Single(Type type)
    {
        var index = World.Now.IndexOf(type);
        if (index.Single is { IsGone: false } kept) return kept;
        var all = index.Active();
        return index.Single = all.Count > 0 ? all[0] : null;
    }

    /// <summary>All active components of a type, oldest first; searches every time.</summary>
    public static List<T> All<T>() where T : class
    {
        var active = World.Now.IndexOf(typeof(T)).Active();
        var all = new List<T>(active.Count);
        foreach (var component in active) all.Add((T)(object)component);
        return all;
    }

    /// <summary>Finds the oldest active object with this name.</summary>
    public static Node? Find(string name)
    {
        var found = new List<Node>();
        foreach (var root in World.Now.Roots) Collect(root, name, found);
        return found.MinBy(n => n.age);
    }

    /// <summary>Puts a tree built in code into the running scene.</summary>
    public static Node Add(Node node)
    {
        node.SetParent(null);
        return node;
    }

    static void Collect(Node n, string name, List<Node> into)
    {
        if (!n.IsActive || n.IsGone) return;
        if (n.Name == name) into.Add(n);
        if (n.children != null)
            foreach (var child in n.children) Collect(child, name, into);
    }
}
