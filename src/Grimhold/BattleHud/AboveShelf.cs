namespace Grimhold;

/// <summary>Lifts a banner above the drawer's shelf, where the open drawer would hide it.</summary>
public sealed class AboveShelf : Component
{
    const float Gap = 16;

    public Node shelf;

    float usual;

    protected override void OnCreated() => usual = Node.Box!.Anchored.Y;

    protected override void OnLateFrame()
    {
        var box = Node.Box!;
        box.Anchored = box.Anchored with { Y = usual };
        if (!shelf.IsActive) return;
        var (own, other) = (box.WorldRect, shelf.Box!.WorldRect);
        bool isBeside = other.Left > own.Right;
        float hidden = other.Top - own.Bottom;
        if (!isBeside && hidden > 0) box.Anchored = new(box.Anchored.X, usual + hidden / Node.WorldScale.Y + Gap);
    }
}
