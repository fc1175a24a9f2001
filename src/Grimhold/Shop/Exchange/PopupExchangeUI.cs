namespace Grimhold;

/// <summary>Round the offers of the exchange: the player's gems, and stamina for an ad where stages cost some.</summary>
public sealed class PopupExchangeUI : Component
{
    const int Stamina = 20;

    public BalanceUI gems;
    public Node staminaObj;

    protected override void OnEnabled()
    {
        gems.Show(Currency.Gems);
        staminaObj.IsOn = Remote.staminaEnable;
    }

    public void StaminaAdsAction() => MaxMediationHelper.ShowRewaredAd(null, static () =>
    {
        Player.IncreaseStamina(Stamina, CurrencyDestination.Others);
        Save.SavePlayerData();
        Main.ShowAlertAutoHide($"+{Stamina} {Texts.Get("stamina")}");
    });
}
