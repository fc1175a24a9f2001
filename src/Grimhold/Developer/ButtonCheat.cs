namespace Grimhold;

/// <summary>
/// On a button of any screen: held this long it opens the cheat panel, once for each press. Without cheats it does nothing.
/// </summary>
public sealed class ButtonCheat : Component
{
    public float _holdDuration = 1.5f;

    protected override void OnPointerDown(PointerEvent e)
    {
        if (Cheats.AreOn) CallLaterReal(_holdDuration, ShowCheatPanel);
    }

    protected override void OnPointerUp(PointerEvent e) => CancelCall(ShowCheatPanel);

    public void ShowCheatPanel() => Main.ShowCheatPanel();
}
