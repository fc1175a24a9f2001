using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>What would have helped this player in the battle that he has just lost.</summary>
static class DefeatAdvice
{
    const int Stakes = 101;
    const int Moonfall = 3;
    /// <summary>An item cools down, so a battle has no time for more of them.</summary>
    const int MostUses = 4;

    /// <summary>The features whose finished tasks pay, as the locks name them. The screens lie above the battles.</summary>
    public static readonly string[] QuestDoors = ["QuestPanel", "DailyEvents", "DailyQuest"];

    /// <summary>The features that give the day's gifts.</summary>
    public static readonly string[] GiftDoors = ["DailyGift", "LuckySpin", "WeeklyGift", "CityTax"];

    /// <summary>Whoever loses with so many levels in his purse has not found where they are bought.</summary>
    const int Hoard = 5;

    /// <summary>What is too little to speak of, in parts of the squad's strength.</summary>
    const double Least = 0.002;

    static List<SkillControl> Items => InGameSkillManager.GetInstance()?.listSkill ?? [];
    static List<BarrierInGameUI> Barriers => InGameSupportManager.GetInstance()?.listBarrier ?? [];
    public static List<HeroIngameCellUI> Heroes => Hud?.listHeroInGame.FindAll(row => row.curHero is not null) ?? [];

    /// <summary>
    /// All that would help him now, each thing once, with what it would add to his squad's strength. Where that can't be reckoned it is
    /// what players gain by it, roughly.
    /// </summary>
    public static List<Advice> All()
    {
        var growth = new GrowthAdvice();
        List<Advice> growing = [.. growth.All().Where(one => one.Gain > Least)];
        double kept = GemsKept(growth, growing);
        return [.. Fights(kept).Concat(Pays(growth, kept)).Concat(growing).Where(one => one.Gain > Least).GroupBy(one => one.Tip)
            .Select(alike => alike.MaxBy(one => one.Gain))];
    }

    /// <summary>
    /// What a winner has left alone that would make his squad far stronger. It is asked before he is paid, for what he has just earned
    /// nobody could have spent. What he heard last is not repeated: he has decided.
    /// </summary>
    public static List<Advice> LeftAlone()
    {
        const double Much = 0.1;
        return !GrowthAdvice.IsHeroesTabOpen ? []
            : [.. new GrowthAdvice().All().Where(one => one.Gain > Much && !DefeatLessons.GetInstance().WasToldLast(one.Tip))];
    }

    /// <summary>The gems that shall not go into chests and the like: as long as they buy levels of skills, these last longer.</summary>
    static double GemsKept(GrowthAdvice growth, IEnumerable<Advice> growing) =>
        growing.Any(one => one.Tip == DefeatTip.Skill && one.Gain > Least) ? growth.GemsForSkills : 0;

    /// <summary>The best chest with things of a kind that the player can open without spending what his skills need.</summary>
    public static TreaSureModel? ChestWith(BonusItems.BonusItemType kind)
    {
        var growth = new GrowthAdvice();
        return CaseOpening.BestWith(kind, GemsKept(growth, growth.All()));
    }

    /// <summary>What he could do in the next try.</summary>
    static IEnumerable<Advice> Fights(double gemsKept)
    {
        if (IsNeedlessNightmare) yield return new(DefeatTip.NotNightmare, 5);
        if (HasFreePlace) yield return new(DefeatTip.FreePlace, 1);
        if (SkillInGameControl.AreLeftAlone) yield return new(DefeatTip.UseSkills, 0.5);
        if (TouchSkillControl.IsLeftAlone) yield return new(DefeatTip.Tap, 0.2);
        foreach (var item in Items.Where(IsUnused))
        {
            double each = item.skillID == Moonfall ? 0.1 : 0.04;
            int owned = item._skillItemDBModel.numb;
            yield return new(DefeatTip.UseItem, Math.Min(owned, MostUses) * each, Thing: item.Name, ID: item.skillID, Level: owned,
                Picture: item.imgItem.Sprite);
        }
        foreach (var item in Items.Where(item => IsMoonfallForSale(item) && Player.diamond - item.FirstPrice.Amount >= gemsKept))
            yield return new(DefeatTip.Moonfall, 0.02, ID: item.skillID, Level: (int)item.FirstPrice.Amount, Picture: item.imgItem.Sprite,
                Gems: item.FirstPrice.Amount);
        if (Barriers.Find(AreStakesLeftAlone) is { } stakes)
            yield return new(DefeatTip.Barriers, 0.04, ID: Stakes, Picture: stakes.imgItem.Sprite);
    }

