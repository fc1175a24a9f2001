namespace Grimhold;

/// <summary>The list of what may be in a case, tier by tier.</summary>
public sealed class DetailCaseUI : Component
{
    public List<ListItemOnCaseUI> tiers;

    public void SetCaseData(TreaSureModel box)
    {
        foreach (var tier in tiers) tier.SetCaseDetail(box);
    }

    /// <summary>Shows the chances anew after an opening has changed them.</summary>
    public void ReloadListItem()
    {
        foreach (var tier in tiers) tier.ReloadListItem();
    }
}
