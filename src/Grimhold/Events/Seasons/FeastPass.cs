namespace Grimhold;

/// <summary>
/// The pack of the one pass of Halloween and Christmas. It is bought for good; see <see cref="EventBirds"/> for what it does.
/// </summary>
sealed class FeastPass : PackRule
{
    public const int PackID = 4001;

    public static Signal Bought { get; } = new();
    public static bool IsOwned => XmasEventDBAssetData.GetXmasEventData() == 1;

    public override bool Covers(int packID) => packID == PackID;
    public override bool IsForGood => true;

    public override void Grant(Purchase purchase)
    {
        XmasEventDBAssetData.SetXmasEventData(1);
        Bought.RaiseLater();
    }
}
