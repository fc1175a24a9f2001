namespace Grimhold;

public partial class HeroPvpInGameControl
{
    protected const string SkillClip = "skill_duel";

    /// <summary>He casts: he neither walks nor shoots.</summary>
    [NotCopied] public bool isUsedSkill;

    /// <summary>From him to his target, when the cast began.</summary>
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
        (isUsedSkill, pvpStatus, castDirection) = (true, PvpHeroStatus.Idle, ToTarget);
        SetAnimation(SkillClip, speed, loop: false, aims);
    }

    protected void EndCast()
    {
        isUsedSkill = false;
        skeletonAnimation.Queue(CurHeroStatus == MainHeroStatus.TiedUp ? "stunned" : "idle", loop: true);
        isAiming = false;
    }

    /// <summary>What is pending when he dies never happens.</summary>
    protected void PlayCoroutine(float delay, Action action) => CallLater(delay, action);
}
