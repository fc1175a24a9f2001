/*
 * Plays whole campaigns with simulated players and writes down how they fare. Stage is the core:
 * it alternates spending and fighting until one stage is won or given up. Campaign strings 330 of
 * these together and records a Step for each win, which Stages and Run average into tables;
 * SquadsOf goes the same way but keeps the squads themselves. Campaigns run in parallel, each with
 * its own player and generator, over one shared Data. Stages are numbered 1 to 330 throughout, ten
 * to a zone.
 */
using Grimhold.Content;
using System.Text;
using SkiaSharp;

namespace Grimhold.Tools;


public static class Report
{
    /// <summary>
    /// Time is the winning battle alone, while Spent adds the defeats and replays before it.
    /// CoinsLeft and ScrapLeft are counted in incomes of one stage, so that early and late stages
    /// can be compared.
    /// </summary>
    public record Step(int Tries, float Time, int Replays, int Stars, int Level, double Coins, double Scrap, float Spent, double CoinsLeft, double ScrapLeft,
        double Damage = 1, double Blood = 1, double Dps = 0, double Wall = 0, double Gems = 0);

    /// <summary>
    /// Blood factor of the first try; each defeat takes off a tenth, giving 0.6, 0.54, 0.486 and so
    /// on.
    /// </summary>
    const float Real = 0.6f;

    // One stage until it is won: tries, time of the win, earlier stages replayed.
    public static (int tries, float time, int replays, float health) Stage(Player p, StageLayout level, StageGenerator generator)
    {
        // The clock starts again here, so callers read this stage's whole battle time from it
        // afterwards.
        int tries = 0, replays = 0;
        p.Clock = 0;
        // After 20 defeats the stage is given up, and the returned time of 0 tells the caller so.
        while (tries < 20)
        {
            // A new zone, a new weapon or a new hero is a reason to go home; so is a defeat.
            p.Spend(tries > 0 || level.id is 1 or 6);
            // Taken after spending, so that the test below measures only what this defeat's
            // earnings have bought.
            double before = p.Power();
            p.Fielded?.Invoke(level);
            // Real battles set the blood. They are easier than these, in a single stage by up to a third more: so each defeat makes it softer.
            var o = p.Fight(level, Real * MathF.Pow(0.9f, tries));
            tries++;
            p.Clock += o.Time;
            p.Earn(level, o);
            if (o.Won)
                return (tries, o.Time, replays, o.Health);
            p.Spend(true);
            // Beaten three times and hardly stronger: go back for coins, first to where stars are missing.
            for (int k = 0; k < 3 && tries >= 3 && p.Power() < before * 1.03 && level.Index > 1; k++)
            {
                // Looks at the ten stages before this one, or as many as there are: for stage 25
                // at 15 to 24, for stage 4 at 1 to 3. Those with fewer than 3 stars come first,
                // the latest ahead. The loop excludes stage 1, for which the range would be empty.
                int back = Enumerable.Range(Math.Max(1, level.Index - 10), Math.Min(10, level.Index - 1)).OrderBy(n => p.Stars[n] < 3 ? 0 : 1)
                    .ThenByDescending(n => n).First();
                // Turns the running number into zone and stage: 10 is 1-10, 11 is 2-1.
                var again = generator.Make((back - 1) / 10 + 1, (back - 1) % 10 + 1);
                var r = p.Fight(again);
                p.Clock += r.Time;
                p.Earn(again, r);
                replays++;
                p.Spend(true);
            }
        }
        return (tries, 0, replays, 0);
    }

