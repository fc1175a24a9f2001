namespace Grimhold;

/// <summary>
/// An enemy: this part of him walks until he touches something that stops him, strikes that until it is gone or out of reach, and walks on.
/// </summary>
public partial class Enemy
{
    /// <summary>The walking pace, in design pixels a second, at which the figure's feet do not slide.</summary>
    public float stride = 36;
    /// <summary>The dust that rises under his steps.</summary>
    public Node? footDust;

    const float Reach = 2, ReachOfHeroes = 3, ReachOfBosses = 4; // up and down the street; to anything else bosses stay true
    const float NextToCastle = 1.5f;

    bool isWalking;
    readonly List<Node> touching = [], targets = []; // what stops it; what it strikes, each by a routine of its own

    /// <summary>Whether he ends a stage, and would miss its end if he were kept from the wall. A hunted boss has minutes.</summary>
    public bool LeadsStage => IsBoss && EnemyWaveManager.Instance is not null;

    static bool IsCampaign => Game.gamePlayType == GamePlayType.Campain;

    // ---------------------------------------------------------------- walking

    /// <summary>Lets him walk on, unless something within reach wants to be struck.</summary>
    public void EnemyMove()
    {
        if (blood <= 0) return;
        if (IsCampaign && Castle?.Node is { } castle && Vector2.Distance(castle.WorldPosition, Node.WorldPosition) < NextToCastle)
            BeginAttack(castle);
        for (int i = 0; i < touching.Count && blood > 0; i++) // the wall may strike back at once
            if (CanStrike(touching[i]) && IsInReach(touching[i])) BeginAttack(touching[i]);
        if (targets.Count > 0)
        {
            enemyStatus = EnemyStatus.Attack;
            return;
        }
        if (blood <= 0) return;
        enemyStatus = EnemyStatus.Moving;
        _moveObj.SetMoveSpeed(curEnemy.speed, 0);
        Walk(true);
        Act("move", StepSpeed, loop: true, from: Rand.Value * skeletonAnimation.LengthOf("move"));
    }

    /// <summary>The speed of the clip "move", by his pace down the street and to the side.</summary>
    float StepSpeed => MathF.Sqrt(_moveObj.Pace * _moveObj.Pace + _moveObj.side * _moveObj.side) * Camera.UnitPixels / stride;

    /// <summary>Called when a foot comes down.</summary>
    public void Step()
    {
        Show(footDust, false);
        Show(footDust, true);
    }

    /// <summary>Lets him stand where he is.</summary>
    protected void Halt() => Walk(false);

    void Walk(bool on)
    {
        isWalking = on;
        waits = false;
        steppedAt = GameTime.Now;
        UpdateMover();
    }

    /// <summary>Sees to it that he does not walk while he is pushed or stunned, but goes on afterwards.</summary>
    void UpdateMover()
    {
        _moveObj.IsOn = IsOn && isWalking && !isFalback;
        _moveObj.isMove = isWalking && !isStun;
    }

    /// <summary>Plays a clip at once; who stands then waits in "idle".</summary>
    protected void Act(string clip, float speed = 1, bool loop = false, float from = 0)
    {
        skeletonAnimation.Play(clip, loop, from: from);
        if (!loop) skeletonAnimation.Queue("idle", loop: true);
        SetClipSpeed(speed);
    }

    // ---------------------------------------------------------------- touching

    protected override void OnContact(Collider other)
    {
        var node = other.Node;
        switch (node.Tag)
        {
            case Tag.Castle or Tag.Barrier or Tag.BombGas or Tag.ClownClone or Tag.Heroes:
                touching.Add(node);
                if (CanStrike(node)) BeginAttack(node);
                break;
            case Tag.EnemyBuff when node.Get<EnemyBuff>() is { } aura:
                EnterAura(other, aura.BuffInfo);
                break;
        }
    }

    protected override void OnContactEnded(Collider other)
    {
        if (other.Node.Tag == Tag.EnemyBuff) LeaveAura(other);
        else touching.Remove(other.Node);
    }

