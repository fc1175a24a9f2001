namespace Grimhold;

/// <summary>
/// The base of the ghosts, who change in the middle of a battle: they stop for it, look different, and go on twice as fast.
/// </summary>
public abstract class ZombieGhost : Enemy
{
    /// <summary>The skins of the ghost before and after the change.</summary>
    public string calmSkin = "", changedSkin = "angry";

    public override void SetEnemy(EnemyModel enemyWaveModel)
    {
        base.SetEnemy(enemyWaveModel);
        skeletonAnimation.Skin = calmSkin;
    }

    /// <summary>Changes the ghost. It waits until he walks, and can.</summary>
    protected IEnumerator<Wait> Change(string clip)
    {
        while (enemyStatus != EnemyStatus.Moving || isStun) yield return Wait.FixedStep;
        Halt();
        Act(clip);
        float half = skeletonAnimation.LengthOf(clip) / 2;
        yield return Wait.Seconds(half);
        skeletonAnimation.Skin = changedSkin;
        yield return Wait.Seconds(half + 0.5f);
        EnemyMove();
        yield return Wait.Seconds(1);
        _moveObj.SetMoveSpeed(2 * curEnemy.speed, 0);
    }
}
