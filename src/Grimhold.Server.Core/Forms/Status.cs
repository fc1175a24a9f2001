namespace Grimhold.Server;

/// <summary>The "status" of a reply other than 0.</summary>
enum Status
{
    /// <summary>No purchase was lost: the game asks its store instead.</summary>
    AskTheStore = 1,
    BadField = 2,
    WrongKey = 3,
    NothingThere = 4,
    /// <summary>The operator lets nobody into this account.</summary>
    Barred = 5,
    NoSession = 99,
    /// <summary>Sent as the HTTP error of that number, which the game takes for no connection: it asks again another time.</summary>
    TooManyStrangers = 429,
}
