namespace Grimhold;

/// The offer to level a hero by itself.
public sealed class PopupAutoUpgradeHero : Component
{
    public void SetAutoUpgradeData(int heroIndex) { }
}
