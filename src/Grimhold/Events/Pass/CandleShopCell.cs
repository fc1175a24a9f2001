namespace Grimhold;

/// <summary>
/// The cell that sells candles, which are points of the anniversary pass. Name and price are its <see cref="PackView"/>'s.
/// </summary>
public sealed class CandleShopCell : Component
{
    public Label lblCandle;

    protected override void OnCreated() => Listen(EventDataManager.GetInstance().Changed, Show);
    protected override void OnEnabled() => Show();

    void Show()
    {
        var (pass, candles) = (EventDataManager.GetInstance(), PassPacks.Candles(Get<PackView>()!.packID));
        lblCandle.Text = Texts.Format("candles_gain", pass.PointsOf(candles));
        if (pass.IsFull) this.CloseOwnPopup();
        else Node.IsOn = pass.SellsCandle(candles);
    }
}
