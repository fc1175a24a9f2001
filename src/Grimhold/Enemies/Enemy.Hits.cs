namespace Grimhold;

/// <summary>
/// An enemy: this part of him holds everything that takes health from him, and what gives it back. Who is dead feels nothing any more.
/// </summary>
public partial class Enemy
{
    /// <summary>The auras in which he stands. Of those that give the same thing the first one counts.</summary>
    readonly List<(Collider From, BuffInfo Gift)> auras = [];

    // ---------------------------------------------------------------- hits by heroes, allies, guns and skills

    /// <summary>
    /// Takes a hit of a shot that finds its target, a blast or an area. Rockets deal a fifth, for they hit many. True if it was critical.
    /// </summary>
    public bool AttachByHero(HeroDataModel? herodataModel, bool isSkill, bool isRocket)
    {
        if (!CanFeel(herodataModel)) return false;
        if (herodataModel.damage == 0) // cold alone neither hurts nor startles
        {
            Suffer(herodataModel, shareOfBosses: 0);
            return false;
        }
        var (damage, isCrit) = Boosted(herodataModel);
        if (isRocket) damage /= 5;
        if (Lose(damage, isCrit, KillerOf(herodataModel), startles: 0.2f)) Suffer(herodataModel, shareOfBosses: 0);
        if (isSkill && isCrit) Weigh(herodataModel);
        return isCrit;
    }

    /// <summary>Takes a hit of a bullet on its way. It slows and stuns without fail.</summary>
    public bool AttachByHero(HeroDataModel? herodataModel, bool isSkill)
    {
        if (!CanFeel(herodataModel)) return false;
        var (damage, isCrit) = Boosted(herodataModel);
        HeroStatManager.GetInstance().totolDamage += Math.Truncate(damage * (1 - shield));
        if (Lose(damage, isCrit, KillerOf(herodataModel), startles: 0.4f)) Suffer(herodataModel, shareOfBosses: 1, always: true);
        if (isSkill && isCrit) Weigh(herodataModel);
        return isCrit;
    }

    /// <summary>Takes lightning that jumps from one to the next. damageBasePercent is what is left of its strength.</summary>
    public void AttachByHero(HeroDataModel? herodataModel, float damageBasePercent)
    {
        if (!CanFeel(herodataModel)) return;
        bool isCrit = OstrelHelper.RandomPercent(herodataModel.CritRate / 100);
        if (Lose(GetDamage(isCrit, herodataModel) * damageBasePercent / 100, isCrit, KillerOf(herodataModel), startles: 0.4f))
            Suffer(herodataModel, shareOfBosses: 1);
    }

    /// <summary>Holds the battle for a blink if a skill that the player himself has used hits critically.</summary>
    static void Weigh(HeroDataModel hit)
    {
        if (KillerOf(hit) is var hero and >= 0 && Castle?.HeroOf(hero) is { isCastByHand: true }) Battle?.HoldForBlow();
    }

    /// <summary>Pushes, slows and stuns him, but does not hurt.</summary>
    public void AttachByEffect(HeroDataModel? herodataModel)
    {
        if (!CanFeel(herodataModel)) return;
        Blink();
        Suffer(herodataModel, shareOfBosses: 0.1f);
    }

    /// <summary>The damage of a hit with what the boosters of the endless road add.</summary>
    (double Damage, bool IsCrit) Boosted(HeroDataModel hit)
    {
        var boosts = Game.gamePlayType == GamePlayType.EndLess ? GameBuffControl.instance : null;
        bool isCrit = OstrelHelper.RandomPercent(hit.CritRate / 100) || boosts?.Getx100Crit() > 0;
        return (GetDamage(isCrit, hit) * (boosts?.Getx2Damage() ?? 1), isCrit);
    }

    /// <summary>Tells whether a hit does anything to him. When the wall has fallen, the last shots only land.</summary>
    bool CanFeel([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] HeroDataModel? herodataModel) =>
        herodataModel is not null && enemyStatus != EnemyStatus.Die && IsOn;

    /// <summary>
    /// The charID of who dealt a hit; -1 for allies, who have the same numbers as heroes and must not be paid for their kills.
    /// </summary>
    static int KillerOf(HeroDataModel hit) => hit._heroData?.GetCurHero() is { isSupport: false } hero ? hero.charID : -1;

