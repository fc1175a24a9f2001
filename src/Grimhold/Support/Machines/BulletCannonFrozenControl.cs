namespace Grimhold;

/// The frost gun's shot. It bursts at the first enemy, and frost shows on all whom the burst reaches.
public sealed class BulletCannonFrozenControl : BulletPlayerNormal
{
    /// A template.
    public Node frostMark;

    public override void OnAttackEnemy(Enemy enemy) => AreaHit.Strike(Node.WorldPosition, _bulletModel.rangeAoe, _heroDataModel, frostMark);
}
