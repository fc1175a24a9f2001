namespace Grimhold;

/// <summary>On a popup: the battle, if there is one, waits while it shows. A result takes its place.</summary>
public sealed class BattleHold : Component
{
    /// <summary>The endless road goes on behind its offers.</summary>
    public bool stopsTime = true;

    protected override void OnEnabled() => SetHeld(true);
    protected override void OnDisabled() => SetHeld(false);

    void SetHeld(bool isHeld)
    {
        if (isHeld && stopsTime && Battle is not null) BattleSpeed.Ask(Node.Name, 0);
        else BattleSpeed.Drop(Node.Name);
    }
}
