/*
 * Shows today's discount on the button, refreshed when enabled, after a purchase and when a day
 * begins. Reading the sale may create and save the day's row, so showing the button can already
 * choose the pack.
 */
namespace Grimhold;

/// <summary>The button that leads to the day's pack on sale, until it is bought.</summary>
public sealed class SaleOffUI : Component
{
    public Label lblSaleOff;

    static PackSaleOffDBModel? Sale => SaleOffManager.GetInstance().curSaleOffDBModel;

    protected override void OnCreated()
    {
        Listen(IAPMoneyController.Instance().OnIapSuccess, _ => Show());
        Listen(Days.GetInstance().Begun, Show);
    }

    protected override void OnEnabled() => Show();

    void Show()
    {
        // No sale, or one already bought, gives null, which hides the button.
        var pack = Sale is { buy: 0 } sale ? ListIAPManager.GetInstance().GetInAppModelWithPackID(SaleOffManager.PackOf(sale)) : null;
        if (pack is not null) lblSaleOff.Text = Texts.Format("sale_percent", pack.salePecent);
        Node.IsOn = pack is not null;
    }

    public void ShowPopupSale()
    {
        if (Sale is { } sale) Main.ShowPopupBonusIAPPack(SaleOffManager.PackOf(sale));
    }
}
