/*
 * Builds the sentence for a quest's current step by choosing a term from the step's type and
 * filling in the capped count, the number needed and the name of the target. What the target means
 * depends on the type: an enemy, a stage, or an index into a list of terms.
 */
namespace Grimhold;

/// <summary>What a step asks for, in words.</summary>
public static class QuestText
{
    const string Mark = "<color=orange>", End = "</color>", Unknown = "???";
    const int FirstBoss = 21;

    public static string Of(QuestState state)
    {
        var step = state.Step;
        // Capped for display: 12 of 10 reads as 10 of 10.
        int target = step.TargetID, needed = step.RequestValue1, count = Math.Min(state.Count, needed);
        // Types without an arm of their own fall to the last one and read as lucky spins.
        return step.questType switch
        {
            QuestType.Kill => Texts.Format("quest_des_kill", Mark, count, needed, End) + (target > 0 ? $" {Mark}{EnemyName(target)}{End}" : ""),
            QuestType.CompleteStage when state.AsksToReach => Texts.Format("quest_des_complete_stage", Mark, target, End),
            QuestType.CompleteStage => Texts.Format("quest_des_stage_times", target, count, needed),
            QuestType.Gather => Texts.Format("quest_des_gather", Mark, count, needed, End, Name("heroes", "allies", "stars")),
            QuestType.Using => Texts.Format("quest_des_using", Mark, count, needed, End, Name("coin", "cash")),
            QuestType.Developement => Texts.Format("quest_des_development", Mark, count, needed, End, Name("heroes", "allies"), step.RequestValue2),
            QuestType.Upgrade => Texts.Format("quest_des_upgrade", Mark, Name("heroes", "allies", "items", "castle", "skills") + " ", count, needed, End),
            QuestType.Evovle => Texts.Format("quest_des_evolve", Mark, Name("heroes", "allies"), count, needed, End),
            QuestType.Chest => Texts.Format("quest_des_chest", Mark, count, needed, End, Texts.Get(state.Quest.description)),
            QuestType.Shop => Texts.Format("quest_des_shop", Texts.Get(step.RequestValue2 == 0 ? "buy" : "sell"), Mark, count, needed, End)
                + (target == 0 ? "" : $" {Texts.Get(target == 1 ? "coin" : "cash")}"),
            QuestType.CompleteAllDaily => Texts.Get("quest_des_complete_quest"),
            _ => Texts.Format("quest_des_lucky_spin", Mark, count, needed, End, Texts.Get(state.Quest.description))
        };

        // The target is the index, so for Gather 0 is heroes and 2 is stars; one outside the list
        // gives the question marks.
        string Name(params string[] terms) => terms.ElementAtOrDefault(target) is { } term ? Texts.Get(term) : Unknown;
    }

    /// <summary>
    /// Bosses are named by their distance from FirstBoss: id 25 reads BossName[4] if the array
    /// reaches that far. An id without such an entry is shown as its number.
    /// </summary>
    static string EnemyName(int id) => id - FirstBoss is > 0 and var boss && boss < GameConstant.BossName.Length ? Texts.Get(GameConstant.BossName[boss]) : $"{id}";
}
