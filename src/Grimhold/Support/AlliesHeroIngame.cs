namespace Grimhold;

/// A place for an ally on the wall, and the castle's handle on who stands there.
public class AlliesHeroIngame : Component
{
    [NotCopied] public CharacterModel? curHero;
    /// None until an ally is set.
    [NotCopied] public SupportHeroInGameController? heroController;

    public void SetAlliesHero(CharacterModel _hero)
    {
        curHero = _hero;
        heroController = PrefabsInGame.GetInstance().GetPrefabsSupport(_hero.charID).Copy(Node).Get<SupportHeroInGameController>()!;
        heroController.SetAlliesHero(_hero, true);
    }

    /// As often as one likes: he shoots when he is ready.
    public void Attack(Enemy enemy) => heroController!.AttachNormal(enemy);

    public void UsedSkillBulf(HeroDataModel _skillBulfData) => heroController.OrNull()?.UsedSkillBulf(_skillBulfData);
    public void BulfFromMainHeroSkill(SkillModel skill) => heroController.OrNull()?.BulfFromMainHeroSkill(skill);
    public void StunHero(float time) => heroController.OrNull()?.StunHero(time);
    public HeroDataModel? GetHeroDataModel() => heroController.OrNull()?._heroDataModel;
}
