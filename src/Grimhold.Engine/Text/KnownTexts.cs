namespace Grimhold.Engine;

/// <summary>Keeps one string for letters that are written again and again, as the cells of a scrolling list write their levels.</summary>
static class KnownTexts
{
    const int MostKept = 2048;

    [ThreadStatic] static HashSet<string>? kept;

    public static string Of(ReadOnlySpan<char> letters)
    {
        kept ??= [];
        if (kept.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(letters, out var text)) return text;
        if (kept.Count == MostKept) kept.Clear();
        kept.Add(text = new(letters));
        return text;
    }
}
