/*
 * Cast strengthens the hero, sets isFury and grows him; CalmDown ends the fury after the skill's
 * duration, and ShootAt enlarges shots only while isFury holds.
 */
namespace Grimhold;

/// His fury makes him larger and stronger, and what he spits, too.
public sealed class GreenDragonHeroController : SupportHeroInGameController
{
    const float Larger = 2, FirstJolt = 1.5f, GrowsIn = 0.25f;

    [NotCopied] public bool isFury;

    readonly Action calmDown;

    public GreenDragonHeroController() => calmDown = CalmDown;

    protected override void Cast(SkillModel skill, bool byHand)
    {
        UsedSkillBulf(StrengthOf(skill));
        isFury = true;
        Node.Scale = new(FirstJolt);
        Node.ScaleTo(Larger, GrowsIn);
        // A cast during a fury drops the pending end first, or the earlier call would cut the new
        // fury short.
        CancelCall(calmDown);
        CallLater(skill.duaration, calmDown);
    }

    void CalmDown()
    {
        isFury = false;
        Node.ScaleTo(1, GrowsIn);
    }

    protected override BulletPlayerNormal? ShootAt(Enemy enemy)
    {
        var shot = base.ShootAt(enemy);
        if (isFury && shot is not null) shot.Node.Scale *= Larger;
        return shot;
    }
}
