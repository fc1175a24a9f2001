namespace Grimhold.Content;

static class Dsp
{
    public static double Gain(double db) => Math.Pow(10, db / 20);

    public static double Hz(double midi) => 440 * Math.Pow(2, (midi - 69) / 12);

    /// <summary>Loudest 20 ms of a signal, as a root mean square; a shorter snap counts by its peak.</summary>
    public static double Loudest(float[] x)
    {
        int w = Sound.Rate / 50;
        double sum = 0, best = 0, peak = 0;
        for (int i = 0; i < x.Length; i++)
        {
            sum += (double)x[i] * x[i];
            if (i >= w) sum -= (double)x[i - w] * x[i - w];
            best = Math.Max(best, sum);
            peak = Math.Max(peak, Math.Abs(x[i]));
        }
        return Math.Max(Math.Sqrt(best / w), peak * .35);
    }
}
