namespace Grimhold.Engine;

/// All figures by the name of their picture, read when they are first needed.
public static class Rigs
{
    /// Answer what the pictures were made into; none for an unknown name.
    public static Func<string, Rig?> Source { get; set; } = _ => null;
    public static Func<string, HeldLook?> HeldSource { get; set; } = _ => null;

    static readonly Dictionary<string, Rig?> rigs = [];
    static readonly Dictionary<string, HeldLook?> things = [];
    static readonly Dictionary<(Rig, string), Skeleton> skeletons = [];

    public static Rig? Find(string name) => Get(rigs, name, Source, "figure");
    public static HeldLook? FindHeld(string item) => Get(things, item, HeldSource, "thing to hold");

    static T? Get<T>(Dictionary<string, T?> all, string name, Func<string, T?> source, string what) where T : class
    {
        if (all.TryGetValue(name, out var found)) return found;
        if ((found = source(name)) is null) Log.Once($"there is no {what} \"{name}\"");
        return all[name] = found;
    }

    /// The parts of a figure with some taken from others: "head:characters/scarecrow, hat:characters/beadle".
    internal static Skeleton Dressed(Rig rig, string worn)
    {
        if (skeletons.TryGetValue((rig, worn), out var skeleton)) return skeleton;
        var parts = rig.Parts.ToList();
        foreach (var order in worn.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var words = order.Split(':', 2);
            if (words.Length == 2 && Find(words[1]) is { } other) Wear(parts, words[0], other);
        }
        return skeletons[(rig, worn)] = new(parts, rig.Feet.X, rig.Feet.Y);
    }

    /// Puts a part of another figure, with all that hangs on it, in the place of the own one, pivot on pivot.
    static void Wear(List<FigurePart> parts, string id, Rig other)
    {
        static bool HangsOn(IEnumerable<FigurePart> all, FigurePart p, string id) =>
            p.Id == id || all.FirstOrDefault(q => q.Id == p.Parent) is { } parent && HangsOn(all, parent, id);

        var own = parts.Find(p => p.Id == id);
        var theirs = other.Parts.FirstOrDefault(p => p.Id == id);
        if (own is null || theirs is null) return;
        var by = own.Pivot - theirs.Pivot;
        int place = parts.IndexOf(own);
        var gone = parts.Where(p => HangsOn(parts, p, id)).ToList();
        place -= gone.Count(p => parts.IndexOf(p) < place);
        parts.RemoveAll(gone.Contains);
        parts.InsertRange(place, other.Parts.Where(p => HangsOn(other.Parts, p, id))
            .Select(p => p with { Parent = p.Id == id ? own.Parent : p.Parent, Pivot = p.Pivot + by }));
    }

    /// Reads everything anew: the files have changed.
    public static void Forget()
    {
        rigs.Clear();
        things.Clear();
        skeletons.Clear();
    }
}
