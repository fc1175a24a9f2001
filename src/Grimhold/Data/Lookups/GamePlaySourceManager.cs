namespace Grimhold;

/// <summary>The way to the lookup tables that a battle needs.</summary>
public sealed class GamePlaySourceManager : Store<GamePlaySourceManager>
{
    public ZombieSkillAssetData zombieSkillsAssetData => Definitions.Get<ZombieSkillAssetData>();
    public ItemSupportAssetData itemIngameAssetData => Definitions.Get<ItemSupportAssetData>();
}
