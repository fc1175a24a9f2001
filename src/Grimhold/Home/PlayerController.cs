namespace Grimhold;

/// The currencies on the top bar.
public sealed class PlayerController : Component
{
    /// Shows what the player has now.
    public void UpdatePlayerData() { }
}
