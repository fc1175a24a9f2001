namespace Grimhold;

/// <summary>Strikes all enemies in an area, or all fighters of a duel, as a blast does.</summary>
public static class AreaHit
{
    /// <summary>The lists that no blast uses. Whoever dies in one may set off the next, so each has a list of its own.</summary>
    [Lasting("room for answers, which is emptied before each use")]
    static readonly Stack<List<Collider>> free = new();

    /// <summary>
    /// Strikes all in a circle. mark is an effect that shows itself on each of them. It may also only push, slow and stun.
    /// </summary>
    public static void Strike(Vector2 at, float radius, HeroDataModel? strength, Node? mark = null, bool hurts = true) =>
        StrikeAll(Area.Circle(at, radius, Layer.Enemy, FreeList()), strength, mark, hurts);

    /// <summary>Strikes all in a box, and answers how many.</summary>
    public static int StrikeBox(Vector2 at, Vector2 size, HeroDataModel strength, Node mark) =>
        StrikeAll(Area.Box(at, size, Layer.Enemy, into: FreeList()), strength, mark, hurts: true);

    /// <summary>Strikes all in an upright capsule, and answers how many.</summary>
    public static int StrikeCapsule(Vector2 at, Vector2 size, HeroDataModel strength) =>
        StrikeAll(Area.Capsule(at, size, Layer.Enemy, into: FreeList()), strength, null, hurts: true);

    /// <summary>The fighters of both sides of a duel around a place.</summary>
    public static IEnumerable<IDuellist> Duellists(Vector2 at, float radius)
    {
        foreach (var other in Area.Circle(at, radius, (LayerMask)Layer.Hero | Layer.Opponent))
            if (other.Node.Tag == Tag.Heroes && other.Get<IDuellist>() is { } fighter) yield return fighter;
    }

    /// <summary>Strikes all around a place with a blast in a duel. It knows no sides.</summary>
    public static void StrikeDuellists(Vector2 at, float radius, HeroDataModel? strength)
    {
        foreach (var fighter in Duellists(at, radius)) fighter.AttachByHero(strength, isSkill: false, isRocket: true);
    }

    static List<Collider> FreeList() => free.Count > 0 ? free.Pop() : [];

    static int StrikeAll(List<Collider> around, HeroDataModel? strength, Node? mark, bool hurts)
    {
        int struck = 0;
        foreach (var other in around)
        {
            if (other.Node.Tag != Tag.Enemy || other.Get<Enemy>() is not { } enemy) continue;
            struck++;
            if (mark is not null) Pool.Find("VFXPool")?.Take(mark, enemy.HitPlace);
            if (hurts) enemy.AttachByHero(strength, isSkill: true, isRocket: false);
            else enemy.AttachByEffect(strength);
        }
        free.Push(around);
        return struck;
    }
}
