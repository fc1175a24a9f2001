namespace Grimhold;

/// The living enemies that have come into the field: everybody's list of targets.
public class ListEnemyOnRange : Component
{
    public static ListEnemyOnRange? instance => Scene.Single<ListEnemyOnRange>();

    [NotCopied] public readonly List<Node> listEnemy = [];
}
