using System.Diagnostics.CodeAnalysis;

namespace Grimhold;

/// <summary>
/// The living enemies that have come into the field, in the order in which they came: everybody's list of targets. They leave it
/// only by dying, so who is pushed back up the street stays a target.
/// </summary>
public class ListEnemyOnRange : Component
{
    const float Farthest = 50;
    const int Several = 3;

    public static ListEnemyOnRange? instance => Scene.Single<ListEnemyOnRange>();

    [NotCopied] public readonly List<Node> listEnemy = [];

    protected override void OnCreated() => Listen(Enemy.Fallen, OnEnemyDie);

    protected override void OnContact(Collider other)
    {
        if (other.Node.Tag == Tag.Enemy && !listEnemy.Contains(other.Node)) listEnemy.Add(other.Node);
    }

    public void OnEnemyDie(Enemy enemy) => listEnemy.Remove(enemy.Node);

    /// <summary>Tells whether an enemy is there, alive, to be touched and to be seen. Nobody aims at those who have won.</summary>
    public static bool IsValid([NotNullWhen(true)] Enemy? enemy) =>
        enemy.OrNull() is { IsOn: true, enemyStatus: not Enemy.EnemyStatus.Die, _collider.IsActiveAndOn: true } && !enemy!.IsInvisable();

    /// <summary>Tells whether a skill is not wasted: so many want to be struck, or a boss is there.</summary>
    public bool IsWorthASkill
    {
        get
        {
            int count = 0;
            foreach (var node in listEnemy)
                if (node.OrNull()?.Get<Enemy>() is { } enemy && IsValid(enemy) && (++count >= Several || enemy.IsBoss)) return true;
            return false;
        }
    }

    /// <summary>The enemy who came first and can be touched.</summary>
    public Enemy? TargetEnemy
    {
        get
        {
            foreach (var node in listEnemy)
                if (node.OrNull()?.Get<Enemy>() is { _collider.IsActiveAndOn: true } enemy) return enemy;
            return null;
        }
    }

    /// <summary>The valid target nearest to a place; of two equally near the one who came later.</summary>
    public Enemy? NearestTo(Vector2 place, float within = Farthest)
    {
        Enemy? nearest = null;
        foreach (var node in listEnemy)
        {
            if (node.OrNull()?.Get<Enemy>() is not { } enemy || !IsValid(enemy)) continue;
            float distance = Vector2.Distance(node.WorldPosition, place);
            if (distance <= within)
            {
                nearest = enemy;
                within = distance;
            }
        }
        return nearest;
    }

    /// <summary>The valid target nearest to this tracker, else whoever came first.</summary>
    public Enemy? GetNearestEnemy() => NearestTo(Node.WorldPosition) ?? listEnemy.FirstOrDefault().OrNull()?.Get<Enemy>();

    /// <summary>The nearest one to another, in whatever state.</summary>
    public Enemy? GetNearestEnemy(Enemy enemy) => NextTo(enemy, static (_, _) => true, null);

    /// <summary>
    /// The enemy to whom lightning jumps next: the nearest one to another that can be touched and seen, and was not struck before.
    /// </summary>
    public Enemy? GetNearestEnemy(Enemy enemy, List<Enemy> listIgnore) =>
        NextTo(enemy, static (other, struck) => IsValid(other) && !struck!.Contains(other), listIgnore);

    Enemy? NextTo(Enemy enemy, Func<Enemy, List<Enemy>?, bool> fits, List<Enemy>? ignored)
    {
        Enemy? nearest = null;
        float least = float.MaxValue;
        foreach (var node in listEnemy)
        {
            if (node.OrNull()?.Get<Enemy>() is not { } other || other == enemy || !fits(other, ignored)) continue;
            float distance = Vector2.Distance(node.WorldPosition, enemy.Node.WorldPosition);
            if (distance < least) (nearest, least) = (other, distance);
        }
        return nearest;
    }
}
