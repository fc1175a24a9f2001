namespace Grimhold;

/// A blast: strikes all enemies in a circle.
public static class AreaHit
{
    /// Whoever dies in a blast may set off the next one, so each has a list of its own.
    static readonly Stack<List<Collider>> free = new();

    public static void Strike(Vector2 at, float radius, HeroDataModel? strength)
    {
        var around = free.Count > 0 ? free.Pop() : [];
        foreach (var other in Area.Circle(at, radius, Layer.Enemy, around))
            if (other.Node.Tag == Tag.Enemy) other.Get<Enemy>()?.AttachByHero(strength, isSkill: true, isRocket: false);
        free.Push(around);
    }
}
