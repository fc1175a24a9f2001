namespace Grimhold;

/// <summary>
/// Draws who comes along the street: the farther, the farther behind; and rising head first behind its end while still beyond it.
/// What is seen lies below "body"; the node itself walks straight on.
/// </summary>
public sealed class StreetWalker : Component
{
    const int Rising = 1; // between the street's two pictures

    public Node body;

    [NotCopied] readonly List<Renderer> renderers = [];
    bool isRising;

    protected override void OnCreated() => body.GetAllBelow(renderers, inactive: true);

    protected override void OnEnabled() => Place();
    protected override void OnLateFrame() => Place();

    void Place()
    {
        float y = Node.WorldPosition.Y;
        Node.Depth = y;
        bool isBeyond = y > Street.End;
        if (isBeyond) body.Y = 2 * (Street.End - y);
        else if (isRising) body.Y = 0;
        if (isBeyond == isRising) return;
        isRising = isBeyond;
        foreach (var renderer in renderers)
        {
            renderer.SortingLayer = isRising ? SortingLayer.Background : SortingLayer.Default;
            renderer.Order += isRising ? Rising : -Rising;
        }
    }
}
