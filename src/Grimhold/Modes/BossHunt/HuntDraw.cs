namespace Grimhold;

static class HuntDraw
{
    /// <summary>The last entry of each of the hunt's lists is held in reserve: it is never drawn.</summary>
    public static T Of<T>(IReadOnlyList<T> list) => list[Rand.Range(0, list.Count - 1)];

    /// <summary>All that can be drawn.</summary>
    public static IEnumerable<T> Candidates<T>(IReadOnlyList<T> list) => list.SkipLast(1);
}