    /// <summary>The damage that a hit leaves when armour has had its part: 10 of it leave 79 %, no armour less than 25 %.</summary>
    public double GetDamage(bool isCrit, HeroDataModel herodataModel)
    {
        double damage = herodataModel.damage;
        damage += damage * herodataModel.bonusDamage / 100;
        damage -= damage * EnemyBulf.GetInstance().damageDebuf / 100;
        if (isCrit) damage += damage * herodataModel.crit / 100;
        float armor = Armor;
        return damage * (1 - 0.03f * armor / (1 + 0.04f * armor));
    }

    /// <summary>His armour with what auras add; percents count on what came before them.</summary>
    float Armor
    {
        get
        {
            float armor = curEnemy.armor;
            for (int i = 0; i < auras.Count; i++)
                if (auras[i].Gift is { Buff: BuffType.Armor } gift && IsFirst(i))
                    armor += gift.ValueType == BuffValueType.Percent ? armor * gift.BuffValue / 100 : gift.BuffValue;
            return armor;
        }
    }

    void Suffer(HeroDataModel hit, float shareOfBosses, bool always = false)
    {
        if (hit.fallBack > 0) FalbackWithSpace(hit.fallBack / 100);
        if (!always && !OstrelHelper.RandomPercent(hit.percentEffect / 100)) return;
        float share = IsBoss ? shareOfBosses : 1;
        if (hit.slow * share > 0)
        {
            _moveObj.SlowDown(hit.slow * share, hit.timeSlow * share);
            ShowCold(hit.slow * share, hit.timeSlow * share);
        }
        if (hit.stun > 0) EnemyStun(hit.stun);
    }

    // ---------------------------------------------------------------- other hits

    /// <summary>
    /// Takes a hit of fire, as strong as the passive behind it. No hero has such a passive yet. Kind, direction and source have no effect.
    /// </summary>
    public void TakeDamage(DamageType _dmgType, double damage, Vector2 _direction, CharacterPassive characterPassive, string _fromStr)
    {
        if (enemyStatus == EnemyStatus.Die) return;
        damage *= characterPassive.BaseHeroDamagePercent / 100;
        damage -= damage * EnemyBulf.GetInstance().damageDebuf / 100;
        if (Lose(damage / (1 + 0.005f * Armor), false, -1)) ShowFire(1);
    }

    /// <summary>Takes damage against which no armour helps. The chance of a critical hit, and what it adds, run from 0 to 1.</summary>
    public void OnHitDamage(double damage, float critPercent, float critDamage)
    {
        if (enemyStatus == EnemyStatus.Die) return;
        bool isCrit = OstrelHelper.RandomPercent(critPercent);
        Lose(isCrit ? damage + critDamage * damage : damage, isCrit, -1);
    }

    /// <summary>
    /// Takes the bite of the castle's larva: a share of the health with which he began, of bosses a fifth of that. Thick armour breaks its
    /// teeth.
    /// </summary>
    public void AttackByLarvaTrap(float bloodPercent)
    {
        if (enemyStatus == EnemyStatus.Die) return;
        Lose(startBlood * (IsBoss ? bloodPercent / 5 : bloodPercent) * (1 - 0.07f * Armor), false, -1, startles: 0.4f);
    }

    /// <summary>Takes health away; all hits end here. False if it was the last one.</summary>
    bool Lose(double damage, bool isCrit, int killer, float startles = 0)
    {
        damage = Math.Max(0, damage * (1 - shield));
        if (blood == startBlood && startles > 0 && Rand.Value <= startles) hurriedAt = GameTime.Now;
        blood -= FeltNow(damage, killer);
        SoundManager.GetInstance().PlaySoundAtPoint(SoundManager.BeingHit, Node, 0.5f);
        if (isCrit) SoundManager.GetInstance().PlaySoundAtPoint("crit_hit", Node, 1);
        untold += damage;
        isUntoldCrit |= isCrit;
        TellDamage();
        _bloodUIControl?.Show(this);
        channel?.OnHitDamage((float)damage);
        Blink();
        if (blood <= 0)
        {
            EnemyDie(killer);
            return false;
        }
        if (_bloodUIControl is null) heathObj?.Show(ShareLeft);
        OnHurt(isCrit);
        return true;
    }

