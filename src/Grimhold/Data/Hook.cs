namespace Grimhold;

/// <summary>
/// How a feature takes part in something that concerns all features, such as the start or a new day: it has a class made from
/// the hook, in its own folder, and no list knows it. Each time a new one is made, so it keeps nothing.
/// </summary>
public abstract class Hook
{
    /// <summary>The place in the row of hooks. Lower ones come first; equal ones go by their names.</summary>
    public virtual int Order => 0;

    public static List<T> All<T>() where T : Hook => [.. Components.OneOfEach<T>().OrderBy(hook => hook.Order)];

    /// <summary>Makes each hook of a kind and lets it work. One that fails is logged and costs the others nothing.</summary>
    public static void ForEach<T>(Action<T> work) where T : Hook
    {
        foreach (var hook in All<T>()) hook.Try(() => work(hook));
    }

    /// <summary>Asks a hook a question. One that fails has answered no. Some are asked all the time, hence without a closure.</summary>
    public static bool Ask<T>(T hook, Func<T, bool> question) where T : Hook
    {
        try { return question(hook); }
        catch (Exception e)
        {
            hook.Tell(e);
            return false;
        }
    }

    public void Try(Action work)
    {
        try { work(); }
        catch (Exception e) { Tell(e); }
    }

    void Tell(Exception e) => Log.Error(GetType().FullName!, e);
}
