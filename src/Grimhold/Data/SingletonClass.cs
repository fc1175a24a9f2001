namespace Grimhold;

/// <summary>How screens reach each other: the active component of a type, or none.</summary>
public static class SingletonClass<T> where T : Component
{
    [Lasting("it counts as none once it is destroyed")]
    static T? announced;

    // A world that begins anew drops its components without destroying them.
    static SingletonClass() => World.Reset += () => announced = null;

    public static T? Instance => Scene.Single<T>();

    /// <summary>A component that can be reached while it is switched off, too: it sets this itself when it is created.</summary>
    public static T? Announced { get => announced.OrNull(); set => announced = value; }
}
