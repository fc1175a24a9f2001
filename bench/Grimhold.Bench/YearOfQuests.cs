/*
 * Claim first checks the number of events and that no old progress is left, then lets Play report
 * the deeds, and collects quests and chests through the buttons but events by direct calls. A
 * check that fails throws, which Year records as a fault; Faults compares the totals at the end.
 */
namespace Grimhold.Bench;

/// <summary>Does the daily quests with their chests, and the daily events. The day's deeds are reported without their battles.</summary>
sealed class YearOfQuests : YearlyClaims
{
    int quests, chests, tasks;

    public override string Summary => $"quests: {quests} daily ones, {chests} of their chests, {tasks} tasks of daily events";

    public override void Claim(DateOnly day)
    {
        var (daily, events) = (DailyQuestManager.GetInstance(), DailyEventManager.GetInstance());
        bool isWeekend = day.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;
        // Tasks may share an event, so events are counted by their main id: five on a weekend,
        // three or four on other days.
        int drawn = events.listDailyEventModel.DistinctBy(task => task.eventDBModel.eventMainId).Count();
        if (isWeekend ? drawn != 5 : drawn is not (3 or 4))
            throw new InvalidOperationException($"{drawn} daily events on a {day.DayOfWeek}");
        if (daily.GetActivePoint() > 0 || events.totalNotifi > 0)
            throw new InvalidOperationException("the day begins with yesterday's progress");

        Play();
        Do("tap \"Quests\"", "wait 0.3");
        // Ends only when the game reports no finished quest, so the claims have to bring that
        // number down to zero.
        for (; daily.GetNumMissionFinish() > 0; quests++) Do("tap PopupsystemDailyQuest/btnClaim");
        for (int slot = 0; slot < DailyChests.Count; slot++, chests++)
        {
            Do($"tap DailyChestButton#{slot + 1}", "wait 0.3", "tap PopupDailyChest/btnClaim", "wait 0.3", "key back", "wait 0.3");
            if (!DailyChests.IsClaimed(slot)) throw new InvalidOperationException($"chest {slot + 1} stays shut");
        }
        CloseAll();
        events.CheckDailyEvent();
        foreach (var task in events.listDailyEventModel)
        {
            if (!events.Claim(task)) throw new InvalidOperationException($"{task.eventTypeModel.name} can't be finished");
            tasks++;
        }
        CloseAll();
    }

    static void Play()
    {
        Deeds.Levelled(Profile.listMainCharacter.listCharacters[0], 10);
        // The first 20 kills are of bosses and, below, the first 3 wins are nightmares; they are
        // part of the 3200 and the 10.
        for (int i = 0; i < 3200; i++) Deeds.Killed(enemyID: 1, isBoss: i < 20);
        for (int i = 0; i < 10; i++) Deeds.StageWon(1, isNightmare: i < 3);
        for (int i = 0; i < 20; i++) Deeds.KilometreWalked();
        Main.timeOnline = 3600;
    }

    public override IEnumerable<string> Faults(int days)
    {
        // Six quests and five chests a day make 2400 and 2000 after 400 days; tasks are left out,
        // as the number of events differs between days.
        if ((quests, chests) != (6 * days, 5 * days)) yield return "a day went without all of its quests and chests";
    }
}
