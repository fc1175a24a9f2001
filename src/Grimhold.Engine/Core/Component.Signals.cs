namespace Grimhold.Engine;

/// <summary>The part of a component that listens to signals which outlive it, with nothing to take back by hand.</summary>
public abstract partial class Component
{
    sealed record Listening(object Signal, Delegate Handler, Action End, Action? Show = null);

    List<Listening>? listenings;

    /// <summary>
    /// Calls the handler at each signal until this component is destroyed, also while it is switched off. Asking twice counts once.
    /// </summary>
    public void Listen(Signal signal, Action handler)
    {
        if (IsGone || IsListening(signal, handler)) return;
        Action heard = () => { if (!IsGone) handler(); };
        signal += heard;
        (listenings ??= []).Add(new(signal, handler, () => signal -= heard));
    }

    /// <inheritdoc cref="Listen(Signal, Action)"/>
    public void Listen<T>(Signal<T> signal, Action<T> handler)
    {
        if (IsGone || IsListening(signal, handler)) return;
        Action<T> heard = value => { if (!IsGone) handler(value); };
        signal += heard;
        (listenings ??= []).Add(new(signal, handler, () => signal -= heard));
    }

    /// <summary>
    /// Keeps what this component shows up to date: calls <paramref name="show"/> whenever it comes on (at once if it is on),
    /// and at each signal while it is on. Asking twice counts once.
    /// </summary>
    public void Watch(Signal signal, Action show)
    {
        if (IsGone || IsListening(signal, show)) return;
        Action heard = () => { if (isEnabled && !IsGone) show(); };
        signal += heard;
        (listenings ??= []).Add(new(signal, show, () => signal -= heard, heard));
        heard();
    }

    bool IsListening(object signal, Delegate handler)
    {
        if (listenings is null) return false;
        foreach (var one in listenings)
            if (one.Signal == signal && one.Handler == handler) return true;
        return false;
    }

    /// <summary>Lets the component catch up with what happened while it was off.</summary>
    internal void ShowWatched()
    {
        for (int i = 0; i < listenings?.Count; i++) listenings[i].Show?.Invoke();
    }

    internal void StopListening()
    {
        listenings?.ForEach(one => one.End());
        listenings = null;
    }
}
