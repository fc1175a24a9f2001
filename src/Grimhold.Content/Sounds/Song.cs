/*
 * Reads a song, lays its sections out as timed notes and chords, and renders them as a seamless
 * loop. The constructor takes the lines in order, then Arrange walks the play order and fills the
 * notes per track, the chords and the section marks. Render mixes the tracks, adds the room and
 * sets the loudness; Levels and Doubts report on the result for whoever writes the music. Levels
 * relies on the gain that Render leaves behind, so Render has to run first.
 */
using System.Globalization;

namespace Grimhold.Content;

/// <summary>A piece of music that loops: instruments, sections of tracks over chords, and the order to play them in.</summary>
sealed class Song
{
    sealed record Part(string Instrument, Layer Set);
    sealed record Section(Dictionary<string, Track> Tracks);
    /// <summary>
    /// From and To are the volume in dB at the first and the last bar of the section.
    /// </summary>
    sealed record Track(RecipeLine Line, double From, double To, string[] Bars);

    readonly Dictionary<string, Part> parts = [];
    readonly Dictionary<string, Section> sections = [];
    readonly List<string> order = [];
    readonly Dictionary<string, List<Note>> tracks = [];
    /// <summary>
    /// In order of start, which ChordAt relies on.
    /// </summary>
    readonly List<(double Start, Chord Chord)> chords = [];
    readonly List<(double Start, string Name)> marks = [];
    double tempo = 100, beats = 4, swing = .5, loud = -16, room = 2;
    double Beat => 60 / tempo;
    double Length => bars * beats * Beat;
    /// <summary>
    /// Bars laid out so far. Arrange counts it up, so Length holds only once that is done.
    /// </summary>
    int bars;

    public Song(string file)
    {
        Section? now = null;
        foreach (var line in RecipeLine.Of(file)) line.Try(() => Take(line));
        // Waits for the last line, since "play" may name sections that come further down.
        Arrange();

        void Take(RecipeLine from)
        {
            var line = from.Text;
            var w = from.Words;
            double Value() => double.Parse(w[1], CultureInfo.InvariantCulture);
            if (line[0] == '[')
            {
                var h = line.Trim('[', ']').Split('<', StringSplitOptions.TrimEntries);
                // "[b < a]" starts from a copy of a's tracks, so changes in b leave a as it was.
                // Section a must stand above.
                sections[h[0]] = now = new(h.Length > 1 ? new(sections[h[1]].Tracks) : []);
            }
            else if (w[0] == "play") order.AddRange(w[1..]);
            else if (w.Length > 2 && w[1] == "=") parts[w[0]] = new(w[2], Layer.Parse(from, "play " + string.Join(' ', w[3..])));
            else if (now == null)
                switch (w[0])
                {
                    // Settings count only above the first section; below its heading such a line
                    // is read as a track.
                    case "tempo": tempo = Value(); break;
                    case "beats": beats = Value(); break;
                    case "swing": swing = Value(); break;
                    case "loud": loud = Value(); break;
                    case "room": room = Value(); break;
                    default: throw new FormatException($"'{line}'");
                }
            else
            {
                int colon = line.IndexOf(':');
                var head = line[..colon].Split(' ', StringSplitOptions.RemoveEmptyEntries);
                var body = line[(colon + 1)..].Trim();
                if (head[0] != "chords" && !parts.ContainsKey(head[0])) throw new FormatException($"no part '{head[0]}'");
                // "-6>0" swells from -6 to 0 dB, a single number holds throughout, and none means
                // 0.
                var vol = head.Length > 1 ? head[1].Split('>').Select(v => double.Parse(v, CultureInfo.InvariantCulture)).ToArray() : [0];
                // An empty track silences one that was taken over from another section.
                if (body == "") now.Tracks.Remove(head[0]);
                else now.Tracks[head[0]] = new(from, vol[0], vol[^1], [.. body.Trim('|').Split('|').Select(b => b.Trim())]);
            }
        }
    }

