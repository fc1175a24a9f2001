using System.Reflection;

namespace Grimhold;

/// <summary>
/// Every quest and task asks for something that the game counts: one of the <see cref="Deeds"/> that some feature reports, or what the
/// wallet does.
/// </summary>
sealed class QuestRule : RecordRule
{
    const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    List<CountsAttribute> counted = [];

    public override void Check(ContentCheck check)
    {
        counted = Reported().SelectMany(deed => deed.GetCustomAttributes<CountsAttribute>()).ToList();
        foreach (var (type, _, _) in DailyQuestManager.Quests)
            if (Uncounted(type, 0) is { } text) check.Fault(nameof(DailyQuestManager), 0, text);
        base.Check(check);
    }

    protected override string? FaultOf(DefinitionFile.Value value) => value.Content switch
    {
        QuestModel { listQuestType.Count: 0 or > QuestProgressionGroup.MostSteps } =>
            $"a quest has 1 to {QuestProgressionGroup.MostSteps} steps",
        QuestModel quest when !Texts.Has($"quest_name{quest.id}") => $"there is no term \"quest_name{quest.id}\"",
        QuestTypeModel step when !Goal.Of(step.questType).Knows(step) =>
            $"{step.questType} has no target {step.TargetID} with {step.RequestValue2}",
        QuestTypeModel step => Uncounted(step.questType, step.TargetID),
        EventTypeModel task => Uncounted(task.eventType, 0),
        _ => null
    };

    string? Uncounted(Enum goal, int target) =>
        NeedsNoDeed(goal) || counted.Exists(counts => counts.Covers(goal, target)) ? null
            : $"nothing in the game counts {goal} (target {target})";

    /// <summary>Read from the clock, from what the player owns, or from the other quests.</summary>
    static bool NeedsNoDeed(Enum goal) =>
        goal is DailyQuestType.Login or EventTypeModel.DailyEventType.Time || goal is QuestType type && Goal.Of(type).IsRead;

    /// <summary>The methods that count, and to which the game's other compiled code holds a call.</summary>
    static IEnumerable<MethodInfo> Reported()
    {
        const byte Call = 0x28;
        Type[] counting = [typeof(Deeds), typeof(Wallet)];
        var bodies = typeof(Deeds).Assembly.GetTypes().Except(counting).SelectMany(type => type.GetMethods(Declared))
            .Select(method => method.GetMethodBody()?.GetILAsByteArray() ?? []).ToList();
        foreach (var deed in counting.SelectMany(type => type.GetMethods()))
        {
            byte[] call = [Call, .. BitConverter.GetBytes(deed.MetadataToken)];
            if (bodies.Exists(body => body.AsSpan().IndexOf(call) >= 0)) yield return deed;
        }
    }
}