    // Everybody and everything that wins each stage, and how they fare: for a battle without a player who grows. Luck makes one player twice as
    // strong as another, so each stage has the squad of the middle one.
    public static void Squads(Data data, string folder)
    {
        // An odd number, so that ElementAt(Players / 2) is the true middle one.
        const int Players = 9;
        var squads = new (double Power, object Row)[Players][];
        // Each run writes only to its own place in the array, so no lock is needed.
        Parallel.For(0, Players, i => squads[i] = SquadsOf(new Player(data, 5000 + i), data));
        // The middle is chosen stage by stage, so neighbouring rows may come from different
        // players.
        var rows = Enumerable.Range(0, 330).Select(n => squads.Select(own => own[n]).OrderBy(s => s.Power).ElementAt(Players / 2).Row);
        File.WriteAllText(Path.Combine(folder, "squads.json"), "[\n" + string.Join(",\n", rows.Select(r => System.Text.Json.JsonSerializer.Serialize(r)))
            + "\n]\n");
    }
    static (double Power, object Row)[] SquadsOf(Player p, Data data)
    {
        var generator = data.Generator();
        (double, object) last = default;
        // Stage calls this after spending and before each try, so after several tries the last
        // one's squad remains. It fights an extra battle whose outcome is recorded but not passed
        // to Earn, so it brings no income.
        p.Fielded = l =>
        {
            var o = p.Fight(l, 1, 5000);
            last = (p.Power(), new
            {
                zoneID = l.zoneId,
                l.id,
                squad = p.Squad.Select(h => new
                {
                    heroID = h.Def.charID,
                    level = h.Level,
                    evolutionLevel = h.Evolution,
                    skillLevel = Player.SkillLevel(l.Index),
                    itemWeapon = h.Arm.Def.itemID,
                    itemLevel = h.Arm.Level,
                    itemEvolution = h.Arm.Evolution,
                    gear = p.Pieces.Where(g => g.By == h).Select(g => new[] { g.Def.itemID, g.Level }).ToArray()
                }).ToArray(),
                castle = p.Castle,
                perks = data.Perks.Where(k => p.Perks.ContainsKey(k.skillType)).Select(k => new[] { k.skillID, p.Perks[k.skillType] }).ToArray(),
                allies = p.Lineup.Select(f => new[] { f.Def.charID, f.Level, f.Evolution, f.Arm?.Def.itemID ?? 0, f.Arm?.Level ?? 0, f.Arm?.Evolution ?? 0 })
                    .ToArray(),
                pets = p.Pets.Take(p.Squad.Count).Select(x => new[] { x.Def.charID, x.Level, x.Evolution }).ToArray(),
                machines = p.Guns.ToArray(),
                won = o.Won,
                seconds = MathF.Round(o.Time),
                castleHP = MathF.Round(MathF.Max(0, o.Health), 2),
                coins = Math.Round(o.Coins),
                onStreet = MathF.Round(o.OnStreet, 1),
            });
        };
        var squads = new (double, object)[330];
        for (int n = 1; n <= 330; n++)
        {
            // The result is ignored: a stage that was given up still gets its row, and the player
            // moves on.
            Stage(p, generator.Make((n - 1) / 10 + 1, (n - 1) % 10 + 1), generator);
            squads[n - 1] = last;
        }
        return squads;
    }

    // The means of the sensible players, stage by stage.
    public static void Stages(Data data)
    {
        const int Players = 16;
        var runs = new Step?[Players][];
        // Even seeds start with hero 1, odd ones with hero 2, so both openings have equal weight.
        Parallel.For(0, Players, i => runs[i] = Campaign(data.Generator(), seed => new Player(data, seed, seed % 2 + 1), 5000 + i));
        Console.WriteLine("| stage | tries | replays | seconds | stars | hero level | coins | scrap |\n|---|---|---|---|---|---|---|---|");
        // Averages only the players who won the stage; one that nobody won gets no row.
        for (int n = 1; n <= 330; n++)
            if (runs.Select(run => run[n]).OfType<Step>().ToList() is { Count: > 0 } all)
                Console.WriteLine($"| {(n - 1) / 10 + 1}-{(n - 1) % 10 + 1} | {all.Average(r => r.Tries):0.0} | {all.Average(r => r.Replays):0.0} | {all.Average(r => r.Time):0} | {all.Average(r => r.Stars):0.0} | {all.Average(r => r.Level):0} | {Short(all.Average(r => r.Coins))} | {Short(all.Average(r => r.Scrap))} |");
    }

