namespace Grimhold;

/// <summary>
/// The castle in battle. It has no strength of its own: health, armour and regeneration are those of the heroes on its wall.
/// This file holds what it takes and how it mends, CastleIngameController.LineUp.cs who stands on it.
/// </summary>
public sealed partial class CastleIngameController : Component
{
    const string HitShake = "CastleTakeHitPreset", LeaderShake = "LeaderStrikesCastle", FallShake = "CastleFalls";
    /// <summary>The most that heroes and allies mend in a second: so much health, or this share of a wall that has grown.</summary>
    const double MostMended = 100, MostOfWall = 0.002;
    /// <summary>The seconds for which nobody on a fallen wall comes to himself: the result is there before.</summary>
    const float Dazed = 3;

    public static CastleIngameController? instance => Scene.Single<CastleIngameController>();

    public StrikeBarrierControl? _strikeBarrierControl;
    public Node? castleShield, castleLarva;
    public DangerSigns? dangerSigns;
    /// <summary>The wall's picture, which flashes when it is hit.</summary>
    public SpriteRenderer? _imgCastleTakeDmg;
    /// <summary>The dust of the wall that falls, and the stones that fly where a leader strikes it.</summary>
    public Node wallFalls, wallStruck;
    /// <summary>Seconds of the wall's flash towards its colour and back.</summary>
    public float _timeCastleToHitColor = 0.5f, _timeCastleToDefaultColor = 0.5f;
    public bool isTutorial;
    /// <summary>Tells whether there is a wall. Without one the heroes stand in the open, and feel every blow themselves.</summary>
    public bool hasWall = true;

    /// <summary>The health of the wall: the most it can have, and what is left.</summary>
    [NotCopied] public double blood, curBlood;
    /// <summary>The most health of what holds the enemies off: the wall, or without one the heroes, who grow.</summary>
    public double maxCastleBlood => hasWall ? blood : HeroesBlood().Most;
    [NotCopied] public float castleArmor;
    /// <summary>The regeneration and armour that skills add for a while.</summary>
    [NotCopied] public float regainBuffSkill, armorBulf;
    /// <summary>The health that comes back in a second: from the heroes, and from allies that heal.</summary>
    [NotCopied] public float regainBuff, _additionRegenHP;
    [NotCopied] public CastleModel curCastleModel = null!;
    [NotCopied] public bool isGameOver;
    /// <summary>Set while no hit counts any more.</summary>
    [NotCopied] public bool _imortalMode;
    [NotCopied] public bool isUsedShield, shieldEffect;

    CastleLevelupModel _castleLevel = null!;
    float counterTime;
    double nextShake;
    bool _isCastleBlinking;

    static bool IsPlaying => Battle is { gameStatus: GameStatus.Play };

    static CastleIngameController()
    {
        Camera.Shakes[HitShake] = new(0.08f, 0.3f);
        Camera.Shakes[LeaderShake] = new(0.16f, 0.45f);
        Camera.Shakes[FallShake] = new(0.25f, 1);
    }

    protected override void OnCreated()
    {
        backToDefault = BackToDefault;
        blinkEnded = BlinkEnded;
        Listen(Perks.GetInstance().Learnt, FollowPerks);
        Listen(Perks.GetInstance().Raised, FollowPerks);
    }

    // ---------------------------------------------------------------- hits

    public double Taken(double blow) =>
        (blow + blow * EnemyBulf.GetInstance().damageBulf / 100) / (1 + (castleArmor + armorBulf) * 0.005f);

    /// <summary>Takes the hit of a projectile.</summary>
    public void EnemyAttack(ThornBullet enemyBullet)
    {
        if (!hasWall || _imortalMode || shieldEffect) return;
        Lose(isTutorialItem && curBlood < blood * 0.5f && TeachItems() ? 1 : Taken(enemyBullet.damage));
        Battle?.GameCamera.Shake(HitShake);
        if (enemyBullet.stun > 0) StunAllHero(enemyBullet.stun);
        if (enemyBullet is { dpsDamage: > 0, dpsTime: > 0 }) CastleDPSDamage(enemyBullet.dpsDamage, enemyBullet.dpsTime);
    }

