/*
 * Refills the cells whenever the component is enabled, leaving out offers that this player can't
 * use, and hands the label the manager's countdown.
 */
namespace Grimhold;

/// <summary>The shelf of special offers, and the time until the next ones.</summary>
public sealed class SpecialOfferController : Component
{
    public TimeCounterControl lblResetTime;
    public List<SpecialOfferItemUI> listSpecialOfflerUI;

    protected override void OnEnabled() => Reload();

    public void Reload()
    {
        var (manager, cells) = (SpecialOfferManager.GetInstance(), listSpecialOfflerUI);
        var offers = manager.Current().FindAll(offer => offer.IsOffered);
        while (cells.Count < offers.Count) cells.Add(cells[0].Copy(cells[0].Node.Parent));
        // Cells are added but not removed: with five cells and three offers the last two are
        // switched off.
        for (int i = 0; i < cells.Count; i++)
        {
            cells[i].Node.IsOn = i < offers.Count;
            if (i < offers.Count) cells[i].SetSpecialOfferData(offers[i]);
        }
        lblResetTime.CounterTime(manager.Time);
    }
}
