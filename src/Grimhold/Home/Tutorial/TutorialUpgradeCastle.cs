namespace Grimhold;

/// <summary>The last lesson, which is paid for: the castle gets its free level, and the ally whom it brings goes onto the wall.</summary>
public sealed class TutorialUpgradeCastle : Lesson
{
    sealed class Due() : DueLesson("TutorialUpgradeCastle")
    {
        public override int Order => 1; // after the hero's place
        public override bool IsOfScreen => true;
        public override bool IsDue => !IsLearnt && Seen<CastleController>() is not null;
    }

    protected override Tip? Next()
    {
        if (Seen<CastleController>() is not { castleSlotUI: var lineUp } castle) return PutOff();
        if (CastleUpgrade.Level == 1) return Press("tutorial_20", castle.btnUpgrade.Node);
        if (AllyRoster.All.Count == 0 || AllyRoster.All.Exists(LineUp.Holds))
        {
            Main.ShowPopupFinishTutorial();
            return null;
        }
        if (Seen<CastleAllyUI>() is { } popup) return Press("tutorial_21", popup.btnEquip.Node);
        return Press("tutorial_21", lineUp.selectSlot == 0 ? lineUp.slots[1].Node : lineUp.listAllies.Node.Child(0));
    }
}
