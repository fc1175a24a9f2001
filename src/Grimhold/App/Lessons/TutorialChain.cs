namespace Grimhold;

/// <summary>The player's place in the chain of lessons: a step, and whether its lesson waits for him at home.</summary>
public static class TutorialChain
{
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
}
