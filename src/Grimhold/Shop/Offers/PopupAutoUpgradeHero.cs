namespace Grimhold;

/// <summary>The offer to level a hero by itself.</summary>
public sealed class PopupAutoUpgradeHero : Component
{
    public void SetAutoUpgradeData(int heroIndex) { }
}
