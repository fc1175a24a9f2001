namespace Grimhold;

/// <summary>
/// Welcomes the first ally in the battle after the castle has made room, whether the ally came with it or out of a chest.
/// </summary>
public sealed class UnlockFirstAlliesUI : Component
{
    static readonly Stored<bool> due = Stored.Switch("allies.welcome");
    const float ComesAfter = 0.75f;

    /// <summary>The greeting, which goes by itself.</summary>
    public Node unlockObj;

    public static void Announce() => due.Value = true;

    protected override void OnStarted()
    {
        if (due.Value) CallLaterReal(ComesAfter, Show);
    }

    void Show()
    {
        due.Value = false;
        unlockObj.IsOn = true;
    }
}
