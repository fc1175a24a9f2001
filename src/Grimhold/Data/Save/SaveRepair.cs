namespace Grimhold;

/// <summary>What had to be done to open the save, for the start screen to tell.</summary>
sealed class SaveRepair : Store<SaveRepair>
{
    /// <summary>
    /// What was found in the file with which the game goes on. Without a copy that file is the save itself. None if nothing was wrong.
    /// </summary>
    public SaveContent? found;

    /// <summary>The time at which the copy was made from which the game goes on.</summary>
    public DateTime? copied;

    /// <summary>Where the damaged file lies now; none if the file was missing.</summary>
    public string? oldFile;

    /// <summary>What has happened to other files beside the save, in the player's language.</summary>
    public readonly List<string> others = [];

    /// <summary>
    /// What has happened to the save and to the preferences, in the player's language; empty if nothing has. It is told once.
    /// </summary>
    public static string TakeNews()
    {
        List<string> news = [];
        if (Known is { } repair)
        {
            if (repair.copied is { } time) news.Add(Texts.Format("save_from_copy", Clock.Show(time)));
            else if (repair.found is { } found) news.Add(Texts.Get(found == SaveContent.Part ? "save_part_lost" : "save_anew"));
            if (repair.oldFile != null) news.Add(Texts.Format("damaged_file_is", DataFolder.Breakable(repair.oldFile)));
            news.AddRange(repair.others);
        }
        if (Prefs.Damaged != null)
            news.AddRange(Texts.Get("settings_anew"), Texts.Format("damaged_file_is", DataFolder.Breakable(Prefs.Damaged)));
        Forget();
        Prefs.Damaged = null;
        return string.Join('\n', news);
    }
}
