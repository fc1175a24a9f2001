namespace Grimhold.Server;

/// <summary>The settings in which one server differs from another. No record: one would print its keys.</summary>
public sealed class ServerRules
{
    /// <summary>The key that stands first in the text of which "mac" is the digest.</summary>
    public required string SigningKey { get; init; }

    /// <summary>The key that forms without a digest send as it is; also the salt of socket messages.</summary>
    public required string FormKey { get; init; }

    public string SupportText { get; init; } = "";

    /// <summary>Whether rivals stand on the boards: for the game's own server, whose boards would hold one line.</summary>
    public bool RivalsOnBoards { get; init; }

    /// <summary>
    /// Gives the dice for a match, and is asked once for each: they draw its opponent and his weapons. Never keys or ids.
    /// </summary>
    public Func<Random> Dice { get; init; } = () => Random.Shared;
}
