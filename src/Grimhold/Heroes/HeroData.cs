/*
 * Answers each stat as the base of the current evolution plus its step for each level above the
 * first, worked out anew at each call, and 0 while no hero is set.
 */
namespace Grimhold;

/// Computes the stats of one hero.
public class HeroData
{
    CharacterModel? hero;

    public void SetHeroModel(CharacterModel hero) => this.hero = hero;

    /// <summary>
    /// A base of 100 with a step of 10 gives 100 at level 1 and 140 at level 5.
    /// </summary>
    public double GetHeroDamage() =>
        hero is null ? 0 : hero.CurrentEvolution.damage + hero.CurrentEvolution._levelUpModel.damage * (hero.level - 1);

    public float GetHeroAtkRate() =>
        hero is null ? 0 : hero.CurrentEvolution.atkRate + hero.CurrentEvolution._levelUpModel.atkRate * (hero.level - 1);

    public double GetHeroBlood() =>
        hero is null ? 0 : hero.CurrentEvolution.blood + hero.CurrentEvolution._levelUpModel.blood * (hero.level - 1);

    public float GetHeroArmor() =>
        hero is null ? 0 : hero.CurrentEvolution.armor + hero.CurrentEvolution._levelUpModel.armor * (hero.level - 1);

    public float GetHeroRegain() =>
        hero is null ? 0 : hero.CurrentEvolution.regain + hero.CurrentEvolution._levelUpModel.regain * (hero.level - 1);

    public CharacterModel? GetCurHero() => hero;
}
