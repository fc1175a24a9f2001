namespace Grimhold;

/// <summary>Offers that come by themselves.</summary>
public sealed class IAPOfferManager : Store<IAPOfferManager>
{
    public static readonly int[] listBonusPackWeaponHigh = [35, 36, 37, 38, 39, 3004, 3005];

    /// <summary>Once, after the daily gift.</summary>
    public void ShowOfferOpenGame() { }

    /// <summary>After a win, and after the later kilometres of the endless road.</summary>
    public void ShowOfferWinGame() { }

    /// <summary>Weapon packs, whatever is left of them.</summary>
    public void ShowOfferWeaponPack() => MainController.GetInstance().ShowOfferIAPPopup([.. listBonusPackWeaponHigh]);
}
