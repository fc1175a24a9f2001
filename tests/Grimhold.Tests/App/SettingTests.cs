/*
 * Works the settings popup as a player would: its switches, the choice of a language and the
 * support page. Open and Tap play a moment after each step so that the popup can react, and the
 * results are read from the toggles, the managers, Prefs and Device. Restarting or opening the
 * popup again shows what was really stored.
 */
namespace Grimhold.Tests;

public class SettingTests : AppTest
{
    static void Open()
    {
        Main.ShowPopupSettings();
        Play(0.3);
    }

    static void Tap(string name)
    {
        Pointer.Tap(Scene.Find(name)!);
        Play(0.2);
    }

    static string[] Switches =>
        ["tgSound", "tgMusic", "lblShowTextDamage", "toggleFrameRate", "tgSnowEffect", "tgSafeMode", "tgAdsAsPayment"];
    /// <summary>
    /// The values come in the order of Switches, which the test of the switches relies on when it
    /// compares by index.
    /// </summary>
    static bool[] Shown => [.. Switches.Select(name => Scene.Find(name)!.GetBelow<Toggle>()!.Value)];

    [Fact]
    public void EverySwitchIsItsOwnAndSurvivesARestart()
    {
        Open();
        bool[] before = Shown;
        for (int i = 0; i < Switches.Length; i++)
        {
            Pointer.Tap(Scene.Find(Switches[i])!.GetBelow<Toggle>()!.Node);
            Play(0.1);
            // After the tap on switch i, those from 0 to i are turned and the later ones are as
            // before. A toggle that moved another's setting would break this.
            Assert.Equal(before.Select((on, k) => k <= i ? !on : on), Shown);
        }
        Assert.Equal((false, false, 30),
            (SoundManager.GetInstance().isPlaySound, SoundManager.GetInstance().isPlayMusic, GameWindow.FrameRate));
        StartAgain(Clock.Now);
        Open();
        Assert.Equal(before.Select(on => !on), Shown);
        Assert.Equal(30, GameWindow.FrameRate);
        // The frame rate belongs to the window and not to the world of this test, so it is put
        // back for whoever comes next.
        GameWindow.FrameRate = 60;
    }

    [Fact]
    public void SwitchingTheSoundOnClicksAndOffDoesNot()
    {
        Open();
        // Counted after opening, so that only the taps below make a difference.
        int before = Clicks();
        Pointer.Tap(Scene.Find("tgSound")!.GetBelow<Toggle>()!.Node);
        Play(0.1);
        Assert.Equal(before, Clicks());
        Pointer.Tap(Scene.Find("tgSound")!.GetBelow<Toggle>()!.Node);
        Play(0.1);
        Assert.Equal(before + 1, Clicks());

        static int Clicks() => Sounds.Played.Count(name => name == SoundManager.ButtonClick);
    }

    [Fact]
    public void ALanguageCountsOnceItIsConfirmed()
    {
        Start();
        Open();
        Scene.Single<SettingController>()!.ShowPopupLanguage();
        Play(0.3);
        Tap("French");
        // A tap on a language only previews it on the button; the spoken language stays until
        // btnChange is pressed.
        Assert.Equal(("English", "Changer"), (Texts.Language, Scene.Single<PopupChangeLanguage>()!.btnChange.Text));
        PressBack(); // the settings stay open
        Play(0.3);
        Assert.Equal(("PopupSystemsSettings", "English"), (OpenPopups(), Prefs.GetText("save_language")));

        Scene.Single<SettingController>()!.ShowPopupLanguage();
        Play(0.3);
        Tap("Brazilians");
        Tap("btnChange");
        Assert.Equal(("PopupSystemsSettings", "Brazilians", "Português (Brasil)", "ui/flag_brazilians"),
            (OpenPopups(), Prefs.GetText("save_language"), Scene.Single<SettingController>()!.lblLanguage.Text,
                Scene.Single<SettingController>()!.imgCountry.Sprite!.Name));
        Assert.Equal("Ajustes", Scene.Find("lblTitle")!.Get<Label>()!.Text);
    }

    [Fact]
    public void TheSupportLearnsWhoAsksAndPagesWithoutAnAddressAreHidden()
    {
        Open();
        Assert.Null(Scene.Find("help"));
        PressBack();
        Play(0.3);
        File.WriteAllText(DataFolder.PathOf("services.json"), """{ "address": "play.example.org", "signingKey": "a", "formKey": "b" }""");
        // The settings have been read already, so the new file counts only after they are
        // forgotten.
        ServiceSettings.Forget();
        var hash = System.Security.Cryptography.SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(Device.Id));
        // The support gets the first 16 hex digits of the hash, which are 8 bytes, and not the
        // device's id itself.
        var id = Convert.ToHexStringLower(hash)[..16];
        Open();
        Tap("btnSupport");
        Assert.Equal($"https://play.example.org/GameService2/Support.jsp?deviceId={id}&clientType=1&deviceName="
            + $"{Uri.EscapeDataString(Device.Name)}", Device.LastPage);
        Assert.Null(Scene.Find("btnTerms"));
        Tap("btnCopy");
        Assert.Equal($"ID: {id}", Device.Clipboard);
    }
}
