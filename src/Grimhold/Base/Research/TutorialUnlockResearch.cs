namespace Grimhold;

/// <summary>The lesson on the first perk: to the library, and draw. Which card he takes is the player's own business.</summary>
public sealed class TutorialUnlockResearch : Lesson
{
    /// <summary>Asks for the lesson once its screen is open to the player.</summary>
    sealed class Due() : DueLesson("TutorialUnlockResearch")
    {
        public override bool IsDue => TutorialChain.WaitsAt(TutorialStep.Research) && !FeatureLockData.Of("Perks").IsLocked;

        public override void CatchUp()
        {
            if (TutorialChain.WaitsAt(TutorialStep.Research) && Perks.Owned.Count > 0) TutorialChain.Reach(TutorialStep.Done);
        }
    }

    protected override Tip? Next()
    {
        if (PerkRoll.Drawn.Count > 0)
        {
            OnOver();
            return null;
        }
        if (Seen<PopupGetPerkUI>() is { } table) return Press("tutorial_research2", table.btnReroll.Node);
        if (Seen<ResearchHomeTabControl>() is not { } tab) return Press("tutorial_research1", TabButton(GameTabbar.Tabbar.Upgrade));
        tab.tgPerk.Value = true;
        return Press("tutorial_research2", tab.tabPerk.btnGetPerkSP.Node);
    }

    protected override void OnOver() => TutorialChain.Reach(TutorialStep.Research);
}
