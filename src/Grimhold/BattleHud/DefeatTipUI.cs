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
    /// <summary>Pictures of hero cards, a chest, a night, heroes, the hunt, and a wall that mends itself.</summary>
    public Sprite cards, chest, night, heroes, hunt, repair;

    /// <summary>What is told.</summary>
    [NotCopied] public Advice Told { get; private set; }

    static DefeatLessons Lessons => DefeatLessons.GetInstance();

    /// <summary>Tells something that helps; also a winner who has left much alone, before he loses for want of it.</summary>
    public void Tell(Advice advice)
    {
        Told = advice;
        lblTips.Text = advice.Text;
        if ((advice.Picture ?? PictureOf(advice.Tip) ?? advice.Hero?.portrait) is { } picture) imgTip.Sprite = picture;
    }

    /// <summary>
    /// Lets the next try show a player who hoards where to spend, also if he reads no tips. Of all that would help, the first counts that
    /// is about his hoard.
    /// </summary>
    public static void ShowWhereToSpend(IEnumerable<Advice> all)
    {
        if (Player.zoneID > HoardsUpTo) return;
        // Whoever leaves a better hero at home has no tip to train the others, but needs their levels as long as he does.
        var best = all.Append(new(DefeatTip.LevelUp, 0)).Append(new(DefeatTip.UpgradeWeapon, 0)).FirstOrDefault(IsAboutHoard);
        if (best.Tip != DefeatTip.None) Lessons.ShowInBattle(best);
    }

    static bool IsAboutHoard(Advice advice) =>
        advice.Tip == DefeatTip.LevelUp && IsHoarding || advice.Tip == DefeatTip.UpgradeWeapon && HoardsScrap;

    Sprite? PictureOf(DefeatTip tip) => tip switch
    {
        DefeatTip.UseSkills => autoSkill,
        DefeatTip.Tap => tap,
        DefeatTip.StarRewards or DefeatTip.OldStages or DefeatTip.Nightmares => star,
        DefeatTip.Cards => cards,
        DefeatTip.Chests or DefeatTip.Keys => chest,
        DefeatTip.Hunt => hunt,
        DefeatTip.CastleLevel => repair,
        DefeatTip.NotNightmare => night,
        DefeatTip.FreePlace => heroes,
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
        if (tip is DefeatTip.OldStages or DefeatTip.FreePlace or DefeatTip.Swap or DefeatTip.StarRewards or DefeatTip.Nightmares
            or DefeatTip.Quests or DefeatTip.Gifts or DefeatTip.Hunt) GoHome(GameTabbar.Tabbar.Fight);
        else if (GrowthAdvice.IsHeroesTabOpen && (Told.Hero is not null || tip is DefeatTip.Castle or DefeatTip.CastleLevel))
        {
            Lessons.Hero = Told.Hero;
            Lessons.ShowInBattle(default);
            GoHome(GameTabbar.Tabbar.Heroes);
        }
        else if (tip is DefeatTip.Research or DefeatTip.Perk) GoHome(GameTabbar.Tabbar.Upgrade);
        else if (tip is DefeatTip.Chests or DefeatTip.Cards or DefeatTip.Keys)
        {
            Game.showTabCase = true;
            Game.caseToShow = Told.ID;
            GoHome(GameTabbar.Tabbar.Craft);
        }
        else
        {
            if (tip == DefeatTip.NotNightmare) CampaignPlayModeAssetData.Choose(CampaignPlayMode.Normal);
            Lessons.ShowInBattle(Told);
            StageResult.Replay();
        }
    }

    /// <summary>Goes home to a tab, which then opens what the tip is about, unless it shows that already.</summary>
    void GoHome(GameTabbar.Tabbar tab)
    {
        bool isThere = Told.Tip is DefeatTip.LevelUp or DefeatTip.Tokens or DefeatTip.Evolve or DefeatTip.LastLevel or DefeatTip.Successor
            or DefeatTip.Chests or DefeatTip.Cards or DefeatTip.Keys;
        Lessons.AtHome = isThere ? default : Told;
        Lessons.IsFollowed = true;
        Game.lastTabSelect = tab;
        StageResult.GoHome();
    }
}
