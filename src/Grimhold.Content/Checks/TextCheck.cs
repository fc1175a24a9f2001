/*
 * Checks a folder that holds one subfolder of JSON texts per language. The constructor does all
 * the work: it reads English first, compares it with itself, then reads each other language and
 * compares it key by key. Compare sorts what it finds into Faults and Wishes, while keys without a
 * translation go to Missing. The lists are complete once the constructor returns, and the caller
 * decides what each of them means for the build.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Grimhold.Content;

/// <summary>Compares the texts of all languages with English.</summary>
sealed partial class TextCheck
{
    /// <summary>The number of letters that the smallest button holds, whatever English needs.</summary>
    const int AlwaysFits = 10;

    /// <summary>Slips that are easily made in a language that one doesn't read.</summary>
    static readonly (string Language, Regex Slip, string Reason)[] slips =
    [
        ("fr", new("'"), "needs ’ for '"),
        ("fr", new(@"[ \p{L}\d}][!?;»]|[ \p{L}]:"), "needs a no-break space (U+00A0) before ! ? ; : »"),
        ("es", new(@"^[^¿]*\p{L}[^¿]*\?|^[^¡]*\p{L}[^¡]*!"), "lacks ¿ or ¡"),
        ("ja", new(@"[\u3040-\u9fff][,!?:;]"), "needs full-width marks"),
        ("zh", new(@"[\u3040-\u9fff][,!?:;]"), "needs full-width marks"),
        ("th", new(@"[\u0e00-\u0e7f]{24}"), "needs zero-width spaces (U+200B) between its words, or no line can end there"),
    ];

    /// <summary>The faults that would show nonsense or stop a screen. They fail the build.</summary>
    public List<Fault> Faults { get; } = [];

    /// <summary>The texts that a translator should look at once more: one gets small, say.</summary>
    public List<Fault> Wishes { get; } = [];

    /// <summary>The texts that are not translated yet, so that English stands in for them. No release goes out with any.</summary>
    public List<Fault> Missing { get; } = [];

    /// <summary>
    /// Without any languages named, each folder but "en" is checked.
    /// </summary>
    public TextCheck(string folder, params string[] languages)
    {
        var english = Read(folder, "en");
        var homes = new Dictionary<string, TextFile>();
        foreach (var file in english.Values)
            foreach (var (key, (text, _)) in file.Texts)
            {
                // A key may stand in one English file only. The first file in ordinal order keeps
                // it, and the fault is placed in the later one.
                if (!homes.TryAdd(key, file)) Faults.Add(file.At(key, $"stands in {Path.GetFileName(homes[key].Path)}, too"));
                // English against itself can't differ in marks, but this still finds empty texts
                // and stray braces. Passing the same string twice is what tells Compare to stop
                // before the rules for translations.
                Compare(file, key, text, text);
            }
        foreach (var language in Directory.GetDirectories(folder).Select(d => Path.GetFileName(d))
            .Order().Where(l => l != "en" && (languages.Length == 0 || languages.Contains(l))))
        {
            var files = Read(folder, language);
            // Where English has no file of that name, the lookup gives null and the "?? true"
            // makes every key in the file a fault.
            foreach (var (name, file) in files)
                foreach (var key in file.Texts.Keys.Where(k => !english.GetValueOrDefault(name)?.Texts.ContainsKey(k) ?? true))
                    Faults.Add(file.At(key, $"is not in en/{name}"));
            // A file that Read left out because of a fault isn't in files, so its keys are listed
            // as missing as well.
            foreach (var (name, file) in english)
                foreach (var (key, (text, _)) in file.Texts)
                    if (files.TryGetValue(name, out var other) && other.Texts.TryGetValue(key, out var translated))
                        Compare(other, key, text, translated.Text);
                    else Missing.Add(new(Path.Combine(folder, language, name), 1, 1, $"{key} is missing"));
        }
    }

    Dictionary<string, TextFile> Read(string folder, string language)
    {
        var files = new Dictionary<string, TextFile>();
        foreach (var path in Directory.GetFiles(Path.Combine(folder, language), "*.json").Order(StringComparer.Ordinal))
            try
            {
                files.Add(Path.GetFileName(path), new(path));
            }
            catch (Fault f)
            {
                // The faulty file is left out and the others are still read, so that one run shows
                // the faults of them all.
                Faults.Add(f);
            }
        return files;
    }

    void Compare(TextFile file, string key, string english, string text)
    {
        if (string.IsNullOrWhiteSpace(text)) Faults.Add(file.At(key, "is empty"));
        foreach (var (kind, pattern) in new[] { ("placeholders", Placeholder()), ("tags", Tag()) })
        {
            // Sorted, because a translation may change the order: "{1} of {0}" matches "{0} of
            // {1}". Repeats count, so using {0} twice where English has it once is a fault.
            var wanted = pattern.Matches(english).Select(m => m.Value).Order(StringComparer.Ordinal);
            var found = pattern.Matches(text).Select(m => m.Value).Order(StringComparer.Ordinal);
            if (!wanted.SequenceEqual(found))
                Faults.Add(file.At(key, $"has the {kind} {Listed(found)}, English has {Listed(wanted)}"));
        }
        // Once the whole placeholders are taken out, no brace may be left: "{0} {1" leaves one.
        // Where English has no placeholders, braces are ordinary characters.
        if (Placeholder().IsMatch(english) && Placeholder().Replace(text, "").AsSpan().ContainsAny('{', '}'))
            Faults.Add(file.At(key, "has a stray brace"));
        // The comparison is by reference, not by value: a translation that merely equals English
        // was read from another file, is another string, and is still checked.
        if (text == "" || ReferenceEquals(text, english)) return;
        var language = Path.GetFileName(Path.GetDirectoryName(file.Path));
        // Tags are taken out first, so that a quote or colon inside one isn't mistaken for a slip
        // in the text.
        foreach (var slip in slips)
            if (slip.Language == language && slip.Slip.IsMatch(Tag().Replace(text, ""))) Faults.Add(file.At(key, slip.Reason));
        if ((char.IsWhiteSpace(text[0]), char.IsWhiteSpace(text[^1])) != (char.IsWhiteSpace(english[0]), char.IsWhiteSpace(english[^1])))
            Wishes.Add(file.At(key, "begins or ends with other blanks than English"));
        // English "Sell" is 4 wide, and 1.6 times that gives 6, so the limit is 10. "Continue" is
        // 8 wide and allows 12, which seven kana exceed with 14.
        int limit = Math.Max(AlwaysFits, (int)(1.6 * Width(english)));
        if (Path.GetFileName(file.Path) != "data.json" && IsButton(english) && Width(text) > limit)
            Wishes.Add(file.At(key, $"is {Width(text)} letters wide, {limit} fit: \"{text}\" (\"{english}\")"));
    }

    static string Listed(IEnumerable<string> marks) => string.Join(" ", marks.DefaultIfEmpty("none"));

    /// <summary>
    /// Guesses from the English text whether it labels a button: at most 16 characters and two
    /// words, without sentence marks or tags. "Buy all" passes, "Done!" doesn't.
    /// </summary>
    static bool IsButton(string text) =>
        text.Length <= 16 && text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length <= 2 && !Sentence().IsMatch(text);

    /// <summary>The width of a text in letters as wide as Latin ones: Han, kana and Hangul count twice, marks not at all.</summary>
    static int Width(string text) => Placeholder().Replace(Tag().Replace(text, ""), "00").EnumerateRunes().Sum(Width);

    /// <summary>
    /// Marks that sit on another letter take no room of their own, as in Thai or in decomposed
    /// accents.
    /// </summary>
    static int Width(Rune r)
    {
        if (Rune.GetUnicodeCategory(r) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark) return 0;
        return IsWide(r.Value) ? 2 : 1;
    }

    static bool IsWide(int rune) =>
        rune is >= 0x1100 and <= 0x115f or >= 0x2e80 and <= 0xa4cf or >= 0xac00 and <= 0xd7a3 or >= 0xf900 and <= 0xfaff
            or >= 0xfe30 and <= 0xfe6f or >= 0xff00 and <= 0xff60 or >= 0x1f300 and <= 0x1faff;

    /// <summary>
    /// Matches a number in braces with an optional format, such as {0} or {1:0.0}.
    /// </summary>
    [GeneratedRegex(@"\{\d+(:[^{}]*)?\}")]
    private static partial Regex Placeholder();

    [GeneratedRegex("<[^<>]+>")]
    private static partial Regex Tag();

    [GeneratedRegex("[.!?:,<]")]
    private static partial Regex Sentence();
}