    /// <summary>Takes any other blow.</summary>
    public void EnemyAttack(double damage, float stun, Enemy? enemy)
    {
        if (!hasWall) GetRandomMainHero()?._mainHeroController.OrNull()?.EnemyAttack(damage, stun, enemy);
        if (!hasWall || _imortalMode || shieldEffect) return;
        double taken = isTutorialItem && curBlood < blood * 0.7f && TeachItems() ? 1 : Taken(damage);
        Lose(taken);
        if (_strikeBarrierControl.OrNull() is { isActive: true } barrier && enemy.OrNull() is { } striker)
            barrier.StrikeBack(striker, taken);
        if (enemy.OrNull() is { IsBoss: true } leader) Quake(leader);
        else ShakeCamera();
        if (stun > 0) StunAllHero(stun);
    }

    void Lose(double taken)
    {
        curBlood -= taken;
        SoundManager.GetInstance().PlaySoundCastleAttack();
        if (isTutorial && curBlood < 100) curBlood = 100;
        Blink();
        if (curBlood < 0)
        {
            if (!isGameOver && IsPlaying) Fall();
            curBlood = 0;
        }
        ShowBlood();
    }

    void Fall()
    {
        isGameOver = true;
        Battle!.gameStatus = GameStatus.GameOver;
        ResetWarningImage();
        if (isTutorialItem) AirDropManager.LessonIsPaid.Value = false;
        if (hasWall)
        {
            Battle.GameCamera.Shake(FallShake);
            SoundManager.GetInstance().PlaySound("wall_falls", 1);
            Pool.Find("VFXPool")?.Take(wallFalls, Node.WorldPosition);
            StunAllHero(Dazed);
        }
        GamePopupInGameController.instance?.ShowPopupLose();
        BattleWaves.Running?.OnGameOver();
    }

    /// <summary>Takes damage that goes on for some seconds. It ignores armour and never fells the castle.</summary>
    public void CastleDPSDamage(float damage, float time)
    {
        if (hasWall) Run(DPSDamage(damage, time));
    }

    IEnumerator<Wait> DPSDamage(float damage, float time)
    {
        while (time >= 0)
        {
            yield return Wait.Seconds(1);
            if (isGameOver || !IsPlaying) continue;
            time--;
            if (!shieldEffect) curBlood = Math.Max(0, curBlood - damage);
            if (curBlood <= 0) time = -1;
            ShowBlood();
        }
    }

    public void StunAllHero(float time)
    {
        foreach (var hero in listMainHero) hero.StunHero(time);
        StunAllies(time);
    }

    /// <summary>Ties up a hero for some seconds; allies stay free. No enemy does so yet: a skill that binds heroes can.</summary>
    public void TiedUpHero(float time)
    {
        foreach (var hero in listMainHero) hero.TiedUpHero(time);
    }

    // ---------------------------------------------------------------- how it shows

    Action backToDefault = null!, blinkEnded = null!;

    void ShowBlood()
    {
        float share = GetBloodPecent() / 100;
        if (isFinishLoad && hasWall) dangerSigns?.Show(share);
        if (hasWall) Hud?.lblBlood?.Write($"{new ShortNumber(Math.Round(curBlood))}");
        else Hud?.lblBlood?.Write($"{new ShortNumber(Math.Round(HeroesBlood().Left))}");
        if (Hud?.imgHeath is { } bar) bar.Fill = share;
    }

    void Blink()
    {
        dangerSigns?.Hit();
        if (_isCastleBlinking || _imgCastleTakeDmg is null) return;
        _isCastleBlinking = true;
        _imgCastleTakeDmg.Tint = Colours._castleTakeDmgDefaultColor;
        _imgCastleTakeDmg.TintTo(Colours._castleTakeDmgHitColor, _timeCastleToHitColor).Ease(Ease.OutCubic).Then(backToDefault);
    }

    static GameColorSetting Colours => Definitions.Get<GameColorSetting>();

    void BackToDefault() => _imgCastleTakeDmg!.TintTo(Colours._castleTakeDmgDefaultColor, _timeCastleToDefaultColor).Ease(Ease.Linear)
        .Then(blinkEnded);

    void BlinkEnded() => _isCastleBlinking = false;

    /// <summary>Ends the flash of the wall, for results that open while it still goes on.</summary>
    public void ResetWarningImage()
    {
        if (_imgCastleTakeDmg is null) return;
        _imgCastleTakeDmg.Node.StopTweens();
        _imgCastleTakeDmg.Tint = Colours._castleTakeDmgDefaultColor;
        _isCastleBlinking = false;
    }

