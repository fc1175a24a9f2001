namespace Grimhold;

/// <summary>The screen of a game that plays on by itself: dark and silent, until somebody taps.</summary>
public sealed class PopupSaveBatteryUI : Component
{
    const int Vip = 2, BannerAfter = 30;

    Camera? mainCamera;
    int frames;

    protected override void OnEnabled()
    {
        (Sounds.EffectsVolume, Sounds.MusicVolume) = (0, 0);
        frames = GameWindow.FrameRate;
        GameWindow.FrameRate = 30;
        mainCamera = Camera.Main;
        mainCamera.OrNull()?.Draws = false;
        if (Player.vipLevel < Vip) CallLaterReal(BannerAfter, EndlessBannerAds.ShowAdsOnSaveBattery);
    }

    /// <summary>Brings light and sound back, whether a tap ends the screen or the end of its scene.</summary>
    protected override void OnDisabled()
    {
        (Sounds.EffectsVolume, Sounds.MusicVolume) = (1, 1);
        GameWindow.FrameRate = frames;
        mainCamera.OrNull()?.Draws = true;
        CancelCalls();
        EndlessBannerAds.HideBannerAds();
    }

    public void DisablePopup() => this.CloseOwnPopup();
}
