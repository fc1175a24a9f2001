namespace Grimhold.Engine;

/// <summary>
/// A component that has a size by nature: a text, a picture, a row of widgets. Whoever gets another one calls Node.Changed().
/// </summary>
public interface IMeasured
{
    /// <summary>The size by nature. The width is what there is for a text to break in; infinite if it may run on.</summary>
    Vector2 Measure(float width);
}

/// <summary>A component that has a say in how widgets lie: a change of it lays them out anew before the next drawing.</summary>
public abstract class LayoutPart : Component
{
    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Node?.Changed();
    }

    protected internal override void OnEnabled() => Node.Changed();
    protected internal override void OnDisabled() => Node.Changed();
}

/// <summary>A component that sizes or places widgets, once before drawing and only where something changed; inner ones first.</summary>
public abstract class LayoutRule : LayoutPart
{
    protected internal abstract void Apply();
}

static class Layouts
{
    const int Rounds = 4; // a text that breaks in the width it was given is higher than before, and moves the next one

    /// <summary>
    /// Lays out a node with all below it, and leaves the tree clean. A rule that resizes a child makes it dirty again,
    /// and so the tree gets another round.
    /// </summary>
    public static void Run(Node n)
    {
        for (int round = 0; round < Rounds && n.layoutDirty; round++)
        {
            n.layoutDirty = false;
            for (int i = 0; i < n.ChildCount; i++)
                if (n.Child(i) is { layoutDirty: true, IsActive: true } child) Run(child);
            n.layoutDirty = false;
            for (int i = 0; i < n.components.Count; i++)
                if (n.components[i] is LayoutRule { isEnabled: true } rule)
                    try { rule.Apply(); }
                    catch (Exception e) { Log.Error($"the layout of {rule}", e); }
        }
        n.layoutDirty = false;
    }
}

public sealed partial class Node
{
    /// <summary>Lays out what is below this at once, so that its places and sizes can be read.</summary>
    public void ForceLayout()
    {
        if (IsActive) Layouts.Run(this);
    }
}
