namespace Grimhold.Engine;

/// What the primary pointer did to a widget or to a figure's collider.
public readonly record struct PointerEvent(Vector2 Position, Vector2 Delta, Node Target);
