/*
 * Leads 24 simulated players through 330 stages in order and writes a blood factor for each stage
 * into the stage file. EvenFight searches the factor that each player can just master; a low rank
 * among these, divided by the reserve from Aim and held near the stages before, becomes the
 * stage's factor. The same players then go through Report.Stage before the next stage is measured,
 * so the order of the stages matters. Guests finds the factors for zone 0, and Kinds only prints a
 * comparison of weapons. Run and Kinds set the shared scale for EvenFight.
 */
using Grimhold.Content;
using System.Text;
using System.Text.RegularExpressions;

namespace Grimhold.Tools;

/// <summary>Finds each stage's blood factor from what players can do when they get there.</summary>
public static class Tuning
{
    // The health that the wall should keep, a reserve on top, and the share of players who may fall short of it.
    public static (float health, float reserve, float weaker) Aim(int n)
    {
        // Stage numbers run on through the zones, ten to each: n 28 is stage 8 of zone 3, and as
        // 28 % 30 is 28 it gets the health 0.65, like stage 8 of every third zone.
        int s = (n - 1) % 10 + 1;
        if (n < 10)
            return n < 5 ? (0.92f, 2, 1 / 8f) : (0.92f, 1, 1 / 5f);
        // Stage 10 asks for no health, so a bare win counts. The reserve is a divisor: 1.15 makes
        // the stage easier than the measured limit, 0.98 slightly harder.
        return s switch
        {
            5 => (0.75f, 1, 1 / 3f),
            8 => (n % 30 == 28 ? 0.65f : 0.9f, 1, 1 / 3f),
            9 => (0.85f, 1, 1 / 3f),
            10 => (0, n == 10 ? 1.15f : n < 30 ? 1 : 0.98f, 1 / 8f),
            _ => (0.93f, 1, 1 / 3f)
        };
    }

    // The blood factor at which half of the fights end with at least this much health.
    public static float EvenFight(Player p, StageLayout level, float health, int tries = 5)
    {
        // The search halves the range on a logarithmic scale, so it is equally fine for small and
        // large factors. Twelve halvings shrink the ratio of 2500 between the ends to about 0.2
        // per cent. The first middle is 1, which means exactly scale.
        float low = 0.02f, high = 50;
        level.levelBloodFactor = 1;
        for (int i = 0; i < 12; i++)
        {
            float mid = MathF.Sqrt(low * high);
            int won = 0;
            // Stops as soon as the majority is settled: with five tries, after three wins or three
            // failures. The seeds start at 1000 for every factor, so all factors are judged on the
            // same ones.
            for (int k = 0; k < tries && won * 2 <= tries && (k - won) * 2 <= tries; k++)
                if (p.Fight(level, mid * scale, 1000 + k) is { Won: true } o && o.Health >= health)
                    won++;
            if (won * 2 > tries)
                low = mid;
            else
                high = mid;
        }
        return MathF.Sqrt(low * high) * scale;
    }
    /// <summary>
    /// The centre of the search in EvenFight, which reaches from 0.02 to 50 times this value. The
    /// parallel loops read it, so it may change only between them.
    /// </summary>
    static float scale = 1;

