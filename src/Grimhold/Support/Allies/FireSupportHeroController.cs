namespace Grimhold;

/// <summary>An ally who shoots balls of fire; seven at once burst all over the street.</summary>
public sealed class FireSupportHeroController : SupportHeroInGameController
{
    /// <summary>The template of the storm. It is made for the first cast and kept.</summary>
    public Node storm;

    MageSkill2Control? skill2Controll;

    protected override void Cast(SkillModel skill, bool byHand)
    {
        skill2Controll = skill2Controll.OrNull() ?? storm.CopyAt(Vector2.Zero).Get<MageSkill2Control>()!;
        skill2Controll.SetMainHero(_heroData);
        skill2Controll.startSkillObj.WorldPosition = bulletStartPos.WorldPosition;
        skill2Controll.UsedSkill(skill);
    }
}
