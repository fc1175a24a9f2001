namespace Grimhold;

/// <summary>The popup of the gem shop. It is as high as its offers: the one against ads goes with the first purchase.</summary>
public sealed class GemShopPopupUI : Component
{
    public Node noAds;

    float height;

    protected override void OnCreated()
    {
        height = Node.Box!.Size.Y;
        Listen(IAPMoneyController.Instance().OnIapSuccess, _ => Fit());
    }

    protected override void OnEnabled() => Fit();

    void Fit()
    {
        var shop = noAds.Parent!;
        float row = (noAds.Box!.Size.Y + shop.Get<Column>()!.Gap) * shop.Scale.Y;
        Node.Box!.Size = Node.Box.Size with { Y = Player.removeAds == 1 ? height - row : height };
    }
}