    public static void Run(Data data, StageGenerator generator, string[] args)
    {
        const int Players = 24;
        // These players are kept for the whole run, and whatever they gain or spend carries over
        // to later stages.
        var players = Enumerable.Range(0, Players).Select(i => new Player(data, 100 + i, i % 2 + 1)).ToArray();
        var factors = new float[331];
        scale = 1;
        for (int n = 1; n <= 330; n++)
        {
            int zone = (n - 1) / 10 + 1, id = (n - 1) % 10 + 1;
            // Spending comes before measuring, so that the limits below belong to the players as
            // they enter the stage.
            foreach (var p in players)
                p.Spend(id is 1 or 6 or 10);
            var (health0, reserve, weaker) = Aim(n);
            var even = new float[Players];
            // EvenFight writes to the level it gets, hence a call of Make for each player in this
            // parallel loop.
            Parallel.For(0, Players, i => even[i] = EvenFight(players[i], generator.Make(zone, id), health0));
            // Despite its name this is the rank that Aim asks for: with a share of 1/3 it is index
            // 8 of 24, so eight players have a limit no higher than this one.
            float median = even.Order().ElementAt((int)(Players * weaker));
            // The next stage is searched around this limit, which keeps its range in reach as the
            // factors grow.
            scale = median;
            // A leap of the players (star rewards, a new weapon) is felt as a few easy stages before the enemies catch up; no stage stands far out of its row.
            var row = Enumerable.Range(1, 6).Where(k => n - k > 0 && (n - k) % 10 != 0).Select(k => MathF.Log(factors[n - k])).ToList();
            // The geometric mean of up to six earlier stages, without any stage 10, whose factors
            // follow other aims.
            float usual = row.Count == 0 ? 1 : MathF.Exp(row.Average());
            // The first stage has no row to be held to. Later, with a usual factor of 100, a limit
            // of 200 is cut to 160 on stage 25, but to 190 on stage 30.
            factors[n] = Digits(n == 1 ? median / reserve : Math.Clamp(median / reserve, (n < 11 ? 0.4f : 0.6f) * usual, n < 11 ? 3 * usual : id == 10 ? 1.9f * usual : 1.6f
                * usual));
            // The new factor has to be in the recipe before the stage is made again for the
            // playthrough below.
            data.Recipe.zones[zone - 1].levelBloodFactor[id - 1] = factors[n];
            foreach (var s in data.Recipe.stages)
                if (s.zoneId == zone && s.id == id)
                    s.levelBloodFactor = 0;
            var tries = new int[Players];
            var time = new float[Players];
            var replays = new int[Players];
            var health = new float[Players];
            Parallel.For(0, Players, i => (tries[i], time[i], replays[i], health[i]) = Report.Stage(players[i], generator.Make(zone, id), generator));
            if (n <= 22 || n % 10 is 0 or 5 || n % 100 > 90)
                Console.WriteLine($"{zone}-{id} factor {factors[n]:0.###} even {even.Min() / median:0.00}..{even.Max() / median:0.00} tries {tries.Average():0.0} replays {replays.Average():0.0} time {time.Average():0} health {health.Average():0.00} level {players[0].Squad.Max(h => h.Level)} {string.Join(",", players[0].Squad.Select(h => $"{h.Def.charID}e{h.Evolution}w{h.Arm.Def.itemID}L{h.Arm.Level}e{h.Arm.Evolution}"))} coins {players[0].Coins:0.#e0} scrap {players[0].Scrap:0.#e0} gems {players[0].Gems} rp {players[0].Research:0.#e0} perks {players[0].Perks.Count} cards {players[0].Cards} blows {players[0].Squad.Sum(players[0].FullBlood) / (20 + 10 * n) / Math.Pow(1.065, zone - 1):0}");
            if (args.Contains($"@{n}"))
                for (int i = 0; i < Players; i++)
                {
                    var p = players[i];
                    Console.WriteLine($"   p{i} even {even[i] / median:0.00} power {p.Power():0.0e0} perks {string.Join(",", p.Perks.Select(x => x.Key + x.Value))} {string.Join(" ", p.Squad.Select(h => $"{h.Def.charID}L{h.Level}e{h.Evolution}w{h.Arm.Def.itemID}L{h.Arm.Level}e{h.Arm.Evolution}"))} coins {p.EarnedCoins:0.0e0}");
                }
        }
        string file = data.StageFile, text = File.ReadAllText(file);
        foreach (int id in new[] { 1, 2 })
        {
            float factor = Digits(Guests(data, generator, id));
            Console.WriteLine($"0-{id} factor {factor}");
            // The braces in ${1} keep the digits of the factor from being read as part of the
            // group number. The pattern needs these three properties side by side without spaces,
            // and a comma after the value.
            text = Regex.Replace(text, $"(\"zoneId\":0,\"id\":{id},\"levelBloodFactor\":)[^,]*", $"${{1}}{factor}");
        }
        for (int z = 1; z <= 33; z++)
        {
            string list = string.Join(",", data.Recipe.zones[z - 1].levelBloodFactor.Select(f => f.ToString("0.####")));
            // The dot does not match a line break, so a zone's text must stay on one line from its
            // zoneId to its levelBloodFactor. Text that does not match is left as it is.
            text = Regex.Replace(text, $"(\"zoneId\":{z},\"LevelDescription\".*?\"levelBloodFactor\":)\\[[^]]*\\]", "$1[" + list.Replace("$", "$$") + "]");
        }
        // With --dry all is computed and printed, but the file stays untouched.
        if (!args.Contains("--dry"))
            File.WriteAllText(file, text);
    }
    // The seven kinds of weapon at equal age and level, in the same hands: the blood factor each of them masters.
    public static void Kinds(Data data)
    {
        // Puts the search between 10 and 25000, starting at 500.
        scale = 500;
        int[] stages = [122, 126, 129, 130, 133, 137, 140, 144, 146, 150];
        var rows = new List<(string, double[])>();
        foreach (int id in new[] { 10, 20, 14, 13, 15, 22, 11 })
        {
            var w = data.Weapons[id];
            var step = w.evolutionList[0];
            // Takes the damage after 35 level-ups and evens out price and rarity. The two
            // logarithms count the steps of 6 per cent from 12 up to lvUpGold: 125 steps leave the
            // damage unchanged, fewer raise it. Legendary divides by 1.18.
            double top = (1 + (step.damage + step._levelUpModel.damage * 35) / 100)
                * Math.Exp(0.0105 * (125 - Math.Log(w.lvUpGold / 12.0) / Math.Log(1.06))) / (1 + 0.06
                * Array.IndexOf(["Common", "Rare", "Epic", "Legendary"], w.gameItemType));
            // Keeps the traits of the kind but gives a single evolution step. Its damage is a
            // percentage on top of 1, so a top of 2.5 is stored as 150.
            var equal = new Weapon
            {
                itemID = id,
                weaponType = w.weaponType,
                numbBullet = w.numbBullet,
                reloadTime = w.reloadTime,
                atkRange = w.atkRange,
                crit = w.crit,
                fallBack = w.fallBack,
                slow = w.slow,
                slowDuaration = w.slowDuaration,
                maxAtkRate = 6,
                bulletModel = w.bulletModel,
                evolutionList = [new Step { damage = (float)(top - 1) * 100, atkRate = step.atkRate, maxLevel = 36 }]
            };
            var found = new double[stages.Length];
            Parallel.For(0, stages.Length, i =>
            {
                var p = new Player(data, 1);
                foreach (int h in new[] { 2, 3, 4 })
                    p.Join(h);
                foreach (var o in p.Squad)
                    (o.Level, o.Evolution, o.Arm) = (150, 4, new Arm { Def = equal });
                found[i] = EvenFight(p, data.Generator().Make((stages[i] - 1) / 10 + 1, (stages[i] - 1) % 10 + 1), stages[i] % 10 == 0 ? 0 : 0.9f, 9);
            });
            rows.Add((w.weaponType, found));
        }
        // First the geometric mean over the stages, then for each stage the ratio to the average
        // of all kinds: 1.10 is ten per cent above it.
        foreach (var (name, found) in rows)
            Console.WriteLine($"{name,-8} {Math.Exp(found.Average(Math.Log)):0}   {string.Join(" ", found.Select((f, i) => (f / rows.Average(r => r.Item2[i])).ToString("0.00")))}");
    }
    // The opening battle is fought by four fixed heroes, the trial battle by any one of the eleven; all at level 35, evolution 3, in hands that hardly know the skill buttons.
    static float Guests(Data data, StageGenerator generator, int id)
    {
        int[][] teams = id == 1 ? [[3, 12, 13, 14]] : [.. Enumerable.Range(1, 11).Select(h => new[] { h })];
        // The weakest team sets the factor, and 0.7 leaves it a margin.
        return 0.7f * teams.Min(team =>
        {
            var p = new Player(data, 1, team[0]);
            foreach (int h in team)
                p.Join(h);
            foreach (var o in p.Squad)
                (o.Level, o.Evolution) = (35, 3);
            float low = 0.1f, high = 1000;
            for (int i = 0; i < 14; i++)
            {
                var level = generator.Make(0, id);
                level.levelBloodFactor = MathF.Sqrt(low * high);
                // At least five of nine fights must be won with more than 0.7 health, on the same
                // nine seeds for every factor.
                bool good = Enumerable.Range(0, 9).Count(k => new Battle(data, level, p.Team(400), data.Castle.listLevelUp[0],
                    new Random(k))
                {
                    Diligence = 0.1f
                }.Run() is { Won: true, Health: > 0.7f }) > 4;
                if (good)
                    low = level.levelBloodFactor;
                else
                    high = level.levelBloodFactor;
            }
            // The highest factor that passed, or 0.1 if none did.
            return low;
        });
    }
    /// <summary>
    /// Rounds to three significant digits: 1234 has the unit 10 and becomes 1230, 0.01234 becomes
    /// 0.0123. Needs x above 0 because of the logarithm.
    /// </summary>
    static float Digits(float x)
    {
        float unit = MathF.Pow(10, MathF.Floor(MathF.Log10(x)) - 2);
        return MathF.Round(x / unit) * unit;
    }
}
