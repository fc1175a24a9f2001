/*
 * Run musters the army, measures Fighter.Host to get a unit for each stage, then everybody alone
 * and then the pairs, and Print judges the result. The order matters: worths are divided by the
 * unit, and a pair's promise is built from the single worths. Measure starts this same program
 * again for each line-up with the argument "hold", and Hold's output is what it reads back. As
 * each line-up has a process of its own, many can be measured in parallel without sharing game
 * state.
 */
using System.Diagnostics;

namespace Grimhold.Bench;

/// <summary>
/// Lets every hero, ally, pet and machine fight the same three stages, alone and in pairs, and fails if somebody is useless
/// or wins by himself. Worth is counted in heroes: 1 is what Fighter.Host holds. README.md explains the limits.
/// </summary>
static class Army
{
    /// <summary>A mixed crowd, a great boss, and armour with a captain.</summary>
    static readonly string[] stages = ["17-7", "18-10", "19-5"];
    /// <summary>
    /// The host gets the most fights because his result divides all the others: an error in it
    /// would shift the whole table.
    /// </summary>
    const int FightsOfHost = 120, FightsAlone = 30, FightsInPairs = 7;
    const double FirstGuess = 0.25;
    /// <summary>Those from here on fight in the opening battle only.</summary>
    const int FirstOldMaster = 12;

    /// <summary>
    /// Each range judges a different figure: a hero's gain in pairs against his due, a helper's
    /// plain gain in pairs, and a pair's worth against its promise. The bounds themselves still
    /// pass.
    /// </summary>
    static readonly Limits ofHeroes = new(0.7, 1.4), ofHelpers = new(0.04, 0.75), ofPairs = new(0.8, 1.75);

    readonly record struct Limits(double Least, double Most)
    {
        public string? Fault(double value)
        {
            if (value < Least) return "too weak";
            if (value > Most) return "too strong";
            return null;
        }
    }

    /// <summary>Damage: of a hero at level 1, which says what his rarity and his age promise.</summary>
    sealed record Entry(Fighter Who, string Name, string Rarity, double Damage)
    {
        /// <summary>By stage.</summary>
        public double[] Worth = [];
        public double Mean => MeanOf(Worth);
    }

    /// <summary>Together: what they hold, to what their single worths promise.</summary>
    sealed record Pair(Entry One, Entry Other, double Worth, double Together)
    {
        public Entry? Partner(Entry of)
        {
            if (of == One) return Other;
            if (of == Other) return One;
            return null;
        }
    }

    public static bool Run()
    {
        var army = Muster();
        var unit = Measure([Fighter.Host], [.. stages.Select(_ => FirstGuess)], FightsOfHost);
        // Guesses come in heroes and are multiplied by the unit for Measure, whose results are
        // divided by it again. With a unit of 0.5, a guess of 1 is passed on as 0.5, and 0.6 held
        // becomes a worth of 1.2.
        double[] WorthOf(Fighter[] who, IEnumerable<double> guess, int fights) =>
            [.. Measure(who, [.. guess.Zip(unit, (g, u) => g * u)], fights).Zip(unit, (held, u) => held / u)];

        double[] ones = [.. stages.Select(_ => 1.0)];
        // The host is 1 by definition and is not measured again. Each parallel step writes only to
        // its own entry, so no lock is needed.
        army.AsParallel().ForAll(e => e.Worth = e.Who == Fighter.Host ? ones : WorthOf([e.Who], ones, FightsAlone));
        var pairs = Pairings(army).AsParallel().AsOrdered().Select(p =>
        {
            // A helper's worth includes the 1 of the host, which two helpers would count twice.
            // Helpers of 1.2 and 1.3 promise 1.5, while heroes of 1.0 and 0.8 promise 1.8.
            double[] promised = [.. p.One.Worth.Zip(p.Other.Worth, (a, b) => a + b - (p.One.Who.IsHero ? 0 : 1))];
            double worth = MeanOf(WorthOf([p.One.Who, p.Other.Who], promised, FightsInPairs));
            return new Pair(p.One, p.Other, worth, worth / MeanOf(promised));
        }).ToList();

        Console.WriteLine($"{army.Find(e => e.Who == Fighter.Host)!.Name} holds "
            + $"{string.Join(", ", unit.Zip(stages, (u, s) => $"{u:0%} of {s}"))}\n");
        var faults = Print(army, pairs);
        faults.AddRange(pairs.Where(p => ofPairs.Fault(p.Together) != null)
            .Select(p => $"{p.One.Name} with {p.Other.Name}: {ofPairs.Fault(p.Together)}, {p.Together:0.00}"));
        Console.WriteLine(faults.Count == 0 ? "Nobody is useless, nobody wins by himself." : string.Join('\n', faults));
        return faults.Count == 0;
    }

