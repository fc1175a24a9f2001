namespace Grimhold;

/// The season of the duels: one follows the other, counted from startDate.
[DataFile("SeasonInfoModel")]
public class SeasonData
{
    public int id;
    [Names("term")] public string name = "";
    /// "yyyyMMdd"
    public string startDate = "";
    public int seasonDays = 28;
    public float dmgFactor;
    public int energyWin, energyLose;
    public int pvpPunchWin, pvpPunchLose;
    public int maxHeroPVP;
    /// Prizes of a league rise.
    public List<StarRewardModel> listLeaguePrize = [];
}
