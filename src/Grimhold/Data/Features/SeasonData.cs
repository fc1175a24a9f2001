namespace Grimhold;

/// <summary>The season of the duels: one follows the other, counted from startDate.</summary>
[DataFile("SeasonInfoModel")]
public class SeasonData
{
    public int id;
    [Names("term")] public string name = "";
    /// <summary>"yyyyMMdd"</summary>
    public string startDate = "";
    public int seasonDays = 28;
    public float dmgFactor;
    public int energyWin, energyLose;
    public int pvpPunchWin, pvpPunchLose;
    public int maxHeroPVP;
    /// <summary>Prizes of a league rise.</summary>
    public List<StarRewardModel> listLeaguePrize = [];
}
