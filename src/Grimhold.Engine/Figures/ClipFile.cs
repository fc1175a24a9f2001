namespace Grimhold.Engine;

/// <summary>
/// Reads the text that describes how figures move. A clip begins at the start of a line: its name, its seconds, then "loop"
/// and "like" with clips whose lines it takes over. Its lines are indented: part, change and keys, or an event.
/// A line replaces the one taken over for the same part and change. "like FILE" takes over all clips of another file.
/// </summary>
sealed class ClipFile(Func<string, ClipFile?> other)
{
    sealed class Draft
    {
        public required string Name;
        public float Length;
        public bool Loop;
        public readonly List<ClipLine> Lines = [];
        public readonly List<(float At, string Name)> Events = []; // in percent
        Clip? clip;

        /// <summary>The clip made of this draft. Files that take it over unchanged share it.</summary>
        public Clip Clip => clip ??= new(Name, Length, Loop, Lines, Events.Select(e => new ClipMark(e.At / 100 * Length, e.Name)));

        public void Take(ClipLine line)
        {
            Lines.RemoveAll(l => l.Part == line.Part && l.Change == line.Change);
            Lines.Add(line);
        }
    }

    readonly Dictionary<string, Draft> drafts = [];
    readonly Dictionary<string, Clip> clips = [];

    public IReadOnlyDictionary<string, Clip> Clips => clips;

    /// <summary>Reads a file of clips. path: for messages. parts: all that figures have, if lines for others are faults.</summary>
    public static ClipFile Read(string path, string text, Func<string, ClipFile?> other, IReadOnlyCollection<string>? parts = null)
    {
        var file = new ClipFile(other);
        Draft? draft = null;
        int number = 0;
        foreach (var raw in text.Split('\n'))
        {
            number++;
            var words = raw.Split('#')[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            try
            {
                if (!char.IsWhiteSpace(raw[0])) draft = file.Head(words, draft);
                else if (draft is null) throw new FormatException("a line before the first clip");
                else Line(draft, words);
                if (parts != null && char.IsWhiteSpace(raw[0]) && words[0] != "event" && !parts.Contains(words[0]))
                    throw new FormatException($"no figure has a part \"{words[0]}\"{Nearest.Hint(words[0], parts)}");
            }
            catch (FormatException e) { throw new TemplateException(new(path, number, e.Message)); }
        }
        foreach (var (key, d) in file.drafts) file.clips[key] = d.Clip;
        return file;
    }

    Draft? Head(string[] words, Draft? current)
    {
        if (words[0] == "like")
        {
            if (words.Length != 2) throw new FormatException("\"like\" at the start of a line names one file");
            if (other(words[1]) is not { } file) throw new FormatException($"there is no file \"{words[1]}\" to take over");
            foreach (var (key, taken) in file.drafts) drafts[key] = taken;
            return current;
        }
        if (words.Length < 2) throw new FormatException($"the clip \"{words[0]}\" has no length");
        var draft = new Draft { Name = words[0], Length = Curve.Number(words[1]) };
        if (draft.Length <= 0) throw new FormatException("a clip lasts longer than nothing");
        int at = 2;
        if (at < words.Length && words[at] == "loop")
        {
            draft.Loop = true;
            at++;
        }
        if (at < words.Length && words[at++] != "like") throw new FormatException($"\"{words[at - 1]}\" is neither \"loop\" nor \"like\"");
        for (; at < words.Length; at++)
        {
            if (!drafts.TryGetValue(words[at], out var like))
                throw new FormatException($"there is no clip \"{words[at]}\" above{Nearest.Hint(words[at], drafts.Keys)}");
            foreach (var line in like.Lines) draft.Take(line);
            draft.Events.AddRange(like.Events);
        }
        return drafts[draft.Name] = draft;
    }

    static void Line(Draft clip, string[] words)
    {
        if (words[0] == "event")
        {
            if (words.Length != 3) throw new FormatException("an event has a name and a time");
            clip.Events.Add((Curve.Percent(words[2]), words[1]));
            return;
        }
        if (words.Length < 3) throw new FormatException("a line is: part, change, keys");
        if (!Enum.TryParse<ClipChange>(words[1], true, out var change) || char.IsDigit(words[1][0]))
            throw new FormatException($"\"{words[1]}\" is no change: {string.Join(", ", Enum.GetNames<ClipChange>()).ToLowerInvariant()}");
        clip.Take(new(words[0], change, Curve.Read(words.AsSpan(2))));
    }
}
