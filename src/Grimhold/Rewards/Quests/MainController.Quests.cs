namespace Grimhold;

public sealed partial class MainController
{
    const string DailyQuests = "PopupsystemDailyQuest";

    [Opens(DailyQuests)]
    public void ShowPopupDailyQuest() => PopupManager.Open(DailyQuests);
}
