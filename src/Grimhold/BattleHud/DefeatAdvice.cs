using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>What would have helped this player in the battle that he has just lost.</summary>
static class DefeatAdvice
{
    public const int Stakes = 101;
    const int Moonfall = 3;

    /// <summary>The features whose finished tasks pay, as the locks name them. The screens lie above the battles.</summary>
    public static readonly string[] QuestDoors = ["QuestPanel", "DailyEvents", "DailyQuest"];

    /// <summary>The features that give the day's gifts.</summary>
    public static readonly string[] GiftDoors = ["DailyGift", "LuckySpin", "WeeklyGift", "CityTax"];

    /// <summary>Whoever loses with so many levels in his purse has not found where they are bought.</summary>
    const int Hoard = 5;

    public static List<SkillControl> Items => InGameSkillManager.GetInstance()?.listSkill ?? [];
    static List<BarrierInGameUI> Barriers => InGameSupportManager.GetInstance()?.listBarrier ?? [];
    public static List<HeroIngameCellUI> Heroes => Hud?.listHeroInGame.FindAll(row => row.curHero is not null) ?? [];

    /// <summary>What this player has overlooked and what waits for him, the most useful first. It helps far more than all else.</summary>
    public static IEnumerable<DefeatTip> Overlooked()
    {
        if (IsNeedlessNightmare) yield return DefeatTip.NotNightmare;
        if (HasFreePlace) yield return DefeatTip.FreePlace;
        if (IsHoarding) yield return DefeatTip.LevelUp;
        if (SkillInGameControl.AreLeftAlone) yield return DefeatTip.UseSkills;
        if (TouchSkillControl.IsLeftAlone) yield return DefeatTip.Tap;
        if (StarRewardManager.GetInstance().HasReward(GameStageManager.GetInstance().GetTotalStar())) yield return DefeatTip.StarRewards;
        if (Waiting.Behind(GiftDoors)() > 0) yield return DefeatTip.Gifts;
        if (Waiting.Behind(QuestDoors)() > 0) yield return DefeatTip.Quests;
        if (IsResearchLeftAlone) yield return DefeatTip.Research;
        if (IsHeroesTabOpen && (Evolving() is not null || Capped() is not null && CaseOpening.BestWith(MainHero) is not null))
            yield return DefeatTip.Evolve;
        if (IsHeroesTabOpen && Armed() is not null) yield return DefeatTip.BetterWeapon;
        if (IsHeroesTabOpen && Fusing() is not null) yield return DefeatTip.Fuse;
        if (HoardsScrap) yield return DefeatTip.UpgradeWeapon;
        if (OldStages.Next(isNightmare: false) is not null) yield return DefeatTip.OldStages;
        if (!FeatureLockData.Of("Nightmare").IsLocked && OldStages.Next(isNightmare: true) is not null)
            yield return DefeatTip.Nightmares;
    }

    /// <summary>What else would help him, the most useful first.</summary>
    public static IEnumerable<DefeatTip> Useful()
    {
        if (Heroes.Exists(row => row.CanRise(1))) yield return DefeatTip.LevelUp;
        if (Items.Exists(IsUnused)) yield return DefeatTip.UseItem;
        if (Items.Exists(IsMoonfallForSale)) yield return DefeatTip.Moonfall;
        if (Barriers.Exists(AreStakesLeftAlone)) yield return DefeatTip.Barriers;
        if (Hud?.listWeaponInGame.Exists(row => row.CanUpgrade) == true) yield return DefeatTip.UpgradeWeapon;
        if (IsHeroesTabOpen && Capped() is not null) yield return DefeatTip.Evolve;
        if (!FeatureLockData.Of("Cases").IsLocked && CaseOpening.BestWith(ItemWeapon) is not null) yield return DefeatTip.Chests;
    }

    /// <summary>Tells whether the player fights the nightmare of a stage that he has not even won.</summary>
    static bool IsNeedlessNightmare => Game.campaignPlayMode == CampaignPlayMode.Nightmare
        && EnemyWaveManager.Instance?.currentLevel is { } level && !GameStageManager.GetInstance().CheckLevelPass(level.zoneId, level.id);

