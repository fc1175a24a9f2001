namespace Grimhold;

/// <summary>Ten stages, as the maps show them. Zones count from 1.</summary>
public readonly record struct Zone(int Id)
{
    public const int MostStars = 3 * StagePlace.ZoneStages;

    public static int Count => StagePlace.Last.zoneID;

    public StagePlace Stage(int stageID) => new(Id, stageID);

    public int City => Stage(1).City;
    public bool IsReached => Stage(0).Index <= StagePlace.Cleared.Index;
    public int StagesWon => Math.Clamp(StagePlace.Cleared.Index - Stage(0).Index, 0, StagePlace.ZoneStages);

    /// <summary>The player's stars in the zone. Those of the nightmare count, too, until there are <see cref="MostStars"/>.</summary>
    public int Stars => Math.Min(MostStars, GameStageManager.GetInstance().GetStarOnZone(Id));

    public string Name => Stage(1).ZoneName;

    /// <summary>The map of the zone's city, which all its zones share.</summary>
    public Sprite Map => Sprites.Get($"ui/backgrounds/map_{City + 1:00}");
}
