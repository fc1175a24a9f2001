namespace Grimhold;

[DataFile("SecretEventDataAssets")]
public class SecretEventDataAssets
{
    public ListSecretEventData listSecretEvent = new();

    public SecretEventModel? GetEventWithID(int id) => listSecretEvent.listSecretEventModel.Find(e => e.id == id);
}

/// <summary>The passes of anniversary and lunar new year. Whoever changes their steps adds a season behind the old ones.</summary>
[DataFile("BattlePassAssetData", "BattlePassAssetDataLunar")]
public class BattlePassAssetData
{
    public List<BattlePassSeasonModel> listBattlePassSeasonModel = [];

    /// <summary>The season by which every edition goes that begins now.</summary>
    public BattlePassSeasonModel Newest => listBattlePassSeasonModel[^1];

    public BattlePassSeasonModel? GetBattlePassSeasonWithID(int id) => listBattlePassSeasonModel.Find(s => s.id == id);
}

/// <summary>The boss event: its tiers, and what boss points buy.</summary>
[DataFile("BossEventAssetData")]
public class BossEventAssetData
{
    /// <summary>The first day of the boss event's first round, as "yyyyMMdd" in UTC. The server counts the rounds.</summary>
    public string startDate = "";
    public int roundDays;
    public BossEventModel bossEventModel = new();
    public List<StarRewardModel> listEndlessPrizeModel = [];
}
