namespace Grimhold;

/// <summary>
/// Sends the bats or the reindeer of an event over a battle. With the feast pass they come sooner and are caught by themselves.
/// </summary>
public sealed class EventBirds : Component
{
    const string Sent = "NumbBat";
    const int BigEvery = 5;
    const float Flight = 0.25f;

    /// <summary>The templates of the small and the large ones.</summary>
    public BirdSupplyUI batObj, bigBatObj;
    public Node bulletPrefabs;

    /// <summary>What is seen with the pass; its shots start here.</summary>
    public Node itemAutoCatchedDeer;

    protected override void OnCreated() => Watch(FeastPass.Bought, ReloadEventUI);
    protected override void OnStarted() => Run(ShowBatObj());

    public void ReloadEventUI() => itemAutoCatchedDeer.IsOn = FeastPass.IsOwned;

    IEnumerator<Wait> ShowBatObj()
    {
        var sender = Seasons.GetInstance().Current;
        Sprites.Preload(batObj.Node, bigBatObj.Node);
        for (bool isFirst = true; ; isFirst = false)
        {
            var (least, most) = (35, 75);
            if (FeastPass.IsOwned) (least, most) = isFirst ? (5, 15) : (20, 50);
            yield return Wait.Seconds(Rand.Range(least, most));
            if (sender is not { IsRunning: true }) yield break;
            int count = Prefs.GetInt(Sent) + 1;
            var bat = (count % BigEvery == 0 ? bigBatObj : batObj).Copy();
            if (FeastPass.IsOwned) Run(AutoCatchedDeer(bat));
            Prefs.SetInt(Sent, count);
            Prefs.Save();
        }
    }

    IEnumerator<Wait> AutoCatchedDeer(BirdSupplyUI bat)
    {
        yield return Wait.Seconds(Rand.Range(5, 9));
        if (bat.OrNull() is not { CanBeCaught: true } || Pool.Find("Bullet") is not { } pool) yield break;
        var from = Camera.Main!.ToWorld(Pointer.PixelOf(itemAutoCatchedDeer));
        var to = bat.figure.Node.WorldPosition + Vector2.UnitY;
        var bullet = pool.Take(bulletPrefabs, from);
        bullet.Rotation = float.RadiansToDegrees(MathF.Atan2(to.Y - from.Y, to.X - from.X)) - 90;
        bat.StopMove();
        bullet.MoveToWorld(to, Flight).Ease(Ease.Linear);
        yield return Wait.Seconds(Flight);
        pool.Return(bullet);
        bat.OrNull()?.CollectPrize();
    }
}
