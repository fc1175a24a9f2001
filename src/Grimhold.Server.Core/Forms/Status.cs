namespace Grimhold.Server;

/// <summary>The "status" of a reply other than 0.</summary>
enum Status
{
    /// <summary>No purchase was lost: the game asks its store instead.</summary>
    AskTheStore = 1,
    BadField = 2,
    WrongKey = 3,
    NothingThere = 4,
    NoSession = 99,
}
