namespace Grimhold.Content;

/// <summary>A line of a recipe without its remark. Whatever goes wrong with it is reported with its place.</summary>
readonly record struct RecipeLine(string File, int Number, string Text)
{
    /// <summary>Reads the lines of a file without remarks. "#" begins one at the start of a line, or after two spaces.</summary>
    public static IEnumerable<RecipeLine> Of(string file)
    {
        int number = 0;
        foreach (var raw in System.IO.File.ReadLines(file))
        {
            number++;
            int mark = raw.StartsWith('#') ? 0 : raw.IndexOf("  #");
            var text = (mark < 0 ? raw : raw[..mark]).Trim();
            if (text != "") yield return new(file, number, text);
        }
    }

    public string[] Words => Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public void Try(Action action) => Try(() => { action(); return true; });

    public T Try<T>(Func<T> action)
    {
        try
        {
            return action();
        }
        catch (Exception e) when (e is not Fault && File != null)
        {
            throw new Fault(File, Number, 1, e is FormatException ? e.Message : $"can't read \"{Text}\"");
        }
    }
}
