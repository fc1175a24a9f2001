using System.Globalization;

namespace Grimhold.Content;

/// <summary>One line of a recipe: a source, then filters, drive, envelope, level and place.</summary>
sealed partial class Layer(RecipeLine line, string source, Dictionary<string, string> set)
{
    const int Step = 16;           // samples between two looks at a moving value

    static readonly string[] Known = ["at", "f", "env", "vol", "lp", "hp", "bp", "q", "eq", "drive", "pan", "room", "vib",
        "rep", "voices", "fm", "duty", "parts", "on", "decay", "hard", "pick", "say", "size", "rough", "breath", "rate", "step", "low"];

    /// <summary>Reads a layer. text: the line itself, or the part of it that describes a layer.</summary>
    public static Layer Parse(RecipeLine line, string? text = null)
    {
        var words = (text ?? line.Text).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var set = new Dictionary<string, string>();
        foreach (var w in words[1..])
        {
            int eq = w.IndexOf('=');
            if (eq < 0 || !Known.Contains(w[..eq])) throw new FormatException($"'{w}' is no setting of a layer");
            set[w[..eq]] = w[(eq + 1)..];
        }
        return new Layer(line, words[0], set);
    }

    /// <summary>How loud notes of each pitch and force are when they are held.</summary>
    readonly System.Collections.Concurrent.ConcurrentDictionary<(double, double), double> heldLevels = new();

    public RecipeLine Line => line;
    public bool Has(string key) => set.ContainsKey(key);
    public string Text(string key, string or) => set.GetValueOrDefault(key, or);
    public double Num(string key, Take take, double or, bool absolute = false) =>
        set.TryGetValue(key, out var s) ? Number(s, take, absolute) : or;
    double[] List(string key, Take take, string or) => [.. Text(key, or).Split(',').Select(s => Number(s, take))];

    /// <summary>
    /// Reads a value: "440", "a4", "x2" (times the played note); "~5" lets each take differ by up to 5 %, or by 5 where values are
    /// dB; "a5|g5" is another for each.
    /// </summary>
    public static double Number(string s, Take take, bool absolute = false)
    {
        double spread = 0;
        var each = s.Split('|');
        s = each[take.Number % each.Length];
        int wave = s.IndexOf('~');
        if (wave >= 0) { spread = Number(s[(wave + 1)..], take) * (take.Dice.NextDouble() * 2 - 1); s = s[..wave]; }
        double v;
        if (s.Length > 1 && s[0] is >= 'a' and <= 'g') v = Dsp.Hz(Notes.Midi(s));
        else if (s.StartsWith('x')) v = take.Note * Plain(s[1..]);
        else v = Plain(s);
        return absolute ? v + spread : v * (1 + spread / 100);
    }

    static double Plain(string s) => double.TryParse(s, NumberStyles.Float, CultureInfo.InvariantCulture, out var v) ? v
        : throw new FormatException($"'{s}' is no number");

    /// <summary>The layer as a sound that starts at its own time 0, its loudest 20 ms at full level times "vol".</summary>
    public Sound Render(Take take)
    {
        var (left, right) = Shape(take);
        // Level: measured on a held note, so that short notes of slow instruments stay soft.
        double level = Dsp.Loudest(left);
        if (take.Note > 0 && take.Held < 1 && Text("env", "").Split(',').Length == 4)
            level = heldLevels.GetOrAdd((take.Note, take.Force),
                _ => Dsp.Loudest(Shape(take with { Dice = new Random(1), Held = 1 }).left));
        double gain = Dsp.Gain(Num("vol", take, 0, true)) / Math.Max(level, 1e-9) * .25;
        double pan = Num("pan", take, 0, true), l = Math.Cos((pan + 1) * Math.PI / 4) * Math.Sqrt(2),
            r = Math.Sin((pan + 1) * Math.PI / 4) * Math.Sqrt(2);
        var once = new Sound(left.Length) { L = left, R = right == left ? (float[])left.Clone() : right };
        for (int i = 0; i < once.Length; i++) { once.L[i] *= (float)(gain * l); once.R[i] *= (float)(gain * r); }
        return once;
    }

