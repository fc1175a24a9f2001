using Grimhold.Engine;

namespace Grimhold.Content;

/// <summary>The place where tools work: the game's content, brought up to date as they start.</summary>
static class Workshop
{
    public static string Folder { get; } = FindFolder();

    static readonly Store store = Store.Open(Path.Combine(AppContext.BaseDirectory, "rendered"));

    public static ArtFolder Art { get; } = new(Path.Combine(Folder, "art"));

    /// <summary>Brings the content up to date. Ends the program if it has faults; they are printed.</summary>
    public static void Open()
    {
        if (!new ContentBuild(Folder, store).Run(Path.Combine(AppContext.BaseDirectory, "content.index"))) Environment.Exit(1);
    }

    /// <summary>The name of a picture as the game knows it, from that or from a path: "content/art/ui/panel.svg".</summary>
    public static string NameOf(string path)
    {
        path = path.Replace('\\', '/');
        int art = path.IndexOf("content/art/");
        if (art >= 0) path = path[(art + 12)..];
        return path.Replace(".svg", "");
    }

    /// <summary>Finds a picture by its name. Pictures and figures in other colours are made when they are first asked for.</summary>
    public static PictureInfo Picture(string name)
    {
        var index = ContentFiles.Index;
        if (!index.Pictures.ContainsKey(name) && name.Contains('?'))
        {
            index.Add(ContentIndex.Read(Job.Picture(Art, name).In(store)));
            Compositions.Add(index);
        }
        return index.Pictures.GetValueOrDefault(name)
            ?? throw new ArgumentException($"there is no picture \"{name}\"{Nearest.Hint(name, index.Pictures.Keys)}");
    }

    static string FindFolder()
    {
        foreach (var start in (string[])[Directory.GetCurrentDirectory(), AppContext.BaseDirectory])
            for (var at = start; at != null; at = Path.GetDirectoryName(at))
                if (File.Exists(Path.Combine(at, "content", "art", "kit.svg"))) return Path.Combine(at, "content");
        throw new DirectoryNotFoundException("there is no content folder here or above");
    }
}