    /// <summary>What would pay for the rest.</summary>
    static IEnumerable<Advice> Pays(GrowthAdvice growth, double gemsKept)
    {
        if (StarRewardManager.GetInstance().HasReward(GameStageManager.GetInstance().GetTotalStar()))
            yield return new(DefeatTip.StarRewards, 0.05);
        if (Waiting.Behind(GiftDoors)() > 0) yield return new(DefeatTip.Gifts, 0.03);
        if (Waiting.Behind(QuestDoors)() > 0) yield return new(DefeatTip.Quests, 0.03);
        if (IsResearchLeftAlone) yield return new(DefeatTip.Research, 0.03, Coins: IsCannonForSale ? Cannons.Next!.unlockCoins : 0);
        if (OldStages.Next(isNightmare: false) is not null) yield return new(DefeatTip.OldStages, 0.005);
        if (!FeatureLockData.Of("Nightmare").IsLocked && OldStages.Next(isNightmare: true) is not null)
            yield return new(DefeatTip.Nightmares, 0.004);
        if (!FeatureLockData.Of("BossHunter").IsLocked && Player.bossHunterDaily < Remote.bossHunterDaily)
            yield return new(DefeatTip.Hunt, 0.04);
        if (FeatureLockData.Of("Cases").IsLocked) yield break;
        if (Keys() is { Level: > 0 } keys) yield return keys;
        if (CaseOpening.BestWith(MainHero, gemsKept) is { } cards && CastleManager.GetInstance().Squad.Any(HasNextStar))
            yield return new(DefeatTip.Cards, 0.05, ID: cards.id, Gems: CaseOpening.CostOf(cards, Currency.Gems));
        if (CaseOpening.BestWith(ItemWeapon, gemsKept) is not { } chest) yield break;
        double coins = CaseOpening.CostOf(chest, Currency.Coins);
        yield return new(DefeatTip.Chests, 0.02 - growth.WorthOf(coins), ID: chest.id, Coins: coins,
            Gems: CaseOpening.CostOf(chest, Currency.Gems));
    }

    /// <summary>The keys that lie about, and the case to which there are most.</summary>
    static Advice Keys()
    {
        const double OfAKey = 0.01, AtMost = 0.2;
        var keys = ZombieSaveGameManager.instance._treasureSaveData.treasureKey;
        int all = keys.Values.Sum();
        return all == 0 ? default : new(DefeatTip.Keys, Math.Min(all * OfAKey, AtMost), ID: keys.MaxBy(one => one.Value).Key, Level: all);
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

    /// <summary>Tells whether an item has lain in the bag all the time. What a balloon brings would not have saved the wall.</summary>
    static bool IsUnused(SkillControl button) =>
        button is { canUsedSkill: true, IsUsed: false, isAirdrop: false, _skillItemDBModel.numb: > 0 };

    static bool IsMoonfallForSale(SkillControl button) =>
        button is { skillID: Moonfall, canUsedSkill: true, _skillItemDBModel.numb: 0 } && Wallet.CanPay(button.FirstPrice);

    /// <summary>Stakes cost next to nothing, and each barrier holds up the horde as long as a fifth of the wall would.</summary>
    static bool AreStakesLeftAlone(BarrierInGameUI button) =>
        button is { skillID: Stakes, IsLocked: false, numbUsed: 0 } && Wallet.CanPay(button.Price);

    /// <summary>
    /// Tells whether the player's research points pay a new machine or perk. Levels of a machine add next to nothing, those of perks have a
    /// tip of their own.
    /// </summary>
    static bool IsResearchLeftAlone => !FeatureLockData.Of("TabUpgrade").IsLocked && (IsCannonForSale || IsPerkForSale);

    public static bool IsCannonForSale =>
        Cannons.Next is { } next && Cannons.IsReached(next) && Wallet.CanPay(Cannons.PricesOf(next));
    public static bool IsPerkForSale =>
        !FeatureLockData.Of("Perks").IsLocked && !Perks.AreAllOwned && Wallet.CanPay(Perks.PriceOfNext());

    static bool HasNextStar(CharacterModel hero) => hero.evolutionLevel < hero.evolutionList.Count;
}
