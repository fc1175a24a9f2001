namespace Grimhold.Content;

/// <summary>Something in the content that can't be used as it stands: which file, where, and why.</summary>
public sealed class Fault(string file, int line, int column, string reason) : Exception(reason)
{
    public string File { get; set; } = file;
    public int Line { get; } = line;
    public int Column { get; } = column;

    /// <summary>Compilers and editors find their way by this form.</summary>
    public string For(string code) => $"{File}({Math.Max(1, Line)},{Math.Max(1, Column)}): error {code}: {Message}";
}
