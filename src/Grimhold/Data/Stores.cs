namespace Grimhold;

/// <summary>
/// Everything that lives as long as the process: definitions, the save, the stores of the features. All of it is forgotten when
/// the boot scene loads, so that a downloaded or reset save is read anew.
/// </summary>
public static class Stores
{
    /// <summary>One store as the list of all of them knows it: its type, how it is asked for, looked up and replaced.</summary>
    internal sealed record Place(Type Type, Func<object> Ask, Func<object?> Known, Action<object?> Put);

    [Lasting("it does the forgetting")]
    static readonly List<Place> places = [];

    static Stores() => World.Reset += Forget;

    public static void Forget()
    {
        foreach (var place in places) place.Put(null);
    }

    internal static void Add(Place place) => places.Add(place);

    internal static List<(Place Place, object Store)> All =>
        [.. places.Where(place => place.Known() is not null).Select(place => (place, place.Known()!))];

    /// <summary>Runs an action for which no store is known yet, as at a start. Afterwards the present ones are back.</summary>
    internal static void Beside(Action action)
    {
        var present = All;
        Forget();
        try { action(); }
        finally
        {
            Forget();
            foreach (var (place, store) in present) place.Put(store);
        }
    }
}

/// <summary>A store of which there is only one, made when somebody first asks for it.</summary>
public abstract class Store<T> where T : Store<T>, new()
{
    [Lasting("Stores.Forget clears it")]
    static T? known;

    static Store() => Stores.Add(new(typeof(T), GetInstance, () => known, store => known = (T?)store));

    public static T instance => GetInstance();

    /// <summary>The store if somebody has asked for it already, else none. It is for what runs before the game has loaded.</summary>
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

    /// <summary>Makes a new store that can be reached before it has loaded, since what it loads may ask for it.</summary>
    protected static T Begin() => known = new();

    /// <summary>Lets go of the store: the next who asks gets a new one.</summary>
    public static void Forget() => known = null;

    protected virtual void Load() { }
}
