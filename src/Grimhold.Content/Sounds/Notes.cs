/*
 * Turns note names into MIDI numbers and back, and lines of words into timed notes. Read gives the
 * words equal shares of the given time, finds their pitches through Midi or the chord heard at
 * that moment, and appends to the caller's list. That list and the voicing pass from call to call,
 * so a hold or a chord can follow on from an earlier line.
 */
namespace Grimhold.Content;

static class Notes
{
    public static int Midi(string name)
    {
        // The index is the semitone above c, and the spaces stand for the black keys: "c5" gives 0
        // + 12 * 6 = 72, "bb4" gives 10 + 60 = 70.
        int note = "c d ef g a b".IndexOf(name[0]), at = 1;
        if (note < 0 || name.Length < 2) throw new FormatException($"'{name}' is no note");
        if (name[1] == '#') { note++; at = 2; }
        else if (name[1] == 'b' && name.Length > 2) { note--; at = 2; }
        return int.TryParse(name[at..], out int octave) ? note + 12 * (octave + 1) : throw new FormatException($"'{name}' is no note");
    }

    public static string Name(int midi) => "c c# d eb e f f# g ab a bb b".Split(' ')[midi % 12] + (midi / 12 - 1);

    /// <summary>
    /// Reads notes from words that share a time evenly. "c5" plays, "-" holds on, "." rests, "c5+e5" together; "1 3 5 8" degrees of
    /// the chord, "*" the whole chord, "x" a hit. After a word: "!" strong, "?" soft, "'" short, ":3" three times within its time.
    /// </summary>
    public static void Read(string[] words, double start, double length, Func<double, Chord>? chords, int low, List<Note> into,
        ref int[]? voicing)
    {
        double each = length / words.Length;
        for (int i = 0; i < words.Length; i++)
        {
            string w = words[i];
            double at = start + i * each, held = each, force = .78;
            int times = 1;
            if (w == ".") continue;
            if (w == "-")
            {
                // every note that ends here goes on
                for (int k = into.Count - 1; k >= 0 && into[k].Start > at - 30; k--)
                    if (Math.Abs(into[k].Start + into[k].Held - at) < 1e-6) into[k] = into[k] with { Held = into[k].Held + each };
                continue;
            }
            int Pitch(string p)
            {
                if (p == "x") return 0;
                return char.IsDigit(p[0]) ? Now().Degree(int.Parse(p), low) : Midi(p);
            }
            Chord Now() => (chords ?? throw new FormatException($"'{w}' needs chords"))(at);
            int colon = w.IndexOf(':');
            // Cut off before the signs are read, so these must stand in front of the colon:
            // "c5!:3".
            if (colon > 0) { times = int.Parse(w[(colon + 1)..]); w = w[..colon]; }
            for (; w.Length > 1 && w[^1] is '!' or '?' or '\''; w = w[..^1])
            {
                if (w[^1] == '!') force = 1;
                else if (w[^1] == '?') force = .5;
                else held = each * .5;
            }
            // Near starts from the last voicing, and its result is kept for the next "*".
            int[] pitches = w == "*" ? voicing = Now().Near(voicing, low) : [.. w.Split('+').Select(Pitch)];
            for (int t = 0; t < times; t++)
                foreach (int p in pitches) into.Add(new Note(at + t * held / times, held / times, p, force));
        }
    }
}
