namespace Grimhold;

/// <summary>What may be in a case, tier by tier.</summary>
public sealed class DetailCaseUI : Component
{
    public List<ListItemOnCaseUI> tiers;

    public void SetCaseData(TreaSureModel box)
    {
        foreach (var tier in tiers) tier.SetCaseDetail(box);
    }

    /// <summary>An opening has changed the chances.</summary>
    public void ReloadListItem()
    {
        foreach (var tier in tiers) tier.ReloadListItem();
    }
}
