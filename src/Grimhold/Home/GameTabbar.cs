namespace Grimhold;

/// The buttons along the lower edge of the home screen.
public sealed partial class GameTabbar : Component
{
    public enum Tabbar { Shop, Craft, Fight, Heroes, Upgrade, Endless }
}
