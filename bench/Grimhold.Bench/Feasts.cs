using System.Diagnostics;

namespace Grimhold.Bench;

/// <summary>
/// Lives through each feast of the year, evening by evening, with players who have just come far enough for it, are in the middle of the
/// campaign, or at its end. All of them must finish it.
/// </summary>
static class Feasts
{
    static readonly int[] stages = [21, 150, 330];

    /// <summary>Each player lives in a process of his own.</summary>
    public static bool Run()
    {
        Report.Head("feast", "from stage", "claims", "finished on day");
        var players = stages.Select(stage => Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["year", "feasts", $"{stage}"]))!)
            .ToList();
        players.ForEach(player => player.WaitForExit());
        return players.TrueForAll(player => player.ExitCode == 0);
    }

    public static bool Run(int stage)
    {
        int finished = 0;
        var feasts = Enumerable.Range(0, 4).ToList();
        foreach (int feast in feasts)
            Campaign.Open(() => { if (Live(feast, stage)) finished++; });
        return Campaign.WasSound() && finished == feasts.Count;
    }

    static SeasonEvent Feast(int number) => Seasons.GetInstance().All[number];

    static bool Live(int number, int stage)
    {
        var season = Feast(number).Season;
        var (first, last) = (season.Start.Date.AddYears(2), season.End.Date.AddYears(2));
        BeginOn(first.AddDays(-1));
        Fights.Muster(Fights.SquadAt(stage), withAllies: true);
        ProgressCommand.Make($"{StagePlace.At(stage).zoneID} {StagePlace.At(stage).stageID}");
        var player = new LoyalPlayer(stage);
        int days = (last - first).Days + 1, claims = 0, done = 0;
        for (int day = 1; day <= days; day++)
        {
            BeginOn(first.AddDays(day - 1));
            player.PlayEvening(Feast(number));
            Year.Do("scene HomeScene2", "wait 1");
            Year.CloseAll();
            if (Feast(number) is EventPass pass) LoyalPlayer.ThrowDaggers(pass);
            claims += YearOfSeasons.ClaimAll(Feast(number));
            if (done == 0 && IsFinished(Feast(number), claims, days)) done = day;
        }
        Report.Row(Feast(number).Term, $"{stage}", $"{claims}", done > 0 ? $"{done} of {days}" : "NOT FINISHED");
        return done > 0;
    }

    static void BeginOn(DateTime date)
    {
        World.Now.EndFrame();
        World.Restart();
        Clock.Set(date.AddHours(19));
        GameHost.Boot();
        MaxMediationHelper.PaysAtOnce = true;
        Year.Do("scene HomeScene2", "wait 1");
        Year.CloseAll();
    }

    /// <summary>A pass and the tree end with their last prize; Halloween has one for each day.</summary>
    static bool IsFinished(SeasonEvent feast, int claims, int days) => feast switch
    {
        EventPass pass => pass.Points >= pass.Steps[^1].battlePoint && pass.Waiting == 0,
        XMasEventManager tree => tree.IsClaimed(tree.numbDeerValue.Count - 1),
        _ => claims == days
    };
}
