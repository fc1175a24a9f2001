namespace Grimhold;

/// <summary>
/// How fast the battle runs. Who wants it slower or faster asks under a name of its own, or as itself, and drops that again;
/// nobody sets back what it once found. The slowest wish counts, be it for the usual pace; if all want it faster, the fastest.
/// </summary>
public static class BattleSpeed
{
    readonly record struct Wish(object Owner, float Scale);

    sealed class Asked : Store<Asked>
    {
        public readonly List<Wish> wishes = [];
    }

    static List<Wish> Wishes => Asked.instance.wishes;

    public static void Ask(object owner, float scale)
    {
        int at = IndexOf(owner);
        if (at >= 0) Wishes[at] = new(owner, scale);
        else Wishes.Add(new(owner, scale));
        Apply();
    }

    public static void Drop(object owner)
    {
        if (IndexOf(owner) is >= 0 and var at) Wishes.RemoveAt(at);
        Apply();
    }

    /// <summary>Drops all wishes for another speed, at the end of a battle.</summary>
    public static void Reset()
    {
        Wishes.Clear();
        Apply();
    }

    static int IndexOf(object owner)
    {
        for (int i = 0; i < Wishes.Count; i++)
            if (Wishes[i].Owner.Equals(owner)) return i;
        return -1;
    }

    static void Apply()
    {
        float slowest = float.PositiveInfinity, fastest = 1;
        foreach (var wish in Wishes) (slowest, fastest) = (Math.Min(slowest, wish.Scale), Math.Max(fastest, wish.Scale));
        GameTime.Scale = slowest <= 1 ? slowest : fastest;
    }
}
