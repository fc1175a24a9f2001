namespace Grimhold.Engine;

/// All states that animators play, by name, from the files in templates/animations.
public static class Motions
{
    /// Answers the files with their texts: those shipped with the game, unless a test puts in its own.
    public static Func<IEnumerable<(string File, string Text)>> Source { get; set; } =
        () => ContentFiles.List("templates/animations").Select(file => (file, ContentFiles.Text(file)!));

    static Dictionary<string, Motion>? all;

    internal static Motion? Find(string name) => (all ??= Read()).GetValueOrDefault(name);

    static Dictionary<string, Motion> Read()
    {
        var found = new Dictionary<string, Motion>();
        foreach (var (file, text) in Source())
            foreach (var motion in Motion.Read(file, text))
                if (!found.TryAdd(motion.Name, motion)) throw new InvalidDataException($"{file}: there are two states \"{motion.Name}\"");
        return found;
    }

    /// Reads everything anew: the files have changed.
    public static void Forget() => all = null;
}
