namespace Grimhold.Server;

/// <summary>What differs from one server to another. No record: one would print its keys.</summary>
public sealed class ServerRules
{
    /// <summary>Stands first in the text of which "mac" is the digest.</summary>
    public required string SigningKey { get; init; }

    /// <summary>Sent as it is by the forms without a digest; also the salt of socket messages.</summary>
    public required string FormKey { get; init; }

    public string SupportText { get; init; } = "";

    /// <summary>For the game's own server, whose boards would hold one line.</summary>
    public bool RivalsOnBoards { get; init; }

    /// <summary>Asked once for each match; draws its opponent and his weapons. Never keys or ids.</summary>
    public Func<Random> Dice { get; init; } = () => Random.Shared;
}
