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

/// A store of which there is one, made on first use.
public abstract class Store<T> where T : Store<T>, new()
{
    /// None until somebody asks for it, and after it was forgotten.
    public static T? instance { get; set; }

    static Store() => Stores.Add(() => instance = null);

    public static T GetInstance()
    {
        if (instance is not null) return instance;
        instance = new(); // known before it loads: what it loads may ask for it
        try { instance.Load(); }
        catch
        {
            instance = null;
            throw;
        }
        return instance;
    }

    protected virtual void Load() { }
}
