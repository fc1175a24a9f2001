namespace Grimhold;

/// <summary>"-10%", or nothing.</summary>
public sealed class SaleTag : Component
{
    public Label lblSale;

    public void Show(float percent) => (Node.IsOn, lblSale.Text) = (percent > 0, $"-{ItemStats.Number(percent)}%");
}
