namespace Grimhold;

/// <summary>The load of a crate: what is free, and what an ad or gems add.</summary>
public sealed class AirdropData
{
    /// <summary>What its coins are worth. Far down the endless road that is more than a reward can hold.</summary>
    public readonly double coins = AirDropManager.HelpCoins;
    public GameItemsType rareType;
    public List<Reward> listCurItemModel = [], listExtraItemModel = [];
}
