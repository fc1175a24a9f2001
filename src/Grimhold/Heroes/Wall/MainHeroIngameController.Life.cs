/*
 * Keeps a hero's health on the wall and what blows, holds and healing do to it. Blows come in
 * through EnemyAttack, shrink by armour in Felt and are taken off in Lose, which calls OnHeroDie
 * once nothing is left. On the endless road that starts the RebornHero routine, which waits,
 * raises him and protects him for a while; a full RecoverHP cuts the routine short. CurHeroStatus
 * ties these paths together, so each checks it before acting and sets it before choosing a clip.
 */
namespace Grimhold;

public partial class MainHeroIngameController : IEnemyTarget
{
    /// <summary>Each point of armour takes this share of what is left of a blow.</summary>
    const float ArmorFactor = 0.005f;
    /// <summary>How far numbers begin above his bar. Above their place it would be a unit.</summary>
    const float BarToNumber = 0.5f;
    static readonly Color fallen = new(0.5f, 0.5f, 0.5f);

    /// <summary>The signs that are shown while he is tied up, stunned, fallen, protected.</summary>
    public Node? tiedUpObj, stunObj, dieObj, protectObj;
    public Node? heathObj;
    public SpriteRenderer? heathSprite;

    /// <summary>
    /// Full health and what is left of it. Lose stops at 0 and Regain at startBlood.
    /// </summary>
    [NotCopied] public double startBlood = 100, curBlood = 100;

    float heathStart; // width of the full bar
    Routine? _rebornHero;

    void BeginLife()
    {
        // Measured only once: when a hero is set again, the bar may already be shortened by lost
        // health.
        if (heathSprite is not null && heathStart <= 0) heathStart = heathSprite.Size.X;
        Show(heathObj, IsMortal);
        // In the campaign enemies get no farther than the wall.
        Node.Tag = IsMortal ? Tag.Heroes : "";
        if (Get<Collider>() is { } body) body.IsOn = IsMortal;
        startBlood = curBlood = _heroData.GetHeroBlood();
        ShowBlood();
    }

    protected void ShowBlood()
    {
        // With 25 of 100 left and a full width of 2, the bar becomes 0.5 wide. The width never
        // falls below 0.001.
        heathSprite?.Size = new(Math.Max(0.001f, (float)(curBlood / startBlood) * heathStart), heathSprite.Size.Y);
    }

    protected static void Show(Node? part, bool on)
    {
        part?.IsOn = on;
    }

    // ---------------------------------------------------------------- blows

    public void EnemyAttack(double damage, float stun, Enemy? _enemy)
    {
        if (!IsMortal || !CanBeHit) return;
        double lost = Felt(damage);
        Battle?.ShowTextDamage(lost, false, (heathObj.OrNull() ?? Node).WorldPosition - new Vector2(0, BarToNumber));
        Lose(lost);
        if (stun > 0) StunHero(stun);
    }

    public void EnemyAttack(ThornBullet enemyBullet)
    {
        // Thorns hurt only on the endless road, and bring neither a damage number nor a stun.
        if (gamePlayType == GamePlayType.EndLess && CanBeHit) Lose(Felt(enemyBullet.damage));
    }

    bool IEnemyTarget.IsDown => curBlood <= 0;
    void IEnemyTarget.TakeBlow(Enemy by, double damage) => EnemyAttack(damage, 0, by);

    bool CanBeHit => curBlood > 0 && !isUsedSkill && CurHeroStatus != MainHeroStatus.Protected;

    /// <summary>The damage that armour leaves of a blow. The armour of buffs does not count.</summary>
    double Felt(double damage) => damage * (1 + EnemyBulf.GetInstance().damageBulf / 100) / (1 + _heroData.GetHeroArmor() * ArmorFactor);

    void Lose(double blood)
    {
        curBlood = Math.Max(0, curBlood - blood);
        SoundManager.GetInstance().PlaySoundCastleAttack();
        ShowBlood();
        if (curBlood <= 0) OnHeroDie();
        else skeletonAnimation.Play("hit", track: 1);
    }

    // ---------------------------------------------------------------- stunned and tied up

    public void TiedUpHero(float time) => Hold(time, tiedUpObj, EndTieUp);
    public void StunHero(float time) => Hold(time, stunObj, EndStun);

