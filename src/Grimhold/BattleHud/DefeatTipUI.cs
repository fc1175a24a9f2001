namespace Grimhold;

/// <summary>
/// What would have helped this player in the battle that he has just lost. A press leads there: into the next try, where a lesson shows
/// it, or to the screen on which it is done.
/// </summary>
public sealed class DefeatTipUI : Component
{
    const int Moonfall = 3, Stakes = 101;

    public Label lblTips;
    public Image imgTip;
    /// <summary>Pictures of the switch that lets heroes use their skills alone, and of a tap.</summary>
    public Sprite autoSkill, tap;

    DefeatTip tip;
    SkillControl? item;
    CharacterModel? hero;

    static DefeatLessons Lessons => DefeatLessons.GetInstance();
    static List<SkillControl> Items => InGameSkillManager.GetInstance()?.listSkill ?? [];
    static List<HeroIngameCellUI> Heroes => Hud?.listHeroInGame.FindAll(row => row.curHero is not null) ?? [];

    public void Show()
    {
        List<DefeatTip> useful = [.. Useful()];
        tip = Lessons.Tell(useful.Count > 0 ? useful : [.. Always()]);
        if (tip == DefeatTip.Moonfall) item = Items.Find(IsMoonfallForSale);
        else if (tip == DefeatTip.UseItem) item = Items.Find(IsUnused);
        else item = null;
        hero = tip switch
        {
            DefeatTip.BetterWeapon => Armed(),
            DefeatTip.LevelUp => Heroes.Find(CanGrow)?.curHero,
            DefeatTip.UpgradeWeapon => Hud?.listWeaponInGame.Find(row => row.CanUpgrade)?.curHero,
            _ => null
        };
        lblTips.Text = Texts.Format($"lose_tip_{(int)tip}",
            tip == DefeatTip.BetterWeapon ? Texts.Get(hero!.name) : item.OrNull()?.Price.Amount ?? 0);
        if ((item.OrNull()?.imgItem.Sprite ?? PictureOf(tip)) is { } picture) imgTip.Sprite = picture;
    }

    Sprite? PictureOf(DefeatTip tip) => tip switch
    {
        DefeatTip.UseSkills => autoSkill,
        DefeatTip.Tap => tap,
        _ => null
    };

    // ---------------------------------------------------------------- what would have helped

    /// <summary>The most useful first.</summary>
    static IEnumerable<DefeatTip> Useful()
    {
        if (SkillInGameControl.AreLeftAlone) yield return DefeatTip.UseSkills;
        if (TouchSkillControl.IsLeftAlone) yield return DefeatTip.Tap;
        if (Armed() is not null) yield return DefeatTip.BetterWeapon;
        if (Heroes.Exists(CanGrow)) yield return DefeatTip.LevelUp;
        if (Items.Exists(IsUnused)) yield return DefeatTip.UseItem;
        if (Items.Exists(IsMoonfallForSale)) yield return DefeatTip.Moonfall;
        if (Hud?.listWeaponInGame.Exists(row => row.CanUpgrade) == true) yield return DefeatTip.UpgradeWeapon;
    }

    /// <summary>True at any time.</summary>
    static IEnumerable<DefeatTip> Always()
    {
        yield return DefeatTip.Barriers;
        yield return DefeatTip.OldStages;
        if (FeatureLockData.Of("Cases") is not { IsLocked: true }) yield return DefeatTip.Chests;
    }

    static bool CanGrow(HeroIngameCellUI row) => !row.IsAtTop && row.totalGoldUpgrade <= Player.money;
    static bool IsUnused(SkillControl button) => button is { canUsedSkill: true, _skillItemDBModel.numb: > 0 };
    static bool IsMoonfallForSale(SkillControl button) =>
        button is { skillID: Moonfall, canUsedSkill: true, _skillItemDBModel.numb: 0 } && Wallet.CanPay(button.Price);

    /// <summary>Who would be stronger with a weapon that lies in the bag.</summary>
    static CharacterModel? Armed() => Heroes.Find(row => Equipment.Better(row.curHero!, ItemType.Weapon) is not null)?.curHero;

    // ---------------------------------------------------------------- where it leads

    public void Follow()
    {
        bool isAtHome = hero is not null && FeatureLockData.Of("TabHeroes") is not { IsLocked: true };
        if (isAtHome) Lessons.Hero = hero;
        if (isAtHome) GoTo(GameTabbar.Tabbar.Heroes);
        else if (tip == DefeatTip.OldStages) GoTo(GameTabbar.Tabbar.Fight);
        else if (tip == DefeatTip.Chests)
        {
            Game.showTabCase = true;
            GoTo(GameTabbar.Tabbar.Craft);
        }
        else
        {
            Lessons.ShowInBattle(tip, tip == DefeatTip.Barriers ? Stakes : item.OrNull()?.skillID ?? 0);
            StageResult.Replay();
        }
    }

    static void GoTo(GameTabbar.Tabbar tab)
    {
        Game.lastTabSelect = tab;
        StageResult.GoHome();
    }
}
