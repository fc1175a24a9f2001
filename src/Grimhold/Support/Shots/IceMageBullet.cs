namespace Grimhold;

/// <summary>Chills everybody around whom it hits.</summary>
public sealed class IceMageBullet : SingleHitShot
{
    const float SlowFor = 1;

    public float _defaultColliderSize = 1;

    public override void OnAttackEnemy(Enemy enemy)
    {
        _heroDataModel?.timeSlow = SlowFor;
        base.OnAttackEnemy(enemy);
        AreaHit.Strike(Node.WorldPosition, _defaultColliderSize, _heroDataModel, hurts: false);
    }
}
