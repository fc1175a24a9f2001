/*
 * Builds the text of Notices.txt from the list of libraries that the build leaves in its
 * deps.json. Each package is looked up in the package folders, its licence files are gathered by
 * OfPackage, and those of the fonts are added if a folder for them is given. Equal texts are then
 * printed once, under the names of all their owners. The queries are lazy, so files are read, and
 * a missing licence is noticed, only while Of groups them.
 */
using System.Text;
using System.Text.Json;
using System.Xml.Linq;

namespace Grimhold.Tools;

/// <summary>
/// Collects the licences of everything in a release, as the packages bring them. Some packages only name theirs; its text then lies
/// in the folder licenses. One without any stops the release.
/// </summary>
static class Notices
{
    /// <summary>
    /// The licences that a package leaves out: it brings those of parts that the library has borrowed, but not the library's own.
    /// </summary>
    static readonly Dictionary<string, string> main = new() { ["MonoGame.Library.OpenAL"] = "LGPL-2.0" };

    public static string Of(string dependencies, IEnumerable<string> packageFolders, string? fonts)
    {
        // Names look like "Name/1.2.3". Projects are left out by their type, and the prefix of
        // runtime packs goes, since their folders lack it.
        var libraries = JsonDocument.Parse(File.ReadAllBytes(dependencies)).RootElement.GetProperty("libraries").EnumerateObject()
            .Where(library => library.Value.GetProperty("type").GetString() is "package" or "runtimepack")
            .Select(library => library.Name.Replace("runtimepack.", ""));
        var all = libraries.SelectMany(name => OfPackage(name, packageFolders)).Concat(fonts is null ? [] : OfFonts(fonts));
        var text = new StringBuilder("Grimhold contains the work of others. "
            + "These are their names, and the licences under which they gave it.\n");
        foreach (var same in all.GroupBy(one => one.Text, one => one.Owner))
            text.Append($"\n\n{new string('=', 100)}\n{string.Join('\n', same)}\n{new string('=', 100)}\n\n{same.Key}\n");
        return text.ToString();
    }

    static IEnumerable<(string Owner, string Text)> OfPackage(string name, IEnumerable<string> packageFolders)
    {
        // Package folders are laid out as name/version in lower case, so the slash in the name
        // already makes the path. The first folder that has it wins.
        var folder = packageFolders.Select(packages => Path.Combine(packages, name.ToLowerInvariant())).FirstOrDefault(Directory.Exists)
            ?? throw new InvalidDataException($"{name} is in no package folder, so its licence is unknown");
        // Looked up by local name, because the XML namespace differs between nuspec files.
        var about = XDocument.Load(Directory.GetFiles(folder, "*.nuspec").Single())
            .Descendants().ToLookup(e => e.Name.LocalName, e => e.Value);
        var owner = $"{name.Replace('/', ' ')}, {about["copyright"].Concat(about["authors"]).First(text => text.Length > 0)}";
        var files = Directory.GetFiles(folder)
            .Where(file => Path.GetFileName(file).ToUpperInvariant() is var f && (f.StartsWith("LICENSE") || f.Contains("NOTICE")))
            .Order().ToList();
        // A NOTICE alone is no licence. The one that the nuspec names is then added, so "MIT"
        // leads to licenses/MIT.txt; without a name the path leads to no licence, and the check
        // below throws.
        if (!files.Exists(file => Path.GetFileName(file).StartsWith("LICENSE", StringComparison.OrdinalIgnoreCase)))
            files.Add(Text(about["license"].FirstOrDefault()));
        if (main.GetValueOrDefault(name.Split('/')[0]) is { } own) files.Insert(0, Text(own));
        return files.Select(file =>
            File.Exists(file) ? (owner, Read(file)) : throw new InvalidDataException($"{name} brings no licence, and there is no {file}"));
    }

    static string Text(string? licence) => Path.Combine(Release.Source, "licenses", licence + ".txt");

    /// <summary>
    /// Each font needs its text beside it: A.ttf goes with A.LICENSE.txt, and a missing one ends
    /// the release with an IOException.
    /// </summary>
    static IEnumerable<(string Owner, string Text)> OfFonts(string folder) => Directory.GetFiles(folder, "*.ttf").Order()
        .Select(font => ($"The font {Path.GetFileName(font)}", Read(Path.ChangeExtension(font, ".LICENSE.txt"))));

    /// <summary>
    /// Evens out line ends and outer white space, so that the same licence from two packages falls
    /// into one group.
    /// </summary>
    static string Read(string file) => File.ReadAllText(file).ReplaceLineEndings("\n").Trim();
}
