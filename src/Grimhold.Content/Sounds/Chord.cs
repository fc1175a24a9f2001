namespace Grimhold.Content;

/// <summary>A chord name such as "Bbm6" or "F/A".</summary>
sealed class Chord
{
    public readonly string Name;
    public readonly int Root, Bass;
    public readonly int[] Steps;                 // semitones above the root, in order: root, third, fifth, seventh …

    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["dim"] = [0, 3, 6],
        ["dim7"] = [0, 3, 6, 9],
        ["m7b5"] = [0, 3, 6, 10],
        ["sus4"] = [0, 5, 7],
        ["7sus4"] = [0, 5, 7, 10],
        ["7b9"] = [0, 4, 7, 10, 13],
        ["5"] = [0, 7],
        ["add9"] = [0, 4, 7, 14],
        ["aug"] = [0, 4, 8],
    };

    public Chord(string name)
    {
        Name = name;
        var parts = name.Split('/');
        int n = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1;
        Root = Notes.Midi(parts[0][..n].ToLowerInvariant() + "4") % 12;
        Steps = Kinds.TryGetValue(parts[0][n..], out var k) ? k : throw new FormatException($"no chord '{name}'");
        Bass = parts.Length > 1 ? Notes.Midi(parts[1].ToLowerInvariant() + "4") % 12 : Root;
    }

    public bool Has(int midi) => midi % 12 == Bass || Steps.Any(s => (Root + s) % 12 == midi % 12);

    /// <summary>Finds a note by its degree: 1, 3, 5, 7, 9 of the chord above the lowest note allowed; 8, 10, 12 an octave higher.</summary>
    public int Degree(int degree, int low)
    {
        int first = low + (((degree is 1 or 8 ? Bass : Root) - low) % 12 + 12) % 12, up = degree > 9 || degree == 8 ? 12 : 0;
        int i = degree switch { > 9 => degree - 7, 8 => 1, _ => degree } / 2;
        return first + Steps[i % Steps.Length] + up + (i >= Steps.Length ? 12 : 0);
    }

    /// <summary>All notes of the chord, laid so that the voices move as little as possible from the chord before.</summary>
    public int[] Near(int[]? before, int low)
    {
        var set = Steps.Select(s => (Root + s) % 12).Distinct().ToArray();
        int[]? best = null;
        double cost = double.MaxValue;
        for (int floor = low; floor < low + 12; floor++)
        {
            var notes = set.Select(c => floor + ((c - floor) % 12 + 12) % 12).Order().ToArray();
            double c = before == null ? Math.Abs(notes[0] - low - 3) : notes.Sum(n => before.Min(b => Math.Abs(b - n)))
                + before.Sum(b => notes.Min(n => Math.Abs(b - n))) + Math.Abs(notes.Average() - low - 7) * .3;
            if (c < cost)
            {
                cost = c;
                best = notes;
            }
        }
        return best!;
    }
}
