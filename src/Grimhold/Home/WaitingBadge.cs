namespace Grimhold;

/// <summary>On a shortcut or tab: shows how much is <see cref="Waiting"/> behind it.</summary>
public sealed class WaitingBadge : Component
{
    public string feature = "", opens = "";
    public Badge badge;

    protected override void OnStarted() => badge.Ask(Waiting.Behind(feature, opens));
}
