namespace Grimhold.Content;

/// <summary>Something in the content that can't be used as it stands: which file, where, and why.</summary>
public sealed class Fault(string file, int line, int column, string reason) : Exception(reason)
{
    public string File { get; set; } = file;
    public int Line { get; } = line;
    public int Column { get; } = column;

    /// <summary>Writes the fault in the form by which compilers and editors find their way.</summary>
    public string For(string code) => $"{File}({Math.Max(1, Line)},{Math.Max(1, Column)}): error {code}: {Message}";
}
