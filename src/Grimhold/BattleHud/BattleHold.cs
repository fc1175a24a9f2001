namespace Grimhold;

/// <summary>Lets the battle, if there is one, wait while its popup shows.</summary>
public sealed class BattleHold : Component
{
    /// <summary>
    /// How many real seconds time stands still for who touches nothing; with 0 it never does. On the endless road the squad walks on while
    /// the player sleeps.
    /// </summary>
    public float patience = float.PositiveInfinity;

    float untouched;

    protected override void OnEnabled()
    {
        untouched = 0;
        if (Battle is not { } battle) return;
        battle.isPopupShown = true;
        if (patience > 0) BattleSpeed.Ask(this, 0);
    }

    protected override void OnFrame()
    {
        if (untouched >= patience) return;
        untouched = Pointer.Pressed ? 0 : untouched + GameTime.RealDelta;
        if (untouched >= patience) BattleSpeed.Drop(this);
    }

    protected override void OnDisabled()
    {
        Battle?.isPopupShown = false;
        BattleSpeed.Drop(this);
    }
}
