namespace Grimhold;

/// <summary>Lets the battle, if there is one, wait while its popup shows.</summary>
public sealed class BattleHold : Component
{
    /// <summary>Tells whether time stops, too. The endless road goes on behind its offers.</summary>
    public bool stopsTime = true;

    protected override void OnEnabled() => SetHeld(true);
    protected override void OnDisabled() => SetHeld(false);

    void SetHeld(bool isHeld)
    {
        var battle = Battle;
        battle?.isPopupShown = isHeld;
        if (isHeld && stopsTime && battle is not null) BattleSpeed.Ask(this, 0);
        else BattleSpeed.Drop(this);
    }
}
