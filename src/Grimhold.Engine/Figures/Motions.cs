namespace Grimhold.Engine;

/// <summary>All states that animators play, by name, from the files in templates/animations.</summary>
public static class Motions
{
    /// <summary>Lists the files of states with their texts: those shipped with the game, unless a test puts in its own.</summary>
    public static Func<IEnumerable<(string File, string Text)>> Source { get; set; } =
        () => ContentFiles.List("templates/animations").Select(file => (file, ContentFiles.Text(file)!));

    static Dictionary<string, Motion>? all;

    static Dictionary<string, Motion> All => all ??= Read();

    public static IEnumerable<string> Names => All.Keys;

    internal static Motion? Find(string name) => All.GetValueOrDefault(name);

    static Dictionary<string, Motion> Read()
    {
        var found = new Dictionary<string, Motion>();
        foreach (var (file, text) in Source())
            try
            {
                foreach (var motion in Motion.Read(file, text))
                    if (!found.TryAdd(motion.Name, motion)) Templates.Report(new(file, 0, $"there are two states \"{motion.Name}\""));
            }
            catch (TemplateException e) { Templates.Report(e.Fault); }
        return found;
    }

    /// <summary>Forgets all states, as their files have changed: everything is read anew.</summary>
    public static void Forget() => all = null;
}
