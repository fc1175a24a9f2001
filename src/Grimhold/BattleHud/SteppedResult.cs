namespace Grimhold;

/// <summary>The base of a result that shows one thing after the other, in real time.</summary>
public abstract class SteppedResult : Component
{
    protected bool isHurried;

    /// <summary>Shows the rest at once after a tap.</summary>
    protected override void OnPointerDown(PointerEvent e) => isHurried = true;

    protected Wait Pause(float seconds)
    {
        double due = GameTime.Real + seconds;
        return Wait.Until(() => isHurried || GameTime.Real >= due);
    }
}
