using Microsoft.Win32.SafeHandles;

namespace Grimhold.Engine;

/// <summary>
/// The files shipped with the game, by their path below the content folder with ending: "data/gameCastle.json",
/// "texts/en/app.json", "art/clips/walker.txt", "fonts/title.ttf", "templates/PopupWin.xml". What the build makes lies beside them:
/// "sounds/explosion~2.sound", "Level/Level_3_8.txt". Works without a window and from any thread.
/// </summary>
public static class ContentFiles
{
    /// <summary>The file in a published game that tells for which version of the program its content was made.</summary>
    public const string Version = "version";

    static Lazy<ContentIndex> index = new(Load);
    static (string File, SafeFileHandle Handle) held;

    internal static ContentIndex Index => index.Value;

    /// <summary>
    /// The content folder that a developer build was made from; its files are read as they are now. None in a published game.
    /// </summary>
    public static string? Source => Index.Source;

    public static bool Exists(string path) => Index.Files.ContainsKey(path);

    public static byte[]? Bytes(string path) => Index.Files.TryGetValue(path, out var place) ? place.Read() : null;

    public static string? Text(string path) => Bytes(path) is { } text ? Decode(text) : null;

    /// <summary>Turns bytes into text, without the mark with which some editors begin a file.</summary>
    internal static string Decode(ReadOnlySpan<byte> text) =>
        System.Text.Encoding.UTF8.GetString(text.StartsWith("\uFEFF"u8) ? text[3..] : text);

    /// <summary>The paths of all files below a folder, in alphabetical order.</summary>
    public static IEnumerable<string> List(string folder) =>
        Index.Files.Keys.Where(p => p.Length > folder.Length && p[folder.Length] == '/' && p.StartsWith(folder, StringComparison.Ordinal))
            .Order(StringComparer.Ordinal);

    /// <summary>Forgets the index, as the build has made a new one.</summary>
    internal static void Forget() => index = new(Load);

    static ContentIndex Load()
    {
        // The second is where a bundle of macOS keeps what is not code.
        foreach (var name in (string[])["content.pack", "../Resources/content.pack", "content.index"])
        {
            var file = Path.Combine(AppContext.BaseDirectory, name);
            if (!File.Exists(file)) continue;
            var found = ContentIndex.Read(file);
            if (found.Source is null) held = (file, File.OpenHandle(file));
            return found;
        }
        throw new FileNotFoundException($"no content beside the program in {AppContext.BaseDirectory}");
    }

    /// <summary>
    /// Opens a file of the content. That of a published game stays open while it runs: so it may be moved, and a new version put in its
    /// place. Who reads it has a position of his own.
    /// </summary>
    internal static FileStream Open(string file) => file == held.File
        ? new(new SafeFileHandle(held.Handle.DangerousGetHandle(), ownsHandle: false), FileAccess.Read, bufferSize: 0)
        : new(file, FileMode.Open, FileAccess.Read, FileShare.Read, bufferSize: 0);
}
