namespace Grimhold.Server;

/// <summary>What a request does to the database.</summary>
enum Access
{
    Reads,
    /// <summary>Writes in one statement, after which nothing refuses.</summary>
    WritesOnce,
    Writes,
}
