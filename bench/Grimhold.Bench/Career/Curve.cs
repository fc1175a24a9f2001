/*
 * Turns the careers of a campaign run into two files in the bench folder: squads.json with one
 * line-up for each stage, and curve.md with a table of means. Write regroups the records from
 * player by player to stage by stage, and both outputs draw on that. It checks how far the run
 * came before it touches either file.
 */
using System.Text;

namespace Grimhold.Bench;

/// <summary>
/// What the last campaign of the careful players tells those who make the game's data, and the squads with which other measures begin: at
/// each stage those of the middle player.
/// </summary>
static class Curve
{
    /// <summary>
    /// Stage numbers counted from 1, one table row each; none may exceed the number of stages
    /// gathered, as Text reads stages[mark - 1].
    /// </summary>
    static readonly int[] marks =
        [1, 3, 5, 8, 10, 15, 20, 30, 35, 40, 50, 60, 75, 90, 100, 120, 140, 160, 180, 200, 220, 240, 260, 280, 300, 315, 330];

    static string Folder =>
        Path.Combine(ContentFiles.Source ?? throw new InvalidOperationException("the source folder must lie beside the game"), "../bench");
    public static string SquadsFile => Path.Combine(Folder, "squads.json");

    public static void Write(List<List<StageRecord>> careers)
    {
        // The shortest career sets the length, so that each stage has a record of every player:
        // careers of 330, 330 and 120 stages give 120 lists of three.
        var stages = Enumerable.Range(0, careers.Min(career => career.Count)).Select(n => careers.ConvertAll(career => career[n])).ToList();
        if (stages.Count < StagePlace.Last.Index) throw new InvalidOperationException($"somebody has only come to {stages[^1][0].Name}");
        File.WriteAllText(SquadsFile, $"[\n{string.Join(",\n", stages.Select(stage => Json.Write(Middle(stage).Lineup)))}\n]\n");
        File.WriteAllText(Path.Combine(Folder, "curve.md"), Text(careers, stages));
    }

    /// <summary>
    /// Takes the lower middle of an even number: of four players index 1, the second weakest; of
    /// five index 2.
    /// </summary>
    static StageRecord Middle(List<StageRecord> stage) => stage.OrderBy(one => one.Power).ElementAt((stage.Count - 1) / 2);

    static string Text(List<List<StageRecord>> careers, List<List<StageRecord>> stages)
    {
        (string Name, Func<StageRecord, double> Of, string Format)[] columns =
        [
            ("battles", stage => stage.Battles, "0.0"), ("seconds", stage => stage.Seconds, "0"), ("stars", stage => stage.Stars, "0.0"),
            ("wall at worst", stage => stage.Lowest, "0%"), ("hero level", stage => stage.Level, "0"),
            ("coins", stage => stage.Purse["coins"].Earned, ""), ("scrap", stage => stage.Purse["scrap"].Earned, ""),
            ("squad's damage a second", stage => stage.Lineup.damage, ""), ("wall's HP", stage => stage.Lineup.blood, "")
        ];
        var text = new StringBuilder($"""
            # The campaign as careful players see it

            Means of {careers.Count} players of `bench/run campaign`, who needed {stages.SelectMany(stage => stage).Average(stage => stage.Battles):0.00} battles for each new stage: battles until it was won, earlier stages among them; length of the win; the wall at its worst moment; what was earned on the way; and with what they won. `bench/run campaign write` writes this and `squads.json`.

            | stage | {string.Join(" | ", columns.Select(column => column.Name))} | gems earned so far |
            |---|{string.Concat(columns.Select(_ => "---|"))}---|

            """);
        foreach (int mark in marks)
        {
            var stage = stages[mark - 1];
            // Unlike the other columns a running total: each player's gems from the first stage up
            // to this one, then the mean of those sums.
            double gems = careers.Average(career => career.Take(mark).Sum(one => one.Purse["gems"].Earned));
            var cells = columns.Select(column => Cell(stage.Average(column.Of), column.Format)).Append(Cell(gems, ""));
            text.AppendLine($"| {stage[0].Name} | {string.Join(" | ", cells)} |");
        }
        return text.ToString();

        // An empty format rounds to a whole number and leaves the rest to the game's own
        // formatting.
        static string Cell(double value, string format) =>
            format == "" ? OstrelHelper.FormatNumber(Math.Round(value)) : value.ToString(format);
    }
}
