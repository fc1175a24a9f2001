/*
 * Ties a hero's record to his state in battle: SetMainHero stores both, and subclasses override it
 * to start their own work.
 */
namespace Grimhold;

public enum MainHeroStatus { Idle = 1, Normal, Bulf, TiedUp, Stun, Die, Protected }

/// A main hero in battle.
public class MainHeroIngameController : Component
{
    public Figure skeletonAnimation;
    [NotCopied] public double curBlood;
    [NotCopied] public HeroData _heroData = new();
    [NotCopied] public CharacterModel? CurHero;
    [NotCopied] public MainHeroStatus CurHeroStatus = MainHeroStatus.Normal;

    public virtual void SetMainHero(CharacterModel hero)
    {
        CurHero = hero;
        // The blood is read from _heroData, so the hero must go in first.
        _heroData.SetHeroModel(hero);
        curBlood = _heroData.GetHeroBlood();
    }

    public void EnemyAttack(double damage, float stun, Enemy? enemy) { }
    public void EnemyAttack(ThornBullet enemyBullet) { }
}
