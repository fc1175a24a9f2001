namespace Grimhold;

public enum MainHeroStatus { Idle = 1, Normal, Bulf, TiedUp, Stun, Die, Protected }

/// <summary>
/// A main hero on the wall. Each hero's own class adds how he uses his skills; all else is here.
/// This file holds who he is and what he plays; Life.cs his health, Buffs.cs what strengthens him, Firing.cs how he shoots,
/// Skills.cs how he casts, Kills.cs what fallen enemies give him.
/// </summary>
public partial class MainHeroIngameController : Component
{
    protected const string Idle = "idle", Attacking = "attack", Skill = "skill", Reloading = "reload";
    const float LooksAheadAfter = 2, TurnsIn = 0.1f;
    /// <summary>The place at which he looks when there is nothing to look at.</summary>
    static readonly Vector2 ahead = new(0, 12);

    public Figure skeletonAnimation;
    /// <summary>The node at the tip of his weapon.</summary>
    public Node bulletStartPos;
    /// <summary>The node of what he looks at, and aims at.</summary>
    public Node heroPointLookUp;
    public PetInGameNormalControl? petInGame;

    [NotCopied] public CharacterModel? CurHero;
    [NotCopied] public readonly HeroData _heroData = new();
    /// <summary>His strength at this moment, which his shots share.</summary>
    [NotCopied] public readonly HeroDataModel _heroDataModel = new();
    [NotCopied] public MainHeroStatus CurHeroStatus = MainHeroStatus.Normal;
    /// <summary>Tells whether a skill's clip is playing: he does nothing else, and nothing touches him.</summary>
    [NotCopied] public bool isUsedSkill;
    [NotCopied] public GamePlayType gamePlayType;

    /// <summary>Seconds since he last did something.</summary>
    float _idleTime;
    readonly Action toIdle;

    public MainHeroIngameController()
    {
        toIdle = PlayIdle;
        gun = new(_heroData, _heroDataModel);
        magazine = new(this);
        buff = new(this, _heroDataModel, CountInterval);
    }

    protected static bool IsPlaying => Battle is null or { gameStatus: GameStatus.Play };

    /// <summary>Tells whether he can be struck down: everybody who is not in the campaign can.</summary>
    protected bool IsMortal => gamePlayType != GamePlayType.Campain;

    // ---------------------------------------------------------------- set-up

    public virtual void SetMainHero(CharacterModel hero)
    {
        CurHero = hero;
        gamePlayType = Game.gamePlayType;
        _heroData.SetHeroModel(hero);
        TakeWeapon();
        _heroDataModel.GetHeroData(_heroData);
        CountInterval();
        petInGame.OrNull()?.SetPetData(hero, _heroDataModel);
        BeginLife();
    }

    /// <summary>Takes over stats that have changed: a level was bought, a better weapon, or a perk. Health and magazine stay.</summary>
    public void RealoadData()
    {
        buff.Renew(_heroData);
        if (gamePlayType == GamePlayType.EndLess) petInGame.OrNull()?.Grow(_heroData);
    }

    /// <summary>The hero's damage a second, without what strengthens him for a while.</summary>
    public virtual double GetDPSHero() => _heroData.GetHeroDPS();

    /// <summary>The damage a second with critical hits, and with a further share of the damage at each attack.</summary>
    protected double DpsWith(double more)
    {
        var b = _heroDataModel;
        return Math.Round(b.damage * (b.CritRate / 100 * (b.crit / 100) + 1 + more) * b.atkRate);
    }

    /// <summary>The damage a second with a passive that strikes so many times after some attacks, if he has one.</summary>
    protected double DpsWithPassive(double strikes) => DpsWith(CurHero!.Passive.ValueToActive is > 0 and var turns ? strikes / turns : 0);

    // ---------------------------------------------------------------- clips

    public void SetAnimation(string aniName, float timeScale, bool loop)
    {
        skeletonAnimation.Play(aniName, loop, speed: timeScale);
        isShotDue = aniName == Attacking;
    }

    protected void PlayIdle()
    {
        CancelCall(toIdle);
        isUsedSkill = false;
        if (CurHeroStatus != MainHeroStatus.Die) SetAnimation(CurHeroStatus == MainHeroStatus.TiedUp ? "stunned" : Idle, 1, true);
    }

    /// <summary>Lets him go back to idle after so many seconds, whatever was planned before.</summary>
    protected void IdleAfter(float seconds)
    {
        CancelCall(toIdle);
        CallLater(seconds, toIdle);
    }

    protected override void OnFrame()
    {
        if (isUsedSkill) return;
        _idleTime += GameTime.Delta;
        ShootWhereHeld();
        if (_idleTime > LooksAheadAfter) LookAhead();
    }

    protected void LookAt(Vector2 place)
    {
        heroPointLookUp.StopTweens(); // he was about to look ahead
        heroPointLookUp.WorldPosition = place;
    }

    void LookAhead()
    {
        heroPointLookUp.MoveTo(ahead, TurnsIn);
        _idleTime = 0;
    }
}
