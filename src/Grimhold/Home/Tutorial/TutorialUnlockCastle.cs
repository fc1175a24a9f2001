namespace Grimhold;

/// <summary>
/// The lesson that shows the way to the castle once allies can fight: only its free level has a place for them, and the castle's own
/// lessons wait there.
/// </summary>
public sealed class TutorialUnlockCastle : Lesson
{
    sealed class Due() : DueLesson("TutorialUnlockCastle")
    {
        /// <summary>Comes after the lessons of the chain, like that of the shop.</summary>
        public override int Order => 1;

        public override bool IsDue => !IsLearnt && !FeatureLockData.Of("Allies").IsLocked && CastleUpgrade.Level == 1;
    }

    protected override Tip? Next()
    {
        if (Seen<CastleController>() is not null) return null;
        return Press("tutorial_unlock_castle", Seen<HeroHomeTab>()?.btnCastle.Node ?? TabButton(GameTabbar.Tabbar.Heroes));
    }
}
