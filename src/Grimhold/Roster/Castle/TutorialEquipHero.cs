namespace Grimhold;

/// <summary>
/// The lesson on the hero of the keep: it leads to his page for a level and a skill, and back to the castle. Whoever has nobody there
/// drags a hero onto it first.
/// </summary>
public sealed class TutorialEquipHero : Lesson
{
    sealed class Due() : DueLesson("TutorialEquipHero")
    {
        public override bool IsOfScreen => true;
        public override bool IsDue => !IsLearnt && Seen<CastleController>() is not null;
    }

    const float BelowKeep = -60;

    (int Levels, int Skills) before;
    bool hasSeenPage;

    static List<CharacterModel> Heroes => Profile.listMainCharacter.listCharacters;
    static (int Levels, int Skills) Now =>
        (Heroes.Sum(hero => hero.level), Heroes.Sum(hero => hero.skillList.Sum(skill => skill.level)));

    protected override void OnStarted()
    {
        base.OnStarted();
        before = Now;
    }

    protected override Tip? Next()
    {
        if (Seen<CastleSlotUI>() is { } lineUp) return hasSeenPage ? null : InCastle(lineUp);
        if (Seen<HeroDetailUI>() is not { curHero: { } hero } page) return PutOff();
        hasSeenPage = true;
        return OnPage(page, hero);
    }

    static Tip InCastle(CastleSlotUI lineUp)
    {
        var keep = lineUp.slots[0].Node;
        if (LineUp.At(0) is not null) return Press("tutorial_12", keep);
        if (lineUp.selectSlot != 0) return Press("tutorial_11", keep);
        return Press("tutorial_11", lineUp.listAllies.Node.Child(0)) with { DragTo = keep, SpeechAt = BelowKeep };
    }

    /// <summary>What the lesson shows on a hero's page. What the player can't pay is left out.</summary>
    Tip OnPage(HeroDetailUI page, CharacterModel hero)
    {
        if (Now.Levels == before.Levels && !HeroLevel.IsTop(hero)
            && Wallet.CanPay(HeroLevel.PriceOf(hero, hero.level), HeroLevel.GemsToHold(hero)))
            return Press("tutorial_12", page.btnUpgradeGold.Node);
        var popup = Seen<SkillDetailUI>();
        if (Now.Skills == before.Skills && page.listHeroSkillUI.arrHeroSkillUI.Find(icon => CanRaise(icon.curSkill, hero)) is { } skill)
            return Press("tutorial_15", popup != null ? popup.btnUpgrade.Node : skill.Node);
        return Press("tutorial_20", CloseButton ?? HeroHomeTab.instance?.btnCastle.Node);
    }

    static bool CanRaise(SkillModel? skill, CharacterModel hero) =>
        skill is not null && skill.level < skill.maxLevel && SkillDetailUI.CanBeRaised(skill, hero)
            && SkillDetailUI.PriceOf(skill) is var (coins, gems) && Wallet.CanPay(coins, gems);
}
