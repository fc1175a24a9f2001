namespace Grimhold;

/// <summary>The panel that sells the <see cref="FeastPass"/>, or shows that it works.</summary>
public sealed class EventIAPPackUI : Component
{
    public PackButton btnBuy;
    public Node btnActive, fxActive;

    protected override void OnCreated() => Watch(FeastPass.Bought, Show);

    /// <summary>The pass is kept for good, but nobody buys it for birds that come in months.</summary>
    void Show()
    {
        Node.IsOn = FeastPass.IsOwned || Seasons.GetInstance().Current is { HasEveningLeft: true };
        btnBuy.Pack = FeastPass.PackID;
        btnBuy.Node.IsOn = !FeastPass.IsOwned;
        btnActive.IsOn = fxActive.IsOn = FeastPass.IsOwned;
    }
}
