/*
 * Renders the chosen screens to PNG files, each on a fresh surface with a fresh Screens object,
 * and prints the problems that object reports after drawing. The exit code is 1 without arguments,
 * 2 if problems were found and 0 otherwise.
 */
using System.Globalization;
using Grimhold.Content;
using Grimhold.Tools;
using SkiaSharp;

// Keeps number formatting independent of the machine's regional settings.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

var screens = new Dictionary<string, Action<Screens>>
{
    ["00-widgets"] = s => s.Widgets(),
    ["01-splash"] = s => s.Splash(),
    ["02-home"] = s => s.Home(),
    ["03-world-map"] = s => s.WorldMap(),
    ["04-stage-start"] = s => s.StageStart(true),
    ["04b-stage-start-closed"] = s => s.StageStart(false),
    ["05-heroes"] = s => s.HeroesTab(),
    ["06-daily-quests"] = s => s.DailyQuests(),
    ["07-shop"] = s => s.ShopTab(),
    ["08-settings"] = s => s.Settings(),
    ["09-alert-question"] = s => s.Alerts(),
    ["10-battle"] = s => s.Battle(false),
    ["10b-battle-upgrade"] = s => s.Battle(true),
};
if (args.Length == 0)
{
    Console.WriteLine("dotnet run --project tools/screens -- NAME|all [en|de|vi] [FOLDER]\nScreens: " + string.Join(' ', screens.Keys));
    return 1;
}
string language = args.Length > 1 ? args[1] : "en", folder = args.Length > 2 ? args[2] : "artifacts/screens";
Workshop.Open();
Directory.CreateDirectory(folder);
int found = 0;
// Matches any part of the key: "04" draws both stage-start pictures, "battle" both battles.
foreach (var (name, draw) in screens.Where(s => args[0] == "all" || s.Key.Contains(args[0])))
{
    using var surface = Stage.New(1080, 1920, SKColors.Black);
    var ui = new Screens(surface.Canvas, new Texts(Path.Combine(Workshop.Folder, "../tools/screens/texts.txt"), language));
    draw(ui);
    // English gets no suffix; "de" turns 02-home into 02-home-de.png.
    Stage.Save(surface, Path.Combine(folder, name + (language == "en" ? "" : "-" + language) + ".png"));
    foreach (var problem in ui.Report()) { Console.WriteLine($"{name}: {problem}"); found++; }
}
return found == 0 ? 0 : 2;
