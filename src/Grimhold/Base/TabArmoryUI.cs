namespace Grimhold;

/// <summary>The armoury tab of the home screen: what the player owns, the forge, and the cases.</summary>
public sealed class TabArmoryUI : Component
{
    const string Cases = "Cases";

    public Toggle btnItems, btnCase;
    public Node items, forge, cases;
    /// <summary>The locks that cover the ways to the forge and the cases until they open.</summary>
    public Node lockForge, lockCase;

    static FeatureLockData.Lock Lock => FeatureLockData.Of(Cases);
    static FeatureLockData.Lock ForgeLock => FeatureLockData.Of("Recipes");

    /// <summary>
    /// Opens the page that was asked for: heroes who lack cards send the player straight to the cases, their bag button to the items.
    /// </summary>
    protected override void OnEnabled()
    {
        (lockForge.IsOn, lockCase.IsOn) = (ForgeLock.IsLocked, Lock.IsLocked);
        if (Game.showTabItems)
        {
            btnItems.Value = true;
            Game.showTabItems = false;
        }
        if (!Game.showTabCase) return;
        if (!Lock.IsLocked) btnCase.Value = true;
        else
        {
            Game.showTabCase = false;
            TellWhenCasesOpen();
        }
    }

    public void ShowItems(bool on) => items.IsOn = on;
    public void ShowForge(bool on) => forge.IsOn = on;
    public void ShowCases(bool on) => cases.IsOn = on;

    public void TellWhenForgeOpens() => Main.ShowAlert("", ForgeLock.Condition);
    public void TellWhenCasesOpen() => Main.ShowAlert("", Lock.Condition);
}
