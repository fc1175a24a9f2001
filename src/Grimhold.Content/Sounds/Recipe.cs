/*
 * Reads a recipe line by line, then builds and masters its takes. Render first gathers settings,
 * layers and tunes, following "like" into other recipes, and only then makes a sound per take: Mix
 * adds up layers, notes and their echo, Finish filters and trims, Level sets the loudness under a
 * peak limit. One Take with its dice serves all layers and notes of a take. Loops keep their exact
 * length throughout, so they skip the trimming.
 */
namespace Grimhold.Content;

/// <summary>Renders a sound effect from its recipe: one file, one sound, perhaps in several takes.</summary>
static class Recipe
{
    /// <summary>The text of a recipe and of all that it is like.</summary>
    public static string Source(string file) =>
        string.Join('\n', RecipeLine.Of(file).Select(l => l.Text.StartsWith("like ") ? l.Try(() => Source(Other(file, l.Text))) : l.Text));

    static string Other(string file, string like)
    {
        // The other recipe is looked for in the folder of the one that names it.
        var other = Path.Combine(Path.GetDirectoryName(file)!, like[5..].Trim() + ".txt");
        return File.Exists(other) ? other : throw new FormatException($"there is no recipe \"{like[5..].Trim()}\"");
    }

    /// <summary>The takes of a recipe file.</summary>
    public static Sound[] Render(string file, Band band)
    {
        double loud = -20, space = .5, wet = 0, drive = 0, end = 0, loop = 0;
        int takes = 1;
        bool wide = false;
        string name = Path.GetFileNameWithoutExtension(file);
        var layers = new List<(int Take, Layer Layer)>();
        var tunes = new List<(int Take, string Instrument, Layer Set, string[] Words)>();
        void Load(string path)
        {
            foreach (var line in RecipeLine.Of(path)) line.Try(() => Take(line));
        }
        void Take(RecipeLine line)
        {
            // "2: …" is heard in the second take alone
            int only = char.IsDigit(line.Text[0]) && line.Text[1] == ':' ? line.Text[0] - '0' : 0;
            var text = only > 0 ? line.Text[2..].Trim() : line.Text;
            var w = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            double Value(int i) => Layer.Number(w[i], new Take(new Random(0)), true);
            switch (w[0])
            {
                // Its lines are taken at this very spot: settings further down override it, while
                // layers and tunes add up. A Fault from inside keeps its place in the other file,
                // since Try lets it pass.
                case "like": Load(Other(line.File, text)); break;
                case "loud": loud = Value(1); break;
                case "takes": takes = (int)Value(1); break;
                case "room":
                    wet = Value(1);
                    if (w.Length > 2) space = Value(2);
                    break;
                case "end": end = Value(1); break;
                // Rounded to whole frames already here, so that the take carries the very length
                // that Mix turns into samples.
                case "loop": loop = (double)Sound.LoopLength(Value(1)) / Sound.Rate; break;
                case "drive": drive = Value(1); break;
                case "stereo": wide = true; break;
                case "play":
                    // The colon between settings and notes must be a word of its own. Without it
                    // the index is -1, the slice throws, and Try reports the line.
                    int colon = Array.IndexOf(w, ":");
                    tunes.Add((only, w[1], Layer.Parse(line, "play " + string.Join(' ', w[2..colon])), w[(colon + 1)..]));
                    break;
                default: layers.Add((only, Layer.Parse(line, text))); break;
            }
        }
        Load(file);
        var all = new Sound[takes];
        for (int t = 0; t < takes; t++)
        {
            // The seed comes from the name and the take number, so a recipe sounds the same on
            // each run while its takes differ. GetHashCode would not do: .NET changes it for
            // strings from process to process.
            var take = new Take(new Random(name.Aggregate(17, (h, c) => h * 31 + c) + t * 101), Loop: loop, Number: t);
            var s = Mix([.. layers.Where(l => l.Take == 0 || l.Take == t + 1).Select(l => l.Layer)], take,
                [.. tunes.Where(l => l.Take == 0 || l.Take == t + 1).Select(l => (l.Instrument, l.Set, l.Words))], wet, band, space);
            if (drive > 0) Master.Squash(s, drive);
            s.Mono = !wide;
            // Done before Finish, so that loudness and peaks are measured on what is really heard.
            if (!wide) for (int i = 0; i < s.Length; i++) s.L[i] = s.R[i] = (s.L[i] + s.R[i]) / 2;
            all[t] = Finish(s, loud, end);
        }
        return all;
    }

