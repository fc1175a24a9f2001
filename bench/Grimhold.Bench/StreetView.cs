/*
 * Gathers one fight's measurements: Look hands the current moment to three collectors, and Cells
 * turns their results into a row of a table. AreReadable then holds the views of several fights
 * against limits, prints the goals and answers whether all were met.
 */
namespace Grimhold.Bench;

/// <summary>What the player sees of the street in one fight, and what he should.</summary>
sealed class StreetView(string name)
{
    /// <summary>
    /// The order must match that of Cells, since nothing but the position ties a heading to its
    /// value.
    /// </summary>
    public static readonly string[] Columns =
        ["on the street", "at most", "covered", "lost", "worst moment", "stumbles", "longest wait", "leader alone"];

    public string Name { get; } = name;
    public readonly Horde Horde = new();
    readonly Readable figures = new();
    readonly Gait gait = new();

    public void Look(GamePlayController battle)
    {
        Horde.Look(battle);
        figures.Look();
        gait.Look();
    }

    public string[] Cells =>
    [
        $"{Horde.Mean:0.0}", $"{Horde.Most}", $"{figures.Covered:0.00}", $"{figures.Lost:0%}", $"{figures.Worst:0.00}",
        $"{gait.Stumbles:0.0}", $"{gait.LongestWait:0.0}", Horde.IsLed ? $"{Horde.Alone:0}" : ""
    ];

    /// <summary>Compares all fights with the goals. Only where hordes come by the clock does it count how full the street is.</summary>
    public static bool AreReadable(List<StreetView> all, bool areHordes)
    {
        bool isGood = true;
        Console.WriteLine();
        Report.HeadOfGoals();
        Goal("covered: share of an enemy that others hide", view => view.figures.Covered, 0.15, 0.25);
        Goal("lost: enemies that are more than half hidden", view => view.figures.Lost, 0.06, 0.15);
        Goal("the worst moment of a fight, with six or more on the street", view => view.figures.Worst, 0.4);
        Goal("enemies on the street at once", view => view.Horde.Most, most: 18);
        Goal("stumbles of an enemy in a minute", view => view.gait.Stumbles, 3);
        Goal("seconds that somebody waits with an empty street before him", view => view.gait.LongestWait, most: 4);
        // Only fights with a leader count here, and if there are none the row is left out. Without
        // hordes by the clock the average has no limit, and only the limit of 25 remains.
        if (all.Exists(view => view.Horde.IsLed))
            Goal("seconds with the leader who ends a stage and at most two others", view => view.Horde.Alone,
                areHordes ? 10 : double.PositiveInfinity, 25, view => view.Horde.IsLed);
        if (!areHordes) return isGood;
        double full = all.Average(view => view.Horde.Mean);
        // The unrounded mean decides, so 12.04 is printed as 12.0 and still misses.
        bool isHorde = full is >= 8 and <= 12;
        Report.Row("enemies on the street", $"{full:0.0}", isHorde ? "8 to 12" : "8 to 12: **missed**", "", "", "");
        return isGood && isHorde;

        // The &= operator evaluates its right side even after a miss, so the remaining goals are
        // still reported.
        void Goal(string what, Func<StreetView, double> value, double average = double.PositiveInfinity,
            double most = double.PositiveInfinity, Predicate<StreetView>? counts = null) =>
            isGood &= Report.Goal(what, counts is null ? all : all.FindAll(counts), view => view.Name, value, average, most);
    }
}
