namespace Grimhold;

/// The icons of what strengthens the player's side.
public class BuffDebuffUIController : Component
{
    public void AddBuff(SkillModel skill, CharacterModel? hero) { }
}
