/*
 * Binds three balance displays to duel energy, duel points and gems when created, and opens the
 * purchase popup on request.
 */
namespace Grimhold;

/// <summary>What duels cost and bring.</summary>
public sealed class PvpTopBar : Component
{
    public BalanceUI lblEnergy, lblPvpPoint, lblGem;

    protected override void OnCreated()
    {
        lblEnergy.Show(Currency.PvpEnergy);
        lblPvpPoint.Show(Currency.PvpPoints);
        lblGem.Show(Currency.Gems);
    }

    public void BuyPointsAction() => Main.ShowPopupBuyPunch();
}