    void Arrange()
    {
        // Kept across sections, so that a track's chords move on smoothly where a new section
        // begins.
        var voicing = new Dictionary<string, int[]?>();
        int total = order.Sum(name => sections[name].Tracks["chords"].Bars.Length);
        // Bends the tempo until the piece fills whole frames. Beat depends on it, so this has to
        // come before any time is worked out.
        tempo = total * beats * 60 * Sound.Rate / Sound.LoopLength(total * beats * Beat); // by a ten-thousandth at most
        double bar = beats * Beat;
        foreach (var name in order)
        {
            var section = sections[name];
            double from = bars * bar;
            marks.Add((from, name));
            var harmony = section.Tracks["chords"].Bars;
            for (int b = 0; b < harmony.Length; b++)
            {
                // Chords share the bar evenly: of two, the second starts half a bar in. "-" adds
                // nothing, so the chord before it stays.
                var names = harmony[b].Split(' ', StringSplitOptions.RemoveEmptyEntries);
                for (int i = 0; i < names.Length; i++)
                    if (names[i] != "-")
                        chords.Add((from + (b + (double)i / names.Length) * bar,
                            section.Tracks["chords"].Line.Try(() => new Chord(names[i]))));
            }
            foreach (var (track, (line, soft, strong, lines)) in section.Tracks.Where(t => t.Key != "chords")) line.Try(() =>
            {
                // Shorter tracks repeat: over 8 bars of chords a track may have 1, 2, 4 or 8.
                if (harmony.Length % lines.Length != 0)
                    throw new FormatException($"[{name}] {track}: {lines.Length} bars do not fit into {harmony.Length}");
                var all = tracks.TryGetValue(track, out var t) ? t : tracks[track] = [];
                var v = voicing.GetValueOrDefault(track);
                // The lowest pitch is given in Hz and turned into a MIDI number: 130.82 becomes
                // 48, which is c3.
                int low = (int)Math.Round(69 + 12 * Math.Log2(parts[track].Set.Num("low", new Take(new Random(0)), 130.82) / 440));
                for (int b = 0; b < harmony.Length; b++)
                {
                    var words = lines[b % lines.Length].Split(' ', StringSplitOptions.RemoveEmptyEntries);
                    // Allows 1, 2, 3, 4, 6, 8, 12, 16 or 24 steps. An empty bar has 0, and the
                    // remainder throws, which Try reports as well.
                    if (24 % words.Length != 0 && words.Length != 16)
                        throw new FormatException($"[{name}] {track}, bar {b + 1}: {words.Length} steps");
                    int first = all.Count;
                    // The section's chords are already in place for ChordAt. As the list spans all
                    // sections, a "-" at the start can prolong a note from the bar or section
                    // before.
                    Notes.Read(words, from + b * bar, bar, ChordAt, low, all, ref v);
                    // In dB from bar to bar: "-6>0" over four bars gives -6, -4, -2, 0. Max keeps
                    // a section of one bar from dividing by zero; it gets the first volume.
                    double gain = Dsp.Gain(soft + (strong - soft) * b / Math.Max(1, harmony.Length - 1));
                    for (int i = first; i < all.Count; i++) all[i] = all[i] with { Force = all[i].Force * gain };
                }
                voicing[track] = v;
            });
            bars += harmony.Length;
        }
    }

    /// <summary>
    /// The small allowance catches starts that rounding put just behind the chord change. The piece
    /// must open with a chord, or Last finds none and throws.
    /// </summary>
    Chord ChordAt(double t) => chords.Last(c => c.Start <= t + 1e-6).Chord;

    /// <summary>Adds one track to the mix, and its share to what the room hears.</summary>
    void Mix(string track, Band band, Sound mix, Sound? send)
    {
        var notes = tracks[track];
        var (instrument, set) = parts[track];
        // A fixed seed per track, so that Levels hears the same timing and gains as Render.
        var take = new Take(new Random(track.Length * 31 + track[0]));
        double vol = Dsp.Gain(set.Num("vol", take, 0, true)), pan = set.Num("pan", take, 0, true), wet = set.Num("room", take, .25);
        // Keeps the power the same wherever the track stands: the middle gives 1 and 1, far left
        // 1.41 and 0.
        double l = Math.Cos((pan + 1) * Math.PI / 4) * Math.Sqrt(2), r = Math.Sin((pan + 1) * Math.PI / 4) * Math.Sqrt(2);
        Sound Play(int i) => band.Play(instrument, notes[i].Midi, notes[i].Held, Math.Clamp(notes[i].Force, .45, 1), i);
        // Plays the notes on several threads at once and drops the results, so Play must bear
        // that. The loop below asks again in order, as the dice must fall in the order of the
        // notes.
        Parallel.For(0, notes.Count, i => Play(i));
        for (int i = 0; i < notes.Count; i++)
        {
            var x = notes[i];
            // Without the allowance a beat of 1.9999999 would count as the end of beat 1 and be
            // swung and stressed wrongly.
            double beat = x.Start / Beat, part = beat - Math.Floor(beat + 1e-6), inBar = (beat + 1e-6) % beats;
            // Moves the middle of the beat to "swing" and stretches both halves to fit. With .6, a
            // note at .5 goes to .6, .25 to .3 and .75 to .8; .5 changes nothing.
            double swung = part < .5 ? part * 2 * swing : swing + (part - .5) * 2 * (1 - swing);
            double stress;
            if (inBar < .01) stress = 1;
            else if (part < .01) stress = .9;
            else stress = .8;
            int chord = 0;                                       // chords are rolled from the lowest note up
            while (i - chord > 0 && notes[i - chord - 1].Start == x.Start) chord++;
            // A chord's third note comes 14 ms late, and chance adds up to 4 ms either way. Max
            // keeps the first note from slipping before the start, where it would wrap to the end.
            int at = Math.Max(0, (int)(((beat - part + swung) * Beat + chord * .007 + (take.Dice.NextDouble() - .5) * .008) * Sound.Rate));
            double gain = vol * x.Force * stress * (.94 + .12 * take.Dice.NextDouble());
            mix.Add(Play(i), at, gain * l, gain * r, true);
            send?.Add(Play(i), at, gain * l * wet, gain * r * wet, true);
        }
    }