    /// <summary>Tells whether he can strike something. Heroes are reached on foot only on the endless road.</summary>
    bool CanStrike(Node target) => target.Tag switch
    {
        Tag.Castle => true,
        Tag.Heroes when Game.gamePlayType != GamePlayType.EndLess
                        || Vector2.Distance(target.WorldPosition, Node.WorldPosition) >= ReachOfHeroes => false,
        _ => target.Get<IEnemyTarget>() is { IsDown: false }
    };

    // ---------------------------------------------------------------- striking

    void BeginAttack(Node target)
    {
        Halt();
        if (targets.Contains(target)) return;
        targets.Add(target);
        Run(EnemyAttach(target));
    }

    /// <summary>Strikes blow after blow. The castle feels the first one at once.</summary>
    protected virtual IEnumerator<Wait> EnemyAttach(Node target)
    {
        int life = target.Life;
        while (enemyStatus == EnemyStatus.UsedSkill) yield return Wait.Seconds(0.1f);
        enemyStatus = EnemyStatus.Attack;
        bool isCastle = target.Tag == Tag.Castle;
        // A boss swings once more after something has fallen. Of Pip's boxes and dolls there are too many for that.
        bool swingsOn = IsBoss && !(LeadsStage && target.Tag == Tag.ClownClone);
        if (isCastle)
        {
            Swing(from: skeletonAnimation.MomentOf(AttackClip, "hit"));
            Strike(target);
        }
        else if (targets.Count == 1) Act("idle", loop: true);
        while (true)
        {
            while (enemyStatus == EnemyStatus.UsedSkill) yield return Wait.Seconds(0.1f);
            float period = 1 / curEnemy.atkRate;
            if (Battle is not { gameStatus: GameStatus.Play })
            {
                yield return Wait.Seconds(period);
                continue;
            }
            if (!isCastle) period += 0.1f;
            // The arm comes down when the blow lands.
            float windUp = skeletonAnimation.MomentOf(AttackClip, "hit") / SwingSpeed;
            yield return Wait.Seconds(period - windUp);
            if (enemyStatus == EnemyStatus.UsedSkill) continue;
            EnemyAttack();
            yield return Wait.Seconds(windUp);
            if (isStun || enemyStatus == EnemyStatus.UsedSkill) continue;
            if (target.Life != life || !IsInReach(target) || !isCastle && !CanStrike(target)) break;
            Strike(target);
            if (!swingsOn && !isCastle && !CanStrike(target)) break;
        }
        targets.Remove(target);
        EnemyMove();
    }

    bool IsInReach(Node target)
    {
        float gap = Math.Abs(target.WorldPosition.Y - (Node.WorldPosition.Y - 2 * beyond)); // from where it is seen
        return target.Tag == Tag.Heroes ? gap < (IsBoss ? ReachOfBosses : ReachOfHeroes) : IsBoss || gap < Reach;
    }

    void Strike(Node target)
    {
        if (target.Tag == Tag.Castle) Castle?.EnemyAttack(curEnemy.damage, 0, this);
        else target.Get<IEnemyTarget>()?.TakeBlow(this, curEnemy.damage);
    }

    /// <summary>Plays the movement of one blow.</summary>
    void EnemyAttack()
    {
        if (!isStun) Swing();
    }

    void Swing(float from = 0) => Act(AttackClip, SwingSpeed, from: from);

    /// <summary>The speed of a swing, which has to fit between two blows.</summary>
    float SwingSpeed => Math.Max(1, skeletonAnimation.LengthOf(AttackClip) * curEnemy.atkRate);

    protected virtual string AttackClip => "attack";

    // ---------------------------------------------------------------- skills

    /// <summary>Lets him stop for two seconds to play a skill, then walk on. It waits until he walks, and can.</summary>
    public void SetSkill(string clip)
    {
        StopAll();
        Run(UseSkill(clip));
    }

    IEnumerator<Wait> UseSkill(string clip)
    {
        while (enemyStatus != EnemyStatus.Moving || isStun) yield return Wait.FixedStep;
        enemyStatus = EnemyStatus.UsedSkill;
        Halt();
        Act(clip);
        yield return Wait.Seconds(2);
        EnemyMove();
    }
}
