using System.Collections;

namespace Grimhold.Engine;

/// <summary>
/// Gives the components of a finished tree their values: what attributes say, then, by name, the nodes, components and
/// lists below each component that no attribute gave it.
/// </summary>
sealed class TemplateBinder(Node top)
{
    readonly record struct Value(TemplateElement Element, Component On, Member Member, string Text);

    readonly List<Value> values = [];
    readonly HashSet<(Component, Member)> given = [];
    readonly Dictionary<Node, Expansion> names = [];
    readonly Dictionary<Component, (Expansion Scope, TemplateElement Element)> writers = [];
    readonly Dictionary<Component, string> ownNames = [];
    readonly List<Component> components = [];
    readonly HashSet<Node> closed = [];
    readonly Dictionary<Node, Node> holders = [];

    public void Own(Node node, Expansion scope) => names[node] = scope;

    /// <summary>Tells who writes a component. The first owns it, unless it is written out anew.</summary>
    public void Own(Component component, Expansion scope, TemplateElement element, bool anew = false)
    {
        if (writers.TryAdd(component, (scope, element))) components.Add(component);
        else if (anew) writers[component] = (scope, element);
    }

    public bool IsOwn(Component component, Expansion scope) => writers.TryGetValue(component, out var writer) && writer.Scope == scope;

    /// <summary>Gives a component a name of its own, for the field that wants it.</summary>
    public void Name(Component component, string name) => ownNames[component] = name;

    /// <summary>Keeps the inside of a node from those outside, as it is copied as a row or cell.</summary>
    public void Close(Node node) => closed.Add(node);

    /// <summary>
    /// Tells where the items of a list really hang: what was written into it lies deeper in the template that makes the list.
    /// </summary>
    public void Hold(Node list, Node items) => holders[list] = items;

    public void Set(TemplateElement element, Component on, Member member, string text)
    {
        values.Add(new(element, on, member, text));
        given.Add((on, member));
    }

    /// <summary>Gives all components their values. References come first: a property may hand its value on to a part.</summary>
    public void Run()
    {
        foreach (var value in values)
            if (value.Member.IsReference || value.Member.ItemType != null) Apply(value);
        foreach (var component in components)
        {
            var (scope, element) = writers[component];
            FillAll(component, component.Node, new(scope, element, component.GetType().Name), m => !given.Contains((component, m)));
        }
        foreach (var value in values)
            if (!value.Member.IsReference && value.Member.ItemType == null) Apply(value);
        if (Templates.Faults == null) return;
        foreach (var component in components)
            if (component is IChecked { } self && self.Fault() is { Length: > 0 } fault) Report(writers[component].Element, fault);
    }

    void Apply(in Value value)
    {
        try { value.Member.Set(value.On, Read(value)); }
        catch (Exception wrong) { Report(value.Element, $"{value.Member.Name}: {wrong.Message}"); }
    }

    static void Report(TemplateElement at, string text) => Templates.Report(new(at.File.Path, at.Line, text));

    // ---------------------------------------------------------------- what attributes say

    object? Read(in Value value)
    {
        var on = value.On;
        var member = value.Member;
        var text = value.Text;
        if (member.IsSignal)
        {
            var signal = (ISignal)member.Get(on)!;
            signal.Bound = [.. text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
                .Select(t => Operations.Find(t, on.Node, top, member.Type))];
            return signal;
        }
        var scope = writers[on].Scope;
        if (member.IsReference && !Values.Knows(member.Type)) return Named(text, member.Type, on.Node, scope);
        if (member.ItemType is { } item && !Values.Knows(item))
            return List(member.Type, item, Values.Items(text).SelectMany(one => ManyNamed(one, item, on.Node, scope)));
        var read = Values.Read(text, member.Type);
        if (Templates.Faults != null && Missing(member, read) is { } missing) Report(value.Element, $"{member.Name}: {missing}");
        return read;
    }

    /// <summary>What is wrong with a name of a picture, text or sound; looked up by the content check only.</summary>
    static string? Missing(Member member, object? value) => value switch
    {
        Sprite { IsMissing: true } sprite =>
            $"there is no picture \"{sprite.Name}\"{Engine.Nearest.Hint(sprite.Name, PictureFiles.All.Select(p => p.Name))}",
        string name when member.Names is { } kind => ContentNames.Fault(kind, name),
        IEnumerable<object> many => many.Select(one => Missing(member, one)).FirstOrDefault(m => m != null),
        _ => null,
    };

    /// <summary>Finds what a text names: "lblCoins", "btnBuy/lblPrice", "." for the own node, "@Bullet" for a template.</summary>
    object Named(string text, Type type, Node from, Expansion scope)
    {
        if (text[0] == '@')
            return PartOf(Templates.Get(text[1..]), type) ?? throw new FormatException($"the template \"{text[1..]}\" has no {type.Name}");
        var node = NodeNamed(text, from, scope);
        return PartOf(node, type) ?? throw new FormatException($"there is no {type.Name} on \"{node.Path}\" or below it");
    }

    /// <summary>Finds all that a text names: "list/*" are the children of a node, "@popups/*" the templates of a folder that fit.</summary>
    IEnumerable<object> ManyNamed(string text, Type type, Node from, Expansion scope)
    {
        if (!text.EndsWith("/*")) return [Named(text, type, from, scope)];
        text = text[..^2];
        if (text[0] != '@') return PartsOf(NodeNamed(text, from, scope), type);
        return Templates.In(text[1..]).Select(name => type == typeof(Node) ? Templates.Get(name) : PartOn(Templates.Get(name), type))
            .OfType<object>();
    }

