using static Grimhold.GameTabbar;
using static Grimhold.QuestModel;

namespace Grimhold;

/// <summary>
/// Something that a quest can ask for: how far the player is, how it reads, and where he goes for it. Each type has a class made
/// from this one, in the folder Goals; no list knows it.
/// </summary>
public abstract class Goal(QuestType type) : Hook
{
    sealed class Known : Store<Known>
    {
        public readonly Dictionary<QuestType, Goal> goals = All<Goal>().ToDictionary(goal => goal.Type);
    }

    protected const string Mark = "<color=orange>", End = "</color>";

    public QuestType Type => type;

    public static Goal Of(QuestType type) => Known.GetInstance().goals[type];

    public abstract int Count(QuestState state);

    /// <summary>What is asked, in words, with the count so far.</summary>
    public abstract string Text(QuestState state, int count);

    /// <summary>The tab of the home screen on which it is done.</summary>
    public virtual Tabbar? Tab(int target) => null;

    /// <summary>Whether what the step names exists.</summary>
    public virtual bool Knows(QuestTypeModel step) => true;

    /// <summary>Read from what the player owns, or from the other quests: no deed has to be reported.</summary>
    public virtual bool IsRead => false;

    protected static string Name(int target, params string[] terms) =>
        terms.ElementAtOrDefault(target) is { } term ? Texts.Get(term) : "???";
}
