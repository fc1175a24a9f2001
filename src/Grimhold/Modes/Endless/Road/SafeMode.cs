namespace Grimhold;

/// <summary>Darkens the screen when nobody has touched it for a while, if the settings say so.</summary>
public sealed class SafeMode : Component
{
    const float After = 120;

    float mTimeCheckSafeMode;

    protected override void OnFixedStep()
    {
        mTimeCheckSafeMode = Pointer.Pressed ? 0 : mTimeCheckSafeMode + GameTime.Delta;
        if (mTimeCheckSafeMode < After) return;
        mTimeCheckSafeMode = 0;
        if (Prefs.GetInt("Auto_SafeMode", 1) == 1 && Scene.Single<PopupSaveBatteryUI>() is null) Main.ShowPopupSafeMode();
    }
}
