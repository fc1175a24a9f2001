/*
 * Picks a command by the shape of the arguments and hands it on: build to ContentBuild, pack to
 * Publication, texts to TextCheck. The exit code tells a calling script the outcome: 0 for
 * success, 1 for a build that failed or texts with something left to do, 2 for arguments that
 * can't be used.
 */
using System.Globalization;

namespace Grimhold.Content;

static class Program
{
    static int Main(string[] args)
    {
        // Numbers are formatted into SVG attributes and messages, so they must not follow the
        // system's decimal comma. The default covers other threads, as pictures are rendered in
        // parallel.
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        switch (args)
        {
            case ["build", var content, var index]:
                // The store lies beside the index: "out/index" gives "out/rendered".
                return new ContentBuild(Path.GetFullPath(content),
                    Store.Open(Path.Combine(Path.GetDirectoryName(index)!, "rendered"))).Run(index) ? 0 : 1;
            case ["pack", var index, var pack, var version]:
                Publication.Write(index, pack, version);
                return 0;
            case ["texts", .. var languages]: return Texts(languages);
            default:
                Console.Error.WriteLine("""
                    build CONTENT INDEX     brings the content folder into the form that the game loads
                    pack INDEX PACK VERSION gathers it in one file, for this version of the game
                    texts [LANGUAGE...]     what translators have still to do
                    """);
                return 2;
        }
    }

    static int Texts(string[] languages)
    {
        string folder = Path.Combine(Workshop.Folder, "texts");
        // One unknown language stops the command before anything is checked; an empty list passes.
        if (languages.FirstOrDefault(language => !Directory.Exists(Path.Combine(folder, language))) is { } unknown)
        {
            Console.Error.WriteLine($"there is no folder {unknown} in content/texts");
            return 2;
        }
        var check = new TextCheck(folder, languages);
        foreach (var fault in check.Faults) Console.WriteLine(fault.For("GH005"));
        // Missing texts count as wishes, and a single wish is enough for exit code 1.
        var wishes = check.Missing.Concat(check.Wishes).ToList();
        foreach (var wish in wishes) Console.WriteLine($"{wish.File}({wish.Line}): {wish.Message}");
        Console.WriteLine($"{check.Faults.Count} faults, {wishes.Count} wishes");
        return check.Faults.Count + wishes.Count > 0 ? 1 : 0;
    }
}
