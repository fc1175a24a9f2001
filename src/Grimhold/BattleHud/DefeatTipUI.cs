using static Grimhold.BonusItems.BonusItemType;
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

    SkillControl? item;

    /// <summary>What is told.</summary>
    [NotCopied] public Advice Told { get; private set; }

    static DefeatLessons Lessons => DefeatLessons.GetInstance();

    public void Show(Advice advice)
    {
        Told = advice;
        var (tip, _, hero, thing, level) = advice;
        item = tip switch
        {
            DefeatTip.Moonfall => Items.Find(IsMoonfallForSale),
            DefeatTip.UseItem => Items.Find(IsUnused),
            _ => null
        };
        if (tip == DefeatTip.Evolve && hero!.GetNumbCardEvo() > 0) lblTips.Text = Texts.Get("alert_hero_max_level");
        else if (hero is null) lblTips.Text = Texts.Format($"lose_tip_{(int)tip}", item.OrNull()?.Price.Amount ?? 0);
        else lblTips.Text = Texts.Format($"lose_tip_{(int)tip}", Texts.Get(hero.name), level > 0 ? level : Texts.Get(thing?.name ?? ""));
        if (Player.zoneID <= HoardsUpTo) ShowWhereToSpend();
        if ((item.OrNull()?.imgItem.Sprite ?? PictureOf(tip) ?? hero?.portrait) is { } picture) imgTip.Sprite = picture;
    }

    /// <summary>Tells a winner that the wall has room for one more, before he loses for want of him.</summary>
    public void ShowFreePlace()
    {
        Told = new(DefeatTip.FreePlace, 0);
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
        DefeatTip.StarRewards or DefeatTip.Nightmares or DefeatTip.Cards => star,
        DefeatTip.Research => research,
        DefeatTip.Fuse => fusion,
        DefeatTip.Quests => quests,
        DefeatTip.Gifts => gifts,
        _ => null
    };

    // ---------------------------------------------------------------- where it leads

    public void Follow()
    {
        var tip = Told.Tip;
        if (IsHeroesTabOpen && (Told.Hero is not null || tip == DefeatTip.Castle))
        {
            Lessons.Hero = Told.Hero;
            if (tip is DefeatTip.Fuse or DefeatTip.Pet or DefeatTip.Castle) Lessons.AtHome = tip;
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
        else if (tip is DefeatTip.Chests or DefeatTip.Cards)
        {
            Game.showTabCase = true;
            Game.caseToShow = CaseOpening.BestWith(tip == DefeatTip.Cards ? MainHero : ItemWeapon)?.id ?? 0;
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
