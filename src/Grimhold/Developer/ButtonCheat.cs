namespace Grimhold;

/// <summary>
/// Lets a button of any screen open the cheat panel when it is held this long, once for each press. Without cheats it does nothing.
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
