namespace Grimhold.Engine;

/// <summary>
/// Every term has a text in every language. The build lets a gap pass, so that a new screen can be tried in English first.
/// </summary>
public sealed class TranslationRule(string? content) : ContentRule
{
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
            foreach (var term in TermsOf(english))
                if (known.Where(one => !one.Terms.Contains(term)).Select(one => one.Language).ToList() is [_, ..] lacking)
                    check.Fault($"texts/en/{file}", LineOf(term, english), $"\"{term}\" is missing in {string.Join(", ", lacking)}");
        }
    }

    static HashSet<string> TermsOf(string file) =>
        File.Exists(file) ? [.. Json.Read<Dictionary<string, string>>(File.ReadAllText(file)).Keys] : [];

    static int LineOf(string term, string file) => Array.FindIndex(File.ReadAllLines(file), line => line.Contains($"\"{term}\":")) + 1;
}
