namespace Grimhold;

/// <summary>The panel that sells the <see cref="FeastPass"/>, or shows that it works.</summary>
public sealed class EventIAPPackUI : Component
{
    public PackButton btnBuy;
    public Node btnActive, fxActive;

    protected override void OnCreated() => Watch(FeastPass.Bought, Show);

    void Show()
    {
        btnBuy.Pack = FeastPass.PackID;
        btnBuy.Node.IsOn = !FeastPass.IsOwned;
        btnActive.IsOn = fxActive.IsOn = FeastPass.IsOwned;
    }
}
