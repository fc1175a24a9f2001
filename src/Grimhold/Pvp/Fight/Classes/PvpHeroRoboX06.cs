namespace Grimhold;

/// <summary>A fighter who holds his beam on the target, and on whoever stands behind it.</summary>
public sealed class PvpHeroRoboX06 : PvpHeroCaster
{
    const float Burns = 2;
    /// <summary>
    /// The share of the skill's damage that each strike deals. It is made for the street, where the sweeping beam meets an enemy four
    /// times. Here it stands still and strikes twenty times: at full strength he would win any duel by himself.
    /// </summary>
    const double OfEachStrike = 4 / 20.0;

    public HeroLineSkillControl skill1Obj;

    protected override void Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        BeginCast(2, aims: true);
        skeletonAnimation.Queue("skill_loop", loop: true);
        skill1Obj.pvpBullet = true;
        skill1Obj.heroLayerMask = Node.Layer;
        skill1Obj.Node.Tag = Tag.Skill;
        _skill1Data.damage *= OfEachStrike;
        skill1Obj.UsedSkillPvp(skill, _skill1Data);
        skill1Obj.Node.PointAlong(target.Middle - skill1Obj.Node.WorldPosition);
        PlayCoroutine(Burns, () =>
        {
            skill1Obj.Node.IsOn = false;
            EndCast();
        });
    }

    public override void OnHeroDie()
    {
        skill1Obj.Node.IsOn = false;
        base.OnHeroDie();
    }
}
