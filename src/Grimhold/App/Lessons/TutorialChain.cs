namespace Grimhold;

/// <summary>The player's place in the chain of lessons: a step, and whether its lesson waits for him at home.</summary>
public static class TutorialChain
{
    public const int FinalReward = 10000;

    const string RewardKey = "lesson.reward";

    public static TutorialStep Step => (TutorialStep)Player.Tutorial;

    public static bool WaitsAt(TutorialStep step) => Step == step && Player.readyTutorial == 1;

    /// <summary>Moves the chain on to a step and saves it. The chain never goes back.</summary>
    public static void Reach(TutorialStep step, bool isLessonWaiting = false)
    {
        if (step < Step) return;
        Player.Tutorial = (int)step;
        Player.readyTutorial = isLessonWaiting ? 1 : 0;
        Save.SavePlayerData();
    }

    /// <summary>Pays the coins for the last lesson. False if they were paid before.</summary>
    public static bool PayFinalReward()
    {
        if (Property.GetInt(RewardKey) == 1) return false;
        Property.SetInt(RewardKey, 1);
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.Coins, 0, FinalReward), CurrencySource.EndCampaign);
        return true;
    }
}
