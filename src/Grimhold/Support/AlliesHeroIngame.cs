namespace Grimhold;

/// A place for an ally on the wall.
public class AlliesHeroIngame : Component
{
    [NotCopied] public CharacterModel? curHero;

    public void SetAlliesHero(CharacterModel hero) => curHero = hero;
    public void Attack(Enemy enemy) { }
    public void BulfFromMainHeroSkill(SkillModel skill) { }
}
