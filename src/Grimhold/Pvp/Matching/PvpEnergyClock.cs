/*
 * Shows the wait for the next energy while some is missing and there is a network; changes of the
 * wallet redraw it.
 */
namespace Grimhold;

/// <summary>Tells when the next energy comes, while some is missing.</summary>
public sealed class PvpEnergyClock : Component
{
    public Node refillObj;
    public Countdown timerEnergyObj;

    protected override void OnStarted() => Watch(Wallet.Changed, Show);

    void Show()
    {
        refillObj.IsOn = PvpEnergy.IsRefilling;
        if (PvpEnergy.IsRefilling)
            timerEnergyObj.To(PvpEnergy.NextRefill,
                seconds => Texts.Format("pvp_energy_next", OstrelHelper.ForMatTimeCounterPVPSeason(seconds)));
    }

    public void Refill()
    {
        // Comes before Show, because a refill moves the time that NextRefill counts from.
        PvpEnergy.Refill();
        Show();
    }
}
