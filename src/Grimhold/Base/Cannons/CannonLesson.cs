namespace Grimhold;

/// <summary>The first cannon. It waits until its screen is open to the player.</summary>
sealed class CannonLesson() : DueLesson("TutorialUnlockCannon")
{
    public override bool IsDue => TutorialChain.WaitsAt(TutorialStep.Cannon) && !FeatureLockData.Of("Cannons").IsLocked;

    public override void CatchUp()
    {
        if (TutorialChain.WaitsAt(TutorialStep.Cannon) && CannonManager.GetInstance().listCannonDBModel.Count > 0) TutorialChain.Reach(TutorialStep.Research);
    }
}
