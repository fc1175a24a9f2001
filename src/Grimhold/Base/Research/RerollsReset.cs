namespace Grimhold;

sealed class RerollsReset : DayReset
{
    public override void Run(bool isFirst)
    {
        Property.SetInt("numbAdsReroll", 0);
        ReRollPerkDBAssetData.SetReRollPerk(Math.Max(ReRollPerkDBAssetData.GetNumbRerollPerk(), GameConstant.reRollStartNumb));
    }
}
