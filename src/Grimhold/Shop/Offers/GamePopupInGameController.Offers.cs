/*
 * Opens offer popups during a battle; the auto-upgrade one needs its hero index right after
 * opening to choose its pack.
 */
namespace Grimhold;

public sealed partial class GamePopupInGameController
{
    public void ShowPopupIdleBundleAds() => Show(ShopDoors.IdleBundle);
    public void ShowPopupBuyAutotap() => Show("PopupBuyAutotap");
    public void ShowPopupBuyAutoUpgrade(int heroIndex) =>
        Show("PopupAutoUpgradeHero").Get<PopupAutoUpgradeHero>()!.SetAutoUpgradeData(heroIndex);
}
