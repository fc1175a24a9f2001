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

    static string Text(string term, string language)
    {
        var program = typeof(LastWord).Assembly;
        using var file = program.GetManifestResourceStream($"{language}/host") ?? program.GetManifestResourceStream($"{English}/host")!;
        var texts = new byte[file.Length];
        file.ReadExactly(texts);
        return Json.Read<Dictionary<string, string>>(texts)[term].Replace("{0}", DataFolder.PathOf("log.txt"));
    }
}
