namespace Grimhold;

/// <summary>
/// The row of a hero in battle: this part of it sees to levels that come by themselves, bought for good, one place after the other, or for
/// the first place by the minute.
/// </summary>
public sealed partial class HeroIngameCellUI
{
    public Node autoUpgradeObj, timeRemainUpgradeObj;
    public Toggle autoUpgrade;
    /// <summary>The labels of the switch: what it is for, and in the same place the time that it still runs.</summary>
    public Label lblAuto, lblTimeRemain;

    string AutoKey => $"Auto_update_{heroIndex}";
    bool IsBought => IsBoughtFor(heroIndex);
    int FreeSeconds => heroIndex == 0 ? AutoUpdateDBAssetData.GetTimeAutoUpgrade(0) : 0;

    static bool IsBoughtFor(int heroIndex) => AutoUpdateDBAssetData.GetAutoUpgradeStatus(heroIndex) == 1;

    /// <summary>Buys a level by itself. It stops quietly where a press would tell why not.</summary>
    public void AutoUpgradeHero() => Upgrade(isSilent: true);

    /// <summary>Shows the switch where it can be had. The first time it also begins what was left on.</summary>
    public void CheckAutoUpdate(bool isFirstTime)
    {
        bool isReady = IsBought || FreeSeconds > 0;
        autoUpgradeObj.IsOn = IsOwned && (isReady || heroIndex == 0 || IsBoughtFor(heroIndex - 1));
        if (!IsOwned) return; // he has no levels to buy, and no time runs out for him
        timeRemainUpgradeObj.IsOn = !IsBought && FreeSeconds > 0;
        lblAuto.Node.IsOn = !timeRemainUpgradeObj.IsOn;
        lblTimeRemain.Text = OstrelHelper.ForMatTimeCounterPVPSeason(FreeSeconds);
        if (!isReady) SetAutoUpgrade(false);
        else
        {
            bool isOn = Prefs.GetInt(AutoKey) == 1;
            autoUpgrade.SetSilently(isOn);
            if (isOn && isFirstTime) AutoUpgradeHeroManager.instance?.HeroAutoUpgrade(heroIndex, lblTimeRemain, true);
        }
    }

    public void AutoUpgradeAction()
    {
        bool isOn = Prefs.GetInt(AutoKey) == 0;
        if (!IsBought && FreeSeconds < 1)
        {
            autoUpgrade.SetSilently(false);
            AutoUpgradeRefused.Raise(heroIndex);
            return;
        }
        SetAutoUpgrade(isOn);
        AutoUpgradeHeroManager.instance?.HeroAutoUpgrade(heroIndex, lblTimeRemain, isOn);
    }

    public void SetAutoUpgrade(bool isOn)
    {
        Prefs.SetInt(AutoKey, isOn ? 1 : 0);
        Prefs.Save();
        autoUpgrade.SetSilently(isOn);
    }
}
