using System.Globalization;

namespace Grimhold.Engine;

/// <summary>Finds translations by term. The game says where they come from.</summary>
public static class Texts
{
    static string language = "English";
    static Func<string, string, string?> source = (_, _) => null;

    static Texts() => World.Reset += () => { language = "English"; Changed = null; };

    /// <summary>The number of changes of language or texts up to now, by which labels know what they have missed.</summary>
    internal static int Version { get; private set; }

    /// <summary>Finds the text of a term in a language, or none.</summary>
    public static Func<string, string, string?> Source
    {
        get => source;
        set
        {
            source = value;
            Refresh();
        }
    }

    public static string Language
    {
        get => language;
        set
        {
            if (language == value) return;
            language = value;
            Refresh();
        }
    }

    /// <summary>Raised when language or texts have changed, after the labels have followed.</summary>
    public static event Action? Changed;

    public static bool Has(string term) => source(term, language) is { Length: > 0 };

    /// <summary>The text of a term in the player's language. English stands in for what is missing, else the term itself.</summary>
    public static string Get([Names("term")] string term)
    {
        if (source(term, language) is { Length: > 0 } text) return text;
        if (source(term, "English") is { Length: > 0 } english) return english;
        return Missing(term);
    }

    static string Missing(string term)
    {
        if (term.Length > 0) Log.Missing($"there is no text \"{term}\"");
        return term;
    }

    /// <summary>
    /// The text of a term with the values in place of {0}, {1}. One that asks for other values is logged and shown as it stands.
    /// </summary>
    public static string Format([Names("term")] string term, params ReadOnlySpan<object?> values)
    {
        try { return string.Format(CultureInfo.InvariantCulture, Get(term), values); }
        catch (FormatException e)
        {
            Log.Error($"the text \"{term}\" in {language}", e);
            return Get(term);
        }
    }

    /// <summary>Translates all labels anew, as texts have changed. Hidden ones follow when they are shown.</summary>
    public static void Refresh()
    {
        Version++;
        foreach (var label in Scene.All<Label>()) label.Follow();
        World.Guard("language changed", Changed);
    }
}
