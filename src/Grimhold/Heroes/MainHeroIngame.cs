namespace Grimhold;

/// A place for a main hero on the wall, and the castle's handle on who stands there.
public class MainHeroIngame : Component
{
    [NotCopied] public MainHeroIngameController? _mainHeroController;

    public void SetMainHero(CharacterModel hero)
    {
        _mainHeroController = PrefabsInGame.GetInstance().GetMainHero(hero.charID).Copy(Node).Get<MainHeroIngameController>()!;
        _mainHeroController.SetMainHero(hero);
    }

    public void StunHero(float time) { }
    public void TiedUpHero(float time) { }
    public void RecoverHP(float percent) { }
    public void TakeBuffFromSkill(SkillModel skill, CharacterModel hero) { }
    public void BulfFromAlly(SkillModel skill) { }
    public void SkillBulfActiveFromAllies(SkillModel skill) { }
}
