namespace Grimhold;

/// <summary>
/// The cell that sells candles, which are points of the anniversary pass. Name and price are its <see cref="PackView"/>'s.
/// </summary>
public sealed class CandleShopCell : Component
{
    public Label lblCandle;

    protected override void OnCreated() => Listen(EventDataManager.GetInstance().Changed, Show);
    protected override void OnEnabled() => Show();

    /// <summary>Offers what the pass has room for. The smallest pack may go a little beyond its end.</summary>
    void Show()
    {
        var (pass, points) = (EventDataManager.GetInstance(), PassPacks.Candles(Get<PackView>()!.packID));
        lblCandle.Text = Texts.Format("candles_gain", points);
        if (pass.IsFull) this.CloseOwnPopup();
        else Node.IsOn = points <= Math.Max(pass.PointsLeft, EventDataManager.PointsALevel);
    }
}
