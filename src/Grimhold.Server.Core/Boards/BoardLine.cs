namespace Grimhold.Server;

/// <summary>A player or rival on a board. Only rivals have a flag.</summary>
sealed record BoardLine(long Point, DateTime At, string Name, int Hero, string Flag);
