namespace Grimhold;

/// <summary>What one crate holds: what is free, and what an ad or gems add.</summary>
public sealed class AirdropData
{
    public GameItemsType rareType;
    public List<Reward> listCurItemModel = [], listExtraItemModel = [];
}
