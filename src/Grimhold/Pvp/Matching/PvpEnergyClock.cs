namespace Grimhold;

/// <summary>Shows the player's energy, and the time to the next.</summary>
public sealed class PvpEnergyClock : Component
{
    public Label lblEnergy;
    public Countdown timerEnergyObj;

    protected override void OnStarted() => Watch(Wallet.Changed, Show);

    void Show()
    {
        lblEnergy.Text = Player.pvpEnergy > PvpEnergy.Full ? $"{Player.pvpEnergy}"
            : Texts.Format("pvp_slots", Player.pvpEnergy, PvpEnergy.Full);
        timerEnergyObj.Node.IsOn = PvpEnergy.IsRefilling;
        if (PvpEnergy.IsRefilling)
            timerEnergyObj.To(PvpEnergy.NextRefill,
                seconds => Texts.Format("pvp_energy_next", OstrelHelper.ForMatTimeCounterPVPSeason(seconds)));
    }

    public void Refill()
    {
        PvpEnergy.Refill();
        Show();
    }
}