    /// <summary>Lets everybody see and hear that a leader strikes, among all the others at the wall.</summary>
    void Quake(Enemy leader)
    {
        nextShake = GameTime.Now + 0.4;
        Battle?.GameCamera.Shake(LeaderShake);
        SoundManager.GetInstance().PlaySoundAtPoint("item_thud", leader.Node, 1);
        Pool.Find("VFXPool")?.Take(wallStruck, new(leader.Node.WorldPosition.X, Node.WorldPosition.Y));
    }

    /// <summary>Shakes the camera for a blow, at most once in 0.4 seconds.</summary>
    void ShakeCamera()
    {
        if (GameTime.Now < nextShake) return;
        nextShake = GameTime.Now + 0.4;
        Battle?.GameCamera.Shake(HitShake);
    }

    // ---------------------------------------------------------------- mending

    protected override void OnFrame()
    {
        if (!hasWall) ShowBlood();
        if (!isFinishLoad || !IsPlaying) return;
        counterTime += GameTime.Delta;
        if (counterTime < 1) return;
        counterTime = 0;
        if (hasWall) MendWall();
        else MostHurtHero()?.Regain(_additionRegenHP);
    }

    void MendWall()
    {
        double most = Math.Max(MostMended, blood * MostOfWall);
        Heal(_castleLevel.regain + Math.Min(regainBuffSkill + _additionRegenHP + regainBuff, most));
        if (castleShield is not null && curCastleModel.level > 3 && curBlood <= blood * 0.4f && !isUsedShield) Run(UsedShield());
    }

    void Heal(double by)
    {
        curBlood = Math.Min(curBlood + by, blood);
        ShowBlood();
    }

    public void HealHP(double hpRecover)
    {
        if (Game.gamePlayType != GamePlayType.EndLess) Heal(hpRecover);
    }

    /// <summary>Mends the wall by a percent of the most it can have; without a wall it mends the heroes by their own health.</summary>
    public void HealFromHero(float percent)
    {
        if (hasWall && Game.gamePlayType != GamePlayType.EndLess) Heal(blood * percent / 100);
        else
            foreach (var hero in listMainHero) hero.RecoverHP(percent);
    }

    /// <summary>Sets the health that an ally mends in a second; of two of them the last one counts.</summary>
    public void IncreaseAdditionRegenHP(float value) => _additionRegenHP = value;
    public void RemoveAdditionRegenHP() => _additionRegenHP = 0;

    /// <summary>The percent of health that is left, of the wall or of all heroes together.</summary>
    public float GetBloodPecent()
    {
        var (left, most) = hasWall ? (curBlood, blood) : HeroesBlood();
        return most > 0 ? (float)(left / most * 100) : 0;
    }

    (double Left, double Most) HeroesBlood()
    {
        double left = 0, most = 0;
        foreach (var slot in listMainHero)
            if (slot._mainHeroController.OrNull() is { } hero) (left, most) = (left + hero.curBlood, most + hero.startBlood);
        return (left, most);
    }

    /// <summary>Tells whether something could do with some mending: the wall, or without one somebody who stands in the open.</summary>
    public bool IsCastleHPDown() => hasWall ? curBlood < blood : MostHurtHero() is not null;

    /// <summary>The hero who has lost the largest share of his health. Who has fallen is beyond help.</summary>
    MainHeroIngameController? MostHurtHero()
    {
        MainHeroIngameController? worst = null;
        double least = 1;
        foreach (var slot in listMainHero)
        {
            if (slot._mainHeroController.OrNull() is not { curBlood: > 0 } hero || hero.curBlood / hero.startBlood >= least) continue;
            worst = hero;
            least = hero.curBlood / hero.startBlood;
        }
        return worst;
    }

    // ---------------------------------------------------------------- what higher castles can do

    /// <summary>Raises the shield once a battle, when little health is left.</summary>
    IEnumerator<Wait> UsedShield()
    {
        isUsedShield = shieldEffect = castleShield!.IsOn = true;
        yield return Wait.Seconds(2 + (curCastleModel.level - 4) * 0.5f);
        shieldEffect = castleShield.IsOn = false;
    }

    readonly List<Collider> inTrap = [];

    IEnumerator<Wait> LarvaTrap()
    {
        float share = (curCastleModel.level - 7) * 0.5f / 100;
        while (curBlood > 0)
        {
            yield return Wait.Seconds(1);
            inTrap.Clear();
            foreach (var one in Area.Box(castleLarva!.WorldPosition, new(12, 2), Layer.Enemy, into: inTrap))
                if (one.Node.Tag == Tag.Enemy) one.Get<Enemy>()?.AttackByLarvaTrap(share);
        }
    }
}
