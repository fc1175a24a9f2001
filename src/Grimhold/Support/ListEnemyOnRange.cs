namespace Grimhold;

/// The living enemies that have come into the field: everybody's list of targets.
public class ListEnemyOnRange : Component
{
    static ListEnemyOnRange? _instance;
    public static ListEnemyOnRange? instance => _instance.OrNull();

    [NotCopied] public readonly List<Node> listEnemy = [];

    protected override void OnCreated() => _instance = this;
}
