namespace Grimhold;

public partial class HeroPvpInGameControl
{
    const float FlashSeconds = 0.2f, SlowStep = 0.5f, CritOfBombs = 0.01f;
    /// <summary>The share of their damage that blasts do.</summary>
    const double OfBlast = 0.2;
    static readonly Color fallen = new(0.5f, 0.5f, 0.5f);
    /// <summary>Seconds between two numbers: hits that follow sooner are added up.</summary>
    const float BetweenNumbers = 0.8f;
    /// <summary>Where numbers rise: level with who is hit, and so far behind the last of his side that all faces stay free.</summary>
    const float BehindHisSide = 2.6f, BelowNumbers = -0.6f;

    /// <summary>The signs that are shown while he is stunned, slowed, dead.</summary>
    public Node? stunObj, slowObj, dieObj;

    /// <summary>Raised once, when he has fallen.</summary>
    public Signal<HeroPvpInGameControl> OnHeroDieing { get; set; } = new();

    [NotCopied] public double startBlood = 100, curBlood = 100;
    /// <summary>The HP that the other side has lost by him, his pet and his dolls.</summary>
    [NotCopied] public double damageDealt;
    [NotCopied] public float slowPercent { get; private set; }

    PvpPlayerUI? _pvpPlayerUI;
    double untold, toldAt = double.NegativeInfinity;
    bool isUntoldCrit;
    readonly Action endFlash, endStun, endSlow;

    Collider Body => Get<Collider>()!;

    public Vector2 Middle => Body.Centre;
    bool IShotTarget.CanBeShot => !IsGone && curBlood > 0 && Body.IsActiveAndOn;
    void IShotTarget.TakeShot(HeroDataModel strength) => AttachByHero(strength, isSkill: false, isRocket: false);

    void IDuellist.TakeBomb(float bloodPercent)
    {
        if (PvpGamePlayControl.instance is { gameStatus: GameStatus.Play }) AttachByBloodPercent(bloodPercent);
    }

    /// <summary>Tells whether hits that were reckoned from these stats count as his.</summary>
    public virtual bool IsBehind(HeroData stats) => stats == _heroData;

    void BeginLife()
    {
        startBlood = curBlood = _heroData.GetHeroBlood();
        CurHeroStatus = MainHeroStatus.Normal;
        Body.IsOn = true;
        skeletonAnimation.Tint = Color.White;
        ClearMarks();
        dieObj?.IsOn = false;
        ShowBlood();
    }

    protected virtual void ShowBlood() => heroBarUI?.UpdateHP(curBlood, startBlood);

    // ---------------------------------------------------------------- the bar of his team

    public void SetPvpPlayerUI(PvpPlayerUI panel)
    {
        _pvpPlayerUI = panel;
        if (isInTeam) AddTeamBlood();
    }

    public void AddTeamBlood() => _pvpPlayerUI.OrNull()?.UpdateTeamBlood(startBlood);
    public void RemoveTeamBlood() => _pvpPlayerUI.OrNull()?.UpdateTeamBlood(-startBlood);

    // ---------------------------------------------------------------- hits

    /// <summary>The share of a blow that armour leaves. It counts twice against heroes, and once against the bombs.</summary>
    float ArmorFactor
    {
        get
        {
            float armor = _heroData.GetHeroArmor();
            return 1 - 0.03f * armor / (1 + 0.04f * armor);
        }
    }

    /// <summary>Takes a hit. True if it was critical.</summary>
    public virtual bool AttachByHero(HeroDataModel? strength, bool isSkill, bool isRocket)
    {
        if (strength is not { } hit || curBlood <= 0) return false;
        bool isCrit = OstrelHelper.RandomPercent(hit.CritRate / 100);
        double damage = hit.damage * (1 + hit.bonusDamage / 100.0) * (1 - EnemyBulf.GetInstance().damageDebuf / 100.0);
        if (isCrit) damage *= 1 + hit.crit / 100.0;
        if (isRocket) damage *= OfBlast;
        float armor = ArmorFactor;
        damage = Math.Max(0, damage * armor * armor / PvpManager.GetInstance().Season.GetDmgFactor());
        if (_pvpPlayerUI != null) PvpGamePlayControl.instance?.Credit(hit._heroData, this, Math.Min(damage, curBlood));
        Lose(damage, isCrit);
        if (curBlood <= 0 || !OstrelHelper.RandomPercent(hit.percentEffect / 100)) return isCrit;
        if (hit.stun > 0) StunHero(hit.stun);
        if (hit.slow > 0) SlowHero(hit.slow, hit.timeSlow);
        return isCrit;
    }