    /// <summary>Tells whether a hero has stayed at home although the wall has room for him.</summary>
    public static bool HasFreePlace => CastleManager.GetInstance().Squad.Count() < Profile.listMainHeroesDB.Count
        && CastleManager.GetInstance().curCastleDBModel.Squad().Index()
            .Any(place => place.Item == 0 && !FeatureLockData.Of($"SquadSlot{place.Index + 1}").IsLocked);

    public static bool IsHoarding => Heroes.Exists(row => row.CanRise(Hoard));

    /// <summary>Tells whether scrap for many levels of a weapon lies about.</summary>
    public static bool HoardsScrap => Hud?.listWeaponInGame.Exists(row => row.CanUpgrade && row.Price * Hoard <= Player.scrap) == true;

    public static bool IsUnused(SkillControl button) => button is { canUsedSkill: true, _skillItemDBModel.numb: > 0 };
    public static bool IsMoonfallForSale(SkillControl button) =>
        button is { skillID: Moonfall, canUsedSkill: true, _skillItemDBModel.numb: 0 } && Wallet.CanPay(button.Price);

    /// <summary>Stakes cost next to nothing, and each barrier holds up the horde as long as a fifth of the wall would.</summary>
    static bool AreStakesLeftAlone(BarrierInGameUI button) =>
        button is { skillID: Stakes, IsLocked: false, numbUsed: 0 } && Wallet.CanPay(button.Price);

    /// <summary>Tells whether the player's research points pay a machine, a perk, or many levels of a machine that he has.</summary>
    static bool IsResearchLeftAlone => !FeatureLockData.Of("TabUpgrade").IsLocked
        && (IsCannonForSale || IsPerkForSale
            || CannonManager.GetInstance().listCannonModel.Exists(cannon => cannon.isUnlock
                && Wallet.CanPay(new Price(Currency.ResearchPoints, Cannons.LevelPrice(cannon, Currency.ResearchPoints).Amount * Hoard))));

    public static bool IsCannonForSale =>
        Cannons.Next is { } next && Cannons.IsReached(next) && Wallet.CanPay(Cannons.PricesOf(next));
    public static bool IsPerkForSale =>
        !FeatureLockData.Of("Perks").IsLocked && !Perks.AreAllOwned && Wallet.CanPay(Perks.PriceOfNext());

    /// <summary>The hero who gains most by the player's coins: his levels cost least. None if they pay no level.</summary>
    public static CharacterModel? Weakest() => Heroes.FindAll(row => row.CanRise(1)).MinBy(row => row.curHero!.level)?.curHero;

    /// <summary>The hero who would be stronger with a weapon that lies in the bag; none if there is no such one.</summary>
    public static CharacterModel? Armed() =>
        Heroes.Find(row => GameItemManager.GetInstance().GetStrongestItem(row.curHero!, ItemType.Weapon) is not null)?.curHero;

    /// <summary>The hero whose weapon can be raised by its copies in the bag; none if nobody has enough of them.</summary>
    public static CharacterModel? Fusing() =>
        Heroes.Find(row => Equipment.WornBy(row.curHero!, ItemType.Weapon) is { } weapon && Fusion.IsPaid(weapon))?.curHero;

    /// <summary>The hero whose next star the player's cards pay; none if they pay nobody's.</summary>
    public static CharacterModel? Evolving() => Heroes.Find(row => HasNextStar(row) && row.curHero!.GetNumbCardEvo() <= 0)?.curHero;

    /// <summary>A hero who gets no further levels before his next star. His page leads to the cards.</summary>
    public static CharacterModel? Capped() => Heroes.Find(row => HasNextStar(row) && row.IsAtTop)?.curHero;

    static bool HasNextStar(HeroIngameCellUI row) =>
        row.curHero is { isSupport: false } hero && hero.evolutionLevel < hero.evolutionList.Count;

    /// <summary>Stars and other weapons are had on that tab only, while levels are sold in battle, too.</summary>
    public static bool IsHeroesTabOpen => !FeatureLockData.Of("TabHeroes").IsLocked;
}
