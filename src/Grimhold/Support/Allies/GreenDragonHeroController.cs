namespace Grimhold;

/// <summary>An ally whose fury makes him larger and stronger, and what he spits, too.</summary>
public sealed class GreenDragonHeroController : SupportHeroInGameController
{
    const float Larger = 2, FirstJolt = 1.5f, GrowsIn = 0.25f;
    /// <summary>How much more room he needs on a tower then.</summary>
    const float Step = 0.55f;

    /// <summary>The steam that is seen while he is furious.</summary>
    public Node steam;

    public bool isFury => steam.IsOn;

    readonly Action calmDown;

    public GreenDragonHeroController() => calmDown = CalmDown;

    protected override void Cast(SkillModel skill, bool byHand)
    {
        UsedSkillBulf(StrengthOf(skill));
        steam.IsOn = true;
        Node.Scale = new(FirstJolt);
        Node.ScaleTo(Larger, GrowsIn);
        Node.MoveToX(Inwards * Step, GrowsIn);
        CancelCall(calmDown);
        CallLater(skill.duaration, calmDown);
    }

    void CalmDown()
    {
        steam.IsOn = false;
        Node.ScaleTo(1, GrowsIn);
        Node.MoveToX(0, GrowsIn);
    }

    protected override BulletPlayerNormal? ShootAt(Enemy enemy)
    {
        var shot = base.ShootAt(enemy);
        if (isFury && shot is not null) shot.Node.Scale *= Larger;
        return shot;
    }
}
