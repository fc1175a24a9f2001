using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Grimhold.Analysis;

/// <summary>
/// Finds tests that miss a destroyed node or component. "==" and "!=" take it for none; "?.", "??" and patterns don't. This looks at
/// what a class remembers while the game runs, which may have gone meanwhile. The parts that a template fills in go with their owner.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DestroyedIsNotNull : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new("GH0001", "A destroyed object is not null",
        "'{0}' may have been destroyed, which this test does not see: write '{0}.OrNull()', or compare with == or !=",
        "Usage", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterOperationAction(Look, OperationKind.ConditionalAccess, OperationKind.Coalesce, OperationKind.CoalesceAssignment,
            OperationKind.IsPattern);
    }

    static void Look(OperationAnalysisContext context)
    {
        var tested = context.Operation switch
        {
            IConditionalAccessOperation access => access.Operation,
            ICoalesceOperation coalesce => coalesce.Value,
            ICoalesceAssignmentOperation assignment => assignment.Target,
            var other => ((IIsPatternOperation)other).Value,
        };
        if (tested is IMemberReferenceOperation { Member: var member } && CanBeDestroyed(tested.Type) && IsRemembered(member))
            context.ReportDiagnostic(Diagnostic.Create(rule, tested.Syntax.GetLocation(), member.Name));
    }

    static bool CanBeDestroyed(ITypeSymbol? type) =>
        type is not null && (type is { Name: "Node" or "Component", ContainingNamespace.Name: "Engine" } || CanBeDestroyed(type.BaseType));

    static bool IsRemembered(ISymbol member) =>
        member.ContainingNamespace.Name != "Engine"
        && (member is IFieldSymbol { DeclaredAccessibility: not Accessibility.Public } or IFieldSymbol { IsStatic: true }
            || member.GetAttributes().Any(attribute => attribute.AttributeClass?.Name == "NotCopiedAttribute"));
}
