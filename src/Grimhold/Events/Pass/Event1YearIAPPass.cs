namespace Grimhold;

/// <summary>The cell that sells a tier of the anniversary pass. Name, text and price are its <see cref="PackView"/>'s.</summary>
public sealed class Event1YearIAPPass : Component
{
    public Node activeOBj, priceObj, autoObj;
    public Label lblPoints, lblTickets;

    protected override void OnCreated() => Listen(EventDataManager.GetInstance().Changed, ReloadData);
    protected override void OnEnabled() => ReloadData();

    public void ReloadData()
    {
        if (PassTier.Of(Get<PackView>()!.packID) is not { } tier) return;
        // An edition that the clock has come back to knows its tier, though the ledger has forgotten it.
        var pass = EventDataManager.GetInstance();
        bool isActived = tier.IsOwned || tier == pass.Tier;
        Node.IsOn = isActived || pass.Sells(tier);
        (activeOBj.IsOn, priceObj.IsOn) = (isActived, !isActived);
        int points = isActived ? 0 : pass.GainOf(tier);
        lblPoints.Text = points > 0 ? Texts.Format("candles_gain", points) : "";
        bool needsTickets = pass.IsRunning && pass.PointsLeft > points;
        lblTickets.Text = needsTickets ? Texts.Format("pass_tickets", tier.Allowance, tier.Delay) : "";
        autoObj.IsOn = needsTickets && tier.Level == PassTier.Top;
    }
}
