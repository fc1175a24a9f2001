namespace Grimhold;

/// <summary>The events of the year. Their dates don't overlap, so the screens have room for one.</summary>
public sealed class Seasons : Store<Seasons>
{
    public EventDataManager Anniversary { get; } = new();
    public LunarNewYearEventManager Lunar { get; } = new();
    public ZombieDailyEventManager Halloween { get; } = new();
    public XMasEventManager Christmas { get; } = new();

    public IReadOnlyList<SeasonEvent> All => field ??= [Lunar, Anniversary, Halloween, Christmas];

    /// <summary>The event of these days; none between them, and for a player who has not come far enough.</summary>
    public SeasonEvent? Current => FeatureLockData.Of("SeasonEvents").IsLocked ? null : All.FirstOrDefault(known => known.IsShown);
}
