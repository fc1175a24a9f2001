namespace Grimhold.Bench;

/// <summary>What a measure tells the process that started it.</summary>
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

    public static double Median(IEnumerable<double> values)
    {
        var sorted = values.Order().ToArray();
        return sorted[sorted.Length / 2];
    }
}
