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

    public static double Median(IEnumerable<double> values)
    {
        var sorted = values.Order().ToArray();
        return sorted[sorted.Length / 2];
    }
}
