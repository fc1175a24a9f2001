namespace Grimhold;

/// <summary>The frost gun's shot. It bursts at the first enemy, and frost shows on all whom the burst reaches.</summary>
public sealed class BulletCannonFrozenControl : BulletPlayerNormal
{
    /// <summary>The template of the frost that shows on those whom the burst reaches.</summary>
    public Node frostMark;

    public override void OnAttackEnemy(Enemy enemy) => AreaHit.Strike(Node.WorldPosition, _bulletModel.rangeAoe, _heroDataModel, frostMark);
}