    /// <summary>All layers and tunes of one take together, with their room.</summary>
    public static Sound Mix(List<Layer> layers, Take take, List<(string, Layer, string[])>? tunes, double wet, Band? band,
        double space = .5)
    {
        var parts = new List<(Sound Sound, int At, double Gain, double Room)>();
        foreach (var layer in layers)
            layer.Line.Try(() =>
            {
                foreach (var (one, later, gain) in layer.Repeats(take))
                {
                    double at = one.Num("at", take, 0), room = one.Num("room", take, wet);
                    parts.Add((one.Render(take), (int)((at + later) * Sound.Rate), gain, room));
                }
            });
        foreach (var (instrument, set, words) in tunes ?? []) set.Line.Try(() =>
        {
            var notes = new List<Note>();
            int[]? none = null;
            double Num(string key, double or) =>
                Layer.Number(set.Text(key, or.ToString(System.Globalization.CultureInfo.InvariantCulture)), take, true);
            // "step" is the time of one word: with .1, three words last .3 s. No chords are given
            // here, so degrees and "*" end in a FormatException.
            Notes.Read(words, Num("at", 0), Num("step", .1) * words.Length, null, 0, notes, ref none);
            int i = 0;
            foreach (var n in notes)
                parts.Add((band!.Play(instrument, n.Midi, n.Held, n.Force, i++), (int)(n.Start * Sound.Rate),
                    Dsp.Gain(Num("vol", 0)) * n.Force, Num("room", wet)));
        });
        bool echo = parts.Any(p => p.Room > 0), loop = take.Loop > 0;
        // A loop has its length given, and tails wrap round. Otherwise the last part to end
        // decides, plus time for the echo to fade: .55 s for a space of .5. Max needs at least one
        // part.
        var mix = new Sound(loop ? Sound.LoopLength(take.Loop)
            : parts.Max(p => p.At + p.Sound.Length) + (echo ? (int)(space * 1.1 * Sound.Rate) : 0))
        { Loops = loop };
        var send = echo ? new Sound(mix.Length) : null;
        foreach (var p in parts)
        {
            mix.Add(p.Sound, p.At, p.Gain, p.Gain, loop);
            if (p.Room > 0) send!.Add(p.Sound, p.At, p.Gain * p.Room, p.Gain * p.Room, loop);
        }
        if (send != null)
        {
            var r = new Room(space, loop ? mix.Length : 0);
            for (int pass = loop ? 0 : 1; pass < 2; pass++)          // a loop's first round only fills the room
                for (int i = 0; i < mix.Length; i++)
                {
                    var (a, b) = r.Run(send.L[i], send.R[i]);
                    if (pass == 0) continue;
                    mix.L[i] += (float)a;
                    mix.R[i] += (float)b;
                }
        }
        return mix;
    }

    /// <summary>Cuts silence, brings the sound to its loudness and keeps its peaks below -1 dB.</summary>
    static Sound Finish(Sound s, double loud, double stop)
    {
        foreach (var x in new[] { s.L, s.R })
        {
            // A filter remembers what ran through it, so the channels can't share one.
            var f = new Filter();
            f.Set(28, .707);
            if (s.Loops) foreach (var v in x) f.Run(v);              // as if it had come round before
            for (int i = 0; i < x.Length; i++) { f.Run(x[i]); x[i] = (float)f.High; }
        }
        // Cutting or fading would break the whole frames and the seam of a loop.
        if (s.Loops) return Level(s, loud);
        // Only the tail is cut, from where both channels stay 60 dB below the peak. In utter
        // silence top is 0, nothing is less than that, and the full length stays.
        double top = Math.Max(s.L.Max(Math.Abs), s.R.Max(Math.Abs));
        int end = s.Length - 1;
        while (end > 0 && Math.Abs(s.L[end]) < top * .001 && Math.Abs(s.R[end]) < top * .001) end--;
        // Leaves 20 ms behind the last audible sample, which is also the length of the normal
        // fade.
        end = Math.Min(s.Length, end + 1 + Sound.Rate / 50);
        int fade = Sound.Rate / 50;
        // "end .6": gone after 0.6 s, without haste
        if (stop > 0 && stop * Sound.Rate < end) { end = (int)(stop * Sound.Rate); fade = end * 2 / 3; }
        var cut = new Sound(end) { Mono = s.Mono };
        for (int i = 0; i < end; i++)
        {
            // Half a cosine wave: 1 until the fade begins, .5 in its middle, 0 at the last sample,
            // so the end doesn't click. With "end .6" the fade takes the last .4 s.
            double g = .5 - .5 * Math.Cos(Math.PI * Math.Min(1, (end - 1.0 - i) / fade));
            cut.L[i] = (float)(s.L[i] * g);
            cut.R[i] = (float)(s.R[i] * g);
        }
        return Level(cut, loud);
    }

    /// <summary>
    /// Changes the sound in place. The limiter comes last in each round, so where both can't be
    /// had, the peak limit wins over the loudness. A sound measured at -26 with a goal of -20 is
    /// first raised by 6 dB.
    /// </summary>
    static Sound Level(Sound s, double loud)
    {
        for (int k = 0; k < 3; k++)                                  // the limiter costs a little loudness: go again
        {
            s.Scale(Dsp.Gain(loud - Measure.Moment(s)));
            Master.Limit(s, Dsp.Gain(-1.3), s.Loops);
        }
        return s;
    }
}
