/*
 * Parses the repository's C# files with Roslyn and fails on lines that are hard to read:
 * assignments of three or more values at once, a condition directly within another, and lines that
 * are too wide. Faults does the checking for one text and answers with line number and reason, so
 * the same code serves the search through all files and the short samples that test the rules
 * themselves.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Grimhold.Tests;

/// <summary>The code can be read without counting commas or scrolling to the side.</summary>
public class CodeTests
{
    const int Widest = 140;

    [Fact]
    public void EachLineSaysOneThing()
    {
        var root = Path.GetFullPath(Path.Combine(ContentFiles.Source!, ".."));
        // Folders named obj hold generated code, which nobody writes by hand.
        var files = new[] { "src", "tests", "bench", "tools" }
            .SelectMany(folder => Directory.EnumerateFiles(Path.Combine(root, folder), "*.cs", SearchOption.AllDirectories))
            .Where(file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}"));
        var faults = files.AsParallel()
            .SelectMany(file => Faults(File.ReadAllText(file)).Select(fault => $"{Path.GetRelativePath(root, file)}:{fault}"));
        // The files are read in parallel, so the faults are sorted to give the same report each
        // time.
        Assert.Empty(faults.Order());
    }

    /// <summary>
    /// Swapping two values is allowed, and so is a condition inside a call's argument, since the
    /// call separates it from the outer one.
    /// </summary>
    [Theory]
    [InlineData("(a, b) = (b, a);", "")]
    [InlineData("(a, b, c) = (1, 2, 3);", "1 assigns three values at once")]
    [InlineData("var (a, b, c) = (1, 2, 3);", "1 assigns three values at once")]
    [InlineData("a = b > 0 ? 1 : (c > 0 ? 2 : 3);", "1 has a condition within a condition")]
    [InlineData("a = b > 0 ? Math.Max(c > 0 ? 2 : 3, 4) : 5;", "")]
    [InlineData("a = 1;                                                                                       b = 2;"
        + "                                             c = 3;", "1 is wider than 140")]
    public void WhatHasToBeDecodedIsFound(string code, string fault) => Assert.Equal(fault, string.Join(", ", Faults(code)));

    static IEnumerable<string> Faults(string code)
    {
        // Parsing doesn't throw on code that wouldn't compile, so bare statements will do as
        // samples.
        var tree = CSharpSyntaxTree.ParseText(code);
        var text = tree.GetText();
        var root = tree.GetRoot();
        // Roslyn counts lines from 0, reports count from 1.
        int Line(int at) => text.Lines.GetLineFromPosition(at).LineNumber + 1;
        var found = new List<(int Line, string What)>();
        foreach (var node in root.DescendantNodes())
        {
            // Both sides are looked at: storing one tuple of three values in a single variable is
            // no fault.
            if (node is AssignmentExpressionSyntax { Right: TupleExpressionSyntax { Arguments.Count: > 2 } } assignment
                && assignment.Left is TupleExpressionSyntax or DeclarationExpressionSyntax)
                found.Add((Line(node.SpanStart), "assigns three values at once"));
            // Brackets are skipped, so a ? b : (c ? d : e) is found. The inner condition's line is
            // reported.
            if (node is ConditionalExpressionSyntax && OutOfBrackets(node.Parent) is ConditionalExpressionSyntax)
                found.Add((Line(node.SpanStart), "has a condition within a condition"));
        }
        // Where quotation marks stand in a raw text, it can't be cut.
        var raw = new HashSet<int>();
        foreach (var token in root.DescendantTokens().Where(IsRaw))
            raw.UnionWith(Enumerable.Range(Line(token.SpanStart), Line(token.Span.End) - Line(token.SpanStart) + 1));
        foreach (var line in text.Lines.Where(line => line.Span.Length > Widest && !raw.Contains(line.LineNumber + 1)))
            found.Add((line.LineNumber + 1, $"is wider than {Widest}"));
        return found.Order().Select(fault => $"{fault.Line} {fault.What}");

        // A raw text with a single $ doesn't begin with the quotation marks, but its inner pieces
        // are tokens of their own, and one that spans lines gives it away.
        bool IsRaw(SyntaxToken token) => token.Text.StartsWith("\"\"\"") || token.Text.StartsWith("$$")
            || token.IsKind(SyntaxKind.InterpolatedStringTextToken) && Line(token.SpanStart) < Line(token.Span.End);
    }

    static SyntaxNode? OutOfBrackets(SyntaxNode? node)
    {
        while (node is ParenthesizedExpressionSyntax) node = node.Parent;
        return node;
    }
}
