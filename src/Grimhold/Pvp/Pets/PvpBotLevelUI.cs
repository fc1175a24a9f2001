namespace Grimhold;

/// <summary>The popup of a duel pet that rose a level.</summary>
public sealed class PvpBotLevelUI : Component
{
    public void SetBotData(PVPItemDBModel pet) { }
}
