namespace Grimhold.Server;

/// <summary>What a request does to the database.</summary>
enum Access
{
    Reads,
    /// <summary>In one statement, after which nothing refuses.</summary>
    WritesOnce,
    Writes,
}
