/*
 * Switches between the two wheel popups: opening either first hides the other, if that is kept.
 */
namespace Grimhold;

public sealed partial class MainController
{
    const string Wheel = "PopupLuckySpin", GoldWheel = "PopupLuckySpinGold";

    [Opens(Wheel)]
    public void ShowPopupLuckySpin() => OpenSpin(Wheel, GoldWheel);

    public void ShowPopupLuckySpinGold() => OpenSpin(GoldWheel, Wheel);

    /// <summary>
    /// Null unless the popup is open; GoldenSpinRule then shows the prize without a turn.
    /// </summary>
    internal GoldenWheelUI? OpenGoldenWheel => PopupManager.Kept(GoldWheel) is { IsOpen: true } popup ? popup.Get<GoldenWheelUI>() : null;

    static void OpenSpin(string spin, string other)
    {
        PopupManager.Kept(other)?.HidePopup();
        PopupManager.OpenKept(spin);
    }
}