    static List<Entry> Muster()
    {
        List<Entry> army = [];
        Campaign.Open(() =>
        {
            Add(FighterKind.Hero, Game.listMainCharacter.listCharacters.Where(hero => hero.charID < FirstOldMaster));
            Add(FighterKind.Ally, Game.listSupportCharacter.listCharacters);
            Add(FighterKind.Pet, PetManager.GetInstance().listDataPet.listCharacters);
            army.AddRange(CannonManager.GetInstance().listCannonModel
                .Select(c => new Entry(new(FighterKind.Machine, c.id), Texts.Get(c.name), "", 0)));
        });
        return army;

        void Add(FighterKind kind, IEnumerable<CharacterModel> all) =>
            army.AddRange(all.Select(c =>
                new Entry(new(kind, c.charID), Texts.Get(c.name), $"{c.gameItemType}", c.evolutionList[0].damage)));
    }

    /// <summary>Heroes with heroes, helpers with helpers. A hero has one pet only.</summary>
    static IEnumerable<(Entry One, Entry Other)> Pairings(List<Entry> army) =>
        from one in army
        from other in army.Skip(army.IndexOf(one) + 1)
        where one.Who.IsHero == other.Who.IsHero && (one.Who.Kind, other.Who.Kind) is not (FighterKind.Pet, FighterKind.Pet)
        select (one, other);

    /// <summary>Answers who is beyond his limits.</summary>
    static List<string> Print(List<Entry> army, List<Pair> pairs)
    {
        List<string> faults = [];
        List<Pair> PairsOf(Entry e) => pairs.FindAll(p => p.Partner(e) is not null);
        // What somebody brings to his partners on average: a pair worth 1.9 with a partner of 1.1
        // counts as 0.8.
        double Adds(Entry e) => PairsOf(e).Average(p => p.Worth - p.Partner(e)!.Mean);
        // The median gain per point of damage among heroes sets what is due. If it is 0.01, a hero
        // with 80 damage owes 0.8, and one who adds 0.6 reaches 0.75 of his due.
        double usual = Report.Median(army.Where(e => e.Who.IsHero).Select(e => Adds(e) / e.Damage));
        Report.Head(["", "", .. stages, "alone", "adds in pairs", "to his due", "worst pair", "best pair"]);
        foreach (var e in army)
        {
            bool isHero = e.Who.IsHero;
            // Means something for heroes only. Machines have a damage of 0, so this divides by
            // zero for them, but for helpers it is neither shown nor judged.
            double adds = Adds(e), toDue = adds / (usual * e.Damage);
            // Helpers are shown without the host's 1. Adding 0.0 turns a negative zero into a
            // plain one, so a loss of 0.001 prints as +0.00.
            string Show(double worth) => isHero ? $"{worth:0.00}" : $"{Math.Round(worth - 1, 2) + 0.0:+0.00;-0.00}";
            string With(Pair p) => $"{p.Together:0.00} {p.Partner(e)!.Name}";
            Report.Row([e.Name, $"{e.Rarity} {e.Who.Kind}".Trim().ToLowerInvariant(), .. e.Worth.Select(Show), Show(e.Mean), $"{adds:0.00}",
                isHero ? $"{toDue:0.00}" : "",
                With(PairsOf(e).MinBy(p => p.Together)!), With(PairsOf(e).MaxBy(p => p.Together)!)]);
            if ((isHero ? ofHeroes.Fault(toDue) : ofHelpers.Fault(adds)) is { } fault) faults.Add($"{e.Name}: {fault}");
        }
        Console.WriteLine();
        return faults;
    }

    /// <summary>
    /// The geometric mean, so that half and double cancel out: 0.5 and 2 give 1. A single 0 makes
    /// the whole mean 0.
    /// </summary>
    static double MeanOf(double[] factors) => Math.Exp(factors.Average(Math.Log));

    // ---------------------------------------------------------------- a process for each line-up

    /// <summary>What they hold of each stage.</summary>
    static double[] Measure(Fighter[] who, double[] guesses, int fights)
    {
        string[] args = ["hold", $"{fights}", string.Join(',', guesses), .. who.Select(f => $"{f}")];
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, args) { RedirectStandardOutput = true })!;
        // Reads to the end before waiting: a child that fills the pipe would otherwise block, and
        // both would wait forever.
        var lines = process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        process.WaitForExit();
        if (process.ExitCode != 0) throw new InvalidOperationException($"\"{string.Join(' ', args)}\" failed");
        // Takes the second word of each line, so the output of "hold" must stay one line per
        // stage, in the order of stages, with no space in a stage's name.
        return [.. lines.Select(line => double.Parse(line.Split(' ')[1]))];
    }

    public static void Hold(int fights, string guesses, string[] who)
    {
        foreach (var (stage, guess) in stages.Zip(guesses.Split(',')))
            Report.Value(stage, Ordeal.Hold(stage, [.. who.Select(Fighter.Parse)], double.Parse(guess), fights));
    }
}
