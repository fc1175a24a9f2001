namespace Grimhold.Engine;

/// Runs what its template binds whenever the figure passes an event of that name: <ClipTrigger event="release" passed="Throw"/>.
public sealed class ClipTrigger : Component
{
    /// Empty: any event.
    public string Event { get; set; } = "";

    public Signal Passed { get; set; } = new();

    /// The one on its own node or the nearest below, unless set.
    [Optional] public Figure? Figure { get; set; }

    protected internal override void OnCreated()
    {
        if ((Figure.OrNull() ?? Node.GetBelow<Figure>(inactive: true)) is not { } figure) return;
        figure.ClipEvent += e =>
        {
            if (IsActiveAndOn && (Event.Length == 0 || Event == e.Name)) Passed.Raise();
        };
    }
}
