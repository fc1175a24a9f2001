using System.Globalization;
using System.Text;

namespace Grimhold.Server;

/// <summary>Decides how a player appears to others.</summary>
static class Names
{
    const int Longest = 24;

    /// <summary>Letters that show nothing, though they count as some: who takes one for his name has none.</summary>
    const string Blank = "\u115f\u1160\u2800\u3164\uffa0";

    /// <summary>
    /// Cleans a player's name of what can't be seen, what turns text round, what a label reads as markup, and
    /// the brackets that mark a rival.
    /// </summary>
    public static string Clean(string name) =>
        string.Concat(string.Concat(name.EnumerateRunes().Where(IsPlain)).Trim().EnumerateRunes().Take(Longest));

    public static string Portrait(int hero) => $"hero_{hero}";

    static bool IsPlain(Rune letter) =>
        letter.Value is not ('<' or '>' or '[' or ']') && !Blank.Contains(letter.ToString())
            && Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format);
}
