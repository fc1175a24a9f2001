namespace Grimhold.Engine;

/// <summary>Templates that are still to come may be named, if they stand in a list. One that has come leaves the list.</summary>
public sealed class PlannedRule(IEnumerable<string> lines) : ContentRule
{
    const string List = "templates/planned.txt";

    public PlannedRule() : this(ContentFiles.Source is { } content ? File.ReadLines(Path.Combine(content, List)) : []) { }

    IEnumerable<(string Name, int Line)> Entries => lines.Select((text, i) => (Name: text.Split('#')[0].Trim(), Line: i + 1)).Where(entry => entry.Name.Length > 0);

    internal IEnumerable<string> Names => Entries.Select(entry => entry.Name);

    public override void Check(ContentCheck check)
    {
        foreach (var (name, line) in Entries)
            if (Templates.Exists(name)) check.Fault(List, line, $"\"{name}\" exists: strike it from this list");
    }
}
