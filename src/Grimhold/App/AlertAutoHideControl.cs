namespace Grimhold;

/// A line that rises and goes.
public sealed class AlertAutoHideControl : Component
{
    public void ShowAlert(string content) { }
}
