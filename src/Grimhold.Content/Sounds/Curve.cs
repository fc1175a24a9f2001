/*
 * Parses its points once into times and values, then interpolates between them on each call of At.
 * Points must stand in order of time, because At searches from the front.
 */
namespace Grimhold.Content;

/// <summary>A value that moves: "900,420@.05" starts at 900 and is 420 after 0.05 s.</summary>
sealed class Curve
{
    readonly double[] time, value;
    readonly bool even;            // equal ratios, for pitch; equal steps when a value is 0 or below

    public Curve(string text, Take take, bool absolute = false)
    {
        var parts = text.Split(',');
        time = new double[parts.Length];
        value = new double[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            var p = parts[i].Split('@');
            value[i] = Layer.Number(p[0], take, absolute);
            // A point without "@" lies at time 0.
            time[i] = p.Length > 1 ? Layer.Number(p[1], take) : 0;
        }
        even = !absolute && value.All(v => v > 0);
    }

    public double First => value[0];
    public bool Still => value.Length == 1;

    public double At(double t)
    {
        // Ends at the first point later than t, so the divisor below is above 0 even if points
        // share a time. Before the first point and after the last, the value holds.
        int i = 0;
        while (i < time.Length && time[i] <= t) i++;
        if (i == 0) return value[0];
        if (i == time.Length) return value[^1];
        double k = (t - time[i - 1]) / (time[i] - time[i - 1]);
        // Halfway from 900 to 420, equal ratios give about 615, equal steps 660.
        return even ? value[i - 1] * Math.Pow(value[i] / value[i - 1], k) : value[i - 1] + (value[i] - value[i - 1]) * k;
    }
}
