namespace Grimhold;

/// <summary>The popup of the exchange. Below its offers there is stamina for an ad, where stages cost some.</summary>
public sealed class PopupExchangeUI : Component
{
    const int Stamina = 20;

    public Node staminaObj, research, tokens;

    /// <summary>Nobody pays for what he can't use yet: later his gems fetch far more of it.</summary>
    protected override void OnEnabled()
    {
        staminaObj.IsOn = Remote.staminaEnable;
        research.IsOn = !FeatureLockData.Of("TabUpgrade").IsLocked;
        tokens.IsOn = !FeatureLockData.Of("TabEndless").IsLocked;
    }

    public void StaminaAdsAction() => MaxMediationHelper.ShowRewaredAd(null, static () =>
    {
        Player.IncreaseStamina(Stamina, CurrencyDestination.Others);
        Save.SavePlayerData();
        Main.ShowAlertAutoHide($"+{Stamina} {Texts.Get("stamina")}");
    });
}
