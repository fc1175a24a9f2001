namespace Grimhold;

/// <summary>Names of preferences.</summary>
public static class PlayerPreferDefined
{
    /// <summary>1 for 60 frames a second, 0 for 30.</summary>
    public const string HIGH_FRAME_RATE = "HIGH_FRAME_RATE";
    public const string REVICE_LOCAL_NOTIFICATION = "REVICE_LOCAL_NOTIFICATION";
    public const string SHOW_DAMAGE = "SHOW_DAMAGE";
}
