/*
 * Reports static fields, properties and events that can change while the program runs. Look
 * receives each such symbol, drops what isn't static or carries LastingAttribute, and picks by the
 * declaring syntax how to judge the rest. Changes then decides from the type, the read-only flag
 * and the initializer. No results are kept between calls, so they may run concurrently.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Grimhold.Analysis;

/// <summary>
/// Finds statics that can be set, and read-only ones that begin empty in order to be filled: what changes in a static outlives a
/// reset save, a downloaded one and the test that changed it. Tables that are written out, and signals, are fine.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class StateHasAHome : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new("GH0002", "State is a store or a component",
        "'{0}' is a static that changes: keep it in a Store<T> or a component (SingletonClass<T> finds one), or say with "
            + "[Lasting(\"why\")] why it is never forgotten",
        "Design", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(rule);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterSymbolAction(Look, SymbolKind.Field, SymbolKind.Property, SymbolKind.Event);
    }

    static void Look(SymbolAnalysisContext context)
    {
        var member = context.Symbol;
        if (!member.IsStatic || member.GetAttributes().Any(attribute => attribute.AttributeClass?.Name == "LastingAttribute")) return;
        // An event declared like a field keeps its handlers in a static and so counts as changing.
        // One with its own add and remove has other syntax and falls to the last case, as
        // constants and enum members do.
        bool changes = (member, member.DeclaringSyntaxReferences.FirstOrDefault()?.GetSyntax(context.CancellationToken)) switch
        {
            (IFieldSymbol { IsConst: false } field, VariableDeclaratorSyntax written) =>
                Changes(field.Type, field.IsReadOnly, written.Initializer),
            (IPropertySymbol property, PropertyDeclarationSyntax written) =>
                HasField(property) && Changes(property.Type, property.IsReadOnly, written.Initializer),
            (IEventSymbol, VariableDeclaratorSyntax) => true,
            _ => false,
        };
        if (changes) context.ReportDiagnostic(Diagnostic.Create(rule, member.Locations[0], member.Name));
    }

    /// <summary>
    /// An auto-property's hidden field names the property as its associated symbol. A computed
    /// property such as "static int X =&gt; 1" has none and is passed over.
    /// </summary>
    static bool HasField(IPropertySymbol property) =>
        property.ContainingType.GetMembers().OfType<IFieldSymbol>().Any(field =>
            SymbolEqualityComparer.Default.Equals(field.AssociatedSymbol, property));

    /// <summary>
    /// Whatever can be assigned changes. A read-only static must both begin empty and be fillable:
    /// "static readonly List&lt;int&gt; a = []" is reported, the same with "[1, 2]" is not.
    /// </summary>
    static bool Changes(ITypeSymbol type, bool isReadOnly, EqualsValueClauseSyntax? first) =>
        type.Name != "Signal" && (!isReadOnly || IsEmpty(first?.Value) && CanBeFilled(type));

    static bool IsEmpty(ExpressionSyntax? value) => value is CollectionExpressionSyntax { Elements.Count: 0 }
        or BaseObjectCreationExpressionSyntax { Initializer: null, ArgumentList.Arguments.Count: 0 }
        or ArrayCreationExpressionSyntax { Initializer: null };

    /// <summary>
    /// The name alone is compared, so ICollection and ICollection&lt;T&gt; both match, and arrays
    /// with them.
    /// </summary>
    static bool CanBeFilled(ITypeSymbol type) =>
        type.AllInterfaces.Any(one => one.Name == "ICollection")
        || type.IsReferenceType && type.GetMembers().OfType<IFieldSymbol>().Any(field => !field.IsStatic && !field.IsReadOnly);
}
