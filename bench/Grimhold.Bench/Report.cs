namespace Grimhold.Bench;

/// What a measure tells the process that started it.
static class Report
{
    public static void Value(string name, double value) => Console.WriteLine($"{name} {value:R}");

    public static double Median(IEnumerable<double> values)
    {
        var sorted = values.Order().ToArray();
        return sorted[sorted.Length / 2];
    }
}
