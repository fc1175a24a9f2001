/*
 * Opens the boss hunt's scene, but only while the BossHunter feature is unlocked, and its two
 * popups without that check.
 */
namespace Grimhold;

public sealed partial class MainController
{
    [Opens(BossHunterManager.LairScene)]
    public void BossHunterAction()
    {
        if (!FeatureLockData.Of("BossHunter").IsLocked) goToScecen(BossHunterManager.LairScene);
    }

    public void ShowPopupBossHunterMaxDaily() => PopupManager.Open("PopupBossHunterMaxDaily");
    public void ShowPopupBossSkills() => PopupManager.Open("PopupBossSkills");
}
