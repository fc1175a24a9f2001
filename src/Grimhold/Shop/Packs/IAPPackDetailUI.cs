namespace Grimhold;

/// The popup of one store pack.
public sealed class IAPPackDetailUI : Component
{
    public void SetBonusPackData(InAppModel pack) { }

    /// Begins with any pack of the list.
    public void ShowOfferIAP(List<int> listIAPID) { }
}
