namespace Grimhold;

/// <summary>The Upgrade tab of the home screen: cannons and perks.</summary>
public sealed class ResearchHomeTabControl : Component
{
    public Toggle tgCannon, tgPerk;
    public CannonTabControl tabCannon;
    public NewResearchHomeTab tabPerk;
    /// <summary>The lock that covers the way to the perks until they open.</summary>
    public Node lockPerk;

    static FeatureLockData.Lock Lock => FeatureLockData.Of("Perks");

    protected override void OnEnabled() => lockPerk.IsOn = Lock.IsLocked;

    public void ShowPerks(bool on) => (tabCannon.Node.IsOn, tabPerk.Node.IsOn) = (!on, on);

    public void TellWhenPerksOpen() => Main.ShowAlert("", Lock.Condition);
}
