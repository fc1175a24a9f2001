namespace Grimhold;

/// <summary>The cell that sells a tier of the anniversary pass. Name, text and price are its <see cref="PackView"/>'s.</summary>
public sealed class Event1YearIAPPass : Component
{
    public Node activeOBj, priceObj, autoObj;
    public Label lblPoints, lblTickets;

    protected override void OnCreated() => Watch(EventDataManager.GetInstance().Changed, ReloadData);

    public void ReloadData()
    {
        if (PassTier.Of(Get<PackView>()!.packID) is not { } tier) return;
        // An edition that the clock has come back to knows its tier, though the ledger has forgotten it.
        var pass = EventDataManager.GetInstance();
        bool isActived = tier.IsOwned || tier == pass.Tier;
        (activeOBj.IsOn, priceObj.IsOn) = (isActived, !isActived && !pass.IsFull && pass.CanUseGold(tier.Points));
        lblTickets.Text = pass.IsRunning ? Texts.Format("pass_tickets", tier.Allowance, tier.Delay) : ""; // none come after the end
        int points = isActived ? tier.Points : Math.Min(tier.Points, pass.PointsLeft);
        lblPoints.Text = points > 0 ? Texts.Format("candles_gain", points) : "";
        autoObj.IsOn = pass.IsRunning && tier.Level == PassTier.Top;
    }
}
