namespace Grimhold;

/// <summary>Shows on a shortcut or tab how much is <see cref="Waiting"/> behind it.</summary>
public sealed class WaitingBadge : Component
{
    [Names("feature")] public string feature = "";
    [Names("template")] public string opens = "";
    public Badge badge;

    protected override void OnStarted() => badge.Ask(Waiting.Behind(feature, opens));
}
