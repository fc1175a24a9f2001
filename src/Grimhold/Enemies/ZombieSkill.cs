namespace Grimhold;

/// <summary>
/// The skill of an ordinary enemy, used again and again while the player sees it: it helps those around it, shoots at the wall, or
/// calls others. Skill 2 is different: one shot, where the street has a line tagged "EnemySkill".
/// </summary>
public sealed class ZombieSkill : Component
{
    const int SkillOfLine = 2;
    /// <summary>
    /// The share of the cooldown after which a leader uses his skill for the first time: he is soon at the wall, where he only strikes.
    /// </summary>
    const float LeaderBegins = 0.25f;

    readonly List<Collider> around = [];

    public int skillID;
    /// <summary>The node at which shots leave; the enemy's own place if there is none.</summary>
    public Node? bulletStartPos;
    /// <summary>What the enemy shoots, if not what the skill says.</summary>
    public Node? attackBulletPrefabs;
    /// <summary>The name of the skill's clip; the skill works when it passes "release".</summary>
    public string skillReferenceAsset = "skill";

    ZombieSkillModel skillModel;
    Enemy _enemy;
    bool skillAttack; // the single shot is ready

    public ZombieSkillModel? Definition => GamePlaySourceManager.GetInstance().zombieSkillsAssetData.GetSkillWithID(skillID);

    protected override void OnCreated()
    {
        _enemy = Get<Enemy>()!;
        _enemy.CameIntoView += Begin;
    }

    protected override void OnOutOfView() => StopRoutines();

    void Begin()
    {
        StopRoutines();
        if (Definition is not { } model) return;
        skillModel = model;
        skillAttack = skillID == SkillOfLine;
        if (!skillAttack) Run(UsedSkill());
    }

    protected override void OnContact(Collider other)
    {
        if (!skillAttack || other.Node.Tag != Tag.EnemySkill) return;
        skillAttack = false;
        Run(UsedSkillAttack());
    }

    // ---------------------------------------------------------------- using it

    bool IsAlive => _enemy.OrNull() is { IsOn: true, blood: > 0 };

    IEnumerator<Wait> UsedSkill()
    {
        float wait = skillModel.cooldown * (_enemy.IsBoss ? LeaderBegins : 1);
        while (IsAlive)
        {
            yield return Wait.Seconds(wait);
            wait = skillModel.cooldown;
            while (IsBusy) yield return Wait.Seconds(0.3f);
            if (!IsAlive) yield break;
            _enemy.SetSkill(skillReferenceAsset);
            float release = Release;
            yield return Wait.Seconds(release);
            if (!IsAlive) yield break;
            float length = _enemy.skeletonAnimation.LengthOf(skillReferenceAsset);
            switch (skillModel.skillType)
            {
                case ZombieSkillType.Buff:
                    ShowEffect();
                    yield return Wait.Seconds(0.5f);
                    if (IsAlive) HelpOthers();
                    break;
                case ZombieSkillType.Attack:
                    Shoot();
                    length /= 1.5f;
                    break;
                case ZombieSkillType.SpawnEnemy:
                    ShowEffect();
                    yield return Run(Summoning.Call(Node, skillModel.numbEnemy, skillModel.enemySpawn));
                    break;
            }
            yield return Wait.Seconds(length - release);
        }
    }

    IEnumerator<Wait> UsedSkillAttack()
    {
        while (IsBusy) yield return Wait.Seconds(0.3f);
        _enemy.SetSkill(skillReferenceAsset);
        yield return Wait.Seconds(Release);
        if (IsAlive) Shoot();
    }

    bool IsBusy => _enemy.OrNull() is { isStun: true } or { enemyStatus: Enemy.EnemyStatus.Attack or Enemy.EnemyStatus.UsedSkill };

    float Release => _enemy.skeletonAnimation.MomentOf(skillReferenceAsset, "release");

    void ShowEffect() => Pool.Find("VFXPool")?.Take(Templates.Get(skillModel.skillEffectPrefabs), Node.WorldPosition, Node);

    void HelpOthers()
    {
        Area.Circle(Node.WorldPosition, skillModel.range, Layer.Enemy, around);
        foreach (var other in around)
            if (other.Node.Get<Enemy>() is { } enemy && !ReferenceEquals(enemy, _enemy)) enemy.GetBuffFromSkill(skillModel);
    }

    /// <summary>Shoots straight down the street.</summary>
    void Shoot()
    {
        var template = attackBulletPrefabs ?? Templates.Get(skillModel.skillEffectPrefabs);
        if (Pool.Find("Bullet")?.Take(template, bulletStartPos?.WorldPosition ?? Node.WorldPosition).Get<ThornBullet>() is not { } thorn)
            return;
        thorn.SetDirection(-Vector2.UnitY);
        thorn.damage = _enemy.curEnemy.damage * skillModel.damagePecent / 100;
    }
}
