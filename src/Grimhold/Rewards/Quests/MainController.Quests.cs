/*
 * Opens the two quest popups; each constant serves both the attribute and the call, so the names
 * cannot drift apart.
 */
namespace Grimhold;

public sealed partial class MainController
{
    const string DailyQuests = "PopupsystemDailyQuest", Quests = "PopupQuests";

    [Opens(DailyQuests)]
    public void ShowPopupDailyQuest() => PopupManager.Open(DailyQuests);

    [Opens(Quests)]
    public void ShowPopupQuests() => PopupManager.Open(Quests);
}