    /// <summary>
    /// The layer as often as it is heard, with times and gains: "rep=3,.08,2,-4" is three times, 0.08 s apart, each 2
    /// semitones higher and 4 dB softer.
    /// </summary>
    public IEnumerable<(Layer, double, double)> Repeats(Take take)
    {
        if (!Has("rep")) { yield return (this, 0, 1); yield break; }
        var r = List("rep", take, "1");
        bool tuned = Text("f", "0")[0] is >= 'a' and <= 'g';
        double at = 0;
        for (int i = 0; i < r[0]; i++)
        {
            var again = new Dictionary<string, string>(set);
            if (r.Length > 2 && Has("f"))
                again["f"] = string.Join(',', Text("f", "").Split(',').Select(p =>
                {
                    var q = p.Split('@');
                    return (Number(q[0], take) * Math.Pow(2, i * r[2] / 12)).ToString("R", CultureInfo.InvariantCulture)
                        + (q.Length > 1 ? "@" + q[1] : "");
                }));
            yield return (new Layer(line, source, again), at, r.Length > 3 ? Dsp.Gain(i * r[3]) : 1);
            at += r[1] * (1 + (take.Dice.NextDouble() - .5) * (tuned ? .05 : .9));       // falling things keep no time
        }
    }

    /// <summary>
    /// Makes the layer's two channels: source, filters and envelope; with "voices=6,20" six of them, up to 20 cents apart
    /// and spread from left to right.
    /// </summary>
    (float[] left, float[] right) Shape(Take take)
    {
        bool steady = take.Loop > 0 && !Has("env") && source is not ("hit" or "pluck");      // in a loop, what has no envelope never stops
        double[] env = Has("env") || source is not ("hit" or "pluck") ? List("env", take, ".002,.2") : [.001, Num("decay", take, 1), .02];
        double length = steady ? take.Loop + .5 : env.Length switch
        {
            2 => env[0] + env[1],
            3 => env[0] + env[1] + env[2],
            4 => Math.Max(take.Held, env[0]) + env[3],
            _ => throw new FormatException("env takes 2 to 4 times")
        };
        int n = (int)(length * Sound.Rate) + 1;

        float[] left, right;
        var voices = List("voices", take, "1,0");
        int count = (int)voices[0];
        if (count == 1) left = right = Raw(take, n, 1, 0);
        else
        {
            left = new float[n];
            right = new float[n];
            for (int v = 0; v < count; v++)
            {
                double side = 2.0 * v / (count - 1) - 1;
                var one = Raw(take, n, Math.Pow(2, side * voices[1] / 1200), v * 2.399);
                double place = (v % 2 == 0 ? side : -side) * .8, l = Math.Sqrt((1 - place) / 2), r = Math.Sqrt((1 + place) / 2);
                // players are never quite together
                int late = source == "pluck" ? (int)(v * (.003 + .005 * take.Dice.NextDouble()) * Sound.Rate) : 0;
                for (int i = late; i < n; i++) { left[i] += (float)(one[i - late] * l); right[i] += (float)(one[i - late] * r); }
            }
        }
        foreach (var x in left == right ? new[] { left } : [left, right])
        {
            Colour(x, take);
            if (!steady) Fade(x, take, env);
        }
        if (!steady) return (left, right);
        var joined = Join(left, Sound.LoopLength(take.Loop));
        return (joined, left == right ? joined : Join(right, joined.Length));
    }

    /// <summary>Lets the part beyond a loop's end fade out over its start, as loud as the rest whether the two are alike or not.</summary>
    static float[] Join(float[] x, int length)
    {
        int over = x.Length - length;
        double both = 0, one = 1e-12, two = 1e-12;
        for (int i = 0; i < over; i++) { both += x[i] * x[length + i]; one += x[i] * x[i]; two += x[length + i] * x[length + i]; }
        double alike = Math.Max(-.8, both / Math.Sqrt(one * two));
        for (int i = 0; i < over; i++)
        {
            double p = Math.PI / 2 * i / over, a = Math.Sin(p), b = Math.Cos(p);
            x[i] = (float)((x[i] * a + x[length + i] * b) / Math.Sqrt(1 + 2 * a * b * alike));
        }
        return x[..length];
    }
}