    const float BetweenNumbers = 0.8f, LooksForRoom = 0.1f, WorthTelling = 0.1f;
    static readonly Vector2 BelowItsNumber = new(0, 1.1f); // numbers pop up a unit above the place they are given
    double untold, silentUntil;
    bool isUntoldCrit;

    /// <summary>Shows the damage over his head, when there is room: hits that come meanwhile are added up.</summary>
    void TellDamage()
    {
        if (untold <= 0 || blood > 0 && (GameTime.Now < silentUntil || untold < WorthTelling * startBlood) || Battle is not { } battle)
            return;
        silentUntil = GameTime.Now + LooksForRoom;
        var at = OverHisHead;
        if (!battle.numberPlaces.TryTake(at)) return;
        battle.ShowTextDamage(untold, isUntoldCrit, at);
        untold = 0;
        isUntoldCrit = false;
        silentUntil = GameTime.Now + BetweenNumbers;
    }

    Vector2 OverHisHead => heathObj is { } bar ? bar.Node.WorldPosition - BelowItsNumber : Node.WorldPosition;

    float ShareLeft => (float)(blood / startBlood);

    /// <summary>Called when he has been hit and lives.</summary>
    protected virtual void OnHurt(bool isCrit) { }

    // ---------------------------------------------------------------- what helps it

    /// <summary>
    /// Mends him by a percent of the health with which he began. A leader's bar leaps up by millions then, and his people hide the sign at
    /// his feet: so a number tells.
    /// </summary>
    public void RecoverHP(float percent)
    {
        if (keepsWounds || enemyStatus == EnemyStatus.Die) return;
        double mended = Math.Min(startBlood - blood, startBlood * percent / 100);
        blood += mended;
        if (IsBoss && Battle is { } battle) battle.ShowMended(mended, OverHisHead);
        _bloodUIControl?.Show(this);
        if (heathObj is { IsActiveAndOn: true } bar) bar.Show(ShareLeft);
    }

    /// <summary>Mends him, and makes him twice as strong.</summary>
    public void BulfAll(float percent)
    {
        RecoverHP(percent);
        curEnemy.extraHighSpeed = curEnemy.speed;
        curEnemy.damage *= 2;
    }

    /// <summary>
    /// The most that a boss gets back from another's skill, in percent: no more than one of his people has. A share of his own health would
    /// undo half a minute of the fight.
    /// </summary>
    const float MendsBosses = 5;

    /// <summary>Takes what another enemy's skill gives, once in a life.</summary>
    public void GetBuffFromSkill(ZombieSkillModel zombieSkillModel)
    {
        if (isGetBuffFromSkill || keepsWounds && zombieSkillModel.OnlyMends) return;
        isGetBuffFromSkill = true;
        RecoverHP(IsBoss ? Math.Min(zombieSkillModel.bloodUp, MendsBosses) : zombieSkillModel.bloodUp);
        _moveObj.moveSpeed += _moveObj.moveSpeed * zombieSkillModel.speedUp / 100;
        curEnemy.damage += zombieSkillModel.damageUp;
        curEnemy.armor += zombieSkillModel.armorUp;
        _buffController?.ShowHelp(Node, zombieSkillModel);
    }

    bool IsFirst(int aura)
    {
        for (int i = 0; i < aura; i++)
            if (auras[i].Gift.EnemyId == auras[aura].Gift.EnemyId) return false;
        return true;
    }

    void EnterAura(Collider from, BuffInfo gift)
    {
        auras.Add((from, gift));
        ShowAuras();
    }

    void LeaveAura(Collider from)
    {
        for (int i = auras.Count - 1; i >= 0; i--)
            if (ReferenceEquals(auras[i].From, from)) auras.RemoveAt(i);
        ShowAuras();
    }

    void ShowAuras()
    {
        if (_buffController is null) return;
        _buffController.HideAll();
        foreach (var (_, gift) in auras) _buffController.ShowBuff(gift.Buff);
    }
}
