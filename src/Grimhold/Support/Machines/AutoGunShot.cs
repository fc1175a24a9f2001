namespace Grimhold;

/// <summary>
/// Aims a gun: it takes the nearest enemy, stays with him as long as he can be hit, and has its turret shoot at the cannon's rate.
/// </summary>
public sealed class AutoGunShot : Component
{
    const float IdleSeconds = 1, MovesAfter = 2;

    public int gunID;
    public TurretControl cannonControl;
    /// <summary>The enemies at whom it may shoot; without a range of its own, all who are in the field.</summary>
    public ListEnemyOnRange? enemyOnRange;
    /// <summary>The node to which it goes a moment after it has appeared.</summary>
    public Node? gunPos;

    [NotCopied] public Enemy? targetEnemy;
    /// <summary>Seconds between two shots.</summary>
    [NotCopied] public float gunRate = 1;

    CannonModel? _cannonModel;
    int? targetLife;

    protected override void OnEnabled()
    {
        _cannonModel = CannonManager.GetInstance().GetCannonWithID(gunID);
        if (_cannonModel is null) return;
        gunRate = _cannonModel.GetGunRate();
        Run(AutoSelectEnemy());
        if (gunPos is not null) Run(MoveTo(gunPos));
    }

    protected override void OnDisabled() => StopRoutines();

    /// <summary>Takes over an upgrade.</summary>
    public void ReloadCannonData()
    {
        if (_cannonModel is null) return;
        gunRate = _cannonModel.GetGunRate();
        cannonControl.ReloadCannonData();
    }

    IEnumerator<Wait> MoveTo(Node place)
    {
        yield return Wait.Seconds(MovesAfter);
        Node.WorldPosition = place.WorldPosition;
    }

    IEnumerator<Wait> AutoSelectEnemy()
    {
        while (true)
        {
            if (Battle is not { gameStatus: GameStatus.Play } || Range is not { listEnemy.Count: > 0 })
            {
                yield return Wait.Seconds(IdleSeconds);
                continue;
            }
            // Who has fallen may be back from his pool as somebody else, far up the street.
            if (!ListEnemyOnRange.IsValid(targetEnemy) || targetEnemy.Node.Life != targetLife) targetEnemy = GetNearestEnemy();
            targetLife = targetEnemy.OrNull()?.Node.Life;
            if (targetEnemy != null) cannonControl.GunShoot(cannonControl.WayTo(targetEnemy), targetEnemy, gunRate);
            yield return Wait.Seconds(gunRate);
        }
    }

    ListEnemyOnRange? Range => enemyOnRange ?? Battle?.EnemyOnRange;

    public Enemy? GetNearestEnemy() => Range?.NearestTo(Node.WorldPosition);
}
