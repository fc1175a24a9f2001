using System.Reflection;
using System.Runtime.InteropServices;

namespace Grimhold;

/// <summary>
/// The files that belong beside a published program. A double click inside a ZIP folder of Windows starts it without them.
/// </summary>
static class Neighbours
{
    static readonly string[] libraries = ["SDL2", "SkiaSharp", "HarfBuzzSharp", "e_sqlite3"];

    /// <summary>What is missing or damaged; none if the game can begin.</summary>
    public static string? Fault
    {
        get
        {
            try
            {
                if (ContentFiles.Source is not null) return null; // a developer's build keeps them elsewhere
                // A new version that was unpacked over an old one by half would play by the rules of both.
                if (ContentFiles.Text(ContentFiles.Version) != $"{typeof(Neighbours).Assembly.GetName().Version}")
                    return "the content beside the program is that of another version";
                var beside = Directory.GetFiles(AppContext.BaseDirectory);
                if (Array.Find(beside, LinuxLibrary.IsCutShort) is { } torn) return $"the end of {torn} is missing";
                var names = beside.Select(Path.GetFileName).ToList();
                return libraries.FirstOrDefault(library => !names.Exists(name => name!.Contains(library))) is { } missing
                    ? $"the library {missing} is not beside the program" : null;
            }
            catch (Exception e) when (e is InvalidDataException || SafeFile.IsRefusal(e))
            {
                return $"the content beside the program can't be read: {e.Message}";
            }
        }
    }

    /// <summary>
    /// Loads all code of a published program. It would be looked for where it lay at the start, when the folder has long been moved, or a
    /// newer version unpacked over it.
    /// </summary>
    public static void LoadAll()
    {
        if (ContentFiles.Source is not null) return;
        foreach (var file in Directory.GetFiles(AppContext.BaseDirectory, "lib*")) NativeLibrary.TryLoad(file, out _);
        HashSet<string?> known = [];
        LoadFor(typeof(Neighbours).Assembly);

        void LoadFor(Assembly user)
        {
            foreach (var name in user.GetReferencedAssemblies().Where(name => known.Add(name.Name)))
                try { LoadFor(Assembly.Load(name)); }
                catch (FileNotFoundException) { } // a part of .NET that only other systems have
        }
    }
}
