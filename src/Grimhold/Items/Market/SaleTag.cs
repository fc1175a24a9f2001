namespace Grimhold;

/// <summary>The tag of a discount: "-10%", or nothing.</summary>
public sealed class SaleTag : Component
{
    public Label lblSale;

    public void Show(float percent)
    {
        Node.IsOn = percent > 0;
        lblSale.Text = $"-{ItemStats.Number(percent)}%";
    }
}
