/*
 * Turns the text of an event attribute into an Operation that can be run later. Find splits the
 * text, walks from the node up through its parents, then searches the whole tree below top, and
 * lets Bound choose the overload and read the arguments. The methods of each type are looked up by
 * reflection and kept in a cache that lasts as long as the process.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Grimhold.Engine;

/// <summary>Finds what an attribute such as click="HomeAction" means.</summary>
static class Operations
{
    const BindingFlags visible = BindingFlags.Instance | BindingFlags.Public | BindingFlags.FlattenHierarchy;

    /// <summary>
    /// Finds the operation that a text means: "HomeAction", "OpenLootBox(5)" or "PopupController.ClosePopup". It is that of the
    /// nearest component on the node or above it, else the one in the same template, else, with a class named, the scene's single
    /// one. signal: the type of what raises it; one that reports a value may hand it on.
    /// </summary>
    public static Operation Find(string text, Node from, Node top, Type signal)
    {
        var (owner, name, arguments) = Split(text);
        // For Signal<bool> this is bool; a plain Signal reports nothing, so it stays null and no
        // value is handed on.
        var reported = signal.IsGenericType ? signal.GetGenericArguments()[0] : null;
        Type? type = null;
        if (owner != null)
            type = Components.Find(owner)
                ?? throw new FormatException($"there is no component {owner}{Nearest.Hint(owner, Components.All.Select(t => t.Name))}");

        // The nearest component with a method of this name decides, even if its overloads don't
        // fit the arguments: Bound then throws and the search goes no higher.
        for (Node? n = from; n != null; n = n.Parent)
            foreach (var component in n.Components)
                if (Fits(component)) return Bound(component, component.GetType());
        var all = new List<Component>();
        top.GetAllBelow(all, inactive: true);
        var elsewhere = all.Where(Fits).ToList();
        if (elsewhere.Count > 1)
            throw new FormatException($"{name} is an operation of {elsewhere[0]} and of {elsewhere[1]}: name the class, as in "
                + $"{elsewhere[0].GetType().Name}.{name}");
        if (elsewhere.Count == 1) return Bound(elsewhere[0], elsewhere[0].GetType());
        if (type != null && Named(type, name).Any()) return Bound(null, type);
        var known = type != null ? OperationsOf(type) : all.SelectMany(c => OperationsOf(c.GetType()));
        throw new FormatException($"there is no operation {name}{Nearest.Hint(name, known)}");

        bool Fits(Component c) => (type is null || type.IsInstanceOfType(c)) && Named(c.GetType(), name).Any();

        Operation Bound(Component? target, Type of)
        {
            // Overloads with fewer parameters come first, so on a Signal<bool> "Mute" prefers
            // Mute() to Mute(bool).
            foreach (var method in Named(of, name).OrderBy(m => m.GetParameters().Length))
            {
                var takes = method.GetParameters();
                // One parameter more than the text has arguments is accepted if the last can take
                // the reported value. The types must be assignable: a reported int does not fit a
                // float.
                bool hands = reported != null && takes.Length == arguments.Length + 1 && takes[^1].ParameterType.IsAssignableFrom(reported);
                if (takes.Length == arguments.Length || hands)
                    return new()
                    {
                        Target = target,
                        Call = new(of, method, [.. arguments.Select((a, i) => Values.Read(a, takes[i].ParameterType))])
                    };
            }
            throw new FormatException($"{of.Name}.{name} takes other values than ({string.Join(", ", arguments)})");
        }
    }

    static (string? Owner, string Name, string[] Arguments) Split(string text)
    {
        string[] arguments = [];
        int open = text.IndexOf('(');
        if (open >= 0)
        {
            if (!text.EndsWith(')')) throw new FormatException($"\"{text}\" lacks its closing bracket");
            // Empty entries are dropped, so "Shake()" has no arguments. A comma splits wherever it
            // stands, so a value cannot contain one.
            arguments = text[(open + 1)..^1].Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            text = text[..open];
        }
        // The brackets are gone by now, so the point in "Shake(0.5)" is not taken for the one
        // after a class.
        int dot = text.IndexOf('.');
        return dot < 0 ? (null, text, arguments) : (text[..dot], text[(dot + 1)..], arguments);
    }

    static readonly ConcurrentDictionary<Type, ILookup<string, MethodInfo>> known = new();

    static ILookup<string, MethodInfo> Of(Type type) =>
        known.GetOrAdd(type, t => t.GetMethods(visible).Where(IsOperation).ToLookup(m => m.Name));
    /// <summary>
    /// A lookup gives an empty sequence for an unknown name, so callers can ask Any() without a
    /// check.
    /// </summary>
    static IEnumerable<MethodInfo> Named(Type type, string name) => Of(type)[name];
    static IEnumerable<string> OperationsOf(Type type) => Of(type).Select(same => same.Key);
    /// <summary>
    /// Leaves out property accessors, generic methods and what object itself declares.
    /// </summary>
    static bool IsOperation(MethodInfo m) => !m.IsSpecialName && !m.IsGenericMethod && m.DeclaringType != typeof(object);
}
