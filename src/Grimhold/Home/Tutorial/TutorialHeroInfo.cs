namespace Grimhold;

/// <summary>The lesson in which the player gets to know the second hero: his page, his skills and his favourite weapon.</summary>
public sealed class TutorialHeroInfo : Lesson
{
    sealed class Due() : DueLesson("TutorialHeroInfo")
    {
        public override bool IsDue => TutorialChain.Step == TutorialStep.Team && Profile.listMainHeroesDB.Count > 1 && !IsLearnt;

        /// <summary>Whoever has trained the new hero has found his page: nobody is "new" there any more.</summary>
        public override void CatchUp()
        {
            if (IsDue && NewHero is { level: > 1 }) IsLearnt = true;
        }
    }

    /// <summary>The height at which the line under the speech crosses none of the hero's page.</summary>
    const float BelowRank = 400;

    enum Topic { Hero, Skills, Passive, Nothing }

    Topic topic;

    protected override Tip? Next()
    {
        if (topic == Topic.Nothing) return null;
        if (Seen<HeroHomeTab>() is not { } tab) return Press("tutorial_hero_info1", TabButton(GameTabbar.Tabbar.Heroes));
        return topic switch
        {
            Topic.Hero => Press("tutorial_hero_info2", Scene.All<HeroUICell>().Find(IsOfNewHero)?.Node),
            Topic.Skills => Read("tutorial_hero_info3", tab.heroDetailUI.listHeroSkillUI.Node) with { SpeechAt = BelowRank },
            _ => Read("tutorial_hero_info4", tab.heroDetailUI.passive.Node) with { SpeechAt = BelowRank }
        };
    }

    /// <summary>Who stands beside the first on the wall, or else somebody at home. The leader may be one who was bought.</summary>
    static CharacterModel? NewHero =>
        CastleManager.GetInstance().Squad.Union(Profile.listMainCharacter.listCharacters).ElementAtOrDefault(1);

    static bool IsOfNewHero(HeroUICell cell) => cell.curHero is { } hero && hero.charID == NewHero?.charID;

    /// <summary>Waits for the press to end on the hero's icon before anything covers it.</summary>
    protected override void OnPressed()
    {
        if (Seen<HeroHomeTab>() is not null) Run(GoOnAfterRelease());
    }

    IEnumerator<Wait> GoOnAfterRelease()
    {
        yield return Wait.Until(() => !Pointer.Held);
        topic = Topic.Skills;
    }

    protected override void OnRead() => topic++;
}
