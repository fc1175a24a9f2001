namespace Grimhold;

/// <summary>The popup of hero packs.</summary>
public sealed class HeroIAPPackDetailUI : Component
{
    /// <summary>Begins with any pack of the list.</summary>
    public void ShowOfferIAP(List<int> listIAPID) { }
}
