using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Grimhold.Engine;

/// <summary>Finds compiled code in its source, by the symbols that lie beside the program or, in a release, within it.</summary>
static class SourcePlace
{
    /// <param name="root">The repository's folder: symbols of a release name files as if it were the root of the disk.</param>
    public static (string File, int Line) Of(TextFlow.Literal literal, string root)
    {
        var method = literal.Method;
        var program = method.Module.Assembly.Location;
        using var code = new PEReader(File.OpenRead(program));
        if (!code.TryOpenAssociatedPortablePdb(program, file => File.Exists(file) ? File.OpenRead(file) : null, out var symbols, out _))
            return ($"{method.DeclaringType}.{method.Name}", 0);
        using var opened = symbols!;
        var reader = opened.GetMetadataReader();
        var statements = reader.GetMethodDebugInformation(MetadataTokens.MethodDefinitionHandle(method.MetadataToken))
            .GetSequencePoints().Where(point => !point.IsHidden).ToList();
        if (statements.Count == 0) return ($"{method.DeclaringType}.{method.Name}", 0);
        var statement = statements.LastOrDefault(point => point.Offset <= literal.Offset, statements[0]);
        var file = reader.GetString(reader.GetDocument(statement.Document).Name);
        if (!File.Exists(file)) file = Path.Join(root, file);

        // A statement may be many lines long.
        var lines = File.ReadLines(file).Take((statement.StartLine - 1)..statement.EndLine).ToList();
        return (file, statement.StartLine + Math.Max(0, lines.FindIndex(line => line.Contains($"\"{literal.Text}\""))));
    }
}
