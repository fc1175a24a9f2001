/*
 * Picks one command of the balance tool by matching the whole argument list, and hands it the
 * shared Data. Because the match is on the full list, a surplus word after stages, squads or kinds
 * leads to the help text; only run and tune take further arguments.
 */
using System.Globalization;
using Grimhold.Content;
using Grimhold.Tools;

// Set for new threads too, as the campaigns run in parallel and format numbers there; reports then
// have decimal points on every machine.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
string folder = Path.Combine(Workshop.Folder, "../tools/balance");
var data = new Data();
var generator = data.Generator();
switch (args)
{
    case ["run", .. var rest]:
        Report.Run(data, folder, rest);
        break;
    case ["stages"]:
        Report.Stages(data);
        break;
    case ["squads"]:
        Report.Squads(data, folder);
        break;
    case ["tune", .. var rest]:
        Tuning.Run(data, generator, rest);
        break;
    case ["kinds"]:
        Tuning.Kinds(data);
        break;
    case ["show", var zone, var stage]:
        Show(generator.Make(int.Parse(zone), int.Parse(stage)));
        break;
    default:
        Console.WriteLine("""
            dotnet run --project tools/balance -- COMMAND
              run                 plays the campaign: curve.md and curve.png
              stages              the means of all stages, for `bench/run campaign`
              squads              who wins each stage: squads.json
              tune [--dry]        replaces the blood factors in content/stages/stages.json by a first guess, for new waves; --dry only shows it
              kinds               compares the seven kinds of weapon
              show ZONE STAGE     a stage's waves
            """);
        // Tells a calling script that nothing was run.
        return 1;
}
return 0;

void Show(StageLayout level)
{
    Console.WriteLine($"{level.zoneId}-{level.id} {level.Type} blood factor {level.levelBloodFactor} coins factor {level.coinsFactor}");
    foreach (var w in level.listWaveLevel)
        Console.WriteLine($"  {w.waveID}: {string.Join(", ", w.listEnemy.GroupBy(e => e.enemyID).Select(g => $"{g.Count()} {data.Enemies[g.Key].name}"))}");
}
