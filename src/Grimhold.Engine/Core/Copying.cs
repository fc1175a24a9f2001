using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Grimhold.Engine;

/// <summary>
/// Doubles trees: templates and live widgets alike. Copied is what an author can set (places, public fields and
/// properties); references inside the tree point into the copy; run-time state and handlers added by code stay behind.
/// </summary>
public static class Copying
{
    /// <summary>
    /// Makes a copy and hangs it under a parent, where it keeps the source's local place; without a parent it
    /// stands at the top of the scene.
    /// </summary>
    public static Node Copy(this Node source, Node? parent = null)
    {
        var copy = Double(source);
        copy.SetParent(parent, keepWorldPlace: false);
        return copy;
    }

    public static Node CopyAt(this Node source, Vector2 position, Node? parent = null)
    {
        var copy = Double(source);
        // Placed before its first hook runs.
        copy.Position = parent is null ? position : parent.ToOwn(position) - (copy.Box?.OriginIn(parent) ?? Vector2.Zero);
        copy.SetParent(parent, keepWorldPlace: false);
        return copy;
    }

    public static T Copy<T>(this T source, Node? parent = null) where T : Component => (T)CopyWith(source, n => n.Copy(parent));
    public static T CopyAt<T>(this T source, Vector2 position, Node? parent = null) where T : Component =>
        (T)CopyWith(source, n => n.CopyAt(position, parent));

    static Component CopyWith(Component source, Func<Node, Node> copy)
    {
        int index = source.Node.components.IndexOf(source);
        return copy(source.Node).components[index];
    }

    /// <summary>Makes the next copy of an object now, while there is time, and answers it: it can be made ready further.</summary>
    public static Node CopyAhead(this Node source) => source.spare ??= Double(source);

    /// <summary>Makes a detached copy: it belongs to no scene until it is hung somewhere.</summary>
    public static Node Double(Node source)
    {
        if (source.spare is { } ready)
        {
            source.spare = null;
            MakeYoung(ready);
            return ready;
        }
        var copy = Nodes(source);
        Values(source);
        Forget(source);
        return copy;
    }

    /// <summary>Gives a copy made in advance its turn in a frame after all who were there when it was taken.</summary>
    static void MakeYoung(Node copy)
    {
        copy.age = World.NextAge();
        foreach (var c in copy.components) c.age = World.NextAge();
        if (copy.children != null)
            foreach (var child in copy.children) MakeYoung(child);
    }

    static Node Nodes(Node from)
    {
        var to = new Node(from.Name) { Tag = from.Tag, Layer = from.Layer, IsOn = from.IsOn };
        to.TakePlace(from);
        from.copy = to;
        foreach (var c in from.components)
        {
            if (c.IsGone) continue;
            var twin = (Component)Activator.CreateInstance(c.GetType())!;
            twin.Node = to;
            twin.isOn = c.isOn;
            to.components.Add(twin);
            c.copy = twin;
        }
        if (from.children != null)
            foreach (var child in from.children)
            {
                if (child.IsGone) continue;
                var n = Nodes(child);
                n.parent = to;
                (to.children ??= []).Add(n);
            }
        return to;
    }

    static void Values(Node from)
    {
        foreach (var c in from.components)
            if (c.copy is not null)
                foreach (var value in ValuesOf(c.GetType())) value.Carry(c, c.copy);
        if (from.children != null)
            foreach (var child in from.children) Values(child);
    }

    static void Forget(Node from)
    {
        from.copy = null;
        foreach (var c in from.components) c.copy = null;
        if (from.children != null)
            foreach (var child in from.children) Forget(child);
    }

    // ---------------------------------------------------------------- values

    sealed class Value
    {
        readonly FieldInfo? field;
        readonly PropertyInfo? property;
        readonly bool plain;

        public Value(MemberInfo member)
        {
            field = member as FieldInfo;
            property = member as PropertyInfo;
            var type = field?.FieldType ?? property!.PropertyType;
            plain = type.IsValueType || type.IsSealed && !type.IsArray && type != typeof(Node) && !type.IsSubclassOf(typeof(Component))
                && !type.IsDefined(typeof(CopiedAttribute), true);
        }

        public void Carry(object from, object to)
        {
            var value = field != null ? field.GetValue(from) : property!.GetValue(from);
            if (!plain) value = Translate(value);
            if (field != null) field.SetValue(to, value); else property!.SetValue(to, value);
        }
    }

    static object? Translate(object? value)
    {
        switch (value)
        {
            case null: return null;
            case Node n: return n.copy is null ? n : n.copy;
            case Component c: return c.copy is null ? c : c.copy;
            case Delegate: return null;
            case Array a:
                var array = (Array)a.Clone();
                if (!a.GetType().GetElementType()!.IsValueType)
                    for (int i = 0; i < array.Length; i++) array.SetValue(Translate(a.GetValue(i)), i);
                return array;
            case IList list when value.GetType().IsGenericType && value.GetType().GetGenericTypeDefinition() == typeof(List<>):
                var copy = (IList)Activator.CreateInstance(value.GetType(), list.Count)!;
                foreach (var item in list) copy.Add(Translate(item));
                return copy;
        }
        var type = value.GetType();
        if (!type.IsDefined(typeof(CopiedAttribute), true)) return value; // records and pictures are shared
        var part = Activator.CreateInstance(type)!;
        foreach (var v in ValuesOf(type)) v.Carry(value, part);
        return part;
    }

    static readonly ConcurrentDictionary<Type, Value[]> values = new();

    static Value[] ValuesOf(Type type) => values.GetOrAdd(type, t =>
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public;
        var members = new List<Value>();
        for (var at = t; at != null && at != typeof(Component) && at != typeof(object); at = at.BaseType)
        {
            foreach (var f in at.GetFields(all | BindingFlags.DeclaredOnly))
                if (!f.IsInitOnly && !Skipped(f, f.FieldType)) members.Add(new(f));
            foreach (var p in at.GetProperties(all | BindingFlags.DeclaredOnly))
                if (p.GetMethod is { IsPublic: true } && p.SetMethod is { IsPublic: true } && p.GetIndexParameters().Length == 0
                    && !Skipped(p, p.PropertyType)) members.Add(new(p));
        }
        return [.. members];
    });

    static bool Skipped(MemberInfo m, Type type) =>
        m.IsDefined(typeof(NotCopiedAttribute), true) || typeof(Delegate).IsAssignableFrom(type);
}

public sealed partial class Node
{
    internal Node? spare; // a copy that nobody has taken yet

    internal void TakePlace(Node from)
    {
        position = from.position;
        depth = from.depth;
        rotation = from.rotation;
        tiltY = from.tiltY;
        scale = from.scale;
        MarkMoved();
    }
}
