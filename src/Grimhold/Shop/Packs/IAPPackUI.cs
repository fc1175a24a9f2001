namespace Grimhold;

/// <summary>
/// The cell of a pack on a shelf of the shop. Some make way for another when they are bought, and some wait for their turn.
/// </summary>
public sealed class IAPPackUI : Component
{
    /// <summary>The id of the pack for which the cell was made.</summary>
    public int packID;
    /// <summary>Set it for a cell that takes whichever pack of the events fits the player.</summary>
    public bool isEvent;
    /// <summary>Set it for a cell beside the feature box, which keeps back while that has the same pack.</summary>
    public bool yieldsToFeature;

    public PackView view;
    public TimeCounterControl _timerCounter;

    protected override void OnCreated() => this.FollowOffers(ReloadData);
    protected override void OnEnabled() => ReloadData();

    /// <summary>The id of the pack that the cell holds now.</summary>
    public int GetPackID() => view.packID;

    public void ReloadData()
    {
        int pack = isEvent ? PackShelf.EventPack() : PackShelf.GetInstance().InPlaceOf(packID);
        bool isStarter = PackShelf.IsStarter(pack);
        Node.IsOn = PackShelf.IsOffered(pack) && !(isStarter && yieldsToFeature && !BonusPackManager.IsStarterBought);
        view.Show(pack);
        _timerCounter.Node.IsOn = isStarter;
        view.lblRarity?.Node.IsOn = !isStarter;
        if (isStarter) _timerCounter.CounterTime(PackShelf.TimeOf(pack));
    }
}
