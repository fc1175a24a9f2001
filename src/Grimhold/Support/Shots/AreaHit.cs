namespace Grimhold;

/// <summary>A blast: strikes all enemies in an area.</summary>
public static class AreaHit
{
    /// <summary>Whoever dies in a blast may set off the next one, so each has a list of its own.</summary>
    [Lasting("room for answers, which is emptied before each use")]
    static readonly Stack<List<Collider>> free = new();

    /// <summary>mark: an effect that shows itself on each of them. It may also only push, slow and stun.</summary>
    public static void Strike(Vector2 at, float radius, HeroDataModel? strength, Node? mark = null, bool hurts = true) =>
        StrikeAll(Area.Circle(at, radius, Layer.Enemy, FreeList()), strength, mark, hurts);

    /// <summary>Answers how many it has struck.</summary>
    public static int StrikeBox(Vector2 at, Vector2 size, HeroDataModel strength, Node mark) =>
        StrikeAll(Area.Box(at, size, Layer.Enemy, into: FreeList()), strength, mark, hurts: true);

    public static void StrikeCapsule(Vector2 at, Vector2 size, HeroDataModel strength) =>
        StrikeAll(Area.Capsule(at, size, Layer.Enemy, into: FreeList()), strength, null, hurts: true);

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
            else enemy.AttachByEffect(strength, isSkill: true);
        }
        free.Push(around);
        return struck;
    }
}
