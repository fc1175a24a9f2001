namespace Grimhold.Engine;

/// Translations by term. The game says where they come from.
public static class Texts
{
    static string language = "English";

    /// Answers the text of a term in a language, or none. The game sets it.
    public static Func<string, string, string?> Source { get; set; } = (_, _) => null;

    public static string Language
    {
        get => language;
        set
        {
            if (language == value) return;
            language = value;
            World.Guard("language changed", Changed);
        }
    }

    public static event Action? Changed;

    public static bool Has(string term) => Source(term, language) is { Length: > 0 };

    /// English stands in for what is missing, else the term itself.
    public static string Get(string term) =>
        Source(term, language) is { Length: > 0 } text ? text : Source(term, "English") is { Length: > 0 } english ? english : term;
}
