namespace Grimhold;

/// <summary>A hero who sends a keg up the street to where enemies come from; by himself he aims it.</summary>
public class MainHeroBigDaddy : MainHeroThrower
{
    static readonly Vector2 endOfStreet = new(0, 4);

    protected override bool Cast(SkillModel skill, Vector2 at, bool byHand) => base.Cast(skill, byHand ? endOfStreet : at, byHand);
}
