namespace Grimhold;

public partial class HeroPvpInGameControl
{
    protected const string SkillClip = "skill_duel";

    /// <summary>Tells whether he casts: then he neither walks nor shoots.</summary>
    [NotCopied] public bool isUsedSkill;

    /// <summary>The way from him to his target, when the cast began.</summary>
    protected Vector2 castDirection { get; private set; }

    /// <summary>Drives one active skill for the whole fight. Heroes without a class of their own cast nothing.</summary>
    protected virtual IEnumerator<Wait> CheckUsedSkill(SkillModel skill)
    {
        yield break;
    }

    protected bool CanCast => curBlood > 0 && HasTarget && !isUsedSkill;

    protected void BeginCast(float speed, bool aims)
    {
        Stop(_attackPvpNormal);
        isUsedSkill = true;
        pvpStatus = PvpHeroStatus.Idle;
        castDirection = ToTarget;
        SetAnimation(SkillClip, speed, loop: false, aims);
    }

    protected void EndCast()
    {
        isUsedSkill = false;
        skeletonAnimation.Queue(CurHeroStatus == MainHeroStatus.TiedUp ? "stunned" : "idle", loop: true);
        isAiming = false;
    }

    /// <summary>Does something after a delay. What is pending when he dies never happens.</summary>
    protected void PlayCoroutine(float delay, Action action) => CallLater(delay, action);

    /// <summary>
    /// Plays the gesture of a skill, without its effect; the direction has none either. For shows: a fighter casts by himself.
    /// </summary>
    public void UsedSkill1(Vector2 _direction)
    {
        if (!CanCast) return;
        BeginCast(1, aims: false);
        PlayCoroutine(skeletonAnimation.LengthOf(SkillClip), EndCast);
    }

    /// <summary>Takes the gift of a hero's skill: an active one for a while, a passive one for the whole fight.</summary>
    public void UsedPassiveSkill(SkillModel skill, CharacterModel? hero)
    {
        if (!skill.Strengthens(CurHero, hero)) return;
        _heroDataModel.AddBulfFromSkill(skill, null);
        CountInterval();
        if (skill.Kind != SkillKind.Active) return;
        PlayCoroutine(skill.duaration, () =>
        {
            _heroDataModel.RemoveBulfSkillActive(skill);
            CountInterval();
        });
    }

    void CountInterval() => shootInterval = 2 / _heroDataModel.atkRate;
}
