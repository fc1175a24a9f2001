namespace Grimhold;

static class HuntDraw
{
    /// <summary>Draws from a list of the hunt. Its last entry is held in reserve: it is never drawn.</summary>
    public static T Of<T>(IReadOnlyList<T> list) => list[Rand.Range(0, list.Count - 1)];

    /// <summary>All entries of a list that can be drawn.</summary>
    public static IEnumerable<T> Candidates<T>(IReadOnlyList<T> list) => list.SkipLast(1);
}
