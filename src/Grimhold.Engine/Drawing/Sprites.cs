using System.Collections.Concurrent;

namespace Grimhold.Engine;

/// <summary>Finds all pictures by name, and reads them in advance.</summary>
public static class Sprites
{
    static readonly ConcurrentDictionary<string, Sprite> known = new();

    /// <summary>Where pictures come from: the files shipped with the game, unless a test puts in its own.</summary>
    public static Func<string, PictureInfo?> Source { get; set; } = FromFiles;

    static PictureInfo? FromFiles(string name)
    {
        try { return PictureFiles.Find(name); }
        catch (FileNotFoundException e)
        {
            Log.Once(e.Message); // a run without content: everything is a placeholder
            return null;
        }
    }

    /// <summary>The textures of the window, which sets this. Without one nothing needs pixels.</summary>
    internal static Atlas? Atlas { get; set; }

    /// <summary>Finds a picture by its name. An unknown name gives a visible placeholder and one line in the log.</summary>
    public static Sprite Get([Names("picture")] string name)
    {
        if (known.TryGetValue(name, out var sprite) && !sprite.IsMissing) return sprite;
        var picture = Source(name);
        if (picture is null) Log.Missing($"there is no picture \"{name}\"");
        if (sprite is null) return known.GetOrAdd(name, new Sprite(name, picture));
        if (picture is not null) sprite.Take(picture); // it was away while all were looked up anew
        return sprite;
    }

    /// <summary>Finds a picture by its name; none for an unknown one.</summary>
    public static Sprite? Find(string name)
    {
        if (known.TryGetValue(name, out var sprite) && !sprite.IsMissing) return sprite;
        return Source(name) is null ? null : Get(name);
    }

    /// <summary>Finds the frames of an effect, NAME_1, NAME_2 and so on; the picture itself if it stands alone.</summary>
    public static Sprite[] Frames([Names("frames")] string name)
    {
        var frames = new List<Sprite>();
        while (Find($"{name}_{frames.Count + 1}") is { } frame) frames.Add(frame);
        return frames.Count > 0 ? [.. frames] : [Get(name)];
    }

    /// <summary>
    /// Reads pictures beside the game, for a scene that is about to begin. Done when they can be drawn, and at once in runs
    /// without a window. The pictures of the scene's own objects come by themselves.
    /// </summary>
    public static Task Preload(IEnumerable<Sprite> sprites) => Atlas?.Preload(sprites.Select(Backdrop.Shown)) ?? Task.CompletedTask;

    /// <summary>
    /// Reads all pictures that these templates or objects show at first, beside the game: those of the
    /// enemies in the coming waves, say.
    /// </summary>
    public static Task Preload(params IEnumerable<Node> trees)
    {
        if (Atlas is null) return Task.CompletedTask;
        var sprites = new HashSet<Sprite>();
        foreach (var tree in trees) Collect(tree, sprites);
        return Atlas.Preload(sprites);
    }

    static void Collect(Node n, HashSet<Sprite> into)
    {
        foreach (var c in n.Components)
            if (c is IUsesSprites user) user.AddSprites(into);
        foreach (var child in n.Children) Collect(child, into);
    }

    /// <summary>Reads pictures before there is a window to draw them in.</summary>
    internal static void ReadAhead(IEnumerable<string> names) => Parallel.ForEach(names, name => Shown(name).ReadAhead());

    /// <summary>
    /// Makes pictures as large as the window needs them, as soon as that is known; a wide one also needs what lies beside the screen.
    /// </summary>
    internal static void PrepareAhead(IEnumerable<string> names)
    {
        var all = new HashSet<Sprite>();
        foreach (var name in names) Backdrop.AddTo(all, Get(name));
        Parallel.ForEach(all, Atlas.PrepareAhead);
    }

    static Sprite Shown(string name) => Backdrop.Shown(Get(name));

    /// <summary>
    /// Looks all pictures up anew, as a developer has changed some. Who holds one, be it a screen that is kept or a definition, holds
    /// the new one.
    /// </summary>
    public static void Renew()
    {
        foreach (var (name, sprite) in known) sprite.Take(Source(name));
        Atlas?.Clear();
    }
}
