namespace Grimhold;

/// <summary>
/// Welcomes the first ally in the battle after the castle has made room, whether the ally came with it or out of a chest.
/// </summary>
public sealed class UnlockFirstAlliesUI : Component
{
    const string Due = "allies.welcome";
    const float ComesAfter = 0.75f;

    /// <summary>The greeting, which goes by itself.</summary>
    public Node unlockObj;

    public static void Announce() => Property.SetInt(Due, 1);

    protected override void OnStarted()
    {
        if (Property.GetInt(Due) == 1) CallLaterReal(ComesAfter, Show);
    }

    void Show()
    {
        Property.SetInt(Due, 0);
        unlockObj.IsOn = true;
    }
}
