namespace Grimhold;

/// <summary>A fighter with one quick thrust, through everybody in line with the target.</summary>
public class PvpHeroRedEyes : PvpHeroCaster
{
    public Node skill1Prefabs;
    /// <summary>The glow at the weapon until the shot leaves it.</summary>
    public Node? skill1Charge;

    protected override void Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var goal = target.Middle;
        BeginCast(2, aims: true);
        skill1Charge?.IsOn = true;
        PlayCoroutine(Length * 0.25f, () =>
        {
            skill1Charge?.IsOn = false;
            Pierce(skill1Prefabs, goal);
            EndCast();
        });
    }

    public override void OnHeroDie()
    {
        skill1Charge?.IsOn = false;
        base.OnHeroDie();
    }
}
