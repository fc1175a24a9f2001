namespace Grimhold;

/// <summary>
/// Lets the eyes of a boss light up and burn down at the castle until he falls. These are only the looks: what hurts comes from elsewhere.
/// </summary>
public sealed class BossSkillLaser : Component
{
    const float BurnTime = 3;

    /// <summary>The eyes, one for each beam.</summary>
    public Node[] startBeam;
    public LineRenderer[] fireBeam;
    public Node fireBeamImpact;

    Routine? _usedSkill;

    protected override void OnEnabled() => StopUsedSkillLazeEyes();

    public void GolemUsedSkillLazerEyes()
    {
        Node.IsOn = true;
        StopUsedSkillLazeEyes();
        _usedSkill = Run(UsedSkill());
    }

    public void StopUsedSkillLazeEyes()
    {
        Stop(_usedSkill);
        foreach (var eye in startBeam) eye.IsOn = false;
        foreach (var beam in fireBeam) beam.Node.IsOn = false;
        fireBeamImpact.IsOn = false;
    }

    IEnumerator<Wait> UsedSkill()
    {
        yield return Wait.Frame;
        foreach (var eye in startBeam) eye.IsOn = true;
        yield return Wait.Seconds(0.1f);
        if (Castle?.Node is { } castle)
        {
            var target = castle.WorldPosition + Vector2.UnitY;
            fireBeamImpact.IsOn = true;
            foreach (var beam in fireBeam) beam.Node.IsOn = true;
            for (double end = GameTime.Now + BurnTime; GameTime.Now < end && Node.GetAbove<Enemy>() is { blood: > 0 };)
            {
                fireBeamImpact.WorldPosition = target;
                for (int i = 0; i < fireBeam.Length; i++) fireBeam[i].SetPoints(startBeam[i].WorldPosition, target);
                yield return Wait.Frame;
            }
        }
        Node.IsOn = false;
    }
}
