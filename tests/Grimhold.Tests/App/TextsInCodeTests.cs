/*
 * Searches the game's C# sources for string literals that are handed to a text lookup or assigned
 * to a Term, and fails with file name and term for each that the English table lacks.
 */
using System.Text.RegularExpressions;

namespace Grimhold.Tests;

/// <summary>Tests of the terms that rules ask for; the content check follows those of templates and data.</summary>
public partial class TextsInCodeTests
{
    /// <summary>
    /// A match fills one of the two groups and leaves the other empty, so joining both yields the
    /// term. Terms put together at run time don't match.
    /// </summary>
    [GeneratedRegex(@"(?:Lang\.getString|Texts\.(?:Get|Has))\(""([^""]+)""\)|\.Term = ""([^""]+)""")]
    private static partial Regex Asked();

    [Fact]
    public void EveryTermHasAText()
    {
        var source = Path.Combine(ContentFiles.Source!, "..", "src", "Grimhold");
        var missing = from file in Directory.EnumerateFiles(source, "*.cs", SearchOption.AllDirectories)
                      where !file.Contains("/obj/")
                      from Match asked in Asked().Matches(File.ReadAllText(file))
                      let term = asked.Groups[1].Value + asked.Groups[2].Value
                      where !TextFiles.Table("English").ContainsKey(term)
                      select $"{Path.GetFileName(file)}: {term}";
        Assert.Empty(missing);
    }
}
