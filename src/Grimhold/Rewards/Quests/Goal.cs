using static Grimhold.GameTabbar;

namespace Grimhold;

/// <summary>
/// Something that quests ask for, whichever list they stand in: how far the player is, how it reads, and where he goes for it.
/// Each has a class made from this one, which names its kind in every list that asks for it; that is how the lists find it.
/// </summary>
public abstract class Goal(params Enum[] kinds) : Hook
{
    static readonly IReadOnlyDictionary<Enum, Goal> all =
        All<Goal>().SelectMany(goal => goal.Kinds, KeyValuePair.Create<Goal, Enum>).ToDictionary(one => one.Value, one => one.Key);

    public IReadOnlyList<Enum> Kinds => kinds;

    /// <summary>The goal of a kind of quest, such as DailyQuestType.KillBoss. None if no class names the kind.</summary>
    public static Goal? Find(Enum kind) => all.GetValueOrDefault(kind);

    public static Goal Of(Enum kind) => Find(kind) ?? throw new ArgumentException($"no class made from {nameof(Goal)} names {kind}");

    /// <summary>Tells that the goal is read from what exists anyway, such as the clock or the player's heroes: no deed counts it.</summary>
    public virtual bool IsRead => false;

    /// <summary>How much of it was done today. None if the quests of the day count it themselves, as deeds are reported to them.</summary>
    public virtual int? Today => null;

    /// <summary>How far the player is, in the words of the events' tasks.</summary>
    public virtual string Progress(int count, int needed) => Texts.Format("daily_event_kill", count, needed);

    /// <summary>
    /// The most that eight battles bring. Tasks of a day ask for no more until the endless road is open, where enemies and bosses are many.
    /// </summary>
    protected virtual int WithoutTheRoad => int.MaxValue;

    /// <summary>Tells whether the endless road is open to the player.</summary>
    public static bool HasRoad => !FeatureLockData.Of("TabEndless").IsLocked;

    /// <summary>How much a task of the day asks for, if it asks so much of those for whom the road is open.</summary>
    public int Asked(int amount, bool hasRoad) => hasRoad ? amount : Math.Min(amount, WithoutTheRoad);

    /// <summary>What stands for the goal in lists that show pictures.</summary>
    public virtual Sprite? Picture => null;

    // ---------------------------------------------------------------- where the player goes for it

    /// <summary>The tab of the home screen on which it is done, by the target of the quest. None if it needs no tab.</summary>
    public virtual Tabbar? Tab(int target) => null;

    /// <summary>The feature that has to be open for it, by its name in FeatureLock.json.</summary>
    public virtual string? Feature(int target) => Tab(target) is { } tab ? $"Tab{tab}" : null;

    /// <summary>Tells whether the player has come far enough for it.</summary>
    public bool IsOpen(int target = 0) => Feature(target) is not { } feature || !FeatureLockData.Of(feature).IsLocked;

    public virtual void Go(int target)
    {
        if (Tab(target) is not { } tab) return;
        GamePopupController.instance?.CloseAll();
        GoTo(tab);
    }
}
