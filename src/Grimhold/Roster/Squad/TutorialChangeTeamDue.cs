namespace Grimhold;

/// <summary>Says when the lesson on the second hero begins. It stands apart from the lesson, for a won stage asks, too.</summary>
public sealed class TutorialChangeTeamDue() : DueLesson("TutorialChangeTeam")
{
    /// <summary>Tells whether two heroes stand on the wall: then there is nothing left to teach.</summary>
    public static bool IsTeam => CastleManager.GetInstance().Squad.Count() > 1;

    /// <summary>Tells whether the wall has room for two. A second hero can be bought long before.</summary>
    static bool HasRoom => !FeatureLockData.Of("SquadSlot2").IsLocked;

    public override bool IsDue =>
        HasRoom && (TutorialChain.WaitsAt(TutorialStep.WeaponWorn) || TutorialChain.WaitsAt(TutorialStep.SecondHero)) || IsMissed;

    /// <summary>Tells whether the chain has gone on without this lesson, as it does after some days.</summary>
    public bool IsMissed =>
        TutorialChain.Step > TutorialStep.Team && !IsLearnt && !IsTeam && Profile.listMainHeroesDB.Count > 1 && HasRoom;

    public override void Prepare()
    {
        SecondHero.Join();
        TutorialChain.Reach(TutorialStep.SecondHero, isLessonWaiting: true);
    }
}
