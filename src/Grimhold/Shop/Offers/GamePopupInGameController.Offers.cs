namespace Grimhold;

public sealed partial class GamePopupInGameController
{
    public void ShowPopupIdleBundle() => Show("PopupIdleBundle");
    public void ShowPopupIdleBundleAds() => Show("PopupIdleBundleAds");
    public void ShowPopupBuyAutotap() => Show("PopupBuyAutotap");
    public void ShowPopupBuyAutoUpgrade(int heroIndex) => Show("PopupAutoUpgradeHero")?.Get<PopupAutoUpgradeHero>()!.SetAutoUpgradeData(heroIndex);
}
