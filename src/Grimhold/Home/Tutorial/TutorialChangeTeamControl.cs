namespace Grimhold;

/// <summary>The lesson in which the second hero takes his place beside the first, in the popup of the next stage.</summary>
public sealed class TutorialChangeTeamControl : Lesson
{
    public sealed class Due() : DueLesson("TutorialChangeTeam")
    {
        public override bool IsDue =>
            TutorialChain.WaitsAt(TutorialStep.WeaponWorn) || TutorialChain.WaitsAt(TutorialStep.SecondHero) || IsMissed;

        /// <summary>Tells whether the chain has gone on without this lesson, as it does after some days.</summary>
        public bool IsMissed => TutorialChain.Step > TutorialStep.Team && !IsLearnt && !IsTeam && Profile.listMainHeroesDB.Count > 1
            && !FeatureLockData.Of("SquadSlot2").IsLocked;

        public override void Prepare()
        {
            CheckHeroUnlock();
            TutorialChain.Reach(TutorialStep.SecondHero, isLessonWaiting: true);
            StagePlace.Next.Open();
        }

        /// <summary>Lets the hero join who was not the player's first choice, if he has not come yet.</summary>
        static void CheckHeroUnlock()
        {
            if (Profile.listMainHeroesDB.Values.ToList() is [var only])
                GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.MainHero, only.charID == 1 ? 2 : 1, 1),
                    CurrencySource.Other);
        }
    }

    const string Line = "tutorial_change_team";

    bool isOver;

    static bool IsTeam => CastleManager.GetInstance().curCastleDBModel.Squad().Count(hero => hero > 0) > 1;

    protected override Tip? Next()
    {
        if (!isOver && IsTeam)
        {
            isOver = true;
            OnOver();
        }
        var squad = Scene.Single<SquadUI>();
        if (squad is not { listHero.IsOn: true }) return isOver ? null : Press(Line, squad?.Node.Get<RaidLevelController>()?.btnChangeTeam);
        return Press(Line, isOver ? squad.listHero.Find("btnFinish")
            : squad.listMainHero.Find(cell => cell is { Node.IsActive: true, selectObj.IsOn: false })?.Node);
    }

    protected override void OnOver() => TutorialChain.Reach(TutorialStep.Team);
}
