/*
 * Makes one release from start to end: the constructor fixes the paths, and Make empties the
 * folder, publishes the program into it, adds notices, icons and notes, has Inspection check the
 * result and Archive pack it. The steps build on each other, as notices and version are read from
 * what publishing leaves in the obj folder. Failures come out as exceptions, and nothing is packed
 * before the inspection has passed.
 */
using System.Diagnostics;
using System.Reflection;
using System.Text.Json;
using Grimhold.Content;

namespace Grimhold.Tools;

/// <summary>
/// The game or its server for one system, with everything that it needs to run there. On macOS the game is a bundle: code in
/// one folder, all else in another, as signing it wants.
/// </summary>
sealed class Release
{
    public static readonly string[] Systems = ["linux-x64", "linux-arm64", "win-x64", "win-arm64", "osx-x64", "osx-arm64"];

    public static string Root { get; } = Path.GetDirectoryName(Workshop.Folder)!;
    public static string Source { get; } = Path.Combine(Root, "tools", "release");

    readonly string program, code, data;

    public Release(bool isServer, string system)
    {
        IsServer = isServer;
        System = system;
        program = isServer ? "Grimhold.Server" : "Grimhold";
        Folder = Path.Combine(Root, "artifacts", "release", $"{program}-{system}");
        // Code and data share one folder except for the game on macOS, so other methods can write
        // to either without asking for the system.
        code = data = Folder;
        if (isServer || !system.StartsWith("osx")) return;
        code = Path.Combine(Folder, "Grimhold.app", "Contents", "MacOS");
        data = Path.Combine(Folder, "Grimhold.app", "Contents", "Resources");
    }

    public bool IsServer { get; }
    public string System { get; }
    public string Folder { get; }
    public string Executable => Path.Combine(code, program + (System.StartsWith("win") ? ".exe" : ""));

    public void Make()
    {
        // Files of an earlier run would otherwise be inspected and packed with the new ones.
        if (Directory.Exists(Folder)) Directory.Delete(Folder, recursive: true);
        Directory.CreateDirectory(data);
        Publish();
        // Must come before the inspection, which refuses every .pdb.
        foreach (var symbols in Directory.GetFiles(code, "*.pdb")) File.Delete(symbols); // of native libraries: 116 MB on Windows
        File.WriteAllText(Path.Combine(data, "Notices.txt"),
            Notices.Of(Built("deps.json"), PackageFolders(), IsServer ? null : Path.Combine(Workshop.Folder, "fonts")));
        if (!IsServer) AddWhatTheSystemShows();
        Inspection.Run(this);
        // Comes after the last change to the folder, since the archive takes the files as they lie
        // there.
        var archive = Archive.Write(this);
        long size = Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories).Sum(file => new FileInfo(file).Length);
        Console.WriteLine($"{Folder}: {size / 1e6:0} MB, {Path.GetFileName(archive)} {new FileInfo(archive).Length / 1e6:0} MB");
    }

    void Publish()
    {
        List<string> arguments = ["publish", Path.Combine(Root, "src", program), "-c", "Release", "-r", System, "-o", code, "--nologo",
            "-v", "quiet"];
        if (!IsServer && System.StartsWith("win"))
        {
            // Lies beside the release folder, not in it, so it is not packed. Its folder exists
            // because Make has created the release folder below it.
            var icon = Path.Combine(Path.GetDirectoryName(Folder)!, "Grimhold.ico");
            File.WriteAllBytes(icon, AppIcon.Windows());
            arguments.Add($"-p:ApplicationIcon={icon}");
        }
        using var publish = Process.Start("dotnet", arguments);
        publish.WaitForExit();
        // The output of dotnet goes to the same console, so the message needs to tell only which
        // program and system failed.
        if (publish.ExitCode != 0) throw new InvalidDataException($"{program} could not be published for {System}");
    }

    /// <summary>The path of a file that the build has left beside the program's code.</summary>
    string Built(string ending) => Path.Combine(Root, "src", program, "obj", "Release", "net10.0", System, $"{program}.{ending}");

    /// <summary>
    /// The keys of packageFolders are the paths themselves; their values are not needed.
    /// </summary>
    IEnumerable<string> PackageFolders() =>
        JsonDocument.Parse(File.ReadAllBytes(Path.Combine(Root, "src", program, "obj", "project.assets.json")))
        .RootElement.GetProperty("packageFolders").EnumerateObject().Select(folder => folder.Name);

    void AddWhatTheSystemShows()
    {
        var version = AssemblyName.GetAssemblyName(Built("dll")).Version!.ToString(3);
        File.WriteAllText(Path.Combine(Folder, "Read me.txt"), Note.Of(System, version));
        if (System.StartsWith("linux"))
        {
            File.WriteAllBytes(Path.Combine(data, "Grimhold.png"), AppIcon.Png(256));
            File.Copy(Path.Combine(Source, "add-to-menu.sh"), Path.Combine(data, "add-to-menu.sh"));
        }
        else if (System.StartsWith("osx"))
        {
            File.WriteAllBytes(Path.Combine(data, "Grimhold.icns"), AppIcon.Mac());
            // Publishing puts the pack beside the code, but in a bundle it belongs with the
            // resources. It is moved, so only one copy is packed.
            File.Move(Path.Combine(code, "content.pack"), Path.Combine(data, "content.pack"));
            File.WriteAllText(Path.Combine(data, "..", "Info.plist"),
                File.ReadAllText(Path.Combine(Source, "Info.plist")).Replace("VERSION", version));
        }
    }
}
