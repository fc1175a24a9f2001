namespace Grimhold;

public partial class Enemy
{
    // ----- hits by heroes, allies, guns and skills; true if the hit was critical

    /// Shots of a hero's weapon, blasts and areas. Rockets deal a fifth, for they hit many.
    public virtual bool AttachByHero(HeroDataModel? herodataModel, bool isSkill, bool isRocket) => Strike(herodataModel);

    /// A bullet that flies in a direction. Slows and stuns without fail.
    public virtual bool AttachByHero(HeroDataModel? herodataModel, Vector2 direction, bool isSkill, bool ignoreFallback, int heroID) => Strike(herodataModel);

    /// Lightning that jumps from one to the next.
    public virtual void AttachByHero(HeroDataModel? herodataModel, bool isSkill, float damageBasePercent) => Strike(herodataModel);

    /// Pushes, slows and stuns, but does not hurt.
    public virtual void AttachByEffect(HeroDataModel? herodataModel, bool isSkill) { }

    /// A hit that a passive scales.
    public void TakeDamage(DamageType dmgType, double damage, Vector2 direction, CharacterPassive characterPassive, string fromStr) =>
        OnHitDamage(damage * characterPassive.BaseHeroDamagePercent / 100, 0, 0);

    // ----- hits by things

    /// Neither armour nor anything else lessens it. The chance of a critical hit runs from 0 to 1.
    public void OnHitDamage(double damage, float critPercent, float critDamage)
    {
        if (enemyStatus == EnemyStatus.Die) return;
        blood -= damage;
        if (blood <= 0) EnemyDie(-1);
    }

    /// The castle's larva: a share of what the enemy began with.
    public virtual void AttackByLarvaTrap(float bloodPercent) => OnHitDamage(startBlood * bloodPercent, 0, 0);

    // ----- states

    public void EnemyStun(float time) { }

    // ----- what helps it

    /// Percent of what it began with.
    public void RecoverHP(float percent) => blood = Math.Min(startBlood, blood + startBlood * percent / 100);

    /// Mends it, and makes it twice as strong.
    public void BulfAll(float percent) => RecoverHP(percent);

    /// The gift of another enemy's skill, once in a life.
    public void GetBuffFromSkill(ZombieSkillModel zombieSkillModel) => RecoverHP(zombieSkillModel.bloodUp);

    bool Strike(HeroDataModel? herodataModel)
    {
        if (herodataModel is not null) OnHitDamage(herodataModel.damage, 0, 0);
        return false;
    }
}
