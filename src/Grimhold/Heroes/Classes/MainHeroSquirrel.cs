namespace Grimhold;

/// <summary>A hero who calls those who drop things on the street.</summary>
public class MainHeroSquirrel : MainHeroIngameController
{
    public AirStrikeSkillControl skill1Prefabs;
    [Names("sound")] public string sound = "";

    protected override bool Cast(SkillModel skill, Vector2 at, bool byHand)
    {
        if (skill.skillTypes != SkillType.CallPlane) return false;
        PlaySkill(() => Make<AirStrikeSkillControl>(skill1Prefabs.Node, Vector2.Zero).SeSkillData(skill, StrengthOf(skill)), sound);
        return true;
    }
}
