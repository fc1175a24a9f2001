namespace Grimhold.Engine;

/// <summary>
/// Finds templates: scenes, popups, widgets, units and effects, one small text file each. A file becomes a tree in no scene, once;
/// whatever appears in the game is a copy of it. content/templates/README.md describes the language.
/// </summary>
public static class Templates
{
    static readonly Dictionary<string, string> paths = [];
    static readonly Dictionary<string, TemplateFile?> files = [];
    static readonly Dictionary<string, Node> trees = [];
    static ITemplateSource? source;

    static Templates() => World.Reset += () => Changed = null;

    /// <summary>Where the files of templates come from: the content folder, unless a test brings its own.</summary>
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public static ITemplateSource Source
    {
        get => source ??= ContentFiles.Source is { } folder ? new TemplateFolder(Path.Combine(folder, "templates"))
            : new ShippedTemplates();
        set
        {
            source = value;
            Forget();
        }
    }

    /// <summary>Hears of everything wrong in templates; by default it is logged, and the game goes on with the rest.</summary>
    public static Action<ContentFault>? Faults { get; set; }

    /// <summary>Raised when a template was changed on disk: what shows it can show it anew.</summary>
    public static event Action<string>? Changed;

    /// <summary>The number of changes on disk up to now, by which whoever keeps a copy can tell whether it is still up to date.</summary>
    public static int Version { get; private set; }

    /// <summary>The names of all templates, in alphabetical order.</summary>
    public static IReadOnlyCollection<string> Names
    {
        get
        {
            FindPaths();
            return paths.Keys;
        }
    }

    /// <summary>The names of the templates in a folder: "popups", "units/enemies".</summary>
    public static IEnumerable<string> In(string folder) => Names.Where(n => FolderOf(n).StartsWith(folder + "/"));

    /// <summary>The folder of a template: "popups/" for "PopupWin".</summary>
    public static string FolderOf(string name) => PathOf(name) is { } path ? path[..(path.LastIndexOf('/') + 1)] : "";

    /// <summary>The template of this name; copy it, don't change it.</summary>
    public static Node Get([Names("template")] string name) =>
        Find(name) ?? throw new KeyNotFoundException($"there is no template \"{name}\"{Nearest.Hint(name, Names)}");

    /// <summary>The component of this type in the template that is named like it.</summary>
    public static T Get<T>() where T : Component => Get<T>(typeof(T).Name);

    public static T Get<T>([Names("template")] string name) where T : Component =>
        Get(name).GetBelow<T>(inactive: true) ?? throw new KeyNotFoundException($"the template \"{name}\" has no {typeof(T).Name}");

    public static bool Exists([Names("template")] string name) => PathOf(name) != null;

    public static Node? Find([Names("template")] string name)
    {
        if (trees.TryGetValue(name, out var tree)) return tree;
        if (FileOf(name) is not { } file) return null;
        var builder = new TemplateBuilder(file);
        builder.Build();
        trees[name] = builder.Root; // known before its references are looked up: two templates may name each other
        builder.Bind();
        return builder.Root;
    }

    /// <summary>A new tree of a scene, for Scenes.Source.</summary>
    public static Node? Scene(string name) => FileOf(name) is { IsScene: true } ? Copying.Double(Get(name)) : null;

    internal static TemplateFile? FileOf(string name)
    {
        if (files.TryGetValue(name, out var file)) return file;
        if (PathOf(name) is not { } path) return null;
        try { file = TemplateFile.Read(name, "templates/" + path, Source.Read(path)); }
        catch (TemplateException wrong) { Report(wrong.Fault); }
        return files[name] = file;
    }

    internal static void Report(in ContentFault fault)
    {
        if (Faults is { } hear) hear(fault);
        else Log.Warn(fault.ToString());
    }

    static string? PathOf(string name)
    {
        FindPaths();
        return paths.GetValueOrDefault(name);
    }

    static void FindPaths()
    {
        if (paths.Count > 0) return;
        foreach (var path in Source.List())
        {
            if (path.StartsWith("animations/")) continue; // what animators play: see Motions
            var name = Path.GetFileNameWithoutExtension(path);
            if (!paths.TryAdd(name, path)) Report(new("templates/" + path, 0, $"\"{name}\" has the same name as templates/{paths[name]}"));
        }
    }

    /// <summary>Forgets all templates: everything is read anew when it is asked for next.</summary>
    internal static void Forget()
    {
        paths.Clear();
        files.Clear();
        trees.Clear();
        Styles.Forget();
        ContentNames.Forget();
    }

    /// <summary>Tells that a template's file has changed, and forgets all of them: what is built on it could be anything.</summary>
    internal static void Reload(string name)
    {
        Forget();
        Version++;
        World.Guard("template changed", Changed is null ? null : () => Changed(name));
    }
}

/// <summary>Lists and opens template files by their path below content/templates: "popups/PopupWin.xml".</summary>
public interface ITemplateSource
{
    IEnumerable<string> List();
    Stream Read(string path);
}

public sealed class TemplateFolder(string folder) : ITemplateSource
{
    public IEnumerable<string> List() =>
        Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(folder, f).Replace('\\', '/')).Order(StringComparer.Ordinal);

    public Stream Read(string path) => File.OpenRead(Path.Combine(folder, path));
}

sealed class ShippedTemplates : ITemplateSource
{
    const string Folder = "templates/";

    public IEnumerable<string> List() => ContentFiles.List("templates").Where(p => p.EndsWith(".xml")).Select(p => p[Folder.Length..]);
    public Stream Read(string path) => new MemoryStream(ContentFiles.Bytes(Folder + path)!);
}
