namespace Grimhold;

public partial class Enemy
{
    /// Walks on.
    public void EnemyMove()
    {
        enemyStatus = EnemyStatus.Moving;
        _moveObj.isMove = _moveObj.IsOn = true;
        skeletonAnimation.Play("move", loop: true);
    }
}
