namespace Grimhold;

/// <summary>The popup of the exchange. Below its offers there is stamina for an ad, where stages cost some.</summary>
public sealed class PopupExchangeUI : Component
{
    const int Stamina = 20;

    public Node staminaObj;

    protected override void OnEnabled() => staminaObj.IsOn = Remote.staminaEnable;

    public void StaminaAdsAction() => MaxMediationHelper.ShowRewaredAd(null, static () =>
    {
        Player.IncreaseStamina(Stamina, CurrencyDestination.Others);
        Save.SavePlayerData();
        Main.ShowAlertAutoHide($"+{Stamina} {Texts.Get("stamina")}");
    });
}
