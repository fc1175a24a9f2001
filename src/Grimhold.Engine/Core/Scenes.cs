namespace Grimhold.Engine;

/// <summary>A scene that is being loaded. It halts at 0.9 and waits for its release.</summary>
public sealed class SceneLoad
{
    internal Node? tree;
    internal Task? preparing, pictures;

    public required string Name { get; init; }
    public float Progress { get; internal set; }
    public bool IsReleased { get; private set; }
    public bool IsDone { get; internal set; }
    public bool HasFailed { get; internal set; }

    /// <summary>Lets the new scene take over as soon as it is ready.</summary>
    public void Release() => IsReleased = true;
}

/// <summary>Replaces one scene by the next. One lives at a time, beside the persistent objects.</summary>
public static class Scenes
{
    /// <summary>Makes the tree of a scene, without running any hook; answers none for an unknown name.</summary>
    public static Func<string, Node?> Source { get; set; } = _ => null;

    /// <summary>Begins work that may run beside the game, such as reading pictures, before the tree of a scene is made.</summary>
    public static Func<string, Task>? Prepare { get; set; }

    public static string Current { get; internal set; } = "";

    /// <summary>How many scenes have begun: a battle that is fought again is another scene of the same name.</summary>
    internal static int Begun { get; set; }

    /// <summary>
    /// The number of frames after which a new scene stands, still behind its cover: time to let go of what the old one needed.
    /// </summary>
    internal const int Settling = 30;

    /// <summary>Raised when the new scene's components are created and enabled, but not started yet.</summary>
    public static event Action<string>? Loaded;

    internal static void RaiseLoaded(string name)
    {
        if (Loaded is null) return;
        foreach (var one in Delegate.EnumerateInvocationList(Loaded))
            try { one(name); }
            catch (Exception e) { Log.Error($"scene loaded: {name}", e); }
    }

    /// <summary>Begins to load a scene; none if another load runs or no such scene exists. Then the old scene stays.</summary>
    public static SceneLoad? Load([Names("scene")] string name) => World.Now.Loader.Begin(name);

    /// <summary>Loads a scene and switches to it in the next frame, or as soon as it is ready.</summary>
    public static SceneLoad? Switch([Names("scene")] string name)
    {
        var load = Load(name);
        load?.Release();
        return load;
    }

    internal static void Forget()
    {
        Current = "";
        Loaded = null;
    }
}

sealed class SceneLoader
{
    SceneLoad? load;

    public bool IsBusy => load is not null;

    public SceneLoad? Begin(string name)
    {
        if (load != null)
        {
            Log.Warn($"scene \"{name}\" is refused: \"{load.Name}\" is still loading");
            return null;
        }
        load = new() { Name = name };
        try { load.preparing = Scenes.Prepare?.Invoke(name); }
        catch (Exception e) { return Fail(e); }
        if (load.preparing is null && !Build()) return null;
        return load;
    }

    bool Build()
    {
        try
        {
            load!.tree = Scenes.Source(load.Name) ?? throw new KeyNotFoundException($"there is no scene \"{load.Name}\"");
            load.Progress = 0.9f;
            if (Scenes.Current != "") load.pictures = Sprites.Preload(load.tree); // nobody waits before an empty window
            return true;
        }
        catch (Exception e)
        {
            Fail(e);
            return false;
        }
    }

    SceneLoad? Fail(Exception e)
    {
        Log.Error($"loading the scene \"{load!.Name}\"", e);
        load.HasFailed = load.IsDone = true;
        load = null;
        return null;
    }

    /// <summary>
    /// Replaces the old scene by the loaded one once that is ready. The old one goes first, then the new one comes: the other order
    /// would let a replayed battle meet its predecessor.
    /// </summary>
    public void TakeOver()
    {
        if (load is null) return;
        if (load.tree is null)
        {
            if (!load.preparing!.IsCompleted) { load.Progress = Math.Min(0.85f, load.Progress + 0.02f); return; }
            if (load.preparing.IsFaulted) { Fail(load.preparing.Exception!); return; }
            if (!Build()) return;
        }
        if (!load.IsReleased || load.pictures is { IsCompleted: false }) return;
        var (now, done) = (World.Now, load);
        load = null;
        MainThread.Run();
        foreach (var root in now.SceneRoots.ToList()) root.DestroyNow();
        now.SceneRoots.Clear();
        now.LetGo();
        TextLayout.Forget();
        Prefs.Save();
        GameTime.Scale = 1;
        Scenes.Current = done.Name;
        Scenes.Begun++;
        // The holder of the tree only groups what stands at the top of the scene.
        var tops = done.tree!.Children.ToList();
        foreach (var top in tops)
        {
            top.parent!.children!.Remove(top);
            top.parent = null;
            top.MarkMoved();
            now.AddRoot(top);
        }
        now.ActivateAll(tops);
        done.Progress = 1;
        done.IsDone = true;
        Scenes.RaiseLoaded(done.Name);
    }
}

public sealed partial class World
{
    /// <summary>
    /// Drops what has gone from lists that are only tidied when somebody reads them: they would keep the old scene, all of it.
    /// </summary>
    internal void LetGo()
    {
        Renderers.DropLeft();
        foreach (var index in indexes.Values)
        {
            index.Drop(static c => c.IsGone);
            if (index.Single is { IsGone: true }) index.Single = null;
        }
    }

    /// <summary>Runs all created hooks of the new scene, then all its enabled hooks.</summary>
    internal void ActivateAll(List<Node> tops)
    {
        var holder = new Node("scene") { children = tops };
        holder.Activate();
        foreach (var top in tops)
            if (ReferenceEquals(top.parent, holder)) top.parent = null;
        holder.children = null;
    }
}
