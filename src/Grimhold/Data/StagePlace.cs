namespace Grimhold;

/// <summary>A stage by zone and number. Ten stages make a zone, three zones a city; stage 0 stands before the first of a zone.</summary>
public readonly record struct StagePlace(int zoneID, int stageID) : IComparable<StagePlace>
{
    public const int ZoneStages = 10, CityZones = 3, CityStages = ZoneStages * CityZones;
    public static readonly StagePlace Last = new(33, ZoneStages);

    /// <summary>The last stage that the player has won.</summary>
    public static StagePlace Cleared => new(Player.zoneID, Player.stageID);

    /// <summary>The stage that the player fights next.</summary>
    public static StagePlace Next
    {
        get
        {
            var (zone, stage) = Cleared;
            // Older saves hold a stage that is reached, not won.
            if (GameStageManager.GetInstance().CheckLevelPass(zone, stage))
                (zone, stage) = stage < ZoneStages ? (zone, stage + 1) : (zone + 1, 0);
            return zone > Last.zoneID ? Last : new(zone, Math.Max(stage, 1));
        }
    }

    /// <summary>The stage's number counted through the whole campaign, 1 to 330.</summary>
    public int Index => stageID + (zoneID - 1) * ZoneStages;

    /// <summary>The stage with this number, counted through the whole campaign.</summary>
    public static StagePlace At(int index) => new((index - 1) / ZoneStages + 1, (index - 1) % ZoneStages + 1);

    /// <summary>The stage's city, counted from 0; before the first stage of the campaign it is -1.</summary>
    public int City => Index > 0 ? (Index - 1) / CityStages : -1;

    /// <summary>The number of the stage's zone within its city, 1 to 3.</summary>
    public int Page => (zoneID - 1) % CityZones + 1;

    /// <summary>The name of the stage's city, with its number.</summary>
    public string CityName => Texts.Get(Game.GetCityName(City));

    /// <summary>The name of the zone, which is a street of the city. It stands small below the city's name, never alone.</summary>
    public string ZoneName => Texts.Get(Entry!.LevelDescription);

    public string Title => Texts.Format("stage_in_city", CityName, Index);

    /// <summary>The coins that all enemies of the stage drop together by day.</summary>
    public double DayCoins => GameConstant.zoneCoisFactor[City] * (Pay.levelMoneyValue1 + Growth * Pay.levelMoneyValue2);

    /// <summary>The scrap that the first win with all stars brings by day.</summary>
    public double DayScrap => 200 * Growth;

    /// <summary>The coins that all enemies of the stage drop together in the mode that is played.</summary>
    public double Coins => Math.Floor(DayCoins * Worth);
    public double Scrap => Math.Floor(DayScrap * Worth);

    static ListLevelSave Pay => Game.listLevelSave;
    double Growth => Math.Pow(Math.Round(Pay.powerX, 4), Index - 1);
    static int Worth => Game.campaignPlayMode == CampaignPlayMode.Nightmare ? 2 : 1;

    public LevelSaveModel? Entry => Game.listLevelSave.GetLevel(zoneID, stageID);

    public int CompareTo(StagePlace other) => Index.CompareTo(other.Index);
}
