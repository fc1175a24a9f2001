namespace Grimhold;

/// <summary>The offer to level a hero by itself. For the first place on the wall an ad buys five minutes of it.</summary>
public sealed class PopupAutoUpgradeHero : Component
{
    const int AdSeconds = 300;

    public PackView view;
    public Button btnAds;

    public void SetAutoUpgradeData(int heroIndex)
    {
        view.Show(IdleAidsRule.FirstUpgrade + heroIndex);
        btnAds.Node.IsOn = heroIndex == 0;
        btnAds.IsInteractable = true;
    }

    public void BuyAdsAction() => MaxMediationHelper.ShowAnyAd(AdsSource.Auto_Upgrade, () =>
    {
        AutoUpdateDBAssetData.SetAutoUpgradeTime(AdSeconds, 0);
        AutoUpgradeHeroManager.instance?.UpdateData(0, ads: true);
        btnAds.OrNull()?.IsInteractable = false;
        this.OrNull()?.CloseOwnPopup();
    });
}
