namespace Grimhold;

/// <summary>The panel of the duel pets. Its cells look after themselves.</summary>
public sealed class PopupvpPetUI : Component
{
    public BalanceUI points;

    protected override void OnCreated() => points.Show(Currency.PvpPoints);

    public void BuyPointsAction() => Main.ShowPopupBuyPunch();
}
