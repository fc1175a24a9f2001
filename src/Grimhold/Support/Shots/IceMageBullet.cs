namespace Grimhold;

/// <summary>A shot that chills everybody around whom it hits.</summary>
public sealed class IceMageBullet : SingleHitShot
{
    /// <summary>The fewest seconds for which it slows. Who throws it can have more to give.</summary>
    const float LeastSlow = 1;

    public float _defaultColliderSize = 1;

    public override void OnAttackEnemy(Enemy enemy)
    {
        if (_heroDataModel is { timeSlow: < LeastSlow }) _heroDataModel.timeSlow = LeastSlow;
        base.OnAttackEnemy(enemy);
        AreaHit.Strike(Node.WorldPosition, _defaultColliderSize, _heroDataModel, hurts: false);
    }
}
