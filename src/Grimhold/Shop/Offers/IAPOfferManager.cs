namespace Grimhold;

/// Offers that come by themselves.
public sealed class IAPOfferManager : Store<IAPOfferManager>
{
    /// Once, after the daily gift.
    public void ShowOfferOpenGame() { }

    /// Weapon packs, whatever is left of them.
    public void ShowOfferWeaponPack() { }
}
