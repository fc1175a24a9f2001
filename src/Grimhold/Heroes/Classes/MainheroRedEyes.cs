namespace Grimhold;

/// <summary>A hero with one lance of embers, aimed with care, through everybody in its way.</summary>
public class MainheroRedEyes : MainHeroIngameController
{
    public Node skill1Prefabs, line;
    /// <summary>The glow at her weapon while the coals light up.</summary>
    public Node skill1Charge;

    protected override bool Cast(SkillModel skill, Vector2 at, bool byHand) =>
        CastLine(skill, at, byHand, line, skill1Prefabs, "hero_dame_ember", skill1Charge);
}
