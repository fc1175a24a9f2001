namespace Grimhold;

/// <summary>The choice of a language, which counts once the button below is pressed.</summary>
public sealed class PopupChangeLanguage : Component
{
    public List<Toggle> languages;
    public Label btnChange;

    string selectLanguage = "";

    protected override void OnCreated()
    {
        selectLanguage = Lang.Chosen;
        languages.Find(l => l.Node.Name == selectLanguage)?.Value = true;
    }

    /// <summary>Picks a language. The button below answers in it at once.</summary>
    public void OnChangeLanguage(string language, bool on)
    {
        if (!on) return;
        selectLanguage = language;
        btnChange.Text = TextFiles.Find("change_language", language) ?? btnChange.Text;
    }

    public void ApplyLanguage()
    {
        Lang.Chosen = selectLanguage;
        Prefs.Save();
        if (selectLanguage != Texts.Language) Lang.setLanguage(selectLanguage);
        else Texts.Refresh();
        this.CloseOwnPopup();
    }
}
