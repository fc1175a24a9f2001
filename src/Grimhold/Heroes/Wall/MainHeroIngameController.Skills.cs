namespace Grimhold;

public partial class MainHeroIngameController
{
    const string Kick = "hero skill";

    /// <summary>The effect with which he calls out when a skill of his strengthens the squad.</summary>
    public Node? rallyEffect;
    /// <summary>Tells whether he stops shooting for such a skill, and plays its clip.</summary>
    public bool posesToRally;

    /// <summary>Tells whether his last skill was the player's wish: then its critical hits are felt.</summary>
    [NotCopied] public bool isCastByHand { get; private set; }

    /// <summary>The button of the skill in use. Skills that are aimed first start its cool-down themselves, when they fire.</summary>
    SkillInGameControl? curSkillIngame;

    static MainHeroIngameController() => Camera.Shakes[Kick] = new(0.05f, 0.2f);

    /// <summary>Shakes the street for a skill that is to be felt.</summary>
    public static void ShakeStreet() => Battle?.GameCamera.Shake(Kick);

    public bool CanCast =>
        CurHeroStatus is not (MainHeroStatus.Die or MainHeroStatus.Stun) && Battle is not { gameStatus: GameStatus.GameOver };

    /// <summary>Uses a skill that the player wants. False if nothing comes of it.</summary>
    public bool UsedSkill(SkillModel skillModel, Vector2 at, SkillInGameControl? skillInGameControl)
    {
        if (!CanCast) return false;
        curSkillIngame = skillInGameControl;
        isCastByHand = true;
        return Cast(skillModel, at, byHand: true);
    }

    /// <summary>Uses a skill by himself, at his target; the skill may have no button. False: ask again later.</summary>
    public bool AutoUsedSkill(SkillModel skillModel, SkillInGameControl? skillInGameControl)
    {
        if (!CanCast || !ListEnemyOnRange.IsValid(targetEnemy)) return false;
        curSkillIngame = skillInGameControl;
        isCastByHand = false;
        if (skillModel.skillTypes is SkillType.BulfAll or SkillType.BulfOne) Strengthen(skillModel);
        else if (!Cast(skillModel, targetEnemy.Node.WorldPosition, byHand: false)) return false;
        skillInGameControl?.CoundownSkill();
        return true;
    }

    /// <summary>
    /// Casts a skill, which each hero does in his own way. at is where the player aims, or where the target stands. False if he can't.
    /// </summary>
    protected virtual bool Cast(SkillModel skill, Vector2 at, bool byHand) => false;

    /// <summary>Strengthens all heroes, the allies and the wall by a skill.</summary>
    public void Strengthen(SkillModel skill)
    {
        if (Castle is not { } castle) return;
        if (posesToRally && !isUsedSkill) PlaySkill(CallOut, "");
        else CallOut();
        castle.BulfFromSkill(skill, CurHero);
        castle.SetBuffForAllies(skill);
        castle.UsedSkillSupport(skill, StrengthOf(skill));
    }

    void CallOut() => ShowEffect(rallyEffect, Node.WorldPosition);

    /// <summary>Plays the clip of a skill; what it does begins when it leaves his hands. inHand is seen until then.</summary>
    protected void PlaySkill(Action release, string sound, Node? inHand = null)
    {
        BeginSkill(Skill, sound);
        IdleAfter(skeletonAnimation.LengthOf(Skill));
        Show(inHand, true);
        CallLater(skeletonAnimation.MomentOf(Skill, "release"), () =>
        {
            Show(inHand, false);
            if (Battle is not { gameStatus: GameStatus.GameOver }) release();
        });
    }

    /// <summary>Plays the clip of a skill, for as long as it works: he holds his weapon high.</summary>
    protected void PlaySkill(float seconds, string sound)
    {
        BeginSkill("skill_loop", sound, loop: true);
        IdleAfter(seconds);
    }

    /// <summary>Begins the clip of a skill. From now on he does nothing else, until he is idle again.</summary>
    protected void BeginSkill(string clip, string sound, bool loop = false)
    {
        isUsedSkill = true;
        _idleTime = 0;
        CancelCall(toIdle);
        SetAnimation(clip, 1, loop);
        if (sound != "") SoundManager.GetInstance().PlaySound(sound, 1);
    }

    /// <summary>Sends something straight up the street that flies through everybody.</summary>
    protected void Pierce(Node template, SkillModel skill) => Pierce(template, skill, bulletStartPos.WorldPosition, Vector2.UnitY);

    void Pierce(Node template, SkillModel skill, Vector2 from, Vector2 direction)
    {
        gun.Pierce(template, from, direction, StrengthOf(skill));
        ShakeStreet();
    }

    /// <summary>
    /// Casts a skill that flies along a line. The player aims it, and only when he lets go it fires and cools down; by himself, or after a
    /// mere tap, the hero sends it to his target.
    /// </summary>
    protected bool CastLine(SkillModel skill, Vector2 at, bool byHand, Node line, Node template, string sound, Node? inHand = null)
    {
        if (skill.skillTypes != SkillType.Line) return false;
        var from = bulletStartPos.WorldPosition; // his weapon moves on, but the shot keeps to the line that was shown
        var button = curSkillIngame;
        if (byHand) Make<LineSkillControl>(line, from).Aim(LetGo, LetGoAtTarget);
        else Send(at - from);
        return true;

        void LetGo(Vector2 direction)
        {
            if (!CanCast || button is { isUsedSkill: true }) return;
            Send(direction);
            button?.CoundownSkill();
        }

        void LetGoAtTarget()
        {
            if (ListEnemyOnRange.IsValid(targetEnemy)) LetGo(targetEnemy.Node.WorldPosition - from);
        }

        void Send(Vector2 direction)
        {
            LookAt(from + direction);
            PlaySkill(() => Pierce(template, skill, from, direction), sound, inHand);
        }
    }

    /// <summary>The strength of one of his skills.</summary>
    protected HeroDataModel StrengthOf(SkillModel skill)
    {
        var strength = new HeroDataModel();
        strength.GetDataFromSkill(skill, _heroData);
        return strength;
    }

    protected static T Make<T>(Node template, Vector2 at) where T : Component => template.CopyAt(at).Get<T>()!;

    protected static Node? ShowEffect(Node? effect, Vector2 at) => effect is null ? null : Pool.Find("VFXPool")?.Take(effect, at);
}
