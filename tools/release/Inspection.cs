/*
 * Stops a release that must not go out. Texts runs before anything is built and looks for missing
 * translations; Run comes after a release's folder is filled and before it is packed, and reads
 * the files from disk without starting them. It goes through every file for leftovers of the
 * build, then the native libraries with their licences, then the executable, then a macOS bundle's
 * Info.plist. Processor and kind of program are read from the file headers, through CheckMachine
 * and Number. The first fault ends the run as an InvalidDataException, whose message the caller
 * prints.
 */
using System.Buffers.Binary;
using System.Text;
using System.Xml.Linq;
using Grimhold.Content;

namespace Grimhold.Tools;

/// <summary>Checks what can be told of a release without the system that it is for.</summary>
static class Inspection
{
    /// <summary>
    /// The native libraries, and words of the licence that each is under: a package may bring only those of what its library has borrowed.
    /// </summary>
    static readonly Dictionary<string, string> gameLibraries = new()
    {
        ["SDL2"] = "Sam Lantinga",
        ["openal"] = "GNU LIBRARY GENERAL PUBLIC LICENSE",
        ["SkiaSharp"] = "Copyright (c) 2011 Google Inc.",
        ["HarfBuzzSharp"] = "HarfBuzz is licensed under",
        ["e_sqlite3"] = "SQLite is Public Domain",
    };
    /// <summary>
    /// Has to stay below gameLibraries: static fields are set in the order of the text, and this
    /// one reads the other.
    /// </summary>
    static readonly Dictionary<string, string> serverLibraries = new() { ["e_sqlite3"] = gameLibraries["e_sqlite3"] };

    /// <summary>Checks the texts. Throws an InvalidDataException if a language lacks some that English has.</summary>
    public static void Texts()
    {
        // The pattern matches only a list with at least one entry, so an empty one returns here
        // and missing is set from here on.
        if (new TextCheck(Path.Combine(Workshop.Folder, "texts")).Missing is not [_, ..] missing) return;
        var all = string.Join('\n', missing.Select(one => $"{Path.GetRelativePath(Release.Root, one.File)}: {one.Message}"));
        throw new InvalidDataException($"{all}\n{missing.Count} translations are open; \"trial\" makes a release all the same");
    }

    /// <summary>Inspects a release. Throws an InvalidDataException that names the first fault.</summary>
    public static void Run(Release release)
    {
        var files = Directory.GetFiles(release.Folder, "*", SearchOption.AllDirectories);
        foreach (var file in files)
        {
            Check(!file.EndsWith(".pdb"), file, "is for debuggers only");
            // Paths of this machine help nobody and tell who built it.
            var bytes = File.ReadAllBytes(file);
            // .NET assemblies keep string literals as UTF-16, while other texts and native code
            // mostly hold UTF-8, so both forms are searched.
            foreach (var encoding in (Encoding[])[Encoding.UTF8, Encoding.Unicode])
                Check(bytes.AsSpan().IndexOf(encoding.GetBytes(Release.Root)) < 0, file, $"contains the path {Release.Root}");
        }
        var notices = files.First(file => Path.GetFileName(file) == "Notices.txt");
        var licences = File.ReadAllText(notices);
        foreach (var (library, words) in release.IsServer ? serverLibraries : gameLibraries)
        {
            // A library may be named with or without "lib", as libopenal.so or openal.dll; the
            // first file that fits is the one whose processor is checked.
            CheckMachine(release,
                files.FirstOrDefault(f => Path.GetFileName(f) is var name && (name.StartsWith(library) || name.StartsWith("lib" + library)))
                ?? throw new InvalidDataException($"{release.Folder} lacks the library {library}"));
            Check(licences.Contains(words), notices, $"lacks the licence of {library} (\"{words}\")");
        }
        CheckMachine(release, release.Executable);
        if (release.Executable.EndsWith(".exe"))
        {
            // The number at 0x3C is where the PE header starts. The subsystem lies 92 bytes
            // further: 4 of signature, 20 of file header, 68 into the optional header.
            const int window = 2, console = 3;
            var head = File.ReadAllBytes(release.Executable);
            Check(head[Number(head, 0x3C) + 92] == (release.IsServer ? console : window), release.Executable,
                "opens a console beside the game, or the server has none");
        }
        foreach (var file in files.Where(f => Path.GetFileName(f) == "Info.plist"))
        {
            // Each key of a plist is followed by its value as the next element. The loader drops
            // the white space between them, so NextNode is that value; a comment in between would
            // break the cast.
            var values = XDocument.Load(file).Descendants("key").ToDictionary(key => key.Value, key => ((XElement)key.NextNode!).Value);
            var contents = Path.GetDirectoryName(file)!;
            Check(File.Exists(Path.Combine(contents, "MacOS", values["CFBundleExecutable"])), file, "names no program of the bundle");
            Check(File.Exists(Path.Combine(contents, "Resources", values["CFBundleIconFile"] + ".icns")), file,
                "names no icon of the bundle");
        }
    }

    static void CheckMachine(Release release, string file)
    {
        bool isArm = release.System.EndsWith("arm64");
        // The file must have at least 4096 bytes, and the headers read below must lie within them.
        var head = File.ReadAllBytes(file).AsSpan(0, 4096);
        Check(release.System.Split('-')[0] switch
        {
            "linux" => head.StartsWith("\u007FELF"u8) && head[18] == (isArm ? 183 : 62),
            "win" => head.StartsWith("MZ"u8) && Number(head, Number(head, 0x3C)) == 0x4550
                && BinaryPrimitives.ReadUInt16LittleEndian(head[(Number(head, 0x3C) + 4)..]) == (isArm ? 0xAA64 : 0x8664),
            _ => MacMachines(head).Contains(isArm ? 0x100000C : 0x1000007),
        }, file, $"is not for {release.System}");
    }

    /// <summary>The processors for which a file of macOS holds code; libraries there can hold it for several.</summary>
    static List<int> MacMachines(ReadOnlySpan<byte> head)
    {
        // A file for one processor is little-endian and has its type at byte 4. One for several
        // has a big-endian header: the count ends in byte 7, and entries of 20 bytes start at byte
        // 8, each beginning with its type. The second is thus read at 28.
        const int several = unchecked((int)0xCAFEBABE), one = unchecked((int)0xFEEDFACF);
        if (Number(head, 0) == one) return [Number(head, 4)];
        List<int> all = [];
        if (BinaryPrimitives.ReadInt32BigEndian(head) == several)
            for (int i = 0; i < head[7]; i++) all.Add(BinaryPrimitives.ReadInt32BigEndian(head[(8 + i * 20)..]));
        // Empty for a file with neither mark, which then fails the check in CheckMachine.
        return all;
    }

    static int Number(ReadOnlySpan<byte> bytes, int at) => BinaryPrimitives.ReadInt32LittleEndian(bytes[at..]);

    static void Check(bool holds, string file, string fault)
    {
        if (!holds) throw new InvalidDataException($"{file} {fault}");
    }
}
