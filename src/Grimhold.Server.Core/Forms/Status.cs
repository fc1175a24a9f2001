namespace Grimhold.Server;

/// <summary>The "status" of a reply that refuses a request; 0 would be success.</summary>
enum Status
{
    /// <summary>The answer that no purchase was lost: the game asks its store instead.</summary>
    AskTheStore = 1,
    BadField = 2,
    WrongKey = 3,
    NothingThere = 4,
    /// <summary>The answer that the operator lets nobody into this account.</summary>
    Barred = 5,
    NoSession = 99,
    /// <summary>
    /// The answer to too many new players from one address. It is sent as the HTTP error of that number, which the game takes for no
    /// connection: it asks again another time.
    /// </summary>
    TooManyStrangers = 429,
}
