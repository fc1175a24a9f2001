namespace Grimhold;

/// <summary>Welcomes the ally whom the castle gave, in the next battle.</summary>
public sealed class UnlockFirstAlliesUI : Component
{
    const string Due = "allies.welcome";
    const float ComesAfter = 0.75f;

    /// <summary>Goes by itself.</summary>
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
