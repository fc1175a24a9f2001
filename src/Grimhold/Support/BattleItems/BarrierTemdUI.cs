namespace Grimhold;

/// <summary>The preview of a barrier under the finger.</summary>
public sealed class BarrierTemdUI : PlacingGhost
{
    /// <summary>What is placed, and how it looks until then, by the barriers' ids.</summary>
    public List<BarrierControl> barriers;
    public List<Node> imgBarriers;

    [NotCopied] public int barrierID;

    public void SetBarrierID(int barrier)
    {
        barrierID = barrier;
        for (int i = 0; i < imgBarriers.Count; i++) imgBarriers[i].IsOn = i == barrier - 1;
        Show();
    }

    protected override void Place(Vector2 at)
    {
        if (InGameSupportManager.GetInstance()?.FinishBuyBarrier(barrierID) == true)
            Pool.Find("IngameItems")?.Take(barriers[barrierID - 1], at).Stand();
    }
}
