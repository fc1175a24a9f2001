namespace Grimhold.Bench;

/// <summary>
/// Fights the stages that a leader ends, with the squads that the campaign's players have there, and tells whether the last minute is the
/// best one: he is among his people, they fall together, and the wall never falls before the player can answer.
/// </summary>
static class Leaders
{
    const double Longest = 600;

    /// <param name="ahead">By night, how many stages ahead the squad is.</param>
    public static bool Run(string from, string to, int ahead = 0)
    {
        List<LastMinute> fights = [];
        Report.Head(["stage", "result", .. LastMinute.Columns]);
        Campaign.Open(() =>
        {
            foreach (var squad in Fights.Squads(from, to))
            {
                var stage = new StagePlace(squad.zoneID, squad.id);
                if (!IsLed(stage) || stage.Index + ahead > StagePlace.Last.Index) continue;
                var fight = new LastMinute($"{stage.zoneID}-{stage.stageID}");
                var load = ahead > 0 ? Fights.ByNight(fight.Stage, ahead) : Fights.Begin(squad);
                var (status, _) = Campaign.Play(load, Longest, battle =>
                {
                    Campaign.UseSkills();
                    fight.Look(battle);
                });
                fights.Add(fight);
                Report.Row([fight.Stage, $"{status}", .. fight.Cells]);
            }
        });
        Console.WriteLine();
        Report.HeadOfGoals();
        return Goal("seconds with him and at most two others", fight => fight.Alone, 10, 25)
            & Goal("seconds that his people outlive him", fight => fight.Outlived, 10)
            & Goal("share of the wall that falls in three seconds", fight => fight.Worst, most: 0.5)
            & Goal("share of the wall that falls at one blow", fight => fight.Blow,
                most: ahead > 0 ? double.PositiveInfinity : 0.25) // at night all strike three times as hard
            & Campaign.WasSound();

        bool Goal(string what, Func<LastMinute, double> value, double average = double.PositiveInfinity,
            double most = double.PositiveInfinity) =>
            Report.Goal(what, fights, fight => fight.Stage, value, average, most);
    }

    static bool IsLed(StagePlace stage) =>
        MapManager.GetInstance().GetLevel(stage.Entry!)!.listWaveLevel[^1].listEnemy.Exists(enemy => enemy.isBoss);
}
