namespace Grimhold.Engine;

/// <summary>Makes a widget as high as the list in it needs; at most as high as its template has it, from where on the list scrolls.</summary>
public sealed class FitsList : LayoutRule
{
    public ScrollList List;

    /// <summary>For what stands in place of an empty list.</summary>
    public float Least { get; set => Set(ref field, value); }

    /// <summary>While it is shown it only grows: nothing moves under the finger that takes something out of the list.</summary>
    public bool Keeps { get; set => Set(ref field, value); }

    float most, reached;

    protected internal override void OnCreated() => most = Node.Box!.Size.Y;

    protected internal override void OnEnabled()
    {
        reached = 0;
        base.OnEnabled();
    }

    protected internal override void Apply()
    {
        if (Node.Box is not { } box || !List.Node.IsActive) return;
        reached = Math.Clamp(box.Size.Y + List.Overflow, Keeps ? MathF.Max(Least, reached) : Least, most);
        box.Size = new(box.Size.X, reached);
    }
}
