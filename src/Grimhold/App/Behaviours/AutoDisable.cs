namespace Grimhold;

/// <summary>Lets its node be seen for a moment each time it is switched on.</summary>
public sealed class AutoDisable : Component
{
    public float timeDisable = 0.2f;

    protected override void OnEnabled() => CallLater(timeDisable, SwitchOff);
    protected override void OnDisabled() => CancelCall(SwitchOff);

    void SwitchOff() => Node.IsOn = false;
}
