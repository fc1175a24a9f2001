namespace Grimhold;

/// <summary>The things that a boss can be doing. They decide what leaves him when a clip passes its event.</summary>
public enum BossStage { Normal, Attack, Skill1, Skill2, Skill3 }

/// <summary>
/// The base of bosses who use skills in turn from the moment they are seen. Some time after they have reached the wall they withdraw behind
/// the street's end and begin anew once they have risen again.
/// </summary>
public abstract class SkilledBoss : Enemy
{
    /// <summary>The height to which he withdraws.</summary>
    const float Back = 8;
    /// <summary>The seconds until the cloud covers him, and those until he rises into another, so far above the street's end.</summary>
    const float Covered = 0.12f, Away = 0.9f, OverStreetsEnd = 0.3f;
    /// <summary>How far his head looks over the street's end when that cloud comes.</summary>
    const float Seen = 0.8f;

    /// <summary>The node at which shots leave him.</summary>
    public Node bulletStartPos;
    /// <summary>Hides him where he vanishes, and where he arrives.</summary>
    public Node? cloud;

    [NotCopied] public BossStage bossStage { get; protected set; }

    /// <summary>Tells whether he stands at the wall and is about to withdraw.</summary>
    bool resetAttack;
    /// <summary>Tells whether he has been at the wall, and needs no announcement.</summary>
    bool isBack;
    Action withdraw = null!, returned = null!;

    /// <summary>
    /// How many seconds he stays at the wall, and how many pass from the moment when he is seen again to the first skill.
    /// </summary>
    protected abstract (float Stay, float Break) Retreat { get; }

    /// <summary>Tells whether a touch of this target makes him think of withdrawing.</summary>
    protected abstract bool WithdrawsFrom(Node target);

    /// <summary>Uses the first skill of the cycle, after some seconds.</summary>
    protected abstract IEnumerator<Wait> UsedSkillShoot(float delayTime);

    /// <summary>Called when a clip comes to its event: what he does leaves him now.</summary>
    public abstract void SkeletonEvent();

    protected override void OnCreated()
    {
        base.OnCreated();
        withdraw = Withdraw;
        returned = Return;
    }

    public override void SetEnemy(EnemyModel enemyWaveModel)
    {
        base.SetEnemy(enemyWaveModel);
        bossStage = BossStage.Normal;
        resetAttack = isBack = false;
    }

    protected override void ComeIntoView()
    {
        Next(UsedSkillShoot(isBack ? Retreat.Break : 5));
        if (!isBack) base.ComeIntoView();
    }

    // ----- the cycle

    /// <summary>Begins a step. He does one thing at a time: whatever runs ends here.</summary>
    protected void Next(IEnumerator<Wait> step)
    {
        StopAll();
        bossStage = BossStage.Normal;
        Run(step);
    }

    protected void BeginSkill(string clip, BossStage stage, bool loop = false)
    {
        enemyStatus = EnemyStatus.UsedSkill;
        bossStage = stage;
        Halt();
        Act(clip, loop: loop);
    }

    protected void Stand()
    {
        enemyStatus = EnemyStatus.Idle;
        Act("idle", loop: true);
    }

    protected ThornBullet? Shoot(Node bullet, double damage)
    {
        if (Pool.Find("Bullet")?.Take(bullet, bulletStartPos.WorldPosition).Get<ThornBullet>() is not { } shot) return null;
        shot.SetDirection(-Vector2.UnitY);
        shot.damage = damage;
        return shot;
    }

    // ----- retreat

    protected override IEnumerator<Wait> EnemyAttach(Node target)
    {
        if (!resetAttack && WithdrawsFrom(target))
        {
            resetAttack = true;
            Run(ResetAttack());
        }
        bossStage = BossStage.Attack;
        return base.EnemyAttach(target);
    }

    IEnumerator<Wait> ResetAttack()
    {
        yield return Wait.Seconds(Retreat.Stay);
        StopAll();
        Halt();
        bossStage = BossStage.Normal;
        Act("idle", loop: true);
        ShowCloud(skeletonAnimation.Bounds.Centre);
        CallLater(Covered, withdraw);
    }

    void Withdraw()
    {
        if (blood <= 0) return;
        StopAll(); // he may have begun to strike what has just come near him
        Show(skeletonAnimation.Node, false);
        Node.Y = Back;
        LeaveView();
        CallLater(Away, returned);
    }

    void ShowCloud(Vector2 at)
    {
        if (cloud is not null) Pool.Find("VFXPool")?.Take(cloud, at).Scale = cloud.Scale * Street.ScaleAt(at.Y);
    }

    void Return()
    {
        if (blood <= 0) return;
        resetAttack = false;
        isBack = true;
        OnReturned();
        Show(skeletonAnimation.Node, true);
        EnemyMove();
        Run(Arrive());
    }

    IEnumerator<Wait> Arrive()
    {
        yield return Wait.Until(() => skeletonAnimation.Bounds.Top > Street.End + Seen);
        ShowCloud(new(Node.X, Street.End + OverStreetsEnd));
    }

    protected virtual void OnReturned() { }
}
