namespace Grimhold;

/// <summary>The popup of one store pack, or of several to leaf through. It stays open when one is bought.</summary>
public sealed class IAPPackDetailUI : Component
{
    public PackPager pager;

    public void SetBonusPackData(InAppModel pack) => pager.Show([pack.packID]);

    /// <summary>Shows the packs, beginning with any of the list.</summary>
    public void ShowOfferIAP(List<int> listIAPID) => pager.Show(listIAPID, Rand.Range(0, 20));
}
