namespace Grimhold.Engine;

/// A shape that finds hits; nothing pushes or falls.
public abstract class Collider : Component
{
    public Vector2 Offset { get; set; }
}

sealed class Bodies
{
    public void Add(Collider c) { }
    public void Remove(Collider c) { }
    public void Step(float seconds) { }
}
