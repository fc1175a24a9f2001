namespace Grimhold;

/// <summary>The way to the tables that a battle needs.</summary>
public sealed class GamePlaySourceManager
{
    static readonly GamePlaySourceManager instance = new();
    public static GamePlaySourceManager GetInstance() => instance;

    public ZombieSkillAssetData zombieSkillsAssetData => Definitions.Get<ZombieSkillAssetData>();
    public ItemSupportAssetData itemIngameAssetData => Definitions.Get<ItemSupportAssetData>();
}
