namespace Grimhold;

/// A device on the wall that returns a part of each blow.
public class StrikeBarrierControl : Component
{
    public bool isActive;
    /// Its damage is the percent of a blow that goes back.
    [NotCopied] public HeroDataModel _heroDataModel = new();
}
