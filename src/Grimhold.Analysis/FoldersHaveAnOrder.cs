/*
 * Warns where code uses a type or member declared in a higher folder than its own. At the start of
 * a compilation, Initialize reads folders.txt into an Order, whose levels and open lines are only
 * read from then on. Look runs for each name, possibly on several threads, and either reports it
 * or notes in met that a listed exception is still needed. TellMended runs last and reports the
 * exceptions that nothing has met.
 */
using System.Collections.Concurrent;
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Grimhold.Analysis;

/// <summary>
/// Checks that a folder knows those below it and its equals, never one above. The order stands in folders.txt: the lowest
/// first, equals in one line. Below it stands what still breaks the order ("Data/Save/PlayerModel.cs > Heroes"); such a
/// line has to go once it is mended.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FoldersHaveAnOrder : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new("GH0003", "Lower folders know no higher ones",
        "{0} stands below {1}, so it can't use '{2}': raise a signal to which {1} listens, or move down what both need",
        "Design", DiagnosticSeverity.Warning, isEnabledByDefault: true);

    /// <summary>
    /// The tag tells tools that this one is known only at the end of a compilation, so it may not
    /// show while typing.
    /// </summary>
    static readonly DiagnosticDescriptor mended = new("GH0004", "The list of open references only shrinks",
        "'{0}' is mended: take the line out", "Design", DiagnosticSeverity.Warning, isEnabledByDefault: true,
        customTags: WellKnownDiagnosticTags.CompilationEnd);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(rule, mended);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(start =>
        {
            // Without a folders.txt among the project's additional files nothing is registered,
            // and so nothing is checked.
            if (start.Options.AdditionalFiles.FirstOrDefault(file => Path.GetFileName(file.Path) == "folders.txt") is not { } file
                || file.GetText(start.CancellationToken) is not { } text) return;
            var order = new Order(file.Path, text);
            start.RegisterSyntaxNodeAction(order.Look, SyntaxKind.IdentifierName, SyntaxKind.GenericName);
            start.RegisterCompilationEndAction(order.TellMended);
        });
    }

    sealed class Order
    {
        readonly string path, root;
        readonly Dictionary<string, int> levels = new();
        /// <summary>
        /// Keeps the line with each exception, so that TellMended can point at it in folders.txt.
        /// </summary>
        readonly Dictionary<string, TextLine> open = new();
        /// <summary>
        /// The only table written during the analysis, hence a concurrent one; the values carry no
        /// meaning, only the keys do.
        /// </summary>
        readonly ConcurrentDictionary<string, bool> met = new();

        public Order(string path, SourceText text)
        {
            (this.path, root) = (path, Path.GetDirectoryName(path)! + Path.DirectorySeparatorChar);
            foreach (var line in text.Lines)
            {
                var words = line.ToString().Trim();
                if (words.Length == 0 || words[0] == '#') continue;
                if (words.Contains(">")) open[words] = line;
                else
                    foreach (var folder in words.Split(' ')) levels[folder] = line.LineNumber;
            }
        }

        public void Look(SyntaxNodeAnalysisContext context)
        {
            var symbol = context.SemanticModel.GetSymbolInfo(context.Node, context.CancellationToken).Symbol?.OriginalDefinition;
            // An extension method called on a value is bound to a reduced form; this goes back to
            // the static method as it was declared.
            if (symbol is IMethodSymbol { ReducedFrom: { } extension }) symbol = extension;
            // Other symbols, such as locals, parameters and namespaces, are passed over, as is a
            // name that could not be bound.
            if (symbol is not (INamedTypeSymbol or IMethodSymbol or IPropertySymbol or IFieldSymbol)) return;
            var file = context.Node.SyntaxTree.FilePath;
            var places = symbol.DeclaringSyntaxReferences;
            // No declaration in source means that the symbol comes from a library. One that is
            // declared in this very file, even in part, crosses no border.
            if (places.Length == 0 || places.Any(place => place.SyntaxTree.FilePath == file)) return;
            // A class in several files belongs to the folder of the one that bears its name.
            var home = (places.FirstOrDefault(place => Path.GetFileNameWithoutExtension(place.SyntaxTree.FilePath) == symbol.Name)
                ?? places[0]).SyntaxTree.FilePath;
            var (own, other) = (Top(file), Top(home));
            // A folder without a level is not checked. With Data at 1 and Heroes at 4, Data using
            // Heroes goes on to the report, while the reverse, or two equals, ends here.
            if (!levels.TryGetValue(own, out int lower) || !levels.TryGetValue(other, out int higher) || lower >= higher) return;
            // Has to equal the trimmed line in folders.txt to the letter: the path below the root
            // with forward slashes, then the other's top folder. One such line covers all that the
            // file uses from that folder.
            var reference = $"{file.Substring(root.Length).Replace('\\', '/')} > {other}";
            if (open.ContainsKey(reference)) met[reference] = true;
            else context.ReportDiagnostic(Diagnostic.Create(rule, context.Node.GetLocation(), own, other, symbol.Name));
        }

        /// <summary>
        /// Runs after Look has seen all names, so an entry missing from met has no use left, be it
        /// that the code was changed or that its file is gone.
        /// </summary>
        public void TellMended(CompilationAnalysisContext context)
        {
            foreach (var entry in open)
                if (!met.ContainsKey(entry.Key))
                    context.ReportDiagnostic(Diagnostic.Create(mended,
                        Location.Create(path, entry.Value.Span, new(new(entry.Value.LineNumber, 0), new(entry.Value.LineNumber, 0))),
                        entry.Key));
        }

        /// <summary>
        /// "Data/Save/PlayerModel.cs" below the root gives "Data". A file right in the root gives
        /// its own name, and one outside it an empty string.
        /// </summary>
        string Top(string file) => file.StartsWith(root, StringComparison.Ordinal) ? file.Substring(root.Length).Split('/', '\\')[0] : "";
    }
}
