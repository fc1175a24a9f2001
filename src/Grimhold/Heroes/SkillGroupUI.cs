namespace Grimhold;

/// The skill buttons of the heroes on the wall.
public class SkillGroupUI : Component
{
    /// index: the hero's place, 0 to 3.
    public void SetSkill(CharacterModel hero, MainHeroIngameController controller, int index) { }
}
