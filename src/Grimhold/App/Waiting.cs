namespace Grimhold;

/// <summary>
/// What waits for the player in a feature, for the badges of the home screen. As long as the feature is locked nothing does.
/// </summary>
/// <param name="doors">
/// The feature of <c>FeatureLock.json</c> that its shortcut or tab names, or the template that the shortcut opens; then those
/// that lead there: <c>Waiting("Perks", "TabUpgrade")</c>, <c>Waiting("DailyGift", "PopupMore")</c>.
/// </param>
public abstract class Waiting(params string[] doors) : Hook
{
    /// <summary>
    /// How many things wait: only what a tap can take now, and for nothing. It is asked after each change of the save, and every second.
    /// </summary>
    public abstract int Count { get; }

    /// <summary>The sum of all that waits behind a door, which may go by several names.</summary>
    public static Func<int> Behind(params string[] names)
    {
        var all = All<Waiting>().FindAll(waiting => waiting.IsBehind(names));
        return () => all.Sum(waiting => waiting.IsLocked ? 0 : waiting.Count);
    }

    bool IsBehind(string[] names) => doors.Intersect(names).Any();

    bool IsLocked => Definitions.Get<FeatureLockData>().listFeatureLock.Exists(known => doors.Contains(known.name) && known.IsLocked);
}
