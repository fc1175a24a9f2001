/*
 * Runs the FoldersHaveAnOrder analyzer over a small compilation held in memory and compares the
 * ids of its diagnostics with the expected ones. The sources stay the same in each case, and only
 * the text of the folder order changes.
 */
using Grimhold.Analysis;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Grimhold.Tests;

public class FolderOrderTests
{
    /// <summary>
    /// Hands the order to the analyzer as an additional file, in the same /game/ folder that the
    /// source paths start with.
    /// </summary>
    sealed class Text(string text) : AdditionalText
    {
        public override string Path => "/game/folders.txt";
        public override SourceText GetText(CancellationToken cancel = default) => SourceText.From(text);
    }

    /// <summary>
    /// Pack in Shop uses Tab in Home. That passes if both share a line or an exception names it,
    /// and is GH0003 if Home comes after Shop. An exception for folders that share a line is
    /// GH0004.
    /// </summary>
    [Theory]
    [InlineData("Data\nShop Home", "")]
    [InlineData("Data\nShop\nHome", "GH0003")]
    [InlineData("Data\nShop\nHome\nShop/Pack.cs > Home", "")]
    [InlineData("Data\nShop Home\nShop/Pack.cs > Home", "GH0004")]
    public async Task AFolderKnowsOnlyThoseBelow(string order, string expected)
    {
        var cancel = TestContext.Current.CancellationToken;
        var files = new[] { ("Data/Row.cs", "class Row { }"), ("Home/Tab.cs", "class Tab { Row row; }"),
            ("Shop/Pack.cs", "class Pack { Row row; Tab tab; }") };
        var found = await CSharpCompilation.Create("Sample",
            files.Select(file => CSharpSyntaxTree.ParseText(file.Item2, path: "/game/" + file.Item1, cancellationToken: cancel)),
                [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)], new(OutputKind.DynamicallyLinkedLibrary))
            .WithAnalyzers([new FoldersHaveAnOrder()], new AnalyzerOptions([new Text(order)])).GetAnalyzerDiagnosticsAsync(cancel);
        Assert.Equal(expected, string.Join(' ', found.Select(one => one.Id)));
    }
}
