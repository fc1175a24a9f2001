namespace Grimhold.Engine;

interface ISignal { List<Operation>? Bound { get; set; } }

/// <summary>
/// Something that happened to a component, for whoever listens: button.Clicked += Buy. There are two lists of handlers:
/// operations bound by the template, which belong to it and to its copies, and those added by code.
/// Declare it as a property that can be set: public Signal Clicked { get; set; } = new();
/// </summary>
[Copied]
public abstract class SignalBase<THandler> : ISignal where THandler : Delegate
{
    THandler? handlers;
    World? addedIn;

    /// <summary>
    /// The handlers that code has added. They end with the world in which they were added, so a static
    /// signal needs nobody to tidy it.
    /// </summary>
    private protected THandler? added
    {
        get => addedIn == World.Now ? handlers : null;
        set
        {
            handlers = value;
            addedIn = World.Now;
        }
    }

    public List<Operation>? Bound { get; set; }

    public bool HasHandlers => added != null || Bound is { Count: > 0 };

    protected void RaiseBound(object? reported)
    {
        foreach (var one in Bound!)
            try { one.Run(reported); }
            catch (Exception e) { Log.Error($"{one.Call}", e); }
    }

    protected static void Tell(Delegate failed, Exception e) =>
        Log.Error($"a handler of {failed.Target ?? failed.Method.DeclaringType}", e);
}

public sealed class Signal : SignalBase<Action>
{
    /// <summary>Calls the handlers of this moment; one that fails does not keep the others from it.</summary>
    public void Raise()
    {
        if (Bound != null) RaiseBound(null);
        foreach (var one in Delegate.EnumerateInvocationList(added))
            try { one(); }
            catch (Exception e) { Tell(one, e); }
    }

    /// <summary>Raises the signal when this frame's work is done, before that is drawn: once, however often this is called.</summary>
    public void RaiseLater() => World.Now.LateSignals.Add(this);

    public static Signal operator +(Signal signal, Action handler)
    {
        signal.added += handler;
        return signal;
    }

    public static Signal operator -(Signal signal, Action handler)
    {
        signal.added -= handler;
        return signal;
    }
}

/// <summary>A signal that reports a value: toggle.Changed += OnSound.</summary>
public sealed class Signal<T> : SignalBase<Action<T>>
{
    public void Raise(T value)
    {
        if (Bound != null) RaiseBound(value);
        foreach (var one in Delegate.EnumerateInvocationList(added))
            try { one(value); }
            catch (Exception e) { Tell(one, e); }
    }

    public static Signal<T> operator +(Signal<T> signal, Action<T> handler)
    {
        signal.added += handler;
        return signal;
    }

    public static Signal<T> operator -(Signal<T> signal, Action<T> handler)
    {
        signal.added -= handler;
        return signal;
    }
}
