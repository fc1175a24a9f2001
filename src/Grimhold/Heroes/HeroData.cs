namespace Grimhold;

/// Computes the stats of one hero.
public class HeroData
{
    CharacterModel? hero;

    public void SetHeroModel(CharacterModel hero) => this.hero = hero;

    public double GetHeroDamage() =>
        hero is null ? 0 : hero.CurrentEvolution.damage + hero.CurrentEvolution._levelUpModel.damage * (hero.level - 1);

    public float GetHeroAtkRate() =>
        hero is null ? 0 : hero.CurrentEvolution.atkRate + hero.CurrentEvolution._levelUpModel.atkRate * (hero.level - 1);
}