    /// <summary>
    /// Filled by campaigns on several threads, hence the concurrent type; its order is arbitrary,
    /// so Run sorts it before printing.
    /// </summary>
    static readonly System.Collections.Concurrent.ConcurrentBag<string> Stuck = [];
    // A whole campaign of one player. Empty steps at the end: gave up.
    static Step?[] Campaign(StageGenerator generator, Func<int, Player> make, int seed)
    {
        var p = make(seed);
        var steps = new Step?[331];
        for (int n = 1; n <= 330; n++)
        {
            // Noted beforehand, so the difference after the win includes income from defeats and
            // replays.
            double coins = p.EarnedCoins, scrap = p.EarnedScrap;
            var (tries, time, replays, health) = Stage(p, generator.Make((n - 1) / 10 + 1, (n - 1) % 10 + 1), generator);
            if (time == 0)
            {
                Stuck.Add($"{(n - 1) / 10 + 1}-{(n - 1) % 10 + 1} {string.Join(" ", p.Squad.Select(h => $"{h.Def.name} {h.Level}/{h.Evolution} with {h.Arm.Def.itemID} at {h.Arm.Level}/{h.Arm.Evolution}"))}");
                break;
            }
            // The purse is divided by the coins of one stage and by a scrap figure that starts at
            // 220 and grows 6% a stage, about 394 at stage 11.
            steps[n] = new(tries, time, replays, Player.StarsOf(health), p.Squad.Max(h => h.Level), p.EarnedCoins - coins, p.EarnedScrap - scrap, p.Clock,
                p.Coins / StageGenerator.StageCoins(n), p.Scrap / (220 * Math.Pow(1.06, n - 1)), p.Support().damage, p.Support().blood, p.Team(n)
                .Sum(f => f.Dps), p.Squad.Sum(p.FullBlood), p.EarnedGems);
        }
        return steps;
    }

