using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Grimhold.Analysis;

/// <summary>
/// Whoever hands something over expects it to matter. This finds parameters that no line of their operation names. Where a signature is
/// given, by an event or by callers that the operation serves, a name that begins with an underscore says that the value has no effect.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class ParametersCount : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new("GH0005", "A parameter has an effect",
        "'{0}' has no effect: remove it or, if the signature is given, call it '_{0}'",
        "Design", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSyntaxNodeAction(Look, SyntaxKind.MethodDeclaration, SyntaxKind.ConstructorDeclaration);
    }

    static void Look(SyntaxNodeAnalysisContext context)
    {
        var written = (BaseMethodDeclarationSyntax)context.Node;
        if (written.ParameterList.Parameters.Count == 0 || ((SyntaxNode?)written.Body ?? written.ExpressionBody) is not { } body) return;
        var unnamed = written.ParameterList.Parameters.Where(parameter => !parameter.Identifier.ValueText.StartsWith("_")
            && !IsNamedIn(body, parameter) && !IsNamedIn((written as ConstructorDeclarationSyntax)?.Initializer, parameter)).ToList();
        if (unnamed.Count == 0 || context.SemanticModel.GetDeclaredSymbol(written, context.CancellationToken) is not { } method
            || IsGiven(method)) return;
        foreach (var parameter in unnamed)
            context.ReportDiagnostic(Diagnostic.Create(rule, parameter.Identifier.GetLocation(), parameter.Identifier.ValueText));
    }

    static bool IsNamedIn(SyntaxNode? place, ParameterSyntax parameter) => place?.DescendantTokens()
        .Any(token => token.IsKind(SyntaxKind.IdentifierToken) && token.ValueText == parameter.Identifier.ValueText) == true;

    /// <summary>A base class or an interface says what is handed over.</summary>
    static bool IsGiven(IMethodSymbol method) => method.IsOverride || method.IsVirtual || method.ExplicitInterfaceImplementations.Length > 0
        || method.ContainingType.AllInterfaces.SelectMany(one => one.GetMembers()).Any(member =>
            SymbolEqualityComparer.Default.Equals(method.ContainingType.FindImplementationForInterfaceMember(member), method));
}
