namespace Grimhold.Engine;

/// <summary>
/// Makes a widget as high as the list in it needs; at most as high as its template has it, from where on the list scrolls.
/// </summary>
public sealed class FitsList : LayoutRule
{
    public ScrollList List;

    /// <summary>The widget's height while the list is empty: for what stands in the list's place.</summary>
    public float Least { get; set => Set(ref field, value); }

    /// <summary>The greatest height that the widget may get: the template's.</summary>
    public float Most { get; set => Set(ref field, value); }

    /// <summary>
    /// Whether the widget only grows while it is shown: nothing moves under the finger that takes something out of the list.
    /// </summary>
    public bool Keeps { get; set => Set(ref field, value); }

    float reached;

    protected internal override void OnCreated() => Most = Node.Box!.Size.Y;

    protected internal override void OnEnabled()
    {
        reached = 0;
        base.OnEnabled();
    }

    protected internal override void Apply()
    {
        if (Node.Box is not { } box || List.Node.Box is not { } view) return;
        float content = List.Node.IsActive ? List.ContentHeight : 0;
        float needed = content < 1 ? Least : box.Size.Y - view.Size.Y + content;
        reached = MathF.Min(Most, Keeps ? MathF.Max(needed, reached) : needed);
        box.Size = new(box.Size.X, reached);
    }
}