    public static void Run(Data data, string folder, string[] args)
    {
        const int Players = 32;
        (string name, Func<int, Player> make)[] kinds =
        [
            ("sensible", s => new Player(data, s, s % 2 + 1)),
            ("keen", s => new Player(data, s, s % 2 + 1) { Keen = true, Taps = 3 }),
            ("easy-going", s => new Player(data, s, s % 2 + 1) { Care = 0.15f }),
            ("half of the allies, pets, cannons and armour", s => new Player(data, s, s % 2 + 1) { Backing = 0.5 }),
        ];
        var runs = kinds.Select(k => new Step?[Players][]).ToArray();
        // One flat index covers all kinds and players: 70 is kind 2, player 6, seed 5006. Every
        // kind gets the same seeds, so differences between kinds come less from luck.
        Parallel.For(0, kinds.Length * Players, i => runs[i / Players][i % Players] = Campaign(data.Generator(), kinds[i / Players].make, 5000
            + i % Players));
        // Counts only players who won stage n, and gives 0 if there are none. Late stages thus
        // show the means of those who got that far.
        double Mean(int kind, int n, Func<Step, double> f) => runs[kind].Where(r => r[n] != null).Select(r => f(r[n]!)).DefaultIfEmpty(0).Average();

        var text = new StringBuilder("| stage | tries | replays | seconds | stars | hero level | coins | scrap | tries, keen | tries, easy-going |\n|---|---|---|---|---|---|---|---|---|---|\n");
        foreach (int n in new[] { 1, 3, 5, 8, 10, 15, 20, 30, 35, 40, 50, 60, 75, 80, 100, 115, 120, 140, 160, 185, 200, 220, 245, 260, 280, 300, 315, 330 })
            text.AppendLine($"| {(n - 1) / 10 + 1}-{(n - 1) % 10 + 1} | {Mean(0, n, s => s.Tries):0.0} | {Mean(0, n, s => s.Replays):0.0} | {Mean(0, n, s => s.Time):0} | {Mean(0, n, s => s.Stars):0.0} | {Mean(0, n, s => s.Level):0} | {Short(Mean(0, n, s => s.Coins))} | {Short(Mean(0, n, s => s.Scrap))} | {Mean(1, n, s => s.Tries):0.0} | {Mean(2, n, s => s.Tries):0.0} |");
        text.AppendLine();
        for (int k = 0; k < kinds.Length; k++)
        {
            // A campaign ends at the first stage given up, so a Step at 330 proves that all were
            // won.
            var done = runs[k].Where(r => r[330] != null).ToList();
            var all = Enumerable.Range(1, 330);
            text.AppendLine($"- {kinds[k].name}: {done.Count} of {Players} finish; {Mean2(k, s => s.Tries):0.00} tries and {Mean2(k, s => s.Replays):0.00} replays a stage, worst stage {all.Max(n => Mean(k, n, s => s.Tries)):0.0} tries and {all.Max(n => Mean(k, n, s => s.Replays)):0.0} replays; {all.Sum(n => Mean(k, n, s => s.Spent)) / 3600:0} hours of battle; 3 stars at the first win: {Mean2(k, s => s.Stars == 3 ? 1 : 0):0%}");
        }
        // A mean of stage means: every stage weighs the same, however many players reached it.
        double Mean2(int kind, Func<Step, double> f) => Enumerable.Range(1, 330).Average(n => Mean(kind, n, f));
        // Leaves out the first three zones and takes the upper of the two middle values of the
        // remaining 300 stages.
        double Middle(Func<Step, double> f) => Enumerable.Range(31, 300).Select(n => Mean(0, n, f)).Order().ElementAt(150);
        text.AppendLine($"- purse after a stage, in incomes of one stage: {Middle(s => s.CoinsLeft):0.0} of coins, {Middle(s => s.ScrapLeft):0.0} of scrap");
        var lengths = Enumerable.Range(1, 330).Select(n => Mean(0, n, s => s.Time)).ToList();
        // The middle is stages 141 to 190, the last city 301 to 330.
        text.AppendLine($"- length of a battle: {lengths.Take(10).Average():0} s in zone 1, {lengths.Skip(140).Take(50).Average():0} s in the middle, {lengths.TakeLast(30).Average():0} s in the last city; {lengths.Min():0} to {lengths.Max():0} s over all stages");
        int[] marks = [10, 15, 30, 60, 90, 120, 160, 200, 250, 330];
        text.AppendLine($"\nWhat allies, pets, guns, armour and artifacts multiply:\n\n| stage | {string.Join(" | ", marks.Select(n => $"{(n - 1) / 10 + 1}-{(n - 1) % 10 + 1}"))} |\n|---|{string.Concat(marks.Select(_ => "---|"))}\n| damage | {string.Join(" | ", marks.Select(n => $"{Mean(0, n, s => s.Damage):0.00}"))} |\n| HP and armour | {string.Join(" | ", marks.Select(n => $"{Mean(0, n, s => s.Blood):0.00}"))} |\n| squad's damage a second | {string.Join(" | ", marks.Select(n => Short(Mean(0, n, s => s.Dps))))} |\n| wall's HP | {string.Join(" | ", marks.Select(n => Short(Mean(0, n, s => s.Wall))))} |\n| gems earned so far | {string.Join(" | ", marks.Select(n => Short(Mean(0, n, s => s.Gems))))} |\n");
        var walls = Enumerable.Range(1, 330).Where(n => Mean(0, n, s => s.Tries) >= 1.4).ToList();
        text.AppendLine($"- walls (1.4 tries or more): {string.Join(", ", walls.Select(n => $"{(n - 1) / 10 + 1}-{(n - 1) % 10 + 1}"))}");
        Console.Write(text);
        if (args.Contains("-v"))
            Console.WriteLine(string.Join("\n", Stuck.Order()));
        File.WriteAllText(Path.Combine(folder, "curve.md"), "# The campaign as the model plays it\n\nMeans of " + Players
            + " players, stage by stage: tries until it is won, earlier stages replayed for it, length of the winning battle, coins and scrap earned on the way.\n\n" + text);
        // The numbers match the a and b columns of the chart table in Draw. Incomes are drawn as
        // powers of ten; the floor of 1 keeps the logarithm defined where the mean is 0.
        Draw(Path.Combine(folder, "curve.png"), Path.Combine(Workshop.Folder, "fonts/ui-latin.ttf"), (n, what) => what switch
        {
            0 => Mean(0, n, s => s.Tries),
            1 => Mean(0, n, s => s.Time),
            2 => Mean(0, n, s => s.Level),
            3 => Math.Log10(Math.Max(1, Mean(0, n, s => s.Coins))),
            4 => Mean(2, n, s => s.Tries),
            _ => Math.Log10(Math.Max(1, Mean(0, n, s => s.Scrap))),
        });
    }
    /// <summary>
    /// Divides by 1000 until the number is below that or the suffixes run out: 1234567 becomes 1.2M
    /// and 123456 becomes 123K. Numbers under 1000 lose their decimals.
    /// </summary>
    static string Short(double x)
    {
        int k = 0;
        while (x >= 1000 && k < 6)
        {
            x /= 1000;
            k++;
        }
        return (x >= 100 || k == 0 ? x.ToString("0") : x.ToString("0.0"))
        + new[] { "", "K", "M", "B", "T", "Q", "Qi" }[k];
    }

