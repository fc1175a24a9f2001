namespace Grimhold.Engine;

/// <summary>
/// Checks that what the code of some types asks for by a fixed name exists: Sounds.Play("coin"), Texts.Get(won ? "win" : "lose").
/// </summary>
public sealed class CodeNamesRule(IEnumerable<Type> types) : ContentRule
{
    /// <summary>The types of the engine and the game. Tests ask for what is not there on purpose.</summary>
    public static IEnumerable<Type> Shipped =>
        Components.Assemblies.Where(one => !one.GetName().Name!.EndsWith(".Tests")).SelectMany(one => one.GetTypes());

    public CodeNamesRule() : this(Shipped) { }

    public override void Check(ContentCheck check)
    {
        if (ContentFiles.Source is not { } content) return;
        var root = Path.GetFullPath(Path.Combine(content, ".."));
        foreach (var (kind, name) in new TextFlow(types).Names)
            if (ContentNames.Fault(kind, name.Text) is { } fault)
            {
                var (file, line) = SourcePlace.Of(name, root);
                check.Fault(Path.GetRelativePath(root, file).Replace('\\', '/'), line, fault);
            }
    }
}
