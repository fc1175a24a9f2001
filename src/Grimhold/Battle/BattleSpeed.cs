namespace Grimhold;

/// <summary>
/// How fast the battle runs. Who wants it slower or faster asks under a name of its own and drops that again; nobody sets
/// back what it once found. The slowest wish counts; if nobody wants it slower, the fastest.
/// </summary>
public static class BattleSpeed
{
    readonly record struct Wish(string Name, float Scale);

    static readonly List<Wish> wishes = [];

    static BattleSpeed() => World.Reset += wishes.Clear;

    public static void Ask(string name, float scale)
    {
        int at = IndexOf(name);
        if (at >= 0) wishes[at] = new(name, scale);
        else wishes.Add(new(name, scale));
        Apply();
    }

    public static void Drop(string name)
    {
        if (IndexOf(name) is >= 0 and var at) wishes.RemoveAt(at);
        Apply();
    }

    /// <summary>For the end of a battle.</summary>
    public static void Reset()
    {
        wishes.Clear();
        Apply();
    }

    static int IndexOf(string name)
    {
        for (int i = 0; i < wishes.Count; i++)
            if (wishes[i].Name == name) return i;
        return -1;
    }

    static void Apply()
    {
        float slowest = 1, fastest = 1;
        foreach (var wish in wishes) (slowest, fastest) = (Math.Min(slowest, wish.Scale), Math.Max(fastest, wish.Scale));
        GameTime.Scale = slowest < 1 ? slowest : fastest;
    }
}
