/*
 * Renders a sound to a PNG in one pass over the columns for each panel. The upper panel comes from
 * the left channel's samples, the lower from the frames of Measure.Spectrum, and both write into
 * one bitmap that is encoded only after the tick marks are drawn over it.
 */
using Grimhold.Content;
using SkiaSharp;

namespace Grimhold.Tools;

static class SoundPicture
{
    /// <summary>
    /// Draws a sound: a waveform above, tones below (40 Hz at the foot, 20 kHz at the top; lines at 100 Hz, 1 kHz, 10 kHz), a
    /// tick each tenth of the length.
    /// </summary>
    public static void Draw(string path, Sound s, int width)
    {
        const int wave = 110, tones = 380;
        using var picture = new SKBitmap(width, wave + tones);
        static byte Part(double v) => (byte)(255 * Math.Clamp(v, 0, 1));
        void Dot(int x, int y, double r, double g, double b) => picture.SetPixel(x, y, new(Part(r), Part(g), Part(b)));

        for (int x = 0; x < width; x++)
        {
            // The long product avoids int overflow, and b is at least a + 1 so a sound shorter
            // than the width still gives each column a sample.
            int a = (int)((long)x * s.Length / width), b = Math.Max(a + 1, (int)((long)(x + 1) * s.Length / width));
            float low = 0, high = 0;
            for (int i = a; i < b && i < s.Length; i++) { low = Math.Min(low, s.L[i]); high = Math.Max(high, s.L[i]); }
            for (int y = 0; y < wave; y++)
            {
                double v = 1 - 2.0 * y / wave;
                // Rows are 1/55 apart, about .018, so the .02 window lights at least one even in
                // silence.
                bool on = v >= low - .01 && v <= high + .01;
                Dot(x, y, on ? 1 : .08, on ? .8 : .07, on ? .35 : .16);
            }
        }
        int size = s.Length < Sound.Rate * 4 ? 2048 : 4096;
        var grid = Measure.Spectrum(s, size, Math.Max(16, s.Length / width)).ToArray();
        for (int x = 0; x < width; x++)
        {
            var p = grid[Math.Min(grid.Length - 1, x * grid.Length / width)];
            for (int y = 0; y < tones; y++)
            {
                // Row 0 gives 40 * 500 = 20000 Hz; f2 is the frequency one row higher, so
                // neighbouring rows meet without gaps.
                double f = 40 * Math.Pow(500, 1 - (double)y / tones), f2 = 40 * Math.Pow(500, 1 - (y - 1.0) / tones);
                int a = (int)(f * size / Sound.Rate), b = Math.Max(a + 1, (int)(f2 * size / Sound.Rate));
                double e = 0;
                for (int i = a; i < b && i < p.Length; i++) e = Math.Max(e, p[i]);
                // Maps -95 dB to 0 and -10 dB to 1; the 1e-12 keeps the logarithm finite when e is
                // 0.
                double v = (10 * Math.Log10(e + 1e-12) + 95) / 85;
                bool line = new[] { 100, 1000, 10000 }.Any(t => f <= t && t < f2);
                if (line && x % 6 < 2) Dot(x, wave + y, .5, .6, .6);
                else Dot(x, wave + y, v * 1.6 - .25, v * v * 1.3 - .25, .1 + Math.Sin(v * 3.1) * .55);
            }
        }
        for (int t = 1; t < 10; t++) for (int y = 0; y < 8; y++) Dot(t * width / 10, wave + y, 1, 1, 1);

        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
