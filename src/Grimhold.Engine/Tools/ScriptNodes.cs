namespace Grimhold.Engine;

/// <summary>Tells that what was written in a script did not hold.</summary>
sealed class ScriptException(string text) : Exception(text);

/// <summary>
/// Finds what a script names: btnHome, below another node PopupWin/btnHome, the second of several btnClaim#2, what shows a
/// text "Go on", or the text of a term: "continue_game".
/// </summary>
static class ScriptNodes
{
    public static Node Find(string name)
    {
        var found = All(name);
        // Of several the player means the one in front.
        return found.LastOrDefault(n => IsFree(n) is null) ?? found.LastOrDefault() ?? throw new ScriptException(Missing(name));
    }

    /// <summary>Finds all active nodes that a script means by a name, in drawing order.</summary>
    public static List<Node> All(string name)
    {
        var found = Search(name, inactive: false);
        if (Number(ref name) is not { } number) return found;
        return number <= found.Count ? [found[number - 1]] : [];
    }

    static List<Node> Search(string name, bool inactive)
    {
        Number(ref name);
        var parts = name.Split('/');
        var found = new List<Node>();
        foreach (var root in World.Now.Roots) Collect(root);
        return found;

        void Collect(Node n)
        {
            if (n.IsGone || !n.IsActive && !inactive) return;
            if (IsMeant(n, parts[^1]) && IsBelow(n, parts)) found.Add(n);
            foreach (var child in n.Children) Collect(child);
        }
    }

    static bool IsMeant(Node n, string name)
    {
        if (name[0] != '"') return n.Name == name;
        var text = name.Trim('"');
        return n.Get<Label>() is { } label && (label.Text == text || label.Term == text);
    }

    static int? Number(ref string name)
    {
        int mark = name.LastIndexOf('#');
        if (mark < 0 || !int.TryParse(name[(mark + 1)..], out int number)) return null;
        name = name[..mark];
        return Math.Max(1, number);
    }

    static bool IsBelow(Node n, string[] parts)
    {
        int left = parts.Length - 2;
        for (var above = n.Parent; above is not null && left >= 0; above = above.Parent)
            if (above.Name == parts[left]) left--;
        return left < 0;
    }

    public static string Missing(string name)
    {
        if (Search(name, inactive: true).FirstOrDefault() is { } hidden)
        {
            var off = hidden;
            while (off.IsOn && off.Parent is { } above) off = above;
            return ReferenceEquals(off, hidden) ? $"{name} is off" : $"{name} is off with \"{off.Path}\"";
        }
        var names = new HashSet<string>();
        foreach (var root in World.Now.Roots) Names(root, names);
        return $"there is no {name}{Nearest.Hint(name, names)}";
    }

    static void Names(Node n, HashSet<string> into)
    {
        if (!n.IsActive) return;
        into.Add(n.Name);
        foreach (var child in n.Children) Names(child, into);
    }

    /// <summary>Tells what keeps a press on the middle of a widget from reaching it; none if nothing does.</summary>
    public static string? IsFree(Node n)
    {
        var pixel = Pointer.PixelOf(n);
        if (pixel.X < 0 || pixel.Y < 0 || pixel.X > Screen.Size.X || pixel.Y > Screen.Size.Y) return "lies outside of the window";
        var hit = Hits.Find(pixel);
        if (n.GetAbove<Canvas>() is null)
            return hit is null || hit.Get<PointerThrough>() is not null ? null : $"is covered by \"{hit.Path}\"";
        if (hit is null) return "takes no presses";
        // A label stands for the button it lies on.
        if (!n.Holds(hit) && !(hit.Holds(n) && hit.Get<Control>() is not null)) return $"is covered by \"{hit.Path}\"";
        return hit.Get<Control>() is { CanUse: false } ? "is disabled" : null;
    }
}
