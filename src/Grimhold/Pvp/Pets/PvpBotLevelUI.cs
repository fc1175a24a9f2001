namespace Grimhold;

/// The popup of a duel pet that rose a level.
public sealed class PvpBotLevelUI : Component
{
    public void SetBotData(PVPItemDBModel pet) { }
}
