/*
 * Turns the elements of a template file into nodes and components, and collects their attribute
 * values for later. Build must run before Bind: it walks the file through Expand, Children, Child
 * and One, and goes through Use and back into Expand wherever an element stands for another
 * template. An Expansion goes along as the scope in which texts are filled and names are owned;
 * what is written inside a using element keeps the scope of its writer. Set hands values to the
 * binder, which converts and assigns them in Bind.
 */
namespace Grimhold.Engine;

/// <summary>
/// Makes the tree of a template: first all nodes and components, then the values that name some of them.
/// TemplateBinder does the second half, TemplatePlaces turns at and size into boxes.
/// </summary>
sealed class TemplateBuilder
{
    // Attributes that say what is made, and how often. What they made has others.
    static readonly string[] making = ["use", "name", "count", "if", "cell", "slot", "style"], ofNode = ["tag", "layer", "on"];

    readonly TemplateFile file;
    readonly TemplateBinder binder;
    /// <summary>
    /// Names of the templates being expanded at this moment, the innermost first. Expand uses it to
    /// stop a template that would go on for ever.
    /// </summary>
    readonly Stack<string> open = new();

    public TemplateBuilder(TemplateFile file)
    {
        this.file = file;
        Root = new(file.Root["name"] ?? file.Name);
        binder = new(Root);
    }

    public Node Root { get; }

    /// <summary>
    /// Makes the tree without the values that name other things: those come with Bind, when others can already refer to it.
    /// </summary>
    public void Build()
    {
        var scope = new Expansion(file);
        binder.Own(Root, scope);
        Expand(file, scope, Root, file.IsForCanvas);
    }

    public void Bind() => binder.Run();

    // ---------------------------------------------------------------- elements

    /// <summary>Makes a node what a template file says.</summary>
    void Expand(TemplateFile file, Expansion scope, Node node, bool onCanvas)
    {
        // If A uses B and B uses A, the second A is stopped here with "B in A".
        if (open.Contains(file.Name))
            throw new TemplateException(new(file.Path, file.Root.Line, $"the template contains itself: {string.Join(" in ", open)}"));
        open.Push(file.Name);
        if (onCanvas && node.Get<Box>() is null) node.Add<Box>();
        // A root with use is built on another template, the frame. Both share this one node, and
        // the children of the root become the filling of the frame.
        if (file.Root["use"] is { } frame)
        {
            if (Find(file.Root, frame) is { } found) scope.Base = Use(found, file.Root, scope, node, onCanvas);
        }
        else Children(file.Root, scope, node, onCanvas);
        // Comes after the children and the frame, so that components the frame brought can receive
        // the root's attributes. Passing scope.Base keeps back those that the frame took as
        // parameters.
        Attributes(file.Root, scope, node, onCanvas, scope.Base);
        open.Pop();
    }

    /// <summary>Makes a node an instance of a template, filled with what stands inside of the element that uses it.</summary>
    Expansion Use(TemplateFile file, TemplateElement user, Expansion scope, Node node, bool onCanvas)
    {
        // FillingOf remembers the user's scope, as the elements inside it must be filled and named
        // where they were written, not in the template that receives them.
        var inner = new Expansion(file) { Filling = user, FillingOf = scope, Number = scope.Number, Root = node };
        // Attributes that the template declares as parameters are filled in the user's scope and
        // given to it. The others are left for Attributes.
        foreach (var (name, value) in user.Attributes)
            if (file.Parameters.ContainsKey(name))
                inner.Give(name, Text(user, scope, value), scope.OwnerOf(value), scope.WriterOf(value, user));
        if (file.IsForCanvas != onCanvas)
            Report(user, $"\"{file.Name}\" is made {(onCanvas ? "for the world, not for a canvas" : "for a canvas: put it into one")}");
        // The template must be expanded first: this fills inner.Slots and makes the components
        // that the loops below look for.
        Expand(file, inner, node, onCanvas);
        foreach (var child in user.Children)
            if (!child.MakesNode) Component(child, scope, node);
        // Children whose slot exists were made when Child met it. The rest hang directly on the
        // node: those without a slot attribute if the template has no unnamed slot, and, after a
        // report, those that ask for an unknown one.
        foreach (var child in user.Children)
            if (child.MakesNode && !inner.Slots.Contains(child["slot"] ?? ""))
            {
                if (child["slot"] is { } slot) Report(child, $"\"{file.Name}\" has no slot \"{slot}\"{Nearest.Hint(slot, inner.Slots)}");
                Child(child, scope, node, onCanvas);
            }
        return inner;
    }

    void Children(TemplateElement e, Expansion scope, Node node, bool onCanvas)
    {
        foreach (var child in e.Children)
            if (child.MakesNode) Child(child, scope, node, onCanvas);
            else Component(child, scope, node);
    }

