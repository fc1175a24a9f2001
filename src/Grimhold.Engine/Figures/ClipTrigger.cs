namespace Grimhold.Engine;

/// <summary>
/// Runs what its template binds whenever the figure passes an event of that name: &lt;ClipTrigger event="release" passed="Throw"/&gt;.
/// </summary>
public sealed class ClipTrigger : Component, IChecked
{
    /// <summary>The name of the event that is waited for; empty: any event.</summary>
    public string Event { get; set; } = "";

    public Signal Passed { get; set; } = new();

    /// <summary>The figure whose events are heard; the one on the trigger's own node or the nearest below, unless set.</summary>
    public Figure? Figure { get; set; }

    /// <summary>A node that is switched on a while after the event; another event before then begins the wait anew.</summary>
    public Node? Shows { get; set; }

    /// <summary>The time from the event until Shows is switched on, in the figure's own seconds.</summary>
    public float After { get; set; }

    Figure? Watched => Figure.OrNull() ?? Node.GetBelow<Figure>(inactive: true);

    string IChecked.Fault()
    {
        if (Watched is not { } figure) return "there is no figure whose events could be heard";
        if (Event.Length == 0 || figure.Rig is not { } rig) return "";
        var events = rig.Clips.Values.SelectMany(c => c.Marks).Select(m => m.Name).ToHashSet();
        return events.Contains(Event) ? "" : $"no clip of {figure.Look} has an event \"{Event}\"{Nearest.Hint(Event, events)}";
    }

    protected internal override void OnCreated()
    {
        if (Watched is not { } figure) return;
        Action show = () => Shows!.IsOn = true;
        figure.ClipEvent += e =>
        {
            if (!IsActiveAndOn || Event.Length > 0 && Event != e.Name) return;
            Passed.Raise();
            if (Shows is null) return;
            CancelCall(show);
            CallLater(After / figure.Speed, show);
        };
    }
}
