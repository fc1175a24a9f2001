using SQLite;

namespace Grimhold;

/// The link to a game-server account. One row.
public sealed class PlayerSaveLoginDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    /// 1 while the game is linked to an account.
    public int login { get; set; }
    /// Kept outside the save: see SessionKeyFile.
    [Ignore] public string? sessionKey { get; set; }
    public string? userId { get; set; }
    /// Avatar of the linked account.
    public string? fbId { get; set; }
    public string? userName { get; set; }
    public string? lastimeSync { get; set; }
}
