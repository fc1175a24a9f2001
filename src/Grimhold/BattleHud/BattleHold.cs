namespace Grimhold;

/// <summary>On a popup: the battle waits while it shows.</summary>
public sealed class BattleHold : Component
{
    /// <summary>The endless road goes on behind its offers.</summary>
    public bool stopsTime = true;

    protected override void OnEnabled() => SetHeld(true);
    protected override void OnDisabled() => SetHeld(false);

    void SetHeld(bool isHeld)
    {
        if (GamePlayController.instance is { } battle) battle.isPopupShown = isHeld;
        if (isHeld && stopsTime) BattleSpeed.Ask(Node.Name, 0);
        else BattleSpeed.Drop(Node.Name);
    }
}
