namespace Grimhold;

/// <summary>The popup of one store pack.</summary>
public sealed class IAPPackDetailUI : Component
{
    public void SetBonusPackData(InAppModel pack) { }

    /// <summary>Begins with any pack of the list.</summary>
    public void ShowOfferIAP(List<int> listIAPID) { }
}
