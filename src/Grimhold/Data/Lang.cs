namespace Grimhold;

/// <summary>The texts of the language that the player has chosen.</summary>
public static class Lang
{
    public static string curLanguage => Texts.Language;

    /// <summary>The text of a key in the player's language. English stands in for what is missing, else the key itself.</summary>
    public static string getString(string key) => Texts.Get(key);

    /// <summary>
    /// Chooses the language, which all labels follow at once. One that we don't have, or whose texts can't be read, leaves English.
    /// </summary>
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
