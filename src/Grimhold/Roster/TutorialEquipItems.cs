namespace Grimhold;

/// <summary>The lesson on the page of a hero for whom a better weapon lies in the bag: he puts it on, and it gets a level.</summary>
public sealed class TutorialEquipItems : Lesson
{
    sealed class Due() : DueLesson("TutorialEquipItems")
    {
        public override bool IsOfScreen => true;

        public override bool IsDue => !IsLearnt && TutorialChain.Step >= TutorialStep.Team
            && Screen is { curHero: { } hero } && Profile.Owns(hero)
            && GameItemManager.GetInstance().GetStrongestItem(hero, ItemType.Weapon) is { } better && StaysBetter(better, hero);

        /// <summary>Tells whether a weapon would still be the better one if all scrap went into it, or all into the one he wears.</summary>
        static bool StaysBetter(ItemModel weapon, CharacterModel hero)
        {
            var scale = new ItemPower(hero);
            return Equipment.WornBy(hero, ItemType.Weapon) is not { } worn
                || scale.Of(ItemUpgrade.Raised(weapon)) > scale.Of(ItemUpgrade.Raised(worn));
        }
    }

    /// <summary>The level that the new weapon had when it was put on.</summary>
    int? level;
    bool isRead;

    static HeroUIController? Screen => Seen<ListHeroesController>()?.heroUISelect;

    protected override Tip? Next()
    {
        if (isRead) return null;
        if (Screen is not { curHero: { } hero } screen) return PutOff();
        var choice = Seen<ChangeItemUI>();
        if (level is null && GameItemManager.GetInstance().GetStrongestItem(hero, ItemType.Weapon) is not null)
            return choice != null ? Press("tutorial_13", choice.btnEquip.Node) : Press("tutorial_13_bag", screen.itemEquipWeapon.Node);
        if (Equipment.WornBy(hero, ItemType.Weapon) is not { } weapon) return null;
        if (weapon.level == (level ??= weapon.level) && !ItemUpgrade.IsTop(weapon) && Wallet.CanPay(ItemUpgrade.ScrapPrice(weapon)))
        {
            if (Seen<WeaponDetailUI>() is { } detail) return Press("tutorial_14", detail.btnUpgradeScrap.Node);
            return choice != null ? Press("tutorial_14", choice.btnUpgrade.Node) : Press("tutorial_14_weapon", screen.itemEquipWeapon.Node);
        }
        return CloseButton is { } close ? Press("tutorial_fight", close)
            : Read("tutorial_fight", TabButton(GameTabbar.Tabbar.Fight)) with { SpeechAt = Lower };
    }

    protected override void OnRead() => isRead = true;
}
