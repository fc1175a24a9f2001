namespace Grimhold.Bench;

/// <summary>
/// Checks the four events of the year: each stands on the home screen on its dates and no others, and begins anew when it returns.
/// </summary>
sealed class YearOfSeasons : YearlyClaims
{
    const int PointsADay = 20, DeerADay = 100;

    /// <summary>The first and last day of each, as month * 100 + day; all but Halloween stay five days beyond their end.</summary>
    static readonly (string Term, int From, int To)[] dates =
        [("lunar_new_year", 125, 226), ("anniversary", 601, 703), ("halloween", 1024, 1106), ("xmas", 1210, 1231), ("xmas", 101, 111)];

    readonly List<string> faults = [];
    readonly Dictionary<string, int> claims = [];
    SeasonEvent? yesterday;

    public override string Summary => $"seasons: {string.Join(", ", claims.Select(pair => $"{pair.Value} claims of {pair.Key}"))}";

    public override void Claim(DateOnly day)
    {
        int date = day.Month * 100 + day.Day;
        var current = Seasons.GetInstance().Current;
        string? due = dates.FirstOrDefault(known => date >= known.From && date <= known.To).Term;
        if (current?.Term != due) faults.Add($"{day}: {current?.Term ?? "no event"} in place of {due ?? "none"}");
        if (current is not null && yesterday is null && current.Progress.Value > 0 && current is not ZombieDailyEventManager)
            faults.Add($"{day}: {current.Term} begins with last year's progress");
        yesterday = current;
        Do(current is null ? "expect not btnSeason" : "expect btnSeason");
        if (current is null) return;

        Earn(current);
        claims[current.Term] = claims.GetValueOrDefault(current.Term) + ClaimAll(current);
    }

    /// <summary>Takes all that waits on the event's page, and answers how many taps it took.</summary>
    public static int ClaimAll(SeasonEvent current)
    {
        int taps = 0;
        for (; current.Waiting is > 0 and var waiting; taps++)
        {
            Do("tap btnSeason", "wait 0.5", $"tap {ButtonOf(current)}");
            CloseAll();
            if (current.Waiting >= waiting)
                throw new InvalidOperationException($"a prize of {current.Term} is still there after its claim");
        }
        return taps;
    }

    /// <summary>Reports what a day's battles would bring.</summary>
    static void Earn(SeasonEvent current)
    {
        switch (current)
        {
            case EventPass { IsRunning: true } pass: pass.AddPoints(PointsADay); break;
            case XMasEventManager christmas: XmasEventDBAssetData.SetXMasDeer(christmas.Deer + DeerADay); break;
            case ZombieDailyEventManager:
                var today = Save._gameStatsDBModel!;
                today.todayenemyKill = 1000;
                today.todayBossKill = 50;
                today.todayLevelPass = 10;
                today.todayIdleKm = 20;
                HalloweenDBDataAsset.SetHalloweenCandy(20);
                break;
        }
    }

    static string ButtonOf(SeasonEvent current) => current switch
    {
        XMasEventManager christmas => $"gift{Enumerable.Range(0, christmas.Reached).First(christmas.CanClaim) + 1}",
        ZombieDailyEventManager => "PopupSystemHalloweenEventDetail/btnClaim",
        _ => "\"Claim\""
    };

    public override IEnumerable<string> Faults(int days)
    {
        (string, int)[] all = [("xmas", 14), ("lunar_new_year", 4), ("anniversary", 11), ("halloween", 14)];
        return days < 400 ? faults
            : faults.Concat(all.Where(due => claims.GetValueOrDefault(due.Item1) != due.Item2)
                .Select(due => $"{due.Item1} did not pay {due.Item2} times"));
    }
}
