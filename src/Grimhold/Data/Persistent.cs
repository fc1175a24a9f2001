namespace Grimhold;

/// <summary>Components that live through all scenes. Each is made from the template of its name when it is first asked for.</summary>
static class Persistent
{
    public static T Get<T>() where T : Component => Scene.Single<T>() ?? Make<T>();

    /// <summary>A component that lives through all scenes and needs no template.</summary>
    public static T Service<T>(string? name = null) where T : Component, new()
    {
        if (Scene.Single<T>() is { } known) return known;
        var node = new Node(name ?? typeof(T).Name);
        var made = node.Add<T>();
        Scene.Add(node).Persist();
        return made;
    }

    public static T Make<T>() where T : Component
    {
        var made = Templates.Get<T>().Copy();
        made.Node.Persist();
        return made;
    }
}
