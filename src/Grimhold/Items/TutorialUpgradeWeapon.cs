namespace Grimhold;

/// <summary>The lesson on the first levels for a weapon: to the armoury, all scrap into it, and back to the gate.</summary>
public sealed class TutorialUpgradeWeapon : Lesson
{
    public sealed class Due() : DueLesson("TutorialUpgradeWeapon")
    {
        static readonly Stored<bool> wasSentHome = Stored.Switch("lesson.TutorialUpgradeWeapon.waits");

        public override bool IsDue => (wasSentHome.Value || TutorialChain.WaitsAt(TutorialStep.FirstHero)) && CanTeach;

        /// <summary>Tells whether there is something to teach. Who has raised a weapon by himself needs no lesson.</summary>
        bool CanTeach => !IsLearnt && !FeatureLockData.Of("TabCraft").IsLocked && Weapon is not null && !HasRaised;

        /// <summary>Lets the lesson wait at home after a win: once, and if there is something to teach.</summary>
        public bool TrySendHome()
        {
            if (wasSentHome.Value || !CanTeach) return false;
            wasSentHome.Value = true;
            return true;
        }
    }

    bool isRaised;

    /// <summary>Tells whether the player has bought a level. The weapon of a hero who was bought has some from the first.</summary>
    static bool HasRaised => Save.GetCurrentUpgradeQuest(QuestSequenceType.Complete, QuestModel.UpgradeQuestTarget.Items) > 0;

    /// <summary>A weapon whose next level the player can pay; best one from the wall, else one that a hero at home wears.</summary>
    static ItemModel? Weapon => GameItemManager.ListOf(ItemType.Weapon)
        .Where(weapon => !ItemUpgrade.IsTop(weapon) && Wallet.CanPay(ItemUpgrade.ScrapPrice(weapon)))
        .MaxBy(weapon => IsOnWall(weapon) ? 2 : weapon.equip);

    static bool IsOnWall(ItemModel weapon) =>
        CastleManager.GetInstance().Squad.Any(hero => Equipment.WornBy(hero, ItemType.Weapon)?.counterID == weapon.counterID);

    protected override Tip? Next()
    {
        var detail = Seen<WeaponDetailUI>();
        if (!isRaised && HasRaised)
        {
            isRaised = true;
            OnOver();
        }
        if (isRaised && detail?.CanUpgrade != true)
        {
            if (CloseButton is { } close) return Press("tutorial_weapon3", close);
            return GameTabbar.instance is { Shown: not GameTabbar.Tabbar.Fight }
                ? Press("tutorial_weapon3", TabButton(GameTabbar.Tabbar.Fight)) with { SpeechAt = Lower } : null;
        }
        if (detail != null) return Press("tutorial_weapon2", detail.btnUpgradeScrap.Node);
        if (GameTabbar.instance is not { Shown: GameTabbar.Tabbar.Craft })
            return Press("tutorial_equip_weapon1", TabButton(GameTabbar.Tabbar.Craft));
        var chosen = Weapon;
        return Press("tutorial_weapon4", Scene.All<ItemUI>().Find(cell => cell.curItems == chosen)?.Node);
    }

    protected override void OnOver() => TutorialChain.Reach(TutorialStep.FirstWin);
}
