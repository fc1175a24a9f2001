namespace Grimhold;

/// <summary>How screens reach each other: the active component of a type, or none.</summary>
public static class SingletonClass<T> where T : Component
{
    public static T? Instance => Scene.Single<T>();
    public static List<T> ListInstance => Scene.All<T>();
}
