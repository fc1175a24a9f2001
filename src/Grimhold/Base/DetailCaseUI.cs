namespace Grimhold;

/// What may be in a case, tier by tier.
public sealed class DetailCaseUI : Component
{
    public List<ListItemOnCaseUI> tiers;

    public void SetCaseData(TreaSureModel box)
    {
        foreach (var tier in tiers) tier.SetCaseDetail(box);
    }

    /// An opening has changed the chances.
    public void ReloadListItem()
    {
        foreach (var tier in tiers) tier.ReloadListItem();
    }
}
