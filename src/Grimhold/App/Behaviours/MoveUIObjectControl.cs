namespace Grimhold;

/// <summary>Lets the player drag its node anywhere.</summary>
public sealed class MoveUIObjectControl : Component
{
    Vector2 grip;

    protected override void OnPointerDown(PointerEvent e) => grip = Pointer.World - Node.WorldPosition;
    protected override void OnPointerDrag(PointerEvent e) => Node.WorldPosition = Pointer.World - grip;
}