    /// <summary>
    /// Draws four charts one above the other. value(n, what) supplies the curves; in the table, a
    /// is the purple line, b the orange one, and -1 means no second line.
    /// </summary>
    static void Draw(string file, string font, Func<int, int, double> value)
    {
        const int W = 1200, H = 1000, Left = 90, Right = 40, Gap = 46;
        using var surface = SKSurface.Create(new SKImageInfo(W, H));
        var c = surface.Canvas;
        c.Clear(SKColor.Parse("#fff3d0"));
        // A missing font file costs only the look, not the picture.
        using var face = File.Exists(font) ? SKTypeface.FromFile(font) : SKTypeface.Default;
        using var letters = new SKFont(face, 17);
        using var ink = new SKPaint { Color = SKColor.Parse("#1b1232"), IsAntialias = true };
        (string title, int a, int b, double low, double high, double step, Func<double, string> label)[] charts =
        [
            ("Tries until a stage is won (purple: sensible player, orange: easy-going player)", 0, 4, 1, 6, 1, v => v.ToString("0")),
            ("Length of the winning battle, seconds", 1, -1, 0, 200, 50, v => v.ToString("0")),
            ("Highest hero level", 2, -1, 0, 350, 50, v => v.ToString("0")),
            ("Earned for a stage, powers of ten (purple: coins, orange: scrap)", 3, 5, 1, 13, 2, v => "1e" + v.ToString("0")),
        ];
        // Each chart gets a quarter of the picture less the gap for its title: 980 / 4 - 46 = 199
        // high.
        float height = (H - 20f) / charts.Length - Gap, width = W - Left - Right;
        for (int i = 0; i < charts.Length; i++)
        {
            var (title, a, b, low, high, step, label) = charts[i];
            float top = 34 + i * (height + Gap);
            // Values outside the scale are held at its edge instead of running into the next
            // chart. The top is the high end: on the scale of 1 to 6, 3.5 lies in the middle.
            float Y(double v) => top + height * (float)(1 - (Math.Clamp(v, low, high) - low) / (high - low));
            // 330 stages have 329 steps between them, so stage 1 falls on the left edge and 330 on
            // the right.
            float X(double n) => Left + width * (float)(n - 1) / 329;
            c.DrawText(title, Left, top - 9, SKTextAlign.Left, letters, ink);
            using var grid = new SKPaint { Color = SKColor.Parse("#c49d6c").WithAlpha(110), StrokeWidth = 1 };
            // The small margin keeps the top line if adding up the steps should overshoot by
            // rounding.
            for (double v = low; v <= high + 1e-9; v += step)
            {
                c.DrawLine(Left, Y(v), W - Right, Y(v), grid);
                c.DrawText(label(v), Left - 12, Y(v) + 6, SKTextAlign.Right, letters, ink);
            }
            // Every third zone's last stage, so 30 is labelled 3-10. The labels stand only under
            // the lowest chart, as all four share the axis.
            for (int n = 30; n <= 330; n += 30)
            {
                c.DrawLine(X(n), top, X(n), top + height, grid);
                if (i == charts.Length - 1)
                    c.DrawText($"{n / 10}-10", X(n), top + height + 20,
                SKTextAlign.Center, letters, ink);
            }
            // The orange line goes first so that the purple one lies on top where they cross.
            foreach (var (what, color) in new[] { (b, "#e0682c"), (a, "#7a45a8") })
            {
                if (what < 0)
                    continue;
                using var pen = new SKPaint
                {
                    Color = SKColor.Parse(color),
                    StrokeWidth = 2.5f,
                    IsStroke = true,
                    IsAntialias = true,
                    StrokeJoin = SKStrokeJoin.Round
                };
                var points = Enumerable.Range(1, 330).Select(n => new SKPoint(X(n), Y(value(n, what)))).ToArray();
                c.DrawPoints(SKPointMode.Polygon, points, pen);
            }
        }
        using var png = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }
}
