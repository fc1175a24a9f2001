namespace Grimhold;

/// <summary>A check of the content: a feature opens at a stage that exists. Stage 0 of the first zone is the very beginning.</summary>
sealed class FeatureLockRule : RecordRule
{
    protected override string? FaultOf(DefinitionFile.Value value) =>
        value.Content is FeatureLockData.Lock { lockType: FeatureLockData.LockType.Level, zoneID: var zone, stageID: var stage }
            && !(zone >= 1 && zone <= StagePlace.Last.zoneID && stage >= (zone == 1 ? 0 : 1) && stage <= StagePlace.ZoneStages)
            ? $"there is no stage {zone}-{stage}"
            : null;
}
