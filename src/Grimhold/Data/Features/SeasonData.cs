namespace Grimhold;

/// <summary>The seasons of the duels: one follows the other, counted from startDate.</summary>
[DataFile("SeasonInfoModel")]
public class SeasonData
{
    public int id;
    [Names("term")] public string name = "";
    /// <summary>The first day of the first season, as "yyyyMMdd".</summary>
    public string startDate = "";
    public int seasonDays = 28;
    public float dmgFactor;
    public int energyWin, energyLose;
    public int pvpPunchWin, pvpPunchLose;
    public int maxHeroPVP;
    /// <summary>The prizes for rising into a higher league.</summary>
    public List<StarRewardModel> listLeaguePrize = [];
}
