namespace Grimhold;

/// <summary>Remembers the five active-point prizes of the day: 1 while a prize waits, 0 once it was claimed.</summary>
public static class DailyActivePointAssetDBData
{
    static readonly Stored<int> waiting = Stored.Int("daily.quest.prize.", 1, keep: true, least: 0);

    public static int GetDailyQuestActiveProgress(int prizeSlot) => waiting[prizeSlot];
    public static void SetDailyQuestActiveProgress(int claimed, int prizeSlot) => waiting[prizeSlot] = claimed;
}
