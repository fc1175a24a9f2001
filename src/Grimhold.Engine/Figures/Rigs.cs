namespace Grimhold.Engine;

/// <summary>All figures by the name of their picture, prepared when they are first needed.</summary>
public static class Rigs
{
    /// <summary>Where figures come from: the files shipped with the game, unless a test puts in its own.</summary>
    public static Func<string, RigInfo?> Source { get; set; } = PictureFiles.FindRig;

    static readonly Dictionary<string, Rig?> rigs = [];
    static readonly Dictionary<(Rig, string), Skeleton> skeletons = [];

    internal static Rig? Find(string name)
    {
        if (rigs.TryGetValue(name, out var known)) return known;
        var info = Source(name);
        if (info is null) Log.Once($"there is no figure \"{name}\"");
        return rigs[name] = info is null ? null : new(info);
    }

    /// <summary>The parts of a figure with some taken from others: "head:characters/scarecrow, hat:characters/beadle".</summary>
    internal static Skeleton Dressed(Rig rig, string worn)
    {
        if (skeletons.TryGetValue((rig, worn), out var known)) return known;
        var parts = rig.Parts.ToList();
        foreach (var order in worn.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var words = order.Split(':', 2);
            if (words.Length == 2 && Find(words[1]) is { } other) Wear(parts, words[0], other);
        }
        return skeletons[(rig, worn)] = new(parts, rig.Feet);
    }

    /// <summary>Puts a part of another figure, with all that hangs on it, in the place of the own one, joint on joint.</summary>
    static void Wear(List<RigPart> parts, string id, Rig other)
    {
        static bool HangsOn(IEnumerable<RigPart> all, RigPart p, string id) =>
            p.Id == id || all.FirstOrDefault(q => q.Id == p.Parent) is { } parent && HangsOn(all, parent, id);

        var own = parts.Find(p => p.Id == id);
        var theirs = other.Parts.FirstOrDefault(p => p.Id == id);
        if (own is null || theirs is null) return;
        var by = own.Pivot - theirs.Pivot;
        var gone = parts.Where(p => HangsOn(parts, p, id)).ToList();
        int place = parts.IndexOf(own) - gone.Count(p => parts.IndexOf(p) < parts.IndexOf(own));
        parts.RemoveAll(gone.Contains);
        parts.InsertRange(place, other.Parts.Where(p => HangsOn(other.Parts, p, id)).Select(p => new RigPart
        {
            Id = p.Id,
            Parent = p.Id == id ? own.Parent : p.Parent,
            Pivot = p.Pivot + by,
            Hidden = p.Hidden,
            Hang = p.Hang,
            Looks = p.Looks,
        }));
    }

    /// <summary>Forgets all figures, as their files have changed: everything is prepared anew, and figures on the stage follow.</summary>
    public static void Forget()
    {
        rigs.Clear();
        skeletons.Clear();
        Clips.Forget();
        foreach (var figure in Scene.All<Figure>()) figure.Renew();
    }
}
