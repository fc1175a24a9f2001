namespace Grimhold.Engine;

/// <summary>
/// Checks that every term has a text in every language, or is marked as open beside its English text. The build lets every gap pass,
/// so that a new screen can be tried in English first; a release lets none pass.
/// </summary>
public sealed class TranslationRule(string? content) : ContentRule
{
    /// <summary>The mark of a text that is not translated yet; it stands behind the English one, on its line.</summary>
    const string Open = "// open";

    public TranslationRule() : this(ContentFiles.Source) { }

    public override void Check(ContentCheck check)
    {
        if (content is null) return;
        var texts = Path.Combine(content, "texts");
        var languages = Directory.GetDirectories(texts).Order().ToList();
        foreach (var english in Directory.GetFiles(Path.Combine(texts, "en"), "*.json"))
        {
            var file = Path.GetFileName(english);
            var known = languages.Select(folder => (Language: Path.GetFileName(folder), Terms: TermsOf(Path.Combine(folder, file))))
                .ToList();
            var lines = File.ReadAllLines(english);
            foreach (var term in TermsOf(english))
            {
                var lacking = string.Join(", ", known.Where(one => !one.Terms.Contains(term)).Select(one => one.Language));
                int line = Array.FindIndex(lines, line => line.Contains($"\"{term}\":"));
                bool isOpen = line >= 0 && lines[line].TrimEnd().EndsWith(Open);
                if (lacking == "" && !isOpen) continue;
                var path = $"texts/en/{file}";
                if (lacking == "") check.Fault(path, line + 1, $"\"{term}\" is translated: its mark \"{Open}\" can go");
                else if (isOpen) check.Note(path, line + 1, $"\"{term}\" is still to be translated into {lacking}");
                else check.Fault(path, line + 1, $"\"{term}\" is missing in {lacking}");
            }
        }
    }

    static HashSet<string> TermsOf(string file) =>
        File.Exists(file) ? [.. Json.Read<Dictionary<string, string>>(File.ReadAllText(file)).Keys] : [];
}
