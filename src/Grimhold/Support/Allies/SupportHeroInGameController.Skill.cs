namespace Grimhold;

public abstract partial class SupportHeroInGameController
{
    /// <summary>
    /// Seconds for which a skill that is ready is left to the player's finger, and between his own looks whether to cast after that.
    /// </summary>
    const float LeftToPlayer = 5, LooksAgainAfter = 1, SignEvery = 0.4f;
    const float TowersFrom = 4, BesideHim = 0.45f;

    /// <summary>
    /// The icon, which is on while the skill is ready. Its collider is what the player presses: otherwise the finger means the field
    /// behind.
    /// </summary>
    public Node iconSkill;
    /// <summary>The sign in the icon that asks for a tap, with a glow round him.</summary>
    public Node bubble, glow;
    /// <summary>The template of what flies from him when he casts.</summary>
    public Node castEffect;

    [NotCopied] public bool canUsedSkill;

    readonly Action getReady, castAlone;

    protected SkillModel OwnSkill => curHero!.skillList[0];

    /// <summary>The way from a tower towards the middle of the wall, away from the screen's edge and what lies on it; else 0.</summary>
    protected float Inwards => MathF.Abs(Node.Parent!.WorldPosition.X) > TowersFrom ? -MathF.Sign(Node.Parent.WorldPosition.X) : 0;

    static bool IsPlaying => Battle is { gameStatus: GameStatus.Play };

    /// <summary>Does what his skill does. By hand means that the finger is still down, and may aim.</summary>
    protected abstract void Cast(SkillModel skill, bool byHand);

    protected HeroDataModel StrengthOf(SkillModel skill)
    {
        var strength = new HeroDataModel();
        strength.GetDataFromSkill(skill, _heroData);
        return strength;
    }

    void PrepareSkill(bool showSkill)
    {
        bubble.X = Inwards * BesideHim;
        iconSkill.IsOn = false;
        if (!showSkill || curHero!.skillList.Count == 0 || curHero.evolutionLevel < OwnSkill.characterEvolution) return;
        CoolDown(OwnSkill.coolDown / 2);
        CallEvery(SignEvery, ShowSign);
    }

    /// <summary>Shows the sign when a tap is worth it: not before an empty street, nor where he is about to cast by himself.</summary>
    void ShowSign() =>
        bubble.IsOn = glow.IsOn = canUsedSkill && !BattleSwitches.AutoSkill && Battle?.EnemyOnRange is { IsWorthASkill: true };

    void CoolDown(float seconds)
    {
        canUsedSkill = iconSkill.IsOn = false;
        CancelCall(getReady);
        CancelCall(castAlone);
        CallLater(seconds, getReady);
    }

    void GetReady()
    {
        canUsedSkill = iconSkill.IsOn = true;
        ShowSign();
        CallLater(LeftToPlayer, castAlone);
    }

    /// <summary>Casts by himself, once the player wants it so and there is a target.</summary>
    void CastAlone()
    {
        if (IsPlaying && BattleSwitches.AutoSkill && ListEnemyOnRange.IsValid(targetEnemy)) UseSkill(byHand: false);
        else CallLater(LooksAgainAfter, castAlone);
    }

    protected override void OnPointerDown(PointerEvent e)
    {
        if (canUsedSkill && IsPlaying) UseSkill(byHand: true);
    }

    void UseSkill(bool byHand)
    {
        CoolDown(OwnSkill.coolDown);
        if (_curHeroStatus != MainHeroStatus.TiedUp) Play(Skill, 1, skeletonAnimation.LengthOf(Skill));
        SoundManager.GetInstance().PlaySoundAtPoint(soundSkill, Node, 1);
        castEffect.IsOn = true;
        Cast(OwnSkill, byHand);
    }
}
