using System.Reflection;

namespace Grimhold.Engine;

/// <summary>
/// An operation that a template bound to an event: click="HomeAction", click="OpenLootBox(5)".
/// In a copy of the tree it runs on the copy's own component.
/// </summary>
[Copied]
public sealed class Operation
{
    /// <summary>
    /// The component that runs the operation. None if it stands outside of the template: then the scene's single one is asked.
    /// </summary>
    public Component? Target { get; set; }
    public OperationCall Call { get; set; } = null!;

    public void Run() => Run(null);

    /// <summary>Runs the operation. What the event reports goes to one that takes one value more than the template gave.</summary>
    public void Run(object? reported)
    {
        var target = Target ?? Scene.Single(Call.Owner);
        if (target.OrNull() is { } found) Call.Run(found, reported);
        else Log.Once($"nobody is there to run {Call}");
    }
}

/// <summary>The part of a bound operation that all copies share.</summary>
public sealed class OperationCall(Type owner, MethodInfo method, object?[] arguments)
{
    readonly MethodInvoker invoker = MethodInvoker.Create(method);
    readonly bool takesReported = method.GetParameters().Length > arguments.Length;

    public Type Owner => owner;

    public void Run(Component target, object? reported)
    {
        if (takesReported && arguments.Length == 0) invoker.Invoke(target, reported); // no garbage: lists fill their cells this way
        else if (takesReported) invoker.Invoke(target, new Span<object?>([.. arguments, reported]));
        else invoker.Invoke(target, new Span<object?>(arguments));
    }

    public override string ToString() => $"{owner.Name}.{method.Name}";
}
