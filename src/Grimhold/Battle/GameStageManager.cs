namespace Grimhold;

/// The stages that the player has unlocked, and their stars.
public sealed class GameStageManager : Store<GameStageManager>
{
    /// Stars of all stages, of both difficulties, as last counted.
    public int TotalStar;

    static SaveConnection Save => PlayerManager.GetInstance().ds._connection;

    public GameStageDBModel? GetGameStage(int zoneID, int stageID) =>
        Save.Query<GameStageDBModel>("select * from GameStageDBModel where zoneID = ? and stageID = ?", zoneID, stageID).FirstOrDefault();

    /// Brings the player's zone and stage in line with the furthest stage that is stored. The caller saves the player.
    public void CheckGameStage()
    {
        var player = GameDataManager.GetInstance().playerData._playerdata;
        var furthest = Save.Query<GameStageDBModel>("select * from GameStageDBModel order by zoneID desc, stageID desc limit 1").FirstOrDefault();
        if (furthest is null) return;
        int won = furthest.numbStar < 1 ? furthest.stageID - 1 : furthest.stageID;
        bool moved = furthest.zoneID != player.zoneID;
        (player.zoneID, player.stageID) = (furthest.zoneID, won);
        if (moved && won >= 10) (player.zoneID, player.stageID) = (furthest.zoneID + 1, 0);
    }
}
