namespace Grimhold;

/// <summary>A goal that the steps of the story's quests can ask for, or those of its list for the day: these name a target, too.</summary>
public abstract class StoryGoal(QuestType type, params Enum[] others) : Goal([type, .. others])
{
    protected const string Mark = "<color=orange>", End = "</color>";

    public static StoryGoal Of(QuestType type) => (StoryGoal)Goal.Of(type);

    public abstract int Count(QuestState state);

    /// <summary>The count at which the step is done.</summary>
    public virtual int Needed(QuestTypeModel step) => step.RequestValue1;

    public virtual bool CanClaim(QuestState state) => state.Count >= Needed(state.Step);

    /// <summary>How much of a prize the player gets.</summary>
    public virtual long Amount(QuestBonusItem prize) => prize.numb;

    /// <summary>What is asked, in words, with the count so far.</summary>
    public abstract string Text(QuestState state, int count);

    /// <summary>Tells whether what the step names exists.</summary>
    public virtual bool Knows(QuestTypeModel step) => true;

    protected static string Name(int target, params string[] terms) =>
        terms.ElementAtOrDefault(target) is { } term ? Texts.Get(term) : "???";
}
