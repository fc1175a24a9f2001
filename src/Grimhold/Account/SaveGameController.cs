namespace Grimhold;

/// <summary>Carries the save to the game server and back.</summary>
public sealed class SaveGameController : Component
{
    /// <summary>The account that requests are made for.</summary>
    public static readonly PlayerSaveModel PlayerSave = new();
}

public sealed class PlayerSaveModel
{
    public string? UserId, SessionKey;
}
