namespace Grimhold;

/// <summary>What lives through all scenes, made from the template of its name when it is first asked for.</summary>
static class Persistent
{
    public static T Get<T>() where T : Component => Scene.Single<T>() ?? Make<T>();

    public static T Make<T>() where T : Component
    {
        var made = Templates.Get<T>().Copy();
        made.Node.Persist();
        return made;
    }
}
