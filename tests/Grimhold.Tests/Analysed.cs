/*
 * Compiles a snippet in memory as a library against the runtime and the game's own assemblies,
 * runs one analyser over it and reports whether that analyser's first rule was raised.
 */
using System.Reflection;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Grimhold.Tests;

static class Analysed
{
    static readonly MetadataReference[] libraries =
    [
        .. new[] { typeof(object).Assembly, Assembly.Load("System.Runtime"), typeof(Node).Assembly, typeof(Stores).Assembly }
            .Select(one => MetadataReference.CreateFromFile(one.Location))
    ];

    /// <summary>Tells whether the analyser objects to the code, which has to compile.</summary>
    public static async Task<bool> Finds(DiagnosticAnalyzer analyser, string code)
    {
        var cancel = TestContext.Current.CancellationToken;
        var found = await CSharpCompilation.Create("Sample", [CSharpSyntaxTree.ParseText(code, cancellationToken: cancel)], libraries,
            new(OutputKind.DynamicallyLinkedLibrary))
            .WithAnalyzers([analyser]).GetAllDiagnosticsAsync(cancel);
        // The list holds the compiler's diagnostics beside the analyser's, so a snippet that does
        // not compile fails here instead of passing for one without findings.
        Assert.DoesNotContain(found, one => one.Severity == DiagnosticSeverity.Error);
        // Only the first supported rule counts; a hit of a second one would still give false.
        return found.Any(one => one.Id == analyser.SupportedDiagnostics[0].Id);
    }
}
