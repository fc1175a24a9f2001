namespace Grimhold;

static class LabelTerms
{
    /// <summary>Writes a term with a number in place of its {0}, without garbage: for the cells of long lists.</summary>
    public static void WriteTerm<T>(this Label label, [Names("term")] string term, T number) where T : ISpanFormattable
    {
        var text = Texts.Get(term).AsSpan();
        int at = text.IndexOf("{0}");
        label.Write($"{text[..at]}{number}{text[(at + 3)..]}");
    }
}
