namespace Grimhold;

/// <summary>
/// Everything that lives as long as the process: definitions, the save, the stores of the features. All of it is forgotten when
/// the boot scene loads, so that a downloaded or reset save is read anew.
/// </summary>
public static class Stores
{
    [Lasting("it does the forgetting")]
    static readonly List<Action> forgetters = [];

    static Stores() => World.Reset += Forget;

    public static void Forget()
    {
        foreach (var forget in forgetters) forget();
    }

    internal static void Add(Action forget) => forgetters.Add(forget);
}

/// <summary>A store of which there is one, made when somebody first asks for it.</summary>
public abstract class Store<T> where T : Store<T>, new()
{
    [Lasting("Stores.Forget clears it")]
    static T? known;

    static Store() => Stores.Add(Forget);

    public static T instance => GetInstance();

    /// <summary>For what runs before the game has loaded: none as long as nobody asked for the store.</summary>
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

    /// <summary>A new one that is known before it loads: what it loads may ask for it.</summary>
    protected static T Begin() => known = new();

    /// <summary>The next who asks gets a new one.</summary>
    public static void Forget() => known = null;

    protected virtual void Load() { }
}
