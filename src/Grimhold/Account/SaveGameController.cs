namespace Grimhold;

/// <summary>Carries the save to the game server and back.</summary>
public sealed class SaveGameController : Component
{
    /// <summary>The account that requests are made for.</summary>
    public static PlayerSaveModel PlayerSave => PlayerSaveModel.GetInstance();
}
