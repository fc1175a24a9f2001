namespace Grimhold;

/// <summary>The cell of the pack against ads. Any purchase removes them, and then it is gone.</summary>
public sealed class RemoteAdsPackUI : Component
{
    public PackButton btnBuy;
    public Label lblGems;

    protected override void OnCreated() => Listen(IAPMoneyController.Instance().OnIapSuccess, _ => Show());
    protected override void OnEnabled() => Show();

    void Show()
    {
        lblGems.Text = Texts.Format("pack_gems_line", Purchase.Of(btnBuy.Pack)?.AmountOf(BonusItems.BonusItemType.Gem) ?? 0);
        if (Player.removeAds == 1) Node.IsOn = false;
    }
}
