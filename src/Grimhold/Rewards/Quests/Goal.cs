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

    /// <summary>What stands for the goal in lists that show pictures.</summary>
    public virtual Sprite? Picture => null;

    // ---------------------------------------------------------------- where the player goes for it

    /// <summary>The tab of the home screen on which it is done, by the target of the quest. None if it needs no tab.</summary>
    public virtual Tabbar? Tab(int target) => null;

    /// <summary>The feature that has to be open for it, by its name in FeatureLock.json.</summary>
    public virtual string? Feature(int target) => Tab(target) is { } tab ? $"Tab{tab}" : null;

    public virtual void Go(int target)
    {
        if (Tab(target) is not { } tab) return;
        GamePopupController.instance?.CloseAll();
        GoTo(tab);
    }
}
