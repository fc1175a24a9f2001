/*
 * Finds quests and tasks that could never progress because nothing in the game reports what they
 * ask for. Check first gathers the CountsAttribute marks of the Deeds and Wallet methods that
 * other code calls, then judges the quests of the day and their points, and then runs the base
 * check. FaultOf judges a single content value, and both ways lead to Uncounted, which reads the
 * gathered marks.
 */
using System.Reflection;

namespace Grimhold;

/// <summary>
/// Every quest and task asks for something that the game counts: one of the <see cref="Deeds"/> that some feature reports, or what the
/// wallet does.
/// </summary>
sealed class QuestRule(IReadOnlyList<(DailyQuestType Type, int Request, int Points)> daily) : RecordRule
{
    const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Filled at the start of Check; until then Uncounted would report each goal that is not read
    /// directly.
    /// </summary>
    List<CountsAttribute> counted = [];

    public QuestRule() : this(DailyQuestManager.Quests) { }

    public override void Check(ContentCheck check)
    {
        counted = Reported().SelectMany(deed => deed.GetCustomAttributes<CountsAttribute>()).ToList();
        foreach (var text in FaultsOfTheDay()) check.Fault(nameof(DailyQuestManager), 0, text);
        base.Check(check);
    }

    IEnumerable<string> FaultsOfTheDay()
    {
        if (Uncounted(DailyQuestManager.StandIn.Type, 0) is { } uncounted) yield return uncounted;
        for (int i = 0; i < daily.Count; i++)
        {
            if (Uncounted(daily[i].Type, 0) is { } text) yield return text;
            // A kind without a goal passes here, since Uncounted has already reported it.
            if (Goal.Find(daily[i].Type) is { Picture: null }) yield return $"{daily[i].Type} has no picture";
            // Terms count from 1, so the quest at index 0 needs daily_quest_1.
            if (!Texts.Has($"daily_quest_{i + 1}")) yield return $"there is no term \"daily_quest_{i + 1}\"";
        }
        int points = daily.Sum(quest => quest.Points);
        if (points != DailyChests.AllPoints)
            yield return $"the quests of the day bring {points} points together, and the last chest asks for {DailyChests.AllPoints}";
    }

    /// <summary>
    /// The first arm that fits decides, so a step with an unknown target is reported for that alone
    /// and its deed is not looked up.
    /// </summary>
    protected override string? FaultOf(DefinitionFile.Value value) => value.Content switch
    {
        QuestModel { listQuestType.Count: 0 or > QuestProgressionGroup.MostSteps } =>
            $"a quest has 1 to {QuestProgressionGroup.MostSteps} steps",
        QuestModel { name: "" } => "a quest has a title (name)",
        QuestTypeModel step when !StoryGoal.Of(step.questType).Knows(step) =>
            $"{step.questType} has no target {step.TargetID} with {step.RequestValue2}",
        QuestTypeModel step => Uncounted(step.questType, step.TargetID),
        EventTypeModel task => Uncounted(task.eventType, 0),
        ZombieDailyEventData.Mission mission => Uncounted(mission.dailyEventType, 0),
        _ => null
    };

    /// <summary>A deed that counts for a goal in one list counts for it in all.</summary>
    string? Uncounted(Enum kind, int target)
    {
        // Null means no fault. A goal that is read needs no deed; for others one counted kind
        // among its kinds is enough.
        if (Goal.Find(kind) is not { } goal) return $"no class made from {nameof(Goal)} names {kind}";
        return goal.IsRead || goal.Kinds.Any(known => counted.Exists(counts => counts.Covers(known, target))) ? null
            : $"nothing in the game counts {kind} (target {target})";
    }

    /// <summary>The methods that count, and to which the game's other compiled code holds a call.</summary>
    static IEnumerable<MethodInfo> Reported()
    {
        const byte Call = 0x28;
        Type[] counting = [typeof(Deeds), typeof(Wallet)];
        // Deeds and Wallet are left out as callers, so a call between their own methods proves no
        // use. Methods without a body give an empty array.
        var bodies = typeof(Deeds).Assembly.GetTypes().Except(counting).SelectMany(type => type.GetMethods(Declared))
            .Select(method => method.GetMethodBody()?.GetILAsByteArray() ?? []).ToList();
        foreach (var deed in counting.SelectMany(type => type.GetMethods()))
        {
            // A call in IL is the opcode byte followed by the target's four-byte metadata token,
            // so these five bytes are searched for in each body.
            byte[] call = [Call, .. BitConverter.GetBytes(deed.MetadataToken)];
            if (bodies.Exists(body => body.AsSpan().IndexOf(call) >= 0)) yield return deed;
        }
    }
}