    void Child(TemplateElement e, Expansion scope, Node parent, bool onCanvas)
    {
        // The condition is tested once for the element, before counting, so it cannot differ
        // between copies.
        if (!IsWanted(e, scope)) return;
        if (e.Name == "slot")
        {
            var slot = e["name"] ?? "";
            scope.Slots.Add(slot);
            // Items written into the list land below parent, so the binder must look there. A slot
            // directly below the root is left out: a node that held itself would send the binder's
            // ItemsOf round without end.
            if (slot == "" && scope.Root is { } list && !ReferenceEquals(list, parent)) binder.Hold(list, parent);
            // The filling is made anew at each place where the slot is met, so a slot inside a
            // counted element is filled once per copy.
            if (scope.Filling is { } filling)
                foreach (var child in filling.Children)
                    if (child.MakesNode && (child["slot"] ?? "") == slot) Child(child, scope.FillingOf!, parent, onCanvas);
            return;
        }
        // A failed TryParse sets count to 0, so a wrong count is reported and makes nothing, just
        // as 0 does.
        int count = 1;
        if (e["count"] is { } counted && !int.TryParse(Text(e, scope, counted), out count))
            Report(e, $"count=\"{counted}\" is no whole number");
        // With count="3" the copies see Number 1, 2 and 3. Counts may be nested, so the outer
        // number is put back afterwards.
        int before = scope.Number;
        for (int i = 1; i <= count; i++)
        {
            if (e["count"] != null) scope.Number = i;
            One(e, scope, parent, onCanvas);
        }
        scope.Number = before;
    }

    void One(TemplateElement e, Expansion scope, Node parent, bool onCanvas)
    {
        var node = new Node((e["name"] ?? e["use"]) is { } name ? Text(e, scope, name) : Capital(e.Name));
        node.SetParent(parent, keepWorldPlace: false);
        binder.Own(node, e["name"] is { } written ? scope.OwnerOf(written) : scope);
        // Three rows that each hold a lblPrice would be equally near to a field of that name
        // further up, and the binder would throw. Closed nodes are not entered when fields are
        // filled by name.
        if (e["count"] != null || e["cell"] is "true") binder.Close(node);
        bool isCanvas = e.Name == "canvas";
        if (onCanvas || isCanvas) node.Add<Box>();

        Expansion? inner = null;
        // Without use, the element's own name is tried as a template before it is tried as a
        // component, so a template hides a component of the same name.
        var template = e["use"] is { } use ? Find(e, Text(e, scope, use)) : Templates.FileOf(Capital(e.Name));
        if (template != null) inner = Use(template, e, scope, node, onCanvas);
        else
        {
            // A use that was not found has been reported by Find and is not reported again; the
            // children are still made.
            if (e.Name != "node" && e["use"] is null)
            {
                // <sprite> means a component Sprite or, if there is none, SpriteRenderer.
                if ((Components.Find(Capital(e.Name)) ?? Components.Find(Capital(e.Name) + "Renderer")) is { } type) node.Add(Make(type));
                else Report(e, $"there is no template and no component for <{e.Name}>{Nearest.Hint(e.Name, KnownElements())}");
            }
            Children(e, scope, node, onCanvas || isCanvas);
        }
        Attributes(e, scope, node, onCanvas || isCanvas, inner);
    }

    void Component(TemplateElement e, Expansion scope, Node node)
    {
        if (!IsWanted(e, scope)) return;
        // A class that begins with a small letter is written with a capital, too.
        if ((Components.Find(e.Name) ?? Components.Find(char.ToLowerInvariant(e.Name[0]) + e.Name[1..])) is not { } type)
        {
            Report(e, $"there is no component {e.Name}{Nearest.Hint(e.Name, Components.All.Select(t => t.Name))}");
            return;
        }
        // A frame may have brought it already; then the new values go there. Written twice in one place it is two.
        var component = node.Components.FirstOrDefault(c => c.GetType() == type && !binder.IsOwn(c, scope)) ?? node.Add(Make(type));
        // From here on names in its values are looked up in this scope, even if a frame made the
        // component. IsOwn is now true for it, so a second element of the same type in this scope
        // adds another component.
        binder.Own(component, scope, e, anew: true);
        foreach (var (name, value) in e.Attributes)
            if (name == "name") binder.Name(component, Text(e, scope, value));
            else if (name == "on") component.IsOn = IsYes(Text(e, scope, value));
            else if (name != "if") Set(e, scope, component, name, value);
        if (e.Children.Count > 0)
            Report(e.Children[0], $"a component has no elements inside: put <{e.Children[0].Name}> beside <{e.Name}>");
    }

    Component Make(Type type) => (Component)Activator.CreateInstance(type)!;

    // ---------------------------------------------------------------- attributes

