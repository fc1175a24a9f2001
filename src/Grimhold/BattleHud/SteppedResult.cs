namespace Grimhold;

/// <summary>A result that shows one thing after the other, in real time.</summary>
public abstract class SteppedResult : Component
{
    protected bool isHurried;

    /// <summary>A tap shows the rest at once.</summary>
    protected override void OnPointerDown(PointerEvent e) => isHurried = true;

    protected Wait Pause(float seconds)
    {
        double due = GameTime.Real + seconds;
        return Wait.Until(() => isHurried || GameTime.Real >= due);
    }
}
