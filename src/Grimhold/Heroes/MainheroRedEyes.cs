namespace Grimhold;

/// One lance of embers, aimed with care, through everybody in its way.
public class MainheroRedEyes : MainHeroIngameController
{
    public Node skill1Prefabs, line;

    protected override bool Cast(SkillModel skill, Vector2 at, bool byHand) => CastLine(skill, at, byHand, line, skill1Prefabs, "hero_dame_ember");
}
