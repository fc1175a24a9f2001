namespace Grimhold.Server;

/// <summary>An opponent that the server makes up, and says so.</summary>
sealed record Rival(string Name, int Hero, string Flag, int Level, int Stars, long CombatPower, int Fights)
{
    /// <summary>The number of the first rival, above that of any account.</summary>
    public const int FirstId = 2_000_000_000;

    public static readonly IReadOnlyList<Rival> All =
        [.. Content.Read<RivalsFile>("Rivals").ListRivals
            .Select((rival, index) => rival with { Id = FirstId + index, Name = $"{rival.Name} [bot]" })];

    public int Id { get; private init; }

    /// <summary>The lines of all rivals on a board; empty on a server whose boards are for players alone.</summary>
    public static List<BoardLine> Lines(Visit visit, Func<Rival, long> point) =>
        visit.Rules.RivalsOnBoards
            ? [.. All.Select(rival => new BoardLine(point(rival), visit.Now, rival.Name, rival.Hero, rival.Flag))] : [];

    sealed record RivalsFile(Rival[] ListRivals);
}
