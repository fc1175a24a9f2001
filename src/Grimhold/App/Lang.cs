namespace Grimhold;

/// The texts of the language that the player has chosen.
public static class Lang
{
    public static string curLanguage => Texts.Language;

    /// English stands in for what is missing, else the key itself.
    public static string getString(string key) => Texts.Get(key);

    /// Labels follow at once. A language that we don't have, or whose texts can't be read, leaves English.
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
