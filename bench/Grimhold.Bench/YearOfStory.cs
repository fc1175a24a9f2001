namespace Grimhold.Bench;

/// <summary>Takes both lists of the quest panel: the day's is finished each day, and the story's steps are taken as they come.</summary>
sealed class YearOfStory : YearlyClaims
{
    const int DailyChest = 11;

    int story, daily;

    public override string Summary => $"quest panel: {story} steps of the story, {daily} of the days' lists";

    public override void Claim(DateOnly day)
    {
        if (QuestState.All(QuestSequenceType.Daily).Any(state => state.Place > 0 || state.IsDone))
            throw new InvalidOperationException("the day's list begins where yesterday's ended");
        Play();
        Do("tap btnMore", "wait 0.5", "tap btnQuest", "wait 0.3");
        story += ClaimAll(QuestSequenceType.Complete);
        Do("tap tgDaily", "wait 0.1");
        daily += ClaimAll(QuestSequenceType.Daily);
        if (QuestState.All(QuestSequenceType.Daily).Any(state => !state.IsDone))
            throw new InvalidOperationException("the day's list can't be finished");
        CloseAll();
    }

    static void Play()
    {
        for (int i = 0; i < 15; i++)
        {
            Deeds.Levelled(Profile.listMainCharacter.listCharacters[0]);
            Deeds.ItemUpgraded();
            Deeds.WheelSpun();
        }
        Deeds.ChestsOpened(LootBoxManager.GetInstance().GetTreaSureModelWithID(DailyChest)!, 3);
    }

    /// <summary>Claims what is done, and answers how many steps were paid.</summary>
    static int ClaimAll(QuestSequenceType list)
    {
        int before = Claimed(list);
        for (int taps = 1; QuestState.Claimable(list) > 0; taps++)
        {
            Do("tap PopupQuests/btnClaim#1");
            if (Claimed(list) != before + taps) throw new InvalidOperationException("a tap on Claim did not pay one step of a quest");
            if (Greetings.GetInstance().AreDue) Greet();
        }
        return Claimed(list) - before;
    }

    /// <summary>Closes the greetings of those who have joined, which come before the quests.</summary>
    static void Greet()
    {
        Do("wait 2");
        while (PopupManager.Instance.Top?.Node.GetBelow<QuestPanel>() is null && PopupManager.Instance.CloseTop()) Do("wait 0.5");
    }

    static int Claimed(QuestSequenceType list) => QuestState.All(list).Sum(state => state.Place + (state.IsDone ? 1 : 0));

    public override IEnumerable<string> Faults(int days)
    {
        if (story != Claimed(QuestSequenceType.Complete)) yield return "a step of the story was forgotten and paid again";
    }
}
