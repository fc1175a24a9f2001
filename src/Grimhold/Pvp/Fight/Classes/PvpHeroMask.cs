/*
 * Aims both cuts at the spot where the target stood when the cast began, lets them go at a quarter
 * and half of Length, and frees the fighter at its end.
 */
namespace Grimhold;

/// <summary>A fighter with two cuts, one a little higher and one a little lower.</summary>
public sealed class PvpHeroMask : PvpHeroCaster
{
    const float Aside = 0.1f;

    public Node skill1Prefabs, skill1Charge;

    protected override void Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var goal = target.Middle;
        BeginCast(1, aims: true);
        skill1Charge.IsOn = true;
        PlayCoroutine(Length * 0.25f, () => Pierce(skill1Prefabs, goal, Aside));
        PlayCoroutine(Length * 0.5f, () => Pierce(skill1Prefabs, goal, -Aside));
        PlayCoroutine(Length, () =>
        {
            skill1Charge.IsOn = false;
            EndCast();
        });
    }

    public override void OnHeroDie()
    {
        // His death cancels the pending call that would have switched this off.
        skill1Charge.IsOn = false;
        base.OnHeroDie();
    }
}
