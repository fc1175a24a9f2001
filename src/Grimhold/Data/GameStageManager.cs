namespace Grimhold;

/// <summary>
/// The stages that the player has unlocked, and their stars. One row a stage; ten stages make a zone, three zones a city.
/// </summary>
public sealed class GameStageManager : Store<GameStageManager>
{
    const int ZoneStages = StagePlace.ZoneStages, CityZones = StagePlace.CityZones;

    /// <summary>The stars of all stages in both difficulties, as last counted.</summary>
    public int TotalStar;

    /// <summary>The zone that is shown on the map or played.</summary>
    public int curZonePlay;

    public GameStageDBModel? GetGameStage(int zoneID, int stageID) =>
        Db.Query<GameStageDBModel>("select * from GameStageDBModel where zoneID = ? and stageID = ?", zoneID, stageID).FirstOrDefault();

    /// <summary>
    /// Stores the row of a stage. There is only one for each: a new record for a stage that is stored already changes nothing.
    /// </summary>
    public void SaveGameStage(GameStageDBModel gameStage)
    {
        gameStage.MarkModes();
        if (GetGameStage(gameStage.zoneID, gameStage.stageID) is null) Db.Insert(gameStage);
        else if (gameStage.id != 0) Db.Update(gameStage);
    }

    public void UnlockStage(int zoneId, int stage) => SaveGameStage(new() { zoneID = zoneId, stageID = stage });

    public LevelSaveModel? GetNextLevel(int stageId, int zoneID)
    {
        var stages = Game._listLevelSave;
        return stageId < ZoneStages ? stages.GetLevel(zoneID, stageId + 1) : stages.GetLevel(zoneID + 1, 1);
    }

    // ----- stars

    /// <summary>The stages that were won, but not with all stars, in their order.</summary>
    public IEnumerable<StagePlace> WithStarsLeft() => Where("numbStar in (1, 2)");

    /// <summary>The stages that were won, but whose nightmare was not, in their order.</summary>
    public IEnumerable<StagePlace> WithoutNightmare() => Where("numbStar > 0 and ifnull(nightmareStar, 0) = 0");

    /// <summary>Old saves have rows of stages that the campaign does not have.</summary>
    static IEnumerable<StagePlace> Where(string condition) => Db.Query<GameStageDBModel>($"""
        select * from GameStageDBModel where {condition} and zoneID between 1 and ? and stageID between 1 and ? order by zoneID, stageID
        """, StagePlace.Last.zoneID, ZoneStages).Select(row => new StagePlace(row.zoneID, row.stageID));

    public int GetTotalStar(int zoneID) => StarsOfZones(zoneID, zoneID);
    public int GetStarOnZone(int zoneID) => GetTotalStar(zoneID);
    public int GetTotalStar() => TotalStar = StarsOfZones(1, StagePlace.Last.zoneID);

    /// <summary>
    /// Counts the stars of the zones from first to last. Rows of stages that the campaign does not have count for nothing.
    /// </summary>
    static int StarsOfZones(int first, int last) => Db.Scalar<int>("""
        select ifnull(sum(ifnull(numbStar, 0) + ifnull(nightmareStar, 0)), 0) from GameStageDBModel
        where zoneID between ? and ? and stageID between 1 and ?
        """, first, last, ZoneStages);

    public bool CheckLevelPass(int zoneID, int stageID) => GetGameStage(zoneID, stageID) is { numbStar: > 0 };

    /// <summary>Tells whether each stage of a city, counted from 1, has at least so many stars.</summary>
    public bool CheckLevelPassStar(int cityID, int star)
    {
        int first = CityZones * (cityID - 1) + 1;
        int stages = Db.Scalar<int>("""
            select count(distinct zoneID * 100 + stageID) from GameStageDBModel
            where zoneID between ? and ? and stageID between 1 and ? and numbStar >= ?
            """, first, first + CityZones - 1, ZoneStages, star);
        return stages == CityZones * ZoneStages;
    }

    /// <summary>Notes which zones were won in saves of earlier versions, which know only the stars.</summary>
    void MarkWonZones()
    {
        const string Unmarked = "select * from GameStageDBModel where stageID = ? and numbStar > 0 and normalMode = 0";
        foreach (var last in Db.Query<GameStageDBModel>(Unmarked, ZoneStages)) SaveGameStage(last);
    }

    // ----- progress

    /// <summary>Brings the player's zone and stage in line with the furthest stage that is stored. The caller saves the player.</summary>
    public void CheckGameStage()
    {
        var player = Profile._playerdata;
        // A place that the campaign does not have would leave the player with no stage to play.
        player.zoneID = Math.Clamp(player.zoneID, 1, StagePlace.Last.zoneID + 1);
        player.stageID = Math.Clamp(player.stageID, 0, ZoneStages);
        var furthest = Db.Query<GameStageDBModel>("""
            select * from GameStageDBModel where zoneID between 1 and ? and stageID between 1 and ?
            order by zoneID desc, stageID desc limit 1
            """, StagePlace.Last.zoneID, ZoneStages).FirstOrDefault();
        if (furthest is null)
        {
            // A damaged save has lost them. The way to the player's place was won, and must not pay for first wins again.
            for (int index = 1; index <= new StagePlace(player.zoneID, player.stageID).Index; index++)
            {
                var (zone, stage) = StagePlace.At(index);
                SaveGameStage(new() { zoneID = zone, stageID = stage, numbStar = 1 });
            }
            return;
        }
        MarkWonZones();
        bool isWon = furthest.numbStar > 0, isZoneWon = isWon && furthest.stageID >= ZoneStages;
        // The last zone before a new city was once left without the next one.
        if (isZoneWon && furthest.zoneID is 18 or 21 or 24 or 27 or 30) UnlockStage(furthest.zoneID + 1, 1);
        bool moved = furthest.zoneID != player.zoneID;
        (player.zoneID, player.stageID) = (furthest.zoneID, isWon ? furthest.stageID : furthest.stageID - 1);
        if (isZoneWon && (moved || furthest.zoneID == 18)) (player.zoneID, player.stageID) = (furthest.zoneID + 1, 0);
    }
}
