namespace Grimhold;

/// The battle items.
public class InGameSkillManager : Component
{
    /// 1 is the supply plane.
    public void UsedSkill(int id) { }
}
