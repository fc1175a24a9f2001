namespace Grimhold;

/// <summary>Counts the coins of a battle. Coins fly to its icon, which beats when they arrive.</summary>
public sealed class CoinGroup : Component
{
    const float Beat = 0.2f, BeatTime = 0.2f;

    public Image imgCoins;
    public Label _textContent;

    double shown;
    Tween beat;

    protected override void OnCreated() => SetText(0);

    /// <summary>Where coins fly to.</summary>
    public Vector2 InWorld => Camera.Main!.ToWorld(Pointer.PixelOf(imgCoins.Node));

    public void SetText(double amount)
    {
        _textContent.Write($"{new ShortNumber(amount)}");
        if (amount > shown && !beat.IsRunning) beat = imgCoins.Node.PunchScale(Beat, BeatTime);
        shown = amount;
    }

    public void SetMoney(double amount) => SetText(amount);
}