    /// <summary>Takes a percent of the health with which he began. True if the hit was critical.</summary>
    public virtual bool AttachByBloodPercent(float bloodPercent)
    {
        if (curBlood <= 0) return false;
        bool isCrit = OstrelHelper.RandomPercent(CritOfBombs);
        Lose(Math.Max(0, startBlood * bloodPercent / 100 * (isCrit ? 2 : 1)) * ArmorFactor, isCrit);
        return isCrit;
    }

    void Lose(double damage, bool isCrit)
    {
        SoundManager.GetInstance().PlaySoundAtPoint(SoundManager.BeingHit, Node, 0.5f);
        untold += damage;
        isUntoldCrit |= isCrit;
        _pvpPlayerUI.OrNull()?.BeingAttack(Math.Min(damage, curBlood));
        curBlood = Math.Max(0, curBlood - damage);
        ShowBlood();
        TellDamage();
        if (curBlood <= 0) OnHeroDie();
        else if (damage > 0) Flash();
    }

    void TellDamage()
    {
        if (curBlood > 0 && GameTime.Now < toldAt + BetweenNumbers) return;
        if (PvpGamePlayControl.instance is { } duel)
            duel.ShowTextDamage(untold, isUntoldCrit, BesideHisSide(IsPlayer ? duel.dictHeroTeam : duel.dictOpponentTeam));
        untold = 0;
        isUntoldCrit = false;
        toldAt = GameTime.Now;
    }

    Vector2 BesideHisSide(Dictionary<int, HeroPvpInGameControl> team)
    {
        var at = Node.WorldPosition;
        float way = IsPlayer ? -1 : 1, last = way * at.X;
        foreach (var other in team.Values)
            if (other.curBlood > 0) last = Math.Max(last, way * other.Node.WorldPosition.X);
        return new(way * (last + BehindHisSide), at.Y + BelowNumbers);
    }

    void Flash()
    {
        if (IsCallPending(endFlash)) return; // under a beam he would never be seen
        skeletonAnimation.Tint = Definitions.Get<GameColorSetting>().EnemyHitColor;
        skeletonAnimation.Play("hit", track: 1);
        CallLater(FlashSeconds, endFlash);
    }

    void EndFlash() => skeletonAnimation.Tint = Color.White;

    // ---------------------------------------------------------------- stunned and slowed

    /// <summary>Stuns him. Of two stuns the one that ends first frees him.</summary>
    void StunHero(float seconds)
    {
        CurHeroStatus = MainHeroStatus.TiedUp;
        if (!isUsedSkill) Rest(PvpHeroStatus.Idle, "stunned");
        stunObj?.IsOn = true;
        CallLater(seconds, endStun);
    }

    void EndStun()
    {
        CurHeroStatus = MainHeroStatus.Normal;
        stunObj?.IsOn = false;
    }

    /// <summary>The share of his pace that is left.</summary>
    float Briskness => 1 - slowPercent / 100;

    /// <summary>Slows him. A new slow takes the place of the old one, and lasts whole half seconds.</summary>
    void SlowHero(float percent, float seconds)
    {
        if (seconds <= 0) return;
        SetSlow(Math.Min(percent, 100));
        CancelCall(endSlow);
        CallLater(MathF.Ceiling(seconds / SlowStep) * SlowStep, endSlow);
    }

    void EndSlow() => SetSlow(0);

    void SetSlow(float percent)
    {
        slowPercent = percent;
        skeletonAnimation.Speed = Briskness;
        slowObj?.IsOn = percent > 0;
    }

    void ClearMarks()
    {
        EndFlash();
        EndSlow();
        stunObj?.IsOn = false;
    }

    // ---------------------------------------------------------------- death

    public virtual void OnHeroDie()
    {
        if (CurHeroStatus == MainHeroStatus.Die) return;
        StopEverything();
        ClearMarks();
        CurHeroStatus = MainHeroStatus.Die;
        Body.IsOn = false;
        skeletonAnimation.StopTrack();
        SetAnimation("die", 1, loop: false);
        skeletonAnimation.Aim = null;
        skeletonAnimation.Tint = fallen;
        dieObj?.IsOn = true;
        SoundManager.GetInstance().PlaySoundAtPoint("hero_falls", Node, 1);
        heroBarUI?.Node.IsOn = false;
        sideSign?.Node.IsOn = false;
        petInGamePVP?.PetDie();
        OnHeroDieing.Raise(this);
    }
}
