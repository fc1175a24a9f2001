namespace Grimhold;

/// <summary>The armoury tab of the home screen: what the player owns, and the cases.</summary>
public sealed class TabArmoryUI : Component
{
    const string Cases = "Cases";

    public Toggle btnItems, btnCase;
    public Node items, cases;
    /// <summary>Covers the way to the cases until they open.</summary>
    public Node lockCase;

    static FeatureLockData.Lock Lock => FeatureLockData.Of(Cases);

    /// <summary>Heroes who lack cards send the player straight to the cases, their bag button to the items.</summary>
    protected override void OnEnabled()
    {
        lockCase.IsOn = Lock.IsLocked;
        if (Game.showTabItems) (btnItems.Value, Game.showTabItems) = (true, false);
        if (!Game.showTabCase) return;
        if (!Lock.IsLocked) btnCase.Value = true;
        else
        {
            Game.showTabCase = false;
            TellWhenCasesOpen();
        }
    }

    public void ShowCases(bool on) => (items.IsOn, cases.IsOn) = (!on, on);

    public void TellWhenCasesOpen() => MainController.GetInstance().ShowAlert("", Lock.Condition);
}
