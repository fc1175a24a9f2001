/*
 * Reads the XML text of a template into a tree of elements. TemplateFile.Read runs the steps in
 * order: Elements walks the XML and returns the root, the root's name is checked against the known
 * ones, and the parameters are then moved out of the tree into a dictionary. Malformed XML and an
 * unknown root both end in a TemplateException with path and line.
 */
using System.Xml;

namespace Grimhold.Engine;

/// <summary>One element of a template, with the place that messages name.</summary>
sealed class TemplateElement
{
    public required TemplateFile File { get; init; }
    public required string Name { get; init; }
    public required int Line { get; init; }
    public readonly List<(string Name, string Value)> Attributes = [];
    public readonly List<TemplateElement> Children = [];

    /// <summary>
    /// Names are compared with their case. Null means that the attribute is not written at all,
    /// while one written as "" gives an empty string.
    /// </summary>
    public string? this[string attribute]
    {
        get
        {
            foreach (var (name, value) in Attributes)
                if (name == attribute) return value;
            return null;
        }
    }

    /// <summary>
    /// An XML name has at least one character, so Name[0] exists. "popup" gives true, "Box" and
    /// "_box" give false.
    /// </summary>
    public bool MakesNode => char.IsLower(Name[0]);
}

/// <summary>A template as it is written. What it becomes is the business of TemplateBuilder.</summary>
sealed class TemplateFile
{
    static readonly string[] canvasRoots = ["popup", "widget"], worldRoots = ["scene", "unit", "effect", "styles"];

    public required string Name { get; init; }

    /// <summary>The file's path for messages, from the content folder on: "templates/popups/PopupWin.xml".</summary>
    public required string Path { get; init; }
    public TemplateElement Root { get; private set; } = null!;

    /// <summary>The parameters that a user of this template may set, with the values that stand in.</summary>
    public readonly Dictionary<string, string> Parameters = [];

    public bool IsForCanvas { get; private set; }
    public bool IsScene => Root.Name == "scene";

    /// <summary>Reads a template. Throws a TemplateException for text that is none.</summary>
    public static TemplateFile Read(string name, string path, Stream text)
    {
        var file = new TemplateFile { Name = name, Path = path };
        try { file.Root = file.Elements(text); }
        catch (XmlException e) { throw new TemplateException(new(path, e.LineNumber, e.Message)); }
        file.IsForCanvas = canvasRoots.Contains(file.Root.Name);
        if (!file.IsForCanvas && !worldRoots.Contains(file.Root.Name))
            throw new TemplateException(new(path, file.Root.Line,
                $"a template begins with <{string.Join(">, <", canvasRoots.Concat(worldRoots))}>, not with <{file.Root.Name}>"));
        // RemoveAll asks once for each direct child of the root, and the question itself stores
        // the values. A <parameters> deeper in the tree stays an ordinary element; of two that set
        // the same name, the later wins.
        file.Root.Children.RemoveAll(file.TakesParameters);
        return file;
    }

    bool TakesParameters(TemplateElement e)
    {
        if (e.Name != "parameters") return false;
        foreach (var (name, value) in e.Attributes) Parameters[name] = value;
        return true;
    }

    TemplateElement Elements(Stream text)
    {
        using var xml = XmlReader.Create(text,
            new() { IgnoreComments = true, IgnoreWhitespace = true, DtdProcessing = DtdProcessing.Prohibit });
        // Holds the elements that are not closed yet, so the top one is the parent of whatever
        // comes next.
        var open = new Stack<TemplateElement>();
        TemplateElement? root = null;
        while (xml.Read())
            switch (xml.NodeType)
            {
                case XmlNodeType.Element:
                    var e = new TemplateElement { File = this, Name = xml.Name, Line = ((IXmlLineInfo)xml).LineNumber };
                    if (open.TryPeek(out var above)) above.Children.Add(e); else root = e;
                    // Has to be asked before the reader moves on to the attributes, where it would
                    // answer for the attribute. An element such as <a/> brings no EndElement: if
                    // pushed, it would never be popped, and its next sibling would become its
                    // child.
                    bool isEmpty = xml.IsEmptyElement;
                    while (xml.MoveToNextAttribute()) e.Attributes.Add((xml.Name, xml.Value));
                    if (!isEmpty) open.Push(e);
                    break;
                case XmlNodeType.EndElement:
                    open.Pop();
                    break;
                case XmlNodeType.Text or XmlNodeType.CDATA:
                    throw new XmlException($"text belongs into an attribute: \"{xml.Value.Trim()}\"", null,
                        ((IXmlLineInfo)xml).LineNumber, 0);
            }
        return root!;
    }
}
