namespace Grimhold.Engine;

public sealed partial class Node
{
    bool isOn = true;

    /// <summary>The node's own switch. An inactive node is not drawn, heard, touched, hit or laid out.</summary>
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            isOn = value;
            if (IsGone) { Log.Once($"switched a destroyed object: \"{Name}\""); return; }
            if (parent is null ? !isRoot : !parent.IsActive) { Changed(); return; }
            if (value) Activate(); else Deactivate();
            Changed();
        }
    }

    /// <summary>Whether the node is on, with all its parents on, in a scene.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Whether the node was destroyed: true from that moment on, when references start to read as none.</summary>
    public bool IsGone { get; internal set; }

    /// <summary>Runs all created hooks of the tree, then all enabled hooks, parents first.</summary>
    internal void Activate()
    {
        var nodes = World.Now.RentList();
        CollectOn(nodes);
        for (int i = 0; i < nodes.Count; i++)
        {
            var n = nodes[i];
            for (int k = 0; k < n.components.Count; k++)
                if (n.IsActive && !n.IsGone) n.CreateOne(n.components[k]);
        }
        for (int i = 0; i < nodes.Count; i++)
        {
            var n = nodes[i];
            for (int k = 0; k < n.components.Count; k++) n.EnableOne(n.components[k]);
        }
        World.Now.GiveBack(nodes);
    }

    void CollectOn(List<Node> into)
    {
        if (!isOn || IsGone) return;
        IsActive = true;
        into.Add(this);
        if (children != null)
            foreach (var child in children) child.CollectOn(into);
    }

    internal void Deactivate()
    {
        var nodes = World.Now.RentList();
        CollectActive(nodes);
        foreach (var n in nodes)
            for (int k = 0; k < n.components.Count; k++) n.DisableOne(n.components[k]);
        World.Now.GiveBack(nodes);
    }

    void CollectActive(List<Node> into)
    {
        if (!IsActive) return;
        IsActive = false;
        into.Add(this);
        if (children != null)
            foreach (var child in children) child.CollectActive(into);
    }

    internal void CreateOne(Component c)
    {
        if (c.isCreated || c.IsGone) return;
        c.isCreated = true;
        try { c.OnCreated(); }
        catch (Exception e) { Log.Error($"{c}.OnCreated", e); }
    }

    internal void EnableOne(Component c)
    {
        if (c.isEnabled || !c.isOn || c.IsGone || !IsActive || !c.isCreated) return;
        c.isEnabled = true;
        World.Now.Enabled(c);
        try
        {
            c.OnEnabled();
            c.ShowWatched();
        }
        catch (Exception e) { Log.Error($"{c}.OnEnabled", e); }
    }

    /// <summary>
    /// Tells a component that it or its object went off. Routines end with the object, not with the component's own switch.
    /// </summary>
    internal void DisableOne(Component c)
    {
        if (!IsActive || IsGone) World.Now.Routines.EndAll(c);
        if (!c.isEnabled) return;
        c.isEnabled = false;
        World.Now.Disabled(c);
        try { c.OnDisabled(); }
        catch (Exception e) { Log.Error($"{c}.OnDisabled", e); }
    }

    // ---------------------------------------------------------------- destruction

    /// <summary>
    /// Destroys the object, now or after some seconds of game time, or of real time. From then on all references read as none; the
    /// object leaves the tree at the end of that frame.
    /// </summary>
    public void Destroy(float after = 0, bool real = false)
    {
        if (after > 0) World.Now.Calls.Add(null, this, after, 0, real, null);
        else World.Now.Destroy(this);
    }

    /// <summary>Destroys the object and takes it out of the tree on the spot.</summary>
    public void DestroyNow()
    {
        if (IsGone) return;
        MarkGone();
        Remove();
    }

    internal void MarkGone()
    {
        if (IsGone) return;
        IsGone = true;
        foreach (var c in components) MarkGone(c);
        if (children != null)
            foreach (var child in children) child.MarkGone();
    }

    internal static void MarkGone(Component c)
    {
        c.IsGone = true;
        World.Now.Routines.EndAll(c);
    }

    /// <summary>Runs the last hooks of this tree and takes it out of the one above.</summary>
    internal void Remove()
    {
        Unhook();
        parent?.Changed();
        LastHooks();
        parent = null;
    }

    void LastHooks()
    {
        bool wasActive = IsActive;
        for (int k = 0; k < components.Count; k++) RemoveOne(components[k]);
        if (children != null)
            for (int i = 0; i < children.Count; i++) children[i].LastHooks();
        if (wasActive) IsActive = false;
    }

    internal void RemoveOne(Component c)
    {
        DisableOne(c);
        c.StopListening();
        if (!c.isCreated) return;
        c.isCreated = false;
        try { c.OnDestroyed(); }
        catch (Exception e) { Log.Error($"{c}.OnDestroyed", e); }
    }

    // ---------------------------------------------------------------- persistence

    /// <summary>Lets this object survive scene changes; it moves to the top level.</summary>
    public void Persist()
    {
        if (IsGone || World.Now.PersistentRoots.Contains(this)) return;
        var place = WorldPlace;
        Unhook();
        parent = null;
        World.Now.AddRoot(this, persistent: true);
        WorldPlace = place;
    }
}
