namespace Grimhold;

/// <summary>At Christmas, the reindeer that come out of hiding once the street is quiet.</summary>
sealed class ReindeerGain : StageGain
{
    const int AStage = 10;

    public override (Sprite Picture, int Amount)? Grant()
    {
        if (Seasons.GetInstance().Current is not XMasEventManager { IsRunning: true } christmas) return null;
        XmasEventDBAssetData.SetXMasDeer(christmas.Deer + AStage);
        return (Sprites.Get("ui/event_deer"), AStage);
    }
}