    Node NodeNamed(string path, Node from, Expansion scope)
    {
        if (path == ".") return from;
        var parts = path.Split('/');
        var at = Nearest(from, n => Sees(scope, n, parts[0]), into: _ => true)
            ?? Nearest(top, n => Sees(scope, n, parts[0]), into: _ => true)
            ?? throw new FormatException($"there is no \"{parts[0]}\"{Hint(parts[0], scope)}");
        foreach (var part in parts[1..])
            at = Nearest(at, n => n.Name == part && n != at, into: _ => true)
                ?? throw new FormatException(
                    $"there is no \"{part}\" below \"{at.Path}\"{Engine.Nearest.Hint(part, names.Keys.Select(n => n.Name))}");
        return at;
    }

    string Hint(string name, Expansion scope) =>
        Engine.Nearest.Hint(name, names.Keys.Where(n => scope.Sees(names[n])).Select(n => n.Name));

    // ---------------------------------------------------------------- what names say

    readonly record struct Asker(Expansion Scope, TemplateElement Element, string Name);

    /// <summary>Fills the members that no attribute has set, by their names. on: a component, or a plain part of one.</summary>
    void FillAll(object on, Node from, Asker asker, Predicate<Member>? wanted = null)
    {
        foreach (var member in Members.Of(on.GetType()).ToFill)
        {
            if (wanted != null && !wanted(member)) continue;
            try
            {
                if (Found(member, from, asker) is { } found) member.Set(on, found);
                else if (member.Get(on) is null && !member.IsOptional)
                    Report(asker.Element,
                        $"{asker.Name} needs {member.Name}: nothing below it has this name{Hint(member.Name, asker.Scope)}");
            }
            catch (FormatException wrong) { Report(asker.Element, $"{asker.Name}.{member.Name}: {wrong.Message}"); }
        }
    }

    object? Found(Member member, Node from, Asker asker)
    {
        var name = member.Name.TrimStart('_');
        Predicate<Node> isOpen = n => n == from || !closed.Contains(n);
        if (member.IsReference)
        {
            object? found = null;
            Nearest(from, n => n != from && Sees(asker.Scope, n, name) && (found = PartOf(n, member.Type)) != null, isOpen);
            // A component may also be meant by its class: popupController is the nearest PopupController.
            if (found is null && member.Type != typeof(Node))
                Nearest(from, n => (found = n.Components.FirstOrDefault(IsMeant)) != null, isOpen);
            return found;

            bool IsMeant(Component c) => member.Type.IsInstanceOfType(c) && IsSame(ownNames.GetValueOrDefault(c) ?? c.GetType().Name, name)
                && asker.Scope.Sees(writers[c].Scope);
        }
        if (Nearest(from, n => n != from && Sees(asker.Scope, n, name), isOpen) is not { } holder) return null;
        if (member.ItemType is { } item)
            return List(member.Type, item,
                item.IsDefined(typeof(CopiedAttribute), false) ? ItemsOf(holder).Select(n => Part(item, n, asker)) : PartsOf(holder, item));
        return Part(member.Type, holder, asker);
    }

    object Part(Type type, Node holder, Asker asker)
    {
        var part = Activator.CreateInstance(type)!;
        FillAll(part, holder, asker with { Name = $"{asker.Name}, {holder.Name}" });
        return part;
    }

    bool Sees(Expansion scope, Node node, string name) => IsSame(node.Name, name) && scope.Sees(names.GetValueOrDefault(node));

    /// <summary>
    /// Whether two names are the same but for their first letter's case: fields of the engine begin with a
    /// capital, names in templates rarely do.
    /// </summary>
    static bool IsSame(string a, string b) =>
        a.Length == b.Length && a.Length > 0 && char.ToLowerInvariant(a[0]) == char.ToLowerInvariant(b[0])
            && a.AsSpan(1).SequenceEqual(b.AsSpan(1));

    // ---------------------------------------------------------------- the tree

    /// <summary>Finds the nearest node that fits, level by level, this one first. Two on the same level are one too many.</summary>
    static Node? Nearest(Node from, Predicate<Node> fits, Predicate<Node> into)
    {
        List<Node> level = [from], next = [];
        while (level.Count > 0)
        {
            Node? found = null;
            foreach (var n in level)
                if (fits(n))
                {
                    if (found is not null)
                        throw new FormatException($"\"{found.Path}\" and \"{n.Path}\" are equally near: say which by an attribute");
                    found = n;
                }
            if (found is not null) return found;
            next.Clear();
            foreach (var n in level)
                if (n.children != null && into(n)) next.AddRange(n.children);
            (level, next) = (next, level);
        }
        return null;
    }

    static object? PartOn(Node node, Type type) => node.Components.FirstOrDefault(type.IsInstanceOfType);

    /// <summary>Finds a node itself, its component of a type, or the nearest one below it.</summary>
    static object? PartOf(Node node, Type type)
    {
        if (type == typeof(Node)) return node;
        return Nearest(node, n => PartOn(n, type) != null, into: _ => true) is { } holder ? PartOn(holder, type) : null;
    }

    IReadOnlyList<Node> ItemsOf(Node list) => holders.TryGetValue(list, out var deeper) ? ItemsOf(deeper) : list.Children;

    IEnumerable<object> PartsOf(Node holder, Type type) => ItemsOf(holder).Select(n => PartOf(n, type)).OfType<object>();

    static object List(Type type, Type item, IEnumerable<object> items)
    {
        var found = items.ToList();
        if (type.IsArray)
        {
            var array = Array.CreateInstance(item, found.Count);
            for (int i = 0; i < found.Count; i++) array.SetValue(found[i], i);
            return array;
        }
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var one in found) list.Add(one);
        return list;
    }
}
