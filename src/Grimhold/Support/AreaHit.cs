namespace Grimhold;

/// A blast: strikes all enemies in a circle.
public static class AreaHit
{
    /// Whoever dies in a blast may set off the next one, so each has a list of its own.
    static readonly Stack<List<Collider>> free = new();

    /// mark: an effect that shows itself on each of them. It may also only push, slow and stun.
    public static void Strike(Vector2 at, float radius, HeroDataModel? strength, Node? mark = null, bool hurts = true)
    {
        var around = free.Count > 0 ? free.Pop() : [];
        foreach (var other in Area.Circle(at, radius, Layer.Enemy, around))
        {
            if (other.Node.Tag != Tag.Enemy || other.Get<Enemy>() is not { } enemy) continue;
            if (mark is not null) Pool.Find("VFXPool")?.Take(mark, enemy.GetEnemyRenderer().Bounds.Centre);
            if (hurts) enemy.AttachByHero(strength, isSkill: true, isRocket: false);
            else enemy.AttachByEffect(strength, isSkill: true);
        }
        free.Push(around);
    }
}
