namespace Grimhold;

/// <summary>The base of heroes whose first skill throws something that bursts.</summary>
public abstract class MainHeroThrower : MainHeroIngameController
{
    /// <summary>The thing in his hand before he throws it.</summary>
    public Node skill1Obj;
    public GrenadeControl skill1Prefabs;
    [Names("sound")] public string sound = "";

    protected override bool Cast(SkillModel skill, Vector2 at, bool byHand)
    {
        if (skill.skillID != 1) return false;
        PlaySkill(Throw, sound, skill1Obj);
        return true;

        void Throw() => Make<GrenadeControl>(skill1Prefabs.Node, skill1Obj.WorldPosition)
            .ShowGrenade(skill1Obj.WorldPosition, at, skill.atkRange, StrengthOf(skill));
    }
}
