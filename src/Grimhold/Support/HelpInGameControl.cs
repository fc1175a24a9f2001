namespace Grimhold;

/// Sends help when a battle goes badly.
public class HelpInGameControl : Component
{
    public void CreateHelpCoins(double coins) { }
    /// Percent of the wall's health.
    public void CreateHelpHP(int amount) { }
}
