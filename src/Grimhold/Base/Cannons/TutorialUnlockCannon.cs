namespace Grimhold;

/// <summary>The first cannon: to the Upgrade tab, and put it on the wall.</summary>
public sealed class TutorialUnlockCannon : Lesson
{
    /// <summary>It waits until its screen is open to the player.</summary>
    sealed class Due() : DueLesson("TutorialUnlockCannon")
    {
        public override bool IsDue => TutorialChain.WaitsAt(TutorialStep.Cannon) && !FeatureLockData.Of("Cannons").IsLocked;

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

    /// <summary>Not beyond the perks: the chain never goes back, and their lesson is still to come.</summary>
    protected override void OnOver() => TutorialChain.Reach(TutorialStep.Research);
}
