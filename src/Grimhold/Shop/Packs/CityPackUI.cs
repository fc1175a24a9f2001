namespace Grimhold;

/// <summary>The button beside the start of a stage that sells the pack of its city, until it is bought.</summary>
public sealed class CityPackUI : Component
{
    const int LaterCities = 43;

    static readonly int[] packs = [21, 3002, 3003, 3006, 3006, 3011, 3011, 3013, 3015];

    int _iapPack;

    public static int PackOf(StagePlace stage) => stage.City >= 0 && stage.City < packs.Length ? packs[stage.City] : LaterCities;

    protected override void OnCreated() => Listen(IAPMoneyController.Instance().OnIapSuccess, _ => ShowIfUnbought());

    public void CheckCityPack(StagePlace stage)
    {
        _iapPack = PackOf(stage);
        ShowIfUnbought();
    }

    void ShowIfUnbought() =>
        Node.IsOn = !FeatureLockData.Of("TabShop").IsLocked && !IAPStoreManager.GetInstance().CheckIAPPackage(_iapPack);

    public void ShowPopupIAP() => Main.ShowOfferIAPPopup([_iapPack]);
}