    void Attributes(TemplateElement e, Expansion scope, Node node, bool onCanvas, Expansion? inner)
    {
        // Components that already have a writer keep it; this catches those just added to the
        // node. The binder needs a writer for each component it sets.
        foreach (var component in node.Components) binder.Own(component, scope, e);
        bool IsFree(string name) => inner is null || !inner.File.Parameters.ContainsKey(name);
        // Styles go first and in the order written, and the binder applies values in that order.
        // So with style="body big" a value of big replaces that of body, and the element's own
        // attribute replaces both.
        if (IsFree("style") && e["style"] is { } style)
            foreach (var one in Text(e, scope, style).Split(' ', StringSplitOptions.RemoveEmptyEntries))
                if (Styles.Find(e.Name, one) is { } found)
                    foreach (var (name, value) in found.Attributes) One(found, name, value);
                else Report(e, $"<{e.Name}> has no style \"{one}\"{Nearest.Hint(one, Styles.For(e.Name))}");
        foreach (var (name, value) in e.Attributes)
            if (IsFree(name)) One(e, name, value);
        TemplatePlaces.Apply(e, node, onCanvas, name => IsFree(name) && e[name] is { } value ? Text(e, scope, value) : null, Report);

        void One(TemplateElement from, string name, string value)
        {
            switch (name)
            {
                case "tag": node.Tag = Text(from, scope, value); break;
                case "on": node.IsOn = IsYes(Text(from, scope, value)); break;
                case "layer":
                    var layer = Text(from, scope, value);
                    if (Layers.Names.TryGetValue(layer, out int number)) node.Layer = number;
                    else Report(from, $"there is no layer \"{layer}\"{Nearest.Hint(layer, Layers.Names.Keys)}");
                    break;
                // These have been used while making the node, or are read by TemplatePlaces.Apply.
                case var _ when making.Contains(name) || TemplatePlaces.Takes(name, onCanvas): break;
                default:
                    // The first component on the node with such a member gets the value; others
                    // with a member of the same name do not.
                    if (node.Components.FirstOrDefault(c => Members.Of(c.GetType()).Find(name) != null) is { } component)
                        Set(from, scope, component, name, value);
                    else Report(from, $"<{from.Name}> has no {name}{Nearest.Hint(name, Known())}");
                    break;
            }
        }

        IEnumerable<string> Known() =>
            [.. node.Components.SelectMany(c => Members.Of(c.GetType()).Names), .. making, .. ofNode, .. TemplatePlaces.Attributes,
                .. inner?.File.Parameters.Keys ?? Enumerable.Empty<string>()];
    }

    void Set(TemplateElement e, Expansion scope, Component component, string name, string value)
    {
        if (Members.Of(component.GetType()).Find(name) is not { } member)
        {
            Report(e, $"{component.GetType().Name} has no {name}{Nearest.Hint(name, Members.Of(component.GetType()).Names)}");
            return;
        }
        // Setting also marks the member as given, which keeps the binder from filling it by name.
        // A parameter that turns out empty therefore leaves the member open to that, while an
        // attribute written as "" is set.
        var text = Text(e, scope, value);
        if (text.Length == 0 && value.Length > 0) return; // an empty parameter sets nothing
        binder.Set(scope.WriterOf(value, e), component, member, text);
    }

    // ---------------------------------------------------------------- help

    static string Capital(string name) => char.ToUpperInvariant(name[0]) + name[1..];

    bool IsWanted(TemplateElement e, Expansion scope)
    {
        if (e["if"] is not { } test) return true;
        bool not = test[0] == '!';
        // A leading '!' turns the answer round: a text that fills to "false" or to nothing is then
        // wanted.
        return IsYes(Text(e, scope, not ? test[1..] : test)) != not;
    }

    /// <summary>Whether a text means yes. A parameter is one as soon as it holds anything: "no" can be the term of a button.</summary>
    static bool IsYes(string text) => text is not ("" or "false");

    TemplateFile? Find(TemplateElement e, string name)
    {
        if (Templates.FileOf(name) is { } file) return file;
        Report(e, $"there is no template \"{name}\"{Nearest.Hint(name, Templates.Names)}");
        return null;
    }

    /// <summary>
    /// A text that cannot be filled is reported and counts as empty, so a condition on it is not
    /// met and Set leaves the member alone.
    /// </summary>
    string Text(TemplateElement e, Expansion scope, string value)
    {
        try { return scope.Fill(value); }
        catch (FormatException wrong)
        {
            Report(e, wrong.Message);
            return "";
        }
    }

    void Report(TemplateElement e, string text) => Templates.Report(new(e.File.Path, e.Line, text));

    /// <summary>
    /// Gives names as elements write them, with a small first letter, so that hints can be compared
    /// with e.Name.
    /// </summary>
    static IEnumerable<string> KnownElements() =>
        Components.All.Select(t => t.Name).Concat(Templates.Names).Select(n => char.ToLowerInvariant(n[0]) + n[1..]);
}
