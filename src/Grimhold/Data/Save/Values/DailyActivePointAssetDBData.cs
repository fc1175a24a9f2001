namespace Grimhold;

/// <summary>The five active-point prizes of the day: 1 while a prize waits, 0 once it was claimed.</summary>
public static class DailyActivePointAssetDBData
{
    const string Prefix = "daily.quest.prize.";

    public static int GetDailyQuestActiveProgress(int prizeSlot) => Property.GetInt(Prefix + prizeSlot, 1, keep: true);
    public static void SetDailyQuestActiveProgress(int claimed, int prizeSlot) => Property.SetInt(Prefix + prizeSlot, Math.Max(0, claimed));
}
