namespace Grimhold;

/// <summary>The popup of the settings. Each switch is stored and works at once.</summary>
public sealed class SettingController : Component
{
    public Toggle tgSound, tgMusic, lblShowTextDamage, toggleFrameRate, tgFullScreen, tgSnowEffect, tgSafeMode, tgAdsAsPayment;
    public Image imgCountry;
    public Label lblLanguage, txtVersion, txtDevice;

    /// <summary>The buttons for the pages about the game; those without an address are hidden.</summary>
    public Node help, btnSupport, btnCommunity, btnNews, btnTerms;

    /// <summary>The buttons that are there only at home: elsewhere the save is in use, or not read yet.</summary>
    public Node btnReset, btnAccount;

    static Addresses Pages => Definitions.Get<Addresses>();

    protected override void OnCreated()
    {
        tgSound.IsSilent = true; // it answers by its new state
        tgSound.SetSilently(SoundManager.GetInstance().isPlaySound);
        tgMusic.SetSilently(SoundManager.GetInstance().isPlayMusic);
        (Toggle, string)[] switches =
        [
            (lblShowTextDamage, PlayerPreferDefined.SHOW_DAMAGE), (toggleFrameRate, PlayerPreferDefined.HIGH_FRAME_RATE),
            (tgSnowEffect, "Snow_FX"), (tgSafeMode, "Auto_SafeMode")
        ];
        foreach (var (toggle, key) in switches)
            toggle.SetSilently(Prefs.GetInt(key, 1) == 1);
        tgAdsAsPayment.SetSilently(MaxMediationHelper.PaysAtOnce);
        Watch(GameWindow.FullScreenChanged, () => tgFullScreen.SetSilently(GameWindow.Now is { IsFullScreen: true }));
        btnSupport.IsOn = ServiceSettings.GetInstance().Address is not null;
        btnCommunity.IsOn = Pages.community.Length > 0;
        btnNews.IsOn = Pages.socialPage.Length > 0;
        btnTerms.IsOn = Pages.termsOfUse.Length > 0;
        btnReset.IsOn = btnAccount.IsOn = HomeController.instance is not null;
        help.IsOn = help.Children.Any(button => button.IsOn);
        Texts.Changed += ShowTexts;
        ShowTexts();
    }

    protected override void OnDestroyed() => Texts.Changed -= ShowTexts;

    void ShowTexts()
    {
        var language = Lang.Chosen;
        imgCountry.Sprite = Sprites.Get($"ui/flag_{language.ToLowerInvariant()}");
        lblLanguage.Text = Texts.Get($"language_{language}");
        txtVersion.Text = Texts.Format("version", GameVersion.Number);
        txtDevice.Text = Texts.Format("player_id", GameServer.PublicId);
    }

    static void Store(string key, bool on)
    {
        Prefs.SetInt(key, on ? 1 : 0);
        Prefs.Save();
    }

    // ---------------------------------------------------------------- switches

    /// <summary>Switches the sounds. The switch itself clicks if sounds are heard now.</summary>
    public void OnChangeSound(bool on)
    {
        SoundManager.GetInstance().isPlaySound = on;
        Store("sound_enabled", on);
        SoundManager.GetInstance().PlayButtonClick();
    }

    public void OnChangeMusic(bool on)
    {
        SoundManager.GetInstance().isPlayMusic = on;
        Store("music_enabled", on);
        SoundManager.GetInstance().PlayBgMusic();
    }

    public void OnChangeShowDamage(bool on) => Store(PlayerPreferDefined.SHOW_DAMAGE, on);

    public void OnToggleFrameRateChanged(bool on)
    {
        Store(PlayerPreferDefined.HIGH_FRAME_RATE, on);
        GameWindow.FrameRate = on ? 60 : 30;
    }

    public void OnChangeFullScreen(bool on) => GameWindow.Now?.IsFullScreen = on;

    public void OnChangeSnow(bool on)
    {
        Store("Snow_FX", on);
        foreach (var snow in Scene.All<Snow>()) snow.Follow();
    }

    public void OnChangeSafeMode(bool on) => Store("Auto_SafeMode", on);

    public void OnChangeAdsAsPayment(bool on)
    {
        MaxMediationHelper.PaysAtOnce = on;
        Prefs.Save();
    }

    // ---------------------------------------------------------------- the rest

    public void ShowPopupLanguage() => PopupManager.Open("PopupChangeLanguage");
    public void AccountAction() => Main.ShowPopupProfile();

    public void ResetAction() =>
        Main.ShowPopupConfirm("", Texts.Get("reset_game_text"), Texts.Get("reset_game"), static () => HomeController.instance?.ResetData(),
            loses: true);

    /// <summary>Opens a page: 1 the social page, 2 the community, 3 the support of the game server, 4 the terms of use.</summary>
    public void SupportAction(int action)
    {
        var page = action switch
        {
            1 => Pages.socialPage,
            2 => Pages.community,
            3 => $"{ServiceSettings.GetInstance().Address}GameService2/Support.jsp?deviceId={GameServer.PublicId}&clientType=1&deviceName="
                + Uri.EscapeDataString(Device.Name),
            4 => Pages.termsOfUse,
            _ => ""
        };
        if (page.Length > 0) Device.OpenPage(page);
    }

    /// <summary>Copies the device's id, for a message to the support.</summary>
    public void DeviceIDClick()
    {
        Device.Clipboard = $"ID: {GameServer.PublicId}";
        txtDevice.Tint = Color.Red;
        Main.ShowAlertAutoHide(Texts.Get("copied"));
    }
}
