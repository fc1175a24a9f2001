namespace Grimhold;

/// <summary>The page of the free gifts: coins for the campaign and, once its road is open, tokens for the endless mode.</summary>
public sealed class FreeStuffListControl : Component
{
    public Node freeStuffCoins, freeStuffToken, modes, lblCoins;
    public Toggle tgToken;

    protected override void OnStarted()
    {
        FreeStuffWaiting.NoteSeen();
        modes.IsOn = !FeatureLockData.Of("TabEndless").IsLocked;
        lblCoins.IsOn = !modes.IsOn;
        if (Game.gamePlayType == GamePlayType.EndLess) tgToken.Value = true;
    }

    public void ShowTokens(bool isOn) => (freeStuffCoins.IsOn, freeStuffToken.IsOn) = (!isOn, isOn);
}
