namespace Grimhold;

/// <summary>The first perk. It waits until its screen is open to the player.</summary>
sealed class ResearchLesson() : DueLesson("TutorialUnlockResearch")
{
    public override bool IsDue => TutorialChain.WaitsAt(TutorialStep.Research) && !FeatureLockData.Of("Perks").IsLocked;

    public override void CatchUp()
    {
        if (TutorialChain.WaitsAt(TutorialStep.Research) && ReSearchSkillManager.GetInstance().listReSearchSkillModel.Count > 0) TutorialChain.Reach(TutorialStep.Done);
    }
}
