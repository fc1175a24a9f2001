namespace Grimhold;

/// <summary>The load of a crate: what is free, and what an ad or gems add.</summary>
public sealed class AirdropData
{
    public GameItemsType rareType;
    public List<Reward> listCurItemModel = [], listExtraItemModel = [];
}
