namespace Grimhold;

/// <summary>
/// The cell that sells candles, which are points of the anniversary pass. Name and price are its <see cref="PackView"/>'s.
/// </summary>
public sealed class CandleShopCell : Component
{
    public Label lblCandle;

    protected override void OnEnabled() => lblCandle.Text = Texts.Format("candles_gain", PassPacks.Candles(Get<PackView>()!.packID));
}