    /// <summary>Tells how loud each track is where it plays, against the whole piece.</summary>
    public string Levels(Band band, Sound whole) => string.Join("  ", tracks.Keys.Select(t =>
    {
        var one = new Sound(whole.Length);
        Mix(t, band, one, null);
        // Measured -30, lifted by 8, with a goal of -16: the track lies 6 dB below the whole.
        return (Track: t, Level: Measure.Whole(one) + lift - loud);
    }).OrderByDescending(x => x.Level).Select(x => $"{x.Track} {x.Level:0}"));

    /// <summary>
    /// The gain in dB that Render gave the whole mix, limiter aside.
    /// </summary>
    double lift;

    public Sound Render(Band band)
    {
        int n = (int)Math.Round(Length * Sound.Rate);
        Sound mix = new(n) { Loops = true }, send = new(n);
        foreach (var track in tracks.Keys) Mix(track, band, mix, send);
        // The room hears the end first, so that it is still in the air when the loop starts.
        var hall = new Room(room, n);
        // Twice the fading time is enough to fill the room; a shorter piece is run through once in
        // full.
        for (int i = Math.Max(0, n - (int)(2 * room * Sound.Rate)); i < n; i++) hall.Run(send.L[i], send.R[i]);
        for (int i = 0; i < n; i++)
        {
            var (a, b) = hall.Run(send.L[i], send.R[i]);
            mix.L[i] += (float)a;
            mix.R[i] += (float)b;
        }
        for (int k = 0; k < 2; k++)
        {
            double more = loud - Measure.Whole(mix);
            // The second round makes up for what the limiter took, and it too ends with the
            // limiter.
            lift += more;
            mix.Scale(Dsp.Gain(more));
            Master.Limit(mix, Dsp.Gain(-1.5), true);
        }
        return mix;
    }

    /// <summary>Finds notes that do not fit: foreign to the chord and not led on by step, or a semitone apart for long.</summary>
    public IEnumerable<string> Doubts()
    {
        string Where(double t)
        {
            var m = marks.Last(x => x.Start <= t + 1e-6);
            // Counted from the start of the section: 6 beats in, with 4 to the bar, is bar 2 beat
            // 3.
            double b = (t - m.Start) / Beat + 1e-6;
            return $"{m.Name} bar {(int)(b / beats) + 1} beat {b % beats + 1:0.##}, {ChordAt(t).Name}";
        }
        foreach (var (track, notes) in tracks)
        {
            var line = notes.Where(n => n.Midi > 0).OrderBy(n => n.Start).ToList();
            for (int i = 0; i < line.Count; i++)
            {
                var n = line[i];
                if (ChordAt(n.Start).Has(n.Midi)) continue;
                // The next note that starts once this one has ended. If there is none, the default
                // note has Midi 0, so a foreign last note is reported too.
                var next = line.FirstOrDefault(x => x.Start >= n.Start + n.Held - 1e-6 && x.Start > n.Start);
                // One or two semitones count as a step: from d5, c5 is fine and a4 is a leap.
                if (next.Midi == 0 || Math.Abs(next.Midi - n.Midi) > 2 || next.Midi == n.Midi)
                    yield return $"{Where(n.Start)}: {track} {Notes.Name(n.Midi)} is foreign and leaps on";
            }
        }
        // Sorted by start, so the inner loop can stop at the first note that begins after the
        // other has ended.
        var all = tracks.SelectMany(t => t.Value.Where(n => n.Midi > 0).Select(n => (Track: t.Key, Note: n)))
            .OrderBy(x => x.Note.Start).ToList();
        for (int i = 0; i < all.Count; i++)
            for (int k = i + 1; k < all.Count && all[k].Note.Start < all[i].Note.Start + all[i].Note.Held - 1e-6; k++)
            {
                var (a, b) = (all[i].Note, all[k].Note);
                int apart = Math.Abs(a.Midi - b.Midi);
                double both = Math.Min(a.Start + a.Held, b.Start + b.Held) - b.Start;
                // Semitone, major seventh and minor ninth count as rubbing if they last for nearly
                // a beat. A seventh is let through when both notes belong to the chord.
                if (apart is 1 or 13 or 11 && both >= Beat * .9
                    && !(apart == 11 && ChordAt(b.Start).Has(a.Midi) && ChordAt(b.Start).Has(b.Midi)))
                    yield return $"{Where(b.Start)}: {all[i].Track} {Notes.Name(a.Midi)} rubs against {all[k].Track} {Notes.Name(b.Midi)} "
                        + $"for {both / Beat:0.#} beats";
            }
    }
}
