namespace Grimhold;

/// <summary>
/// A check of the content: every hunted boss can be put on the street, and the first one can be fought when the hunt opens.
/// </summary>
sealed class BossHuntRule : RecordRule
{
    protected override string? FaultOf(DefinitionFile.Value value) => value.Content switch
    {
        ListBossModel all when all.listBossModel[0].levelRequest > FeatureLockData.Of("BossHunter").Opening.Index =>
            "the hunt opens before its first boss does",
        BossHunterModel boss when !Templates.Exists($"BossHunter{boss.bossID}") || BossHunterAsset.GetGameObjectByID(boss.bossID) is null =>
            $"boss {boss.bossID} has no template or no definition",
        BossModel tier when tier.commonPrizeRate + tier.rarePrizeRate + tier.epicPrizeRate + tier.legendDaryPrizeRate > 100 =>
            "the chances of a prize come to more than 100",
        _ => null
    };
}
