namespace Grimhold.Engine;

/// <summary>
/// Behaviour of a node. The world calls the hooks; what is a public field or property can be set by a template and is
/// carried over when the node is copied.
/// </summary>
public abstract partial class Component
{
    internal ComponentKind kind;
    internal long age;
    internal bool isOn = true, isCreated, isEnabled, isStarted, isRunning, isWaitingForStart, isHooked;
    internal Component? copy; // while a tree is being copied: this one's double
    internal Routine? routines;

    protected Component()
    {
        kind = ComponentKind.Of(GetType());
        age = World.NextAge();
    }

    /// <summary>The object this belongs to. Stays readable after destruction.</summary>
    [NotCopied] public Node Node { get; internal set; } = null!;

    /// <summary>The component's own switch; IsActiveAndOn also asks the object.</summary>
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            isOn = value;
            if (Node is null || IsGone) return;
            if (value) Node.EnableOne(this); else Node.DisableOne(this);
        }
    }

    /// <summary>Whether the component is switched on, on an active object, and not destroyed.</summary>
    public bool IsActiveAndOn => isOn && !IsGone && Node is { } n && n.IsActive;

    /// <summary>Whether the component was destroyed: true from that moment on, when references start to read as none.</summary>
    public bool IsGone { get; internal set; }

    /// <summary>Called once, when the object is first active. Set static instances here.</summary>
    protected internal virtual void OnCreated() { }
    /// <summary>Called whenever the component comes on, or its object becomes active.</summary>
    protected internal virtual void OnEnabled() { }
    /// <summary>Called once, in the start pass after the component was made: its maker has set it up by then.</summary>
    protected internal virtual void OnStarted() { }
    protected internal virtual void OnFixedStep() { }
    protected internal virtual void OnFrame() { }
    /// <summary>Called in every frame after the tweens, for what moves by itself.</summary>
    protected internal virtual void OnAnimation() { }
    protected internal virtual void OnLateFrame() { }
    protected internal virtual void OnDisabled() { }
    protected internal virtual void OnDestroyed() { }
    protected internal virtual void OnVisible() { }
    protected internal virtual void OnOutOfView() { }
    protected internal virtual void OnContact(Collider other) { }
    protected internal virtual void OnContactEnded(Collider other) { }
    protected internal virtual void OnPointerDown(PointerEvent e) { }
    protected internal virtual void OnPointerDrag(PointerEvent e) { }
    protected internal virtual void OnPointerUp(PointerEvent e) { }
    protected internal virtual void OnPointerClick(PointerEvent e) { }

    /// <summary>Removes this component alone; its object stays.</summary>
    public void Destroy() => World.Now.Destroy(this);

    public T? Get<T>() where T : class => Node.Get<T>();

    public override string ToString() => $"{GetType().Name} on \"{Node?.Path}\"";

    public static bool operator ==(Component? a, Component? b) =>
        ReferenceEquals(a, b) || (a is null || a.IsGone) && (b is null || b.IsGone);

    public static bool operator !=(Component? a, Component? b) => !(a == b);
    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => age.GetHashCode();
}

/// <summary>Marks run-time state that a copy must not take over.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotCopiedAttribute : Attribute;

/// <summary>
/// Marks a plain class whose fields hold parts of a tree (a row of labels, say): it is copied along with the component that holds it.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CopiedAttribute : Attribute;

public static class Existing
{
    /// <summary>
    /// Turns a destroyed component into a real null for "?.", "??" and "is null", which do not see that it was destroyed.
    /// </summary>
    public static T? OrNull<T>(this T? c) where T : Component => c is null || c.IsGone ? null : c;
    public static Node? OrNull(this Node? n) => n is null || n.IsGone ? null : n;
}
