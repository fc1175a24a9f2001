/*
 * Throws five snowballs in a fixed order at fixed places, whatever point the caller aims at. Cast
 * accepts skill 1 alone and starts a routine, which first draws the snow, then turns, throws and
 * waits once for each place.
 */
namespace Grimhold;

/// <summary>A hero who slings five snowballs, always to the same places of the street. Where they burst, snow stays and slows.</summary>
public class MainHeroSanta : MainHeroIngameController
{
    const float Hurry = 2;

    static readonly Vector2[] listSkill1Pos =
        [new(2.76f, 4.42f), new(-3.75f, -0.12f), new(-2.09f, 4.77f), new(2.19f, 0.14f), new(0, 6.87f)];

    public Node skill1Prefabs, snowHit;
    public SantaSnowSkill snowSkill1Prefabs;

    protected override bool Cast(SkillModel skill, Vector2 at, bool byHand)
    {
        if (skill.skillID != 1) return false;
        BeginSkill("take_snow", "hero_nana_flurry");
        // Must follow BeginSkill, which starts the clip at speed 1.
        skeletonAnimation.SetTrackSpeed(0, Hurry);
        Run(ThrowSnow(skill));
        return true;
    }

    IEnumerator<Wait> ThrowSnow(SkillModel skill)
    {
        // The clips run at double speed, so their times are halved: 1 second lasts 0.5.
        yield return Wait.Seconds(skeletonAnimation.LengthOf("take_snow") / Hurry);
        float whole = skeletonAnimation.LengthOf("attack_snow") / Hurry,
            release = skeletonAnimation.MomentOf("attack_snow", "shot") / Hurry;
        foreach (var goal in listSkill1Pos)
        {
            var place = new Vector2(goal.X, Math.Min(goal.Y, Street.End));
            LookAt(place);
            SetAnimation("attack_snow", Hurry, false);
            yield return Wait.Seconds(release);
            SantaSnowSkill.Throw(skill1Prefabs, bulletStartPos.WorldPosition, place, snowHit, snowSkill1Prefabs, skill);
            yield return Wait.Seconds(whole - release);
        }
        // BeginSkill plans no return to idle, so the routine has to end with it.
        PlayIdle();
    }
}
