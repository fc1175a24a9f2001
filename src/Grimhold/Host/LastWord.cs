namespace Grimhold;

/// <summary>Tells a player why there is no game, if he started it by a double click and sees no console.</summary>
static class LastWord
{
    /// <param name="term">Its text may name the log, {0}.</param>
    public static void Say([Names("term")] string term)
    {
        if (!Console.IsErrorRedirected) return; // a terminal has been told already
        string text;
        try { text = TextFiles.Find(term, Lang.Chosen) ?? term; }
        catch (Exception e) { text = e.Message; } // without its content the game can only say that
        GameWindow.Tell("Grimhold", text.Replace("{0}", DataFolder.PathOf("log.txt")));
    }
}
