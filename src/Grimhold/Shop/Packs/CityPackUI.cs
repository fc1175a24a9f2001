namespace Grimhold;

/// <summary>
/// The button beside the start of a stage that sells the pack of its city, until it is bought. If its hero has joined already, or comes
/// with this very stage, it sells the next one that brings somebody.
/// </summary>
public sealed class CityPackUI : Component
{
    const int LaterCities = 43;

    static readonly int[] packs = [21, 3002, 3003, 3006, 3006, 3011, 3011, 3013, 3015];

    StagePlace? place;
    int? _iapPack;

    public static int PackOf(StagePlace stage) => stage.City >= 0 && stage.City < packs.Length ? packs[stage.City] : LaterCities;

    /// <summary>What is sold at the start of a stage now; none if the player has all that could be.</summary>
    public static int? OfferAt(StagePlace stage)
    {
        int own = PackOf(stage);
        if (IAPStoreManager.GetInstance().CheckIAPPackage(own)) return null;
        if (ListIAPManager.GetInstance().GetInAppModelWithPackID(own) is not { iapType: IAPType.Hero }) return own;
        return packs.Skip(stage.City).Where(pack => HeroPacks.BringsHero(pack, stage)).Cast<int?>().FirstOrDefault();
    }

    protected override void OnCreated() => this.FollowOffers(Show);

    /// <param name="stage">None on the endless road, which has no pack.</param>
    public void CheckCityPack(StagePlace? stage)
    {
        place = stage;
        Show();
    }

    void Show()
    {
        _iapPack = place is { } stage && !FeatureLockData.Of("TabShop").IsLocked ? OfferAt(stage) : null;
        Node.IsOn = _iapPack is not null;
    }

    public void ShowPopupIAP() => Main.ShowOfferIAPPopup([_iapPack!.Value]);
}
