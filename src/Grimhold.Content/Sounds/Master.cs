namespace Grimhold.Content;

static class Master
{
    /// <summary>The height of the curve at a sample, or half way to its neighbours if it is higher there.</summary>
    static double Top(float[] x, int i)
    {
        double At(int k) => k < 0 || k >= x.Length ? 0 : x[k];
        if (Math.Abs(x[i]) < .3) return Math.Abs(x[i]);
        double half = 0;
        for (int side = -1; side <= 1; side += 2)
            half = Math.Max(half,
                Math.Abs(.6105 * (x[i] + At(i + side)) - .1781 * (At(i - side) + At(i + 2 * side))
                    + .0798 * (At(i - 2 * side) + At(i + 3 * side)) - .0303 * (At(i - 3 * side) + At(i + 4 * side))));
        return Math.Max(Math.Abs(x[i]), half);
    }

    /// <summary>Bends the peaks of a blow over, so that its body comes forward.</summary>
    public static void Squash(Sound s, double db)
    {
        double g = Dsp.Gain(db) / Math.Max(1e-9, Math.Max(s.L.Max(Math.Abs), s.R.Max(Math.Abs)));
        foreach (var x in new[] { s.L, s.R }) for (int i = 0; i < x.Length; i++) x[i] = (float)Math.Tanh(x[i] * g);
    }

    /// <summary>Turns peaks down, 2 ms ahead of time, so that nothing passes the ceiling.</summary>
    public static void Limit(Sound s, double ceiling, bool loop)
    {
        int n = s.Length, w = Sound.Rate / 500;
        var need = new double[n];
        for (int i = 0; i < n; i++) need[i] = Math.Min(1, ceiling / Math.Max(1e-9, Math.Max(Top(s.L, i), Top(s.R, i))));
        if (need.Min() >= 1) return;
        var low = new double[n];                         // the least of the neighbourhood
        for (int i = 0; i < n; i++)
            if (need[i] < 1)
                for (int k = i - w; k <= i + w; k++)
                {
                    int at = loop ? (k + n) % n : k;
                    if (at >= 0 && at < n) low[at] = Math.Max(low[at], 1 - need[i]);
                }
        double held = 0, back = 1 - Math.Exp(-1 / (.08 * Sound.Rate));
        for (int pass = 0; pass < (loop ? 2 : 1); pass++)
            for (int i = 0; i < n; i++) low[i] = held = Math.Max(low[i], held - held * back);
        double sum = 0;
        int half = w / 2;
        double At(int i) => low[loop ? (i + n) % n : Math.Clamp(i, 0, n - 1)];
        for (int k = -half; k <= half; k++) sum += At(k);
        for (int i = 0; i < n; i++)
        {
            double gain = 1 - sum / (2 * half + 1);
            s.L[i] = (float)(s.L[i] * gain);
            s.R[i] = (float)(s.R[i] * gain);
            sum += At(i + half + 1) - At(i - half);
        }
    }
}
