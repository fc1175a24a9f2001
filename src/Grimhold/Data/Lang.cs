namespace Grimhold;

/// <summary>The player's language. Its texts are those of <see cref="Texts"/>, which all code asks.</summary>
public static class Lang
{
    const string Key = "save_language";

    /// <summary>The language in which texts are shown now.</summary>
    public static string curLanguage => Texts.Language;

    /// <summary>The language that the player has chosen, as the preferences keep it; before the first start the present one.</summary>
    public static string Chosen { get => Prefs.GetText(Key, curLanguage); set => Prefs.SetText(Key, value); }

    public static bool IsChosen => Prefs.GetText(Key).Length > 0;

    /// <summary>The text of a key. English stands in for what is missing, else the key itself.</summary>
    public static string getString(string key) => Texts.Get(key);

    /// <summary>Changes the language, which all labels follow at once. One that we don't have, or can't read, leaves English.</summary>
    public static void setLanguage(string language)
    {
        try { Texts.Language = TextFiles.Table(language).Count > 0 ? language : "English"; }
        catch (Exception e)
        {
            Log.Error($"the texts of \"{language}\"", e);
            Texts.Language = "English";
        }
    }
}
