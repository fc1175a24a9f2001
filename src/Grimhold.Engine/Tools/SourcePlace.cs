using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Grimhold.Engine;

/// <summary>Finds compiled code in its source, by the symbols that lie beside the program.</summary>
static class SourcePlace
{
    public static (string File, int Line) Of(TextFlow.Literal literal)
    {
        var method = literal.Method;
        using var symbols =
            MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(method.Module.Assembly.Location, "pdb")));
        var reader = symbols.GetMetadataReader();
        var statements = reader.GetMethodDebugInformation(MetadataTokens.MethodDefinitionHandle(method.MetadataToken))
            .GetSequencePoints().Where(point => !point.IsHidden).ToList();
        if (statements.Count == 0) return ($"{method.DeclaringType}.{method.Name}", 0);
        var statement = statements.LastOrDefault(point => point.Offset <= literal.Offset, statements[0]);
        var file = reader.GetString(reader.GetDocument(statement.Document).Name);

        // A statement may be many lines long.
        var lines = File.ReadLines(file).Take((statement.StartLine - 1)..statement.EndLine).ToList();
        return (file, statement.StartLine + Math.Max(0, lines.FindIndex(line => line.Contains($"\"{literal.Text}\""))));
    }
}
