namespace Grimhold;

/// <summary>
/// Tells a player why there is no game, if he started it by a double click and sees no console. Its texts lie in the program itself,
/// for what is missing may be all that belongs beside it.
/// </summary>
static class LastWord
{
    const string English = "en";

    /// <param name="term">Its text may name the log, {0}.</param>
    public static void Say([Names("term")] string term)
    {
        if (!Console.IsErrorRedirected) return; // a terminal has been told already
        var language = Lang.IsChosen ? TextFiles.Folders.GetValueOrDefault(Lang.Chosen, English) : SystemLanguage.Name;
        SystemBox.Show("Grimhold", Text(term, language), Text(term, English));
    }

    static string Text(string term, string language) =>
        (Find(term, language) ?? Find(term, English)!).Replace("{0}", DataFolder.PathOf("log.txt"));

    /// <summary>Finds a text; none where it is still to be translated.</summary>
    static string? Find(string term, string language)
    {
        using var file = typeof(LastWord).Assembly.GetManifestResourceStream($"{language}/host");
        if (file is null) return null;
        var texts = new byte[file.Length];
        file.ReadExactly(texts);
        return Json.Read<Dictionary<string, string>>(texts).GetValueOrDefault(term);
    }
}
