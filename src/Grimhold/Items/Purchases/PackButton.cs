namespace Grimhold;

/// <summary>A button that shows the price of a pack and buys it.</summary>
public sealed class PackButton : Component
{
    public Label lblPrice;
    /// <summary>The term of the time that the price pays for, "week" or "month"; empty for what is bought once.</summary>
    [Names("term")] public string per = "";

    /// <summary>Raised when the pack is granted, by whichever button it was bought.</summary>
    public Signal Bought { get; set; } = new();

    /// <summary>The id of the pack that the button sells.</summary>
    public int Pack
    {
        get;
        set
        {
            field = value;
            if (Node is { IsActive: true }) ShowPrice();
        }
    }

    protected override void OnCreated() => Listen(IAPMoneyController.Instance().OnIapSuccess, Follow);
    protected override void OnEnabled() => ShowPrice();

    void ShowPrice()
    {
        if (IAPMoneyController.Instance().GetTarrifWithID(Pack) is not { } tariff) return;
        lblPrice.Text = per == "" ? tariff.PriceText : Texts.Format("sub_per", tariff.PriceText, Texts.Get(per));
    }

    void Follow(Tariff bought)
    {
        if (bought._id == Pack) Bought.Raise();
    }

    public void BuyPack() => IAPMoneyController.Instance().Buy(Pack);
}
