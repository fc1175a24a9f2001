using static Grimhold.EventTypeModel;

namespace Grimhold;

/// <summary>Seconds that the game has been open today.</summary>
sealed class TimeGoal() : Goal(DailyEventType.Time)
{
    public override bool IsRead => true;
    public override int? Today => Main.timeOnline;
    public override string Progress(int count, int needed) => $"{count / 60}/{OstrelHelper.FormatMinutes(needed)}";
}
