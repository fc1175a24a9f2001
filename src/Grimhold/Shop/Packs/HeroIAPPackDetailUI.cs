namespace Grimhold;

/// The popup of hero packs.
public sealed class HeroIAPPackDetailUI : Component
{
    /// Begins with any pack of the list.
    public void ShowOfferIAP(List<int> listIAPID) { }
}
