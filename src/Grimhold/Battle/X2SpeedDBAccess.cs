namespace Grimhold;

/// <summary>
/// The switch that lets the battle run at double speed, as long as there are seconds for it. Below it stand the ways to more of them,
/// and to more hands.
/// </summary>
public sealed class X2SpeedDBAccess() : TimeBank(GameConstant.X2SPEED_SAVE_KEY, Wish, Unlimited, resumesAfter: 1)
{
    const string Wish = "isX2Speed";

    public static X2SpeedDBAccess? instance => Scene.Single<X2SpeedDBAccess>();

    public Node btnIdleBundle, btnBuyAutoTap;

    public void X2Action() => Switch();
    public void AddX2Time(int seconds) => Add(seconds);
    public void SaveTimeX2() => Save();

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
        ShowHandsOffer();
    }

    public void ShowHandsOffer() => btnBuyAutoTap.IsOn = !IsLocked && AutotapManager.numbAutoTab < AutotapManager.MostHands;
}
