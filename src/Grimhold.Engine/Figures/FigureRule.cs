/*
 * Tests whether the content of figures fits together and reports each fault to the check. The
 * public Check empties the caches of clips and motions and reads the clip files anew against the
 * known part names. It then hands each rig to the private Check, which compares the rig's clips
 * with the table of what its kind needs.
 */
namespace Grimhold.Engine;

/// <summary>
/// Checks that the texts that move figures and widgets can be read, move parts that exist, and give
/// each figure what its kind must do.
/// </summary>
sealed class FigureRule : ContentRule
{
    /// <summary>
    /// Must stand above needed, whose initializer reads it: static fields are set in textual order.
    /// </summary>
    static readonly string[] words = ["crossbow", "repeater", "blunderbuss", "bow", "musket", "firework", "wand"];

    /// <summary>
    /// A kind owes the clips of every key that names it: a hero 7 + 14 = 21, two of them for each
    /// weapon word.
    /// </summary>
    static readonly Dictionary<string, string[]> needed = new()
    {
        ["walker brute hound spider flyer ghost boss"] = ["idle", "move", "attack", "hit", "die", "stunned", "angry"],
        ["ghost"] = ["attack_angry", "plant"],
        ["boss"] = ["skill", "skill_loop", "show_power"],
        ["hero ally"] = ["idle", "reload", "skill", "stunned", "hit", "die", "rise"],
        ["hero"] = [.. words.SelectMany(w => new[] { "idle_" + w, "attack_" + w })],
        ["ally"] = ["attack"],
        ["pet"] = ["idle", "run", "attack", "hit", "dead"],
        ["gun"] = ["idle", "attack", "hit", "aim"],
        ["helper"] = ["move", "hit"],
    };

    public override void Check(ContentCheck check)
    {
        var before = Templates.Faults;
        Templates.Faults = check.Fault;
        try
        {
            // A file that failed earlier stays cached as null and would not be reported again.
            Clips.Forget();
            Motions.Forget();
            _ = Motions.Names;
            string[] parts = ["all", "hip", "ammo", .. PictureFiles.AllRigs.SelectMany(r => r.Parts).Select(p => p.Id).Distinct()];
            foreach (var path in ContentFiles.List("art/clips"))
                try { ClipFile.Read(path, ContentFiles.Text(path)!, Clips.File, parts); }
                catch (TemplateException e) { check.Fault(e.Fault); }
            foreach (var rig in PictureFiles.AllRigs) Check(rig, check);
        }
        finally { Templates.Faults = before; }
    }

    static void Check(RigInfo rig, ContentCheck check)
    {
        var file = $"art/{rig.Name}.svg";
        var clips = Clips.Of(rig.Name, rig.Kind);
        var missing = needed.Where(n => n.Key.Split(' ').Contains(rig.Kind)).SelectMany(n => n.Value)
            .Where(c => !clips.ContainsKey(c)).ToList();
        // An unknown kind matches no key, so its missing list is empty and would pass unnoticed.
        if (!needed.Keys.Any(k => k.Split(' ').Contains(rig.Kind))) check.Fault(file, 1, $"there is no kind \"{rig.Kind}\"");
        if (missing.Count > 0) check.Fault(file, 1, $"can't do {string.Join(", ", missing)}");
        if (rig.Holds is { } item && PictureFiles.Find(item + "/held") is null)
            check.Fault(file, 1, $"holds \"{item}\", which is nothing to hold");
        foreach (var p in rig.Parts)
            if (p.Parent != "hip" && rig.Parts.All(q => q.Id != p.Parent))
                check.Fault(file, 1, $"{p.Id} hangs on \"{p.Parent}\", which it lacks");
    }
}
