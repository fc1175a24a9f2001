namespace Grimhold;

/// <summary>
/// How a feature takes part in something that concerns all features, such as the start or a new day: it has a class made from
/// the hook, in its own folder, and no list knows it. Each time a new one is made, so it keeps nothing.
/// </summary>
public abstract class Hook
{
    /// <summary>Lower ones come first; equal ones go by their names.</summary>
    public virtual int Order => 0;

    public static List<T> All<T>() where T : Hook => [.. Components.OneOfEach<T>().OrderBy(hook => hook.Order)];

    /// <summary>One that fails is logged and costs the others nothing.</summary>
    public static void ForEach<T>(Action<T> work) where T : Hook
    {
        foreach (var hook in All<T>()) hook.Try(() => work(hook));
    }

    /// <summary>A hook that fails has answered no.</summary>
    public bool Ask(Func<bool> question)
    {
        bool answer = false;
        Try(() => answer = question());
        return answer;
    }

    public void Try(Action work)
    {
        try { work(); }
        catch (Exception e) { Log.Error(GetType().FullName!, e); }
    }
}
