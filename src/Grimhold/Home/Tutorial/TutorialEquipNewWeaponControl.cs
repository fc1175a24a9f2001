namespace Grimhold;

/// <summary>The lesson in which the first weapon that was won goes to a hero.</summary>
public sealed class TutorialEquipNewWeaponControl : Lesson
{
    sealed class Due() : DueLesson("TutorialEquipNewWeapon")
    {
        public override bool IsDue => TutorialChain.WaitsAt(TutorialStep.NewWeapon);
    }

    bool hasShown, isWorn;

    static HeroHomeTab? Heroes => Seen<HeroHomeTab>();
    /// <summary>Who shall get it. The leader may be at home.</summary>
    static CharacterModel? Hero => CastleManager.GetInstance().Squad.FirstOrDefault();
    static bool HasNewWeapon => Hero is { } hero && GameItemManager.GetInstance().GetStrongestItem(hero, ItemType.Weapon) is not null;

    protected override Tip? Next()
    {
        if (!isWorn && !HasNewWeapon)
        {
            isWorn = true;
            OnOver();
        }
        if (isWorn) return hasShown && HomeController.instance is { curHomeTab: not HomeTab.Fight }
            ? Press("tutorial_fight", TabButton(GameTabbar.Tabbar.Fight)) with { SpeechAt = Lower } : null;
        if (!hasShown && Heroes is { } page) page.ShowHero(Hero!);
        hasShown |= Heroes is not null;
        if (Seen<ChangeItemUI>() is { } choice) return Press("tutorial_equip_weapon2", choice.btnEquip.Node);
        return Heroes is { } tab ? Press("tutorial_weapon4", tab.GetCurrentHero().itemEquipWeapon.Node)
            : Press("tutorial_weapon1", TabButton(GameTabbar.Tabbar.Heroes));
    }

    /// <summary>Moves the chain on. The second hero may have come before.</summary>
    protected override void OnOver() => TutorialChain.Reach(TutorialStep.WeaponWorn, isLessonWaiting: Profile.listMainHeroesDB.Count > 1);
}
