namespace Grimhold;

/// <summary>Lies on a sub-tab that is not open yet, and tells why.</summary>
public sealed class SubTabLock : Component
{
    public Toggle tab;

    string reason = "";

    /// <param name="why">None: it is open.</param>
    public void Show(string? why)
    {
        reason = why ?? "";
        Node.IsOn = why is not null;
        tab.IsInteractable = why is null;
    }

    public void Explain() => Main.ShowAlert("", reason);
}
