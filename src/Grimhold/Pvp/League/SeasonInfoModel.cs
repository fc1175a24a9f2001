using System.Globalization;

namespace Grimhold;

/// <summary>The season of the duels, as the server has it, and what hits are divided by in the fight under way.</summary>
public sealed class SeasonInfoModel
{
    const int MostPay = 10_000;
    static readonly TimeSpan ifEndIsUnknown = TimeSpan.FromDays(7);

    /// <summary>The number of the season; 0 if there is none.</summary>
    public int id;
    /// <summary>The term of the season's name.</summary>
    public string name = "";
    /// <summary>The first and the last day of the season, as "yyyyMMdd" in UTC. It is over when the second of them begins.</summary>
    public string startDate = "", endDate = "";
    public int energyLose, energyWin, pvpPunchLose, pvpPunchWin;
    public int maxHeroPVP = 4;
    /// <summary>The number by which hits are divided. Each fight reckons its own; what the server sends does not count.</summary>
    public float dmgFactor = 2000;
    /// <summary>How many times as hard hits are by now. It grows as the fight goes on.</summary>
    public float dmgTimeFactor = 1;

    /// <summary>The end of the season by the game's clock.</summary>
    public DateTime End { get; private set; }

    public bool isEnd => Clock.Now >= End;

    public float GetDmgFactor()
    {
        if (dmgTimeFactor <= 0) dmgTimeFactor = 1;
        return dmgFactor / dmgTimeFactor;
    }

    public (int Energy, int Points) PayFor(bool isWin) => isWin ? (energyWin, pvpPunchWin) : (energyLose, pvpPunchLose);

    /// <summary>Takes over an answer. False if something is missing.</summary>
    public bool PasterData(ServerReply? data)
    {
        if (data?.Whole("id", 0, int.MaxValue) is not { } number || data.Text("startDate") is not { } start
            || data.Text("endDate") is not { } end || !data.Has("name")
            || data.Clamped(0, MostPay, "energyLose", "energyWin", "pvpPunchLose", "pvpPunchWin", "maxHeroPVP") is not { } values)
            return false;
        id = (int)number;
        name = data.Name("name");
        startDate = start;
        endDate = end;
        energyLose = values[0];
        energyWin = values[1];
        pvpPunchLose = values[2];
        pvpPunchWin = values[3];
        maxHeroPVP = Math.Clamp(values[4], 1, Arena.Slots);
        End = DateTime.TryParseExact(end, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day)
            ? DateTime.SpecifyKind(day, DateTimeKind.Utc).ToLocalTime()
            : Clock.Now + ifEndIsUnknown;
        return true;
    }
}
