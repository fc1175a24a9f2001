namespace Grimhold;

/// <summary>
/// At Christmas, the reindeer that come out of hiding once the street is quiet: also if the last day ends during the battle.
/// </summary>
sealed class ReindeerGain : StageGain
{
    const int AStage = 8;

    public override (Sprite Picture, int Amount)? Grant()
    {
        if (Seasons.GetInstance().Current is not XMasEventManager christmas) return null;
        if (Clock.Now.AddSeconds(-Battle?.timePlay ?? 0) >= christmas.Season.End) return null;
        XmasEventDBAssetData.SetXMasDeer(christmas.Deer + AStage);
        return (Sprites.Get("ui/event_deer"), AStage);
    }
}
