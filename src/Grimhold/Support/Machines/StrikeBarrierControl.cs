namespace Grimhold;

/// <summary>
/// A glove on a spring that runs along the wall and answers whoever strikes it. Its damage is a percent of what the wall has lost.
/// </summary>
public sealed class StrikeBarrierControl : CannonDevice
{
    /// <summary>The glove's pace in units a second: to who has struck, and home.</summary>
    const float Rush = 60, Stroll = 6;
    /// <summary>Seconds for which it waits for the next blow before it goes home.</summary>
    const float Lingers = 1.5f;

    public Figure figure;
    /// <summary>The template of what shows on who is struck back.</summary>
    public Node punchMark;

    [NotCopied] public bool isActive;

    /// <summary>Where the last one stood who struck, along the wall from the glove's home.</summary>
    float struckAt;
    double struckWhen = double.NegativeInfinity;

    protected override void OnEnabled()
    {
        isActive = true;
        base.OnEnabled();
    }

    protected override void Leave()
    {
        isActive = false;
        base.Leave();
    }

    /// <summary>Takes over the cannon's values, and shows what the glove can do now.</summary>
    public override void ReloadCannonData()
    {
        base.ReloadCannonData();
        Punch();
    }

    public void StrikeBack(Enemy enemy, double taken)
    {
        struckAt = enemy.Node.WorldPosition.X - Node.WorldPosition.X;
        struckWhen = GameTime.Now;
        Punch();
        Pool.Find("VFXPool")?.Take(punchMark, enemy._collider.Bounds.Centre);
        enemy.OnHitDamage(taken * _heroDataModel.damage / 100, 0, 0);
    }

    /// <summary>Strikes back. There is no time to draw back for it: the blow has been answered already.</summary>
    void Punch()
    {
        figure.Play("attack", from: figure.MomentOf("attack", "release"));
        figure.Queue("idle", loop: true);
        PlayOwnSound();
    }

    protected override void OnFrame()
    {
        var (goal, speed) = GameTime.Now < struckWhen + Lingers ? (struckAt, Rush) : (0, Stroll);
        float step = speed * GameTime.Delta;
        if (figure.Node.X != goal) figure.Node.X += Math.Clamp(goal - figure.Node.X, -step, step);
    }
}
