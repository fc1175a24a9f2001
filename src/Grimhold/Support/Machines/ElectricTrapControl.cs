namespace Grimhold;

/// <summary>A zone across the street that shocks everybody in it twice a second.</summary>
public sealed class ElectricTrapControl : CannonDevice
{
    const float Interval = 0.5f, FlashSeconds = 0.24f;

    /// <summary>The size of the zone, round this node.</summary>
    public Vector2 collider2dSize;
    public Figure figure;
    /// <summary>The lightning that runs through the zone with each shock.</summary>
    public Node lightning;
    /// <summary>The template of what shows on who is shocked.</summary>
    public Node shockMark;

    readonly Action endFlash;

    public ElectricTrapControl() => endFlash = () => lightning!.IsOn = false;

    public override void ReloadCannonData()
    {
        base.ReloadCannonData();
        StopRoutines();
        Run(ElectricTrap());
    }

    /// <summary>Shocks again and again. The first shock shows how far it reaches; after that it crackles only when it bites.</summary>
    IEnumerator<Wait> ElectricTrap()
    {
        for (bool isFirst = true; ; isFirst = false)
        {
            yield return Wait.Seconds(Interval);
            if (Battle is not { gameStatus: GameStatus.Play }) continue;
            if (AreaHit.StrikeBox(Node.WorldPosition, collider2dSize, _heroDataModel, shockMark) > 0 || isFirst) Crackle();
        }
    }

    void Crackle()
    {
        figure.Play("attack");
        figure.Queue("idle", loop: true);
        lightning.IsOn = true;
        CallLater(FlashSeconds, endFlash);
        PlayOwnSound();
    }
}
