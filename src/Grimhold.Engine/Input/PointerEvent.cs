namespace Grimhold.Engine;

/// <summary>
/// What the primary pointer did to a widget or to a figure's collider. Position and way since the last event are in the
/// world, which figures and widgets share: Node.ToOwn turns a position into the widget's frame.
/// </summary>
public readonly record struct PointerEvent(Vector2 Position, Vector2 Delta, Node Target);
