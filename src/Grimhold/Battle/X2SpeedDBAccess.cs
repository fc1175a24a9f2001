namespace Grimhold;

/// <summary>
/// The switch that lets the battle run at double speed, as long as there are seconds for it. Below it stands the way to more.
/// </summary>
public sealed class X2SpeedDBAccess() : TimeBank(GameConstant.X2SPEED_SAVE_KEY, Wish, Unlimited, resumesAfter: 1)
{
    const string Wish = "isX2Speed";

    public static X2SpeedDBAccess? instance => Scene.Single<X2SpeedDBAccess>();

    /// <summary>The buttons for more seconds, and for more hands, which replaces the first for who needs no more.</summary>
    public Node btnIdleBundle, btnBuyAutoTap;

    public void X2Action() => Switch();
    public void AddX2Time(int seconds) => Add(seconds);
    public void SaveTimeX2() => Save();

    protected override void OnStarted()
    {
        base.OnStarted();
        ShowHandsOffer();
    }

    protected override bool IsAtWork => GameTime.Scale > 1;

    protected override void Work(bool isOn)
    {
        if (isOn) BattleSpeed.Ask(Wish, 2);
        else BattleSpeed.Drop(Wish);
    }

    protected override void Show()
    {
        base.Show();
        btnIdleBundle.IsOn = !IsLocked && !IsUnlimited;
    }

    public void ShowHandsOffer() => btnBuyAutoTap.IsOn = IsUnlimited && AutotapManager.numbAutoTab < AutotapManager.MostHands;
}
