using SQLite;

namespace Grimhold;

/// <summary>The link to an account on the game server, in a single row.</summary>
public sealed class PlayerSaveLoginDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    /// <summary>1 while the game is linked to an account.</summary>
    public int login { get; set; }
    /// <summary>The key of the session with the server. It is kept outside the save: see SessionKeyFile.</summary>
    [Ignore] public string? sessionKey { get; set; }
    public string? userId { get; set; }
    /// <summary>The avatar of the linked account.</summary>
    public string? fbId { get; set; }
    public string? userName { get; set; }
    public string? lastimeSync { get; set; }
}
