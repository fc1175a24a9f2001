namespace Grimhold;

/// <summary>
/// Counts the coins of a battle. They are the player's when it ends: where coins buy levels meanwhile, it shows beside them what he
/// has to spend. Coins fly to its icon, which beats when they arrive.
/// </summary>
public sealed class CoinGroup : Component
{
    const float Beat = 0.2f, BeatTime = 0.2f;

    public Image imgCoins;
    public Label _textContent, lblGain;

    bool showsPurse;
    double shown;
    Tween beat;

    protected override void OnCreated() => SetText(0);

    protected override void OnStarted()
    {
        if (Game.gamePlayType != GamePlayType.Campain || Battle is not { isTutorial: false }) return;
        showsPurse = true;
        Watch(Wallet.Changed, () => _textContent.Write($"{new ShortNumber(Player.money)}"));
        SetText(shown);
    }

    /// <summary>The place in the world to which coins fly.</summary>
    public Vector2 InWorld => Camera.Main!.ToWorld(Pointer.PixelOf(imgCoins.Node));

    public void SetText(double amount)
    {
        if (!showsPurse) _textContent.Write($"{new ShortNumber(amount)}");
        else if (amount > 0) lblGain.Write($"+{new ShortNumber(amount)}");
        if (amount > shown && !beat.IsRunning) beat = imgCoins.Node.PunchScale(Beat, BeatTime);
        shown = amount;
    }
}
