namespace Grimhold;

/// <summary>The lesson on the first cannon: to the Upgrade tab, and put it on the wall.</summary>
public sealed class TutorialUnlockCannon : Lesson
{
    /// <summary>Asks for the lesson once its screen is open to the player.</summary>
    public sealed class Due() : DueLesson("TutorialUnlockCannon")
    {
        public override bool IsDue => (TutorialChain.WaitsAt(TutorialStep.Cannon) || IsMissed) && !FeatureLockData.Of("Cannons").IsLocked;

        /// <summary>Tells whether the chain has gone on without this lesson, as it does after some days.</summary>
        public bool IsMissed => TutorialChain.Step > TutorialStep.Cannon && !IsLearnt && !HasCannon;

        public override void CatchUp()
        {
            if (TutorialChain.WaitsAt(TutorialStep.Cannon) && HasCannon) TutorialChain.Reach(TutorialStep.Research);
        }
    }

    static bool HasCannon => CannonManager.GetInstance().listCannonDBModel.Count > 0;

    protected override Tip? Next()
    {
        if (HasCannon)
        {
            OnOver();
            return null;
        }
        if (Seen<ResearchHomeTabControl>() is not { } tab) return Press("tutorial_cannon1", TabButton(GameTabbar.Tabbar.Upgrade));
        tab.tgCannon.Value = true;
        return Press("tutorial_cannon2", tab.tabCannon.btnUnlock.Node);
    }

    /// <summary>
    /// Moves the chain on, but not beyond the perks: it never goes back, and their lesson is still to come, or waits already.
    /// </summary>
    protected override void OnOver()
    {
        if (TutorialChain.Step < TutorialStep.Research) TutorialChain.Reach(TutorialStep.Research);
    }
}
