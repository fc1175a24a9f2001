namespace Grimhold.Engine;

/// <summary>Something wrong in a content file, said so that its author finds it.</summary>
public readonly record struct ContentFault(string File, int Line, string Text)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Text}" : $"{File}: {Text}";
}

public sealed class TemplateException(ContentFault fault) : Exception(fault.ToString())
{
    public ContentFault Fault => fault;
}

public static class Nearest
{
    /// <summary>" (did you mean "btnHome"?)", or nothing if no known name is near.</summary>
    public static string Hint(string name, IEnumerable<string> known)
    {
        string? best = null;
        int least = Math.Max(2, name.Length / 3) + 1;
        foreach (var k in known)
        {
            int d = Distance(name, k, least);
            if (d < least) (best, least) = (k, d);
        }
        return best is null ? "" : $" (did you mean \"{best}\"?)";
    }

    /// <summary>
    /// How many letters have to be changed, added or left out to make one word of the other; case counts little. Gives up at a limit.
    /// </summary>
    static int Distance(string a, string b, int limit)
    {
        if (Math.Abs(a.Length - b.Length) >= limit) return limit;
        if (a.Equals(b, StringComparison.OrdinalIgnoreCase)) return a == b ? 0 : 1;
        Span<int> row = stackalloc int[b.Length + 1];
        for (int j = 0; j <= b.Length; j++) row[j] = j;
        for (int i = 1; i <= a.Length; i++)
        {
            int diagonal = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
            {
                int changed = diagonal + (char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]) ? 0 : 1);
                diagonal = row[j];
                row[j] = Math.Min(changed, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[b.Length];
    }
}
