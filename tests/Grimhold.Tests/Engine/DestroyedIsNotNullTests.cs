using Grimhold.Analysis;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Grimhold.Tests.Engine;

public class DestroyedIsNotNullTests
{
    static readonly MetadataReference[] libraries =
        [.. new[] { typeof(object).Assembly, System.Reflection.Assembly.Load("System.Runtime"), typeof(Node).Assembly }.Select(one => MetadataReference.CreateFromFile(one.Location))];

    [Theory]
    [InlineData("target?.Name", true)]
    [InlineData("target ?? part", true)]
    [InlineData("target ??= part", true)]
    [InlineData("aimed is { IsOn: true }", true)]
    [InlineData("target.OrNull()?.Name", false)]
    [InlineData("aimed != null", false)]
    [InlineData("part?.Name", false)]
    [InlineData("text?.Length", false)]
    public async Task FindsTestsThatMissADestruction(string use, bool isFound)
    {
        var code = CSharpSyntaxTree.ParseText($$"""
            using Grimhold.Engine;
            class Archer : Component
            {
                public Node part;
                [NotCopied] public Collider aimed;
                Node target;
                string text;
                object Use() => {{use}};
            }
            """, cancellationToken: TestContext.Current.CancellationToken);
        var found = await CSharpCompilation.Create("Sample", [code], libraries, new(OutputKind.DynamicallyLinkedLibrary))
            .WithAnalyzers([new DestroyedIsNotNull()]).GetAllDiagnosticsAsync(TestContext.Current.CancellationToken);
        Assert.DoesNotContain(found, one => one.Severity == DiagnosticSeverity.Error);
        Assert.Equal(isFound, found.Any(one => one.Id == "GH0001"));
    }
}
