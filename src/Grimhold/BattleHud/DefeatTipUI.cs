using static Grimhold.DefeatAdvice;

namespace Grimhold;

/// <summary>
/// Tells what would have helped this player in the battle that he has just lost. A press leads there: into the next try, where a lesson
/// shows it, or to the screen on which it is done.
/// </summary>
public sealed class DefeatTipUI : Component
{
    /// <summary>After these zones the player may save for other things.</summary>
    const int HoardsUpTo = 2;

    public Label lblTips;
    public Image imgTip;
    /// <summary>Pictures of the switch for skills that use themselves, of a tap, a star, research, a fusion, quests and gifts.</summary>
    public Sprite autoSkill, tap, star, research, fusion, quests, gifts;

    DefeatTip tip;
    SkillControl? item;
    CharacterModel? hero;

    /// <summary>The tip that is told, and the hero whom it is about, if there is one.</summary>
    public (DefeatTip Tip, CharacterModel? Hero) Told => (tip, hero);

    static DefeatLessons Lessons => DefeatLessons.GetInstance();

    public void Show()
    {
        List<DefeatTip> overlooked = [.. Overlooked()], useful = [.. overlooked, .. Useful()];
        if (useful.Count == 0) useful.Add(Heroes.TrueForAll(row => row.IsAtTop) ? DefeatTip.UpgradeWeapon : DefeatTip.LevelUp);
        tip = Lessons.Tell(useful, overlooked);
        item = tip switch
        {
            DefeatTip.Moonfall => Items.Find(IsMoonfallForSale),
            DefeatTip.UseItem => Items.Find(IsUnused),
            _ => null
        };
        hero = tip switch
        {
            DefeatTip.BetterWeapon => Armed(),
            DefeatTip.Evolve => Evolving() ?? Capped(),
            DefeatTip.Fuse => Fusing(),
            DefeatTip.LevelUp => Weakest(),
            DefeatTip.UpgradeWeapon => Hud?.listWeaponInGame.Find(row => row.CanUpgrade)?.curHero,
            _ => null
        };
        if (tip == DefeatTip.Evolve && Evolving() is null) lblTips.Text = Texts.Get("alert_hero_max_level");
        else lblTips.Text = Texts.Format($"lose_tip_{(int)tip}",
            tip is DefeatTip.BetterWeapon or DefeatTip.Evolve ? Texts.Get(hero!.name) : item.OrNull()?.Price.Amount ?? 0);
        if (Player.zoneID <= HoardsUpTo) ShowWhereToSpend();
        if ((item.OrNull()?.imgItem.Sprite ?? PictureOf(tip)) is { } picture) imgTip.Sprite = picture;
    }

    /// <summary>Tells a winner that the wall has room for one more, before he loses for want of him.</summary>
    public void ShowFreePlace()
    {
        tip = DefeatTip.FreePlace;
        lblTips.Text = Texts.Get("lose_tip_11");
    }

    /// <summary>Lets the next try show a player who hoards where to spend, also if he reads no tips.</summary>
    static void ShowWhereToSpend()
    {
        if (IsHoarding) Lessons.ShowInBattle(DefeatTip.LevelUp, 0);
        else if (HoardsScrap) Lessons.ShowInBattle(DefeatTip.UpgradeWeapon, 0);
    }

    Sprite? PictureOf(DefeatTip tip) => tip switch
    {
        DefeatTip.UseSkills => autoSkill,
        DefeatTip.Tap => tap,
        DefeatTip.StarRewards or DefeatTip.Nightmares => star,
        DefeatTip.Research => research,
        DefeatTip.Fuse => fusion,
        DefeatTip.Quests => quests,
        DefeatTip.Gifts => gifts,
        _ => null
    };

    // ---------------------------------------------------------------- where it leads

    public void Follow()
    {
        if (hero is not null && IsHeroesTabOpen)
        {
            Lessons.Hero = hero;
            if (tip == DefeatTip.Fuse) Lessons.AtHome = tip;
            Lessons.ShowInBattle(DefeatTip.None, 0);
            GoTo(GameTabbar.Tabbar.Heroes);
        }
        else if (tip is DefeatTip.OldStages or DefeatTip.FreePlace or DefeatTip.StarRewards or DefeatTip.Nightmares or DefeatTip.Quests
            or DefeatTip.Gifts)
        {
            Lessons.AtHome = tip;
            GoTo(GameTabbar.Tabbar.Fight);
        }
        else if (tip == DefeatTip.Research)
        {
            Lessons.AtHome = tip;
            GoTo(GameTabbar.Tabbar.Upgrade);
        }
        else if (tip == DefeatTip.Chests)
        {
            Game.showTabCase = true;
            Game.caseToShow = CaseOpening.BestWith(BonusItems.BonusItemType.ItemWeapon)?.id ?? 0;
            GoTo(GameTabbar.Tabbar.Craft);
        }
        else
        {
            if (tip == DefeatTip.NotNightmare) CampaignPlayModeAssetData.Choose(CampaignPlayMode.Normal);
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
