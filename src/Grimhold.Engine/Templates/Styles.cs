namespace Grimhold.Engine;

/// <summary>
/// Finds named sets of attributes: style="body" on a label means the body style of labels. A template whose
/// root is &lt;styles&gt; lists them.
/// </summary>
static class Styles
{
    static Dictionary<(string Element, string Name), TemplateElement>? all;

    public static TemplateElement? Find(string element, string name) => (all ??= Collect()).GetValueOrDefault((element, name));

    public static IEnumerable<string> For(string element) => (all ??= Collect()).Keys.Where(k => k.Element == element).Select(k => k.Name);

    static Dictionary<(string, string), TemplateElement> Collect()
    {
        var found = new Dictionary<(string, string), TemplateElement>();
        if (Templates.FileOf("styles") is { } file)
            foreach (var e in file.Root.Children)
                if (e["name"] is not { } name) Templates.Report(new(file.Path, e.Line, "a style needs a name"));
                else if (!found.TryAdd((e.Name, name), e))
                    Templates.Report(new(file.Path, e.Line, $"<{e.Name}> has two styles \"{name}\""));
        return found;
    }

    public static void Forget() => all = null;
}
