/*
 * Works out by reflection which hooks a component class overrides and caches the answer as flags,
 * so that creating further components of that class costs only a lookup in Of.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Grimhold.Engine;

/// <summary>What the world needs to know of a component class: which hooks it really has, and who looks for it.</summary>
sealed class ComponentKind
{
    [Flags]
    public enum Hooks
    {
        None = 0, Frame = 1, LateFrame = 2, FixedStep = 4, Contact = 8, Visible = 16, Pointer = 32, Drag = 64,
        Animation = 128, Phases = Frame | Animation | LateFrame | FixedStep
    }

    static readonly ConcurrentDictionary<Type, ComponentKind> kinds = new();

    public readonly Type Type;
    public readonly Hooks Has;

    ComponentKind(Type type)
    {
        Type = type;
        if (Overrides("OnFrame")) Has |= Hooks.Frame;
        if (Overrides("OnAnimation")) Has |= Hooks.Animation;
        if (Overrides("OnLateFrame")) Has |= Hooks.LateFrame;
        if (Overrides("OnFixedStep")) Has |= Hooks.FixedStep;
        if (Overrides("OnContact") || Overrides("OnContactEnded")) Has |= Hooks.Contact;
        if (Overrides("OnVisible") || Overrides("OnOutOfView")) Has |= Hooks.Visible;
        if (Overrides("OnPointerDown") || Overrides("OnPointerDrag") || Overrides("OnPointerUp") || Overrides("OnPointerClick"))
            Has |= Hooks.Pointer;
        // A drag override sets both flags, 32 + 64 = 96; the other pointer hooks set Pointer
        // alone.
        if (Overrides("OnPointerDrag")) Has |= Hooks.Drag;
    }

    /// <summary>
    /// An override in any class between Component and Type counts, inherited ones too. The name
    /// must match a method of Component, or GetMethod gives null and this throws.
    /// </summary>
    bool Overrides(string hook) =>
        Type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)!.DeclaringType != typeof(Component);

    /// <summary>
    /// Racing threads may build two, but all get the one stored.
    /// </summary>
    public static ComponentKind Of(Type type) => kinds.GetOrAdd(type, t => new(t));
}
