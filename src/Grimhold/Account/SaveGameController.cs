namespace Grimhold;

/// Carries the save to the game server and back.
public sealed class SaveGameController : Component
{
    /// The account that requests are made for.
    public static readonly PlayerSaveModel PlayerSave = new();
}

public sealed class PlayerSaveModel
{
    public string? UserId, SessionKey;
}
