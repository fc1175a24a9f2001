namespace Grimhold;

/// The armoury tab of the home screen: what the player owns, and the cases.
public sealed class TabArmoryUI : Component
{
    const string Cases = "Cases";

    public Toggle btnCase;
    public Node items, cases;
    /// Covers the way to the cases until they open.
    public Node lockCase;

    static GameDataManager Game => GameDataManager.GetInstance();
    static FeatureLockData.Lock Lock => FeatureLockData.Of(Cases);

    /// Heroes who lack cards send the player straight to the cases.
    protected override void OnEnabled()
    {
        lockCase.IsOn = Lock.IsLocked;
        ShowMoney();
        if (!Game.showTabCase) return;
        if (!Lock.IsLocked) btnCase.Value = true;
        else
        {
            Game.showTabCase = false;
            TellWhenCasesOpen();
        }
    }

    public void ShowCases(bool on)
    {
        (items.IsOn, cases.IsOn) = (!on, on);
        ShowMoney();
    }

    /// Cases cost coins, upgrades scrap.
    void ShowMoney()
    {
        if (SingletonClass<PlayerController>.Instance is { } bar) (bar.goldObj.IsOn, bar.scrapObj.IsOn) = (cases.IsOn, !cases.IsOn);
    }

    public void TellWhenCasesOpen() => MainController.GetInstance().ShowAlert("", Lock.Condition);
}
