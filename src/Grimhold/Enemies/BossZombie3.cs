namespace Grimhold;

/// <summary>
/// A boss with a hail of shots, a grenade, a burning wall, and again. Whoever lets him come near the wall feels the fire at once.
/// </summary>
public sealed class BossZombie3 : SkilledBoss
{
    const float NearCastle = 4, FarFromCastle = 10;
    const int FramesBetweenLooks = 11;
    /// <summary>How far his breath reaches as it is drawn.</summary>
    const float BreathLength = 4.4f;

    public Node skill2Bullet, skill3GrenadePrefabs;
    /// <summary>What is shown while the wall burns, when he shoots, and in his hand before he throws.</summary>
    public Node? skill1, bullerFire, skill3Grenade;
    /// <summary>What is left on the wall that he burns.</summary>
    public Node? wallBurning;
    public string skill1Asset = "show_power", skill2Asset = "skill_loop", skillGrenadeAsset = "skill";

    int temdCheck;
    bool isUsedSkill1; // the fire that he brings to the wall has been lit
    bool isTargetCastle; // he has burned the wall, and stands between his skills from then on

    protected override (float Stay, float Break) Retreat => (10, 10);
    protected override bool WithdrawsFrom(Node target) => target.Tag == Tag.Castle;

    float Distance => Castle?.Node is { } castle ? Vector2.Distance(castle.WorldPosition, Node.WorldPosition) : float.PositiveInfinity;

    public override void SetEnemy(EnemyModel enemyWaveModel)
    {
        base.SetEnemy(enemyWaveModel);
        isUsedSkill1 = isTargetCastle = false;
    }

    protected override void StopAll()
    {
        base.StopAll();
        Show(skill1, false);
        Show(skill3Grenade, false);
    }

    protected override void OnReturned() => isUsedSkill1 = false;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (++temdCheck < FramesBetweenLooks || isUsedSkill1 || !_isShowOnScene || blood <= 0) return;
        temdCheck = 0;
        if (Distance >= NearCastle) return;
        isUsedSkill1 = true;
        UsedSkillBurn();
    }

    /// <summary>Shoots a salvo at any time, without his gestures.</summary>
    public IEnumerator<Wait> EnemyShoot(int bulletCount)
    {
        for (int i = 0; i < bulletCount; i++)
        {
            Shoot(skill2Bullet, curEnemy.damage);
            yield return Wait.Seconds(0.2f);
        }
    }

    // ----- the cycle

    protected override IEnumerator<Wait> UsedSkillShoot(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        BeginSkill(skill2Asset, BossStage.Skill1, loop: true);
        yield return Wait.Seconds(5);
        if (!isTargetCastle) EnemyMove();
        else if (Distance <= FarFromCastle) Stand();
        else
        {
            // Only the wall wakes the next skill.
            EnemyMove();
            yield break;
        }
        Next(ThroughtGrenade(2));
    }

    IEnumerator<Wait> ThroughtGrenade(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        BeginSkill(skillGrenadeAsset, BossStage.Skill3);
        Show(skill3Grenade, true);
        yield return Wait.Seconds(skeletonAnimation.LengthOf(skillGrenadeAsset) + 0.5f);
        if (isTargetCastle) Stand(); else EnemyMove();
        Next(BurnCastle(10));
    }

    void UsedSkillBurn() => Run(BurnCastle(0));

    IEnumerator<Wait> BurnCastle(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        isTargetCastle = true;
        BeginSkill(skill1Asset, BossStage.Skill2);
        for (float left = skeletonAnimation.LengthOf(skill1Asset); left >= 0; left -= 0.5f)
        {
            var castle = Castle;
            if (Game.gamePlayType == GamePlayType.EndLess) castle?.AttackAllHero(curEnemy.damage, 0, null);
            else castle?.EnemyAttack(curEnemy.damage, 0, null);
            yield return Wait.Seconds(0.5f);
        }
        Stand();
        Next(UsedSkillShoot(10));
    }

    public override void SkeletonEvent()
    {
        if (blood <= 0) return;
        switch (bossStage)
        {
            case BossStage.Skill1:
                Shoot(skill2Bullet, curEnemy.damage);
                Show(bullerFire, false); // so that it begins anew
                Show(bullerFire, true);
                break;
            case BossStage.Skill2: Breathe(); break;
            case BossStage.Skill3: Throw(); break;
        }
    }

    void Breathe()
    {
        Show(skill1, true);
        if (Castle?.Node.WorldPosition.Y is not { } wall) return;
        if (skill1 is { Parent: { } figure }) // from his mouth to the wall, wherever he stands
            skill1.Scale = new(Math.Max(1, (skill1.WorldPosition.Y - wall) / (BreathLength * figure.WorldScale.Y)));
        if (wallBurning is not null) Pool.Find("VFXPool")?.Take(wallBurning, new(Node.WorldPosition.X, wall));
    }

    void Throw()
    {
        var hand = (skill3Grenade ?? bulletStartPos).WorldPosition;
        Show(skill3Grenade, false);
        SoundManager.GetInstance().PlaySoundAtPoint("enemy_throw", Node, 1);
        if (Castle?.Node is { } castle)
            skill3GrenadePrefabs.CopyAt(hand).Get<GrenadeControl>()?.ShowGrenadeZombie(hand, castle.WorldPosition, 5 * curEnemy.damage);
    }
}
