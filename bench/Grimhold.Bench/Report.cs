namespace Grimhold.Bench;

/// <summary>What a measure tells: values to the process that started it, and tables to whoever reads them.</summary>
static class Report
{
    public static void Value(string name, double value) => Console.WriteLine($"{name} {value:R}");

    /// <summary>
    /// What a frame takes when nothing else disturbs it: a third of them are faster. One in six has no fixed step, and is faster for that.
    /// </summary>
    public static double Frame(IEnumerable<double> times)
    {
        var sorted = times.Order().ToArray();
        return sorted[sorted.Length / 3];
    }

    /// <summary>Begins a table, which can go into a guide as it is.</summary>
    public static void Head(params string[] columns)
    {
        Row(columns);
        Row([.. columns.Select(_ => "---")]);
    }

    public static void Row(params string[] cells) => Console.WriteLine($"| {string.Join(" | ", cells)} |");

    /// <summary>Begins a table of goals.</summary>
    public static void HeadOfGoals() => Head("", "average", "goal", "at most", "in", "goal");

    /// <summary>Tells what is reached on average and at worst; false if one of them misses its goal.</summary>
    public static bool Goal<T>(string what, List<T> all, Func<T, string> name, Func<T, double> value,
        double average = double.PositiveInfinity, double most = double.PositiveInfinity)
    {
        var worst = all.MaxBy(value)!;
        double mean = all.Average(value);
        Row(what, $"{mean:0.###}", Told(average, mean), $"{value(worst):0.##}", name(worst), Told(most, value(worst)));
        return mean <= average && value(worst) <= most;

        static string Told(double goal, double reached)
        {
            if (double.IsInfinity(goal)) return "";
            if (reached <= goal) return $"{goal}";
            return $"{goal}: **missed**";
        }
    }

    public static double Median(IEnumerable<double> values)
    {
        var sorted = values.Order().ToArray();
        return sorted[sorted.Length / 2];
    }
}
