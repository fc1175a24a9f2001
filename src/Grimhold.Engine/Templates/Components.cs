using System.Reflection;

namespace Grimhold.Engine;

/// <summary>Finds component classes by name, for templates. The engine's and the game's are known; tests may add theirs.</summary>
public static class Components
{
    static readonly List<Assembly> assemblies = [typeof(Component).Assembly];
    static readonly Dictionary<string, Type?> found = [];
    static readonly Dictionary<Type, Type[]> madeFrom = [];
    static readonly Lock gate = new();

    /// <summary>
    /// Adds an assembly in which component classes are looked for besides the engine: in the namespace that is named like it.
    /// </summary>
    public static void LookIn(Assembly assembly)
    {
        lock (gate)
        {
            if (assemblies.Contains(assembly)) return;
            assemblies.Add(assembly);
            found.Clear();
            madeFrom.Clear();
        }
    }

    public static IReadOnlyList<Assembly> Assemblies
    {
        get { lock (gate) return [.. assemblies]; }
    }

    /// <summary>The class of this name, else none. Only classes at the top of a namespace count.</summary>
    public static Type? Find(string name)
    {
        lock (gate)
        {
            if (found.TryGetValue(name, out var type)) return type;
            foreach (var assembly in assemblies)
                if (assembly.GetType($"{assembly.GetName().Name}.{name}") is { IsAbstract: false } t && t.IsSubclassOf(typeof(Component)))
                    return found[name] = t;
            return found[name] = null;
        }
    }

    /// <summary>
    /// Makes a new object of every class made from T, in the order of their names. So a feature takes part in something by having a
    /// class, and no list has to know it.
    /// </summary>
    public static List<T> OneOfEach<T>() where T : class
    {
        Type[]? kinds;
        lock (gate)
            if (!madeFrom.TryGetValue(typeof(T), out kinds))
                madeFrom[typeof(T)] = kinds =
                    [.. assemblies.SelectMany(a => a.GetTypes()).Where(t => !t.IsAbstract && t.IsSubclassOf(typeof(T)))
                        .OrderBy(t => t.FullName, StringComparer.Ordinal)];
        return [.. kinds.Select(kind => (T)Activator.CreateInstance(kind)!)];
    }

    /// <summary>All component classes; slow, for messages and checks.</summary>
    public static IEnumerable<Type> All
    {
        get
        {
            lock (gate)
                return [.. assemblies.SelectMany(a => a.GetTypes())
                    .Where(t => t is { IsAbstract: false, IsNested: false } && t.IsSubclassOf(typeof(Component)))];
        }
    }
}