    /// <summary>
    /// Stuns and ties both set TiedUp, and PlayIdle picks the "stunned" clip by it, so the status
    /// has to change first. During a skill the clip is left alone; PlayIdle follows when the skill
    /// ends.
    /// </summary>
    void Hold(float time, Node? sign, Action end)
    {
        if (CurHeroStatus is MainHeroStatus.Die or MainHeroStatus.Protected) return;
        CurHeroStatus = MainHeroStatus.TiedUp;
        Show(sign, true);
        if (!isUsedSkill) PlayIdle();
        CallLater(time, end);
    }

    void EndTieUp() => Free(tiedUpObj);
    void EndStun() => Free(stunObj);

    void Free(Node? sign)
    {
        Show(sign, false);
        // Death or protection may have replaced the hold, and its end must not undo them.
        if (CurHeroStatus != MainHeroStatus.TiedUp) return;
        CurHeroStatus = MainHeroStatus.Normal;
        if (!isUsedSkill) PlayIdle();
    }

    void ForgetHolds()
    {
        CancelCall(EndTieUp);
        CancelCall(EndStun);
        Show(tiedUpObj, false);
        Show(stunObj, false);
    }

    // ---------------------------------------------------------------- death, and after it

    public void OnHeroDie()
    {
        CurHeroStatus = MainHeroStatus.Die;
        ForgetHolds();
        CancelCall(toIdle);
        skeletonAnimation.Tint = fallen;
        SetAnimation("die", 1, false);
        Show(dieObj, true);
        SoundManager.GetInstance().PlaySoundAtPoint("hero_falls", Node, 1);
        LookAhead();
        if (gamePlayType != GamePlayType.EndLess) return;
        BattleWaves.Running?.OnHeroDie();
        Stop(_rebornHero);
        var rules = GameAssetDataManager.instance.endlessAssetData.endlessDataModel;
        var perks = ReSearchSkillManager.GetInstance();
        _rebornHero = Run(RebornHero(perks.GetHeroDieTime(rules.heroStunTime), perks.GetHeroProtectTime(rules.heroProtectTime)));
    }

    IEnumerator<Wait> RebornHero(float away, float safe)
    {
        yield return Wait.Seconds(away);
        // Protected turns away blows and new holds while he rises. His full health is read anew,
        // so levels gained meanwhile count from here.
        CurHeroStatus = MainHeroStatus.Protected;
        startBlood = curBlood = _heroData.GetHeroBlood();
        Rise();
        SoundManager.GetInstance().PlaySoundAtPoint("hero_rises", Node, 1);
        Show(protectObj, true);
        yield return Wait.Seconds(safe);
        CurHeroStatus = MainHeroStatus.Normal;
        Show(protectObj, false);
        magazine.Fill();
    }

    void Rise()
    {
        Show(dieObj, false);
        ShowBlood();
        skeletonAnimation.Tint = Color.White;
        SetAnimation("rise", 1, false);
        IdleAfter(skeletonAnimation.LengthOf("rise"));
        BattleWaves.Running?.OnHeroReborn();
    }

    void Heal(float percent) => Regain(startBlood * percent / 100);

    public void Regain(double by)
    {
        curBlood = Math.Min(startBlood, curBlood + by);
        ShowBlood();
    }

    /// <summary>Mends him by a percent of his health; 100 also wake who has fallen.</summary>
    public void RecoverHP(float percent)
    {
        // Under protection nothing is mended. Otherwise 30 percent does nothing for a hero at 0,
        // while 100 goes on and wakes him.
        if (CurHeroStatus == MainHeroStatus.Protected || percent < 100 && curBlood <= 0) return;
        var before = CurHeroStatus;
        // The road has no next battle in which the levels that he has gained would begin to count.
        if (percent >= 100 && gamePlayType == GamePlayType.EndLess) startBlood = _heroData.GetHeroBlood();
        Heal(percent);
        if (percent < 100) return;
        // Left running, the routine would later protect and raise him a second time.
        Stop(_rebornHero);
        ForgetHolds();
        CurHeroStatus = MainHeroStatus.Normal;
        if (before == MainHeroStatus.Die) Rise();
        else if (before == MainHeroStatus.TiedUp && !isUsedSkill) PlayIdle();
    }
}
