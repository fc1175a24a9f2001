namespace Grimhold.Server;

/// <summary>Opponent: his record, as JSON text.</summary>
sealed record Match(string Id, string Opponent);
