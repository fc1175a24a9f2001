namespace Grimhold;

/// Everything that lives as long as the process: definitions, the save, the stores of the features. All of it is forgotten when
/// the boot scene loads, so that a downloaded or reset save is read anew.
public static class Stores
{
    static readonly List<Action> forgetters = [];

    static Stores() => World.Reset += Forget;

    public static void Forget()
    {
        foreach (var forget in forgetters) forget();
    }

    internal static void Add(Action forget) => forgetters.Add(forget);
}

/// A store of which there is one, made when somebody first asks for it.
public abstract class Store<T> where T : Store<T>, new()
{
    static T? known;

    static Store() => Stores.Add(Forget);

    public static T instance => GetInstance();

    /// For what runs before the game has loaded: none as long as nobody asked for the store.
    public static T? Known => known;

    public static T GetInstance()
    {
        if (known is not null) return known;
        var made = Begin();
        try { made.Load(); }
        catch
        {
            Forget();
            throw;
        }
        return made;
    }

    /// A new one that is known before it loads: what it loads may ask for it.
    protected static T Begin() => known = new();

    /// The next who asks gets a new one.
    public static void Forget() => known = null;

    protected virtual void Load() { }
}
