namespace Grimhold.Engine;

/// <summary>
/// Anything that is part of a scene: a name, a place, ordered children, and components that make it do something. This file holds the
/// tree; Node.Place.cs the place, Node.Life.cs switching and destruction.
/// </summary>
public sealed partial class Node
{
    static readonly IReadOnlyList<Node> none = [];
    internal readonly List<Component> components = new(2);
    internal List<Node>? children;
    internal Node? parent;
    internal Node? copy; // while a tree is being copied: this one's double
    internal long age;

    public Node(string name = "")
    {
        Name = name;
        age = World.NextAge();
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    /// <summary>The number of the node's layer, by which contacts and queries sort; see Layers.</summary>
    public int Layer { get; set; }

    public Node? Parent => parent;
    public int ChildCount => children?.Count ?? 0;
    public Node Child(int index) => children![index];
    public IReadOnlyList<Node> Children => children ?? none;
    public IReadOnlyList<Component> Components => components;

    /// <summary>The names from the top down to this node, for messages: "Canvas/PopupWin/btnHome".</summary>
    public string Path => parent is null ? Name : parent.Path + "/" + Name;

    public int Index
    {
        get => (parent?.children ?? World.Now.RootsOf(this)).IndexOf(this);
        set
        {
            var list = parent?.children ?? World.Now.RootsOf(this);
            if (value < 0 || !list.Remove(this)) return;
            list.Insert(Math.Min(value, list.Count), this);
            Changed();
        }
    }

    public void MoveToLast() => Index = int.MaxValue;

    void Unhook()
    {
        if (parent is null) World.Now.RemoveRoot(this); else parent.children!.Remove(this);
    }

    /// <summary>Hangs this under another node, or at the top of the scene. The world place stays, or the local one on request.</summary>
    public void SetParent(Node? to, bool keepWorldPlace = true)
    {
        if (IsGone || ReferenceEquals(to, parent) && (to is not null || isRoot)) return;
        if (to is not null && Holds(to)) throw new InvalidOperationException($"\"{Name}\" can't hang under itself");
        var place = keepWorldPlace ? WorldPlace : default;
        parent?.Changed(); // a row that it leaves closes up
        Unhook();
        parent = to;
        if (to is null) World.Now.AddRoot(this);
        else (to.children ??= []).Add(this);
        Box?.Refresh();
        if (keepWorldPlace) WorldPlace = place; else MarkMoved();
        bool active = IsOn && (to is null || to.IsActive);
        if (active != IsActive)
        {
            if (active) Activate(); else Deactivate();
        }
        else if (active) World.Now.Renderers.Moved(this);
        Changed();
    }

    /// <summary>Whether the node is in no scene: a template, or a tree that is still being built. Nothing in it runs.</summary>
    public bool IsDetached
    {
        get
        {
            var top = this;
            while (top.parent is { } p) top = p;
            return !top.isRoot;
        }
    }

    internal bool isRoot;

    /// <summary>Tells that something about this node may move others: layout runs again before the next drawing.</summary>
    public void Changed()
    {
        for (var n = this; n is not null; n = n.parent) n.layoutDirty = true;
    }

    internal bool layoutDirty = true;

    // ---------------------------------------------------------------- components

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Component c)
    {
        c.Node = this;
        components.Add(c);
        (c as Box)?.Refresh();
        if (IsActive)
        {
            CreateOne(c);
            EnableOne(c);
            if ((c.kind.Has & ComponentKind.Hooks.Contact) != 0 || c is Body) Bodies.Relisten(this);
        }
        return c;
    }

    /// <summary>The first component of a type on this node.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var c in components)
            if (c is T found && !c.IsGone) return found;
        return null;
    }

    /// <summary>Finds a component on this node, else the nearest below it; on active ones only unless asked.</summary>
    public T? GetBelow<T>(bool inactive = false) where T : class
    {
        if (IsGone || !inactive && !IsActive && !IsDetached) return null;
        if (Get<T>() is { } own) return own;
        if (children != null)
            foreach (var child in children)
                if (child.GetBelow<T>(inactive) is { } found) return found;
        return null;
    }

    /// <summary>Adds all components of a type on this node and below it to a list, parents first.</summary>
    public void GetAllBelow<T>(List<T> into, bool inactive = false) where T : class
    {
        if (IsGone || !inactive && !IsActive && !IsDetached) return;
        foreach (var c in components)
            if (c is T found && !c.IsGone) into.Add(found);
        if (children != null)
            foreach (var child in children) child.GetAllBelow(into, inactive);
    }

    public List<T> GetAllBelow<T>(bool inactive = false) where T : class
    {
        var list = new List<T>();
        GetAllBelow(list, inactive);
        return list;
    }

    /// <summary>Finds a component on this node or the nearest above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var n = this; n is not null; n = n.parent)
            if (n.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Whether the other node is this one, or hangs somewhere below it.</summary>
    public bool Holds(Node other)
    {
        for (Node? n = other; n is not null; n = n.parent)
            if (ReferenceEquals(n, this)) return true;
        return false;
    }

    /// <summary>Finds a child by name, or by path: "Panel/btnClose". Inactive ones too.</summary>
    public Node? Find(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            var next = at.children?.Find(c => c.Name == name && !c.IsGone);
            if (next is null) return null;
            at = next;
        }
        return at;
    }

    public override string ToString() => Path;

    public static bool operator ==(Node? a, Node? b) =>
        ReferenceEquals(a, b) || (a is null || a.IsGone) && (b is null || b.IsGone);

    public static bool operator !=(Node? a, Node? b) => !(a == b);
    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => age.GetHashCode();
}
