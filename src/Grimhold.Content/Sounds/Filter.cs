namespace Grimhold.Content;

/// <summary>Filter with low, band and high output; the frequency may move while it runs.</summary>
struct Filter
{
    double g, k, a1, a2, a3, s1, s2;
    public double Low, Band, High;

    public void Set(double hz, double q)
    {
        g = Math.Tan(Math.PI * Math.Clamp(hz, 10, 20000) / Sound.Rate);
        k = 1 / q;
        a1 = 1 / (1 + g * (g + k));
        a2 = g * a1;
        a3 = g * a2;
    }

    public void Run(double x)
    {
        double v3 = x - s2;
        Band = a1 * s1 + a2 * v3;
        Low = s2 + a2 * s1 + a3 * v3;
        s1 = 2 * Band - s1;
        s2 = 2 * Low - s2;
        High = x - k * Band - Low;
        Band *= k;              // unity gain at the centre
    }
}
