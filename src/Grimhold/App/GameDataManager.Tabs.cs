namespace Grimhold;

public sealed partial class GameDataManager
{
    /// <summary>The tab with which the home screen opens: the one that the player saw last.</summary>
    public GameTabbar.Tabbar lastTabSelect = GameTabbar.Tabbar.Fight;
}
