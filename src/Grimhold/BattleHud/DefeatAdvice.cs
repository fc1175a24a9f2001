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

    /// <summary>What is too little to speak of, in parts of the squad's strength.</summary>
    const double Least = 0.002;

    public static List<SkillControl> Items => InGameSkillManager.GetInstance()?.listSkill ?? [];
    static List<BarrierInGameUI> Barriers => InGameSupportManager.GetInstance()?.listBarrier ?? [];
    public static List<HeroIngameCellUI> Heroes => Hud?.listHeroInGame.FindAll(row => row.curHero is not null) ?? [];

    /// <summary>
    /// All that would help him now, each thing once, with what it would add to his squad's strength. Where that can't be reckoned it is
    /// what players gain by it, roughly.
    /// </summary>
    public static List<Advice> All() => [.. Fights().Concat(Pays()).Concat(Grows()).Where(one => one.Gain > Least)
        .GroupBy(one => one.Tip).Select(alike => alike.MaxBy(one => one.Gain))];

    /// <summary>What he could do in the next try.</summary>
    static IEnumerable<Advice> Fights()
    {
        if (IsNeedlessNightmare) yield return new(DefeatTip.NotNightmare, 5);
        if (HasFreePlace) yield return new(DefeatTip.FreePlace, 1);
        if (SkillInGameControl.AreLeftAlone) yield return new(DefeatTip.UseSkills, 0.5);
        if (TouchSkillControl.IsLeftAlone) yield return new(DefeatTip.Tap, 0.2);
        if (Items.Exists(IsUnused) && !Items.Exists(button => button.IsUsed)) yield return new(DefeatTip.UseItem, 0.2);
        if (Items.Exists(IsMoonfallForSale)) yield return new(DefeatTip.Moonfall, 0.05);
        if (Barriers.Exists(AreStakesLeftAlone)) yield return new(DefeatTip.Barriers, 0.05);
    }

    /// <summary>What would pay for the rest.</summary>
    static IEnumerable<Advice> Pays()
    {
        if (StarRewardManager.GetInstance().HasReward(GameStageManager.GetInstance().GetTotalStar()))
            yield return new(DefeatTip.StarRewards, 0.1);
        if (Waiting.Behind(GiftDoors)() > 0) yield return new(DefeatTip.Gifts, 0.08);
        if (Waiting.Behind(QuestDoors)() > 0) yield return new(DefeatTip.Quests, 0.08);
        if (IsResearchLeftAlone) yield return new(DefeatTip.Research, 0.08);
        if (OldStages.Next(isNightmare: false) is not null) yield return new(DefeatTip.OldStages, 0.08);
        if (!FeatureLockData.Of("Nightmare").IsLocked && OldStages.Next(isNightmare: true) is not null)
            yield return new(DefeatTip.Nightmares, 0.06);
        if (FeatureLockData.Of("Cases").IsLocked) yield break;
        if (CaseOpening.BestWith(MainHero) is not null && CastleManager.GetInstance().Squad.Any(HasNextStar))
            yield return new(DefeatTip.Cards, 0.12);
        if (CaseOpening.BestWith(ItemWeapon) is not null) yield return new(DefeatTip.Chests, 0.04);
    }

    /// <summary>What would make his squad stronger at once.</summary>
    static IEnumerable<Advice> Grows()
    {
        var growth = new SquadGrowth();
        var squad = CastleManager.GetInstance().Squad.ToList();
        foreach (var hero in squad)
        {
            int levels = LevelsFor(hero, Player.money);
            yield return new(DefeatTip.LevelUp, growth.Grown(hero, levels), hero, Level: hero.level + levels);
            if (Equipment.WornBy(hero, ItemType.Weapon) is { } weapon)
                foreach (var one in WithWeapons(growth, hero, weapon)) yield return one;
        }
        if (!IsHeroesTabOpen) yield break;
        foreach (var hero in squad)
        {
            if (HasNextStar(hero) && hero.GetNumbCardEvo() <= 0) yield return new(DefeatTip.Evolve, growth.Grown(hero, 0, stars: 1), hero);
            else if (HasNextStar(hero) && HeroLevel.IsTop(hero)) yield return new(DefeatTip.Evolve, 0.03, hero);
            foreach (var kind in (ItemType[])[ItemType.Armor, ItemType.Artifact])
                if (GameItemManager.GetInstance().GetStrongestItem(hero, kind) is { } better)
                    yield return new(DefeatTip.Gear, growth.With(hero, better), hero, better);
            if (!FeatureLockData.Of("Pets").IsLocked && PetManager.GetInstance().WornBy(hero.charID) is null
                && PetManager.GetInstance().listPet.Find(pet => pet.petDBModel.heroOwnerID < 1) is { } free)
                yield return new(DefeatTip.Pet, growth.With(hero, pet: free), hero);
        }
        if (!FeatureLockData.Of("Castle").IsLocked) yield return WithAlly(growth, squad);
    }

    /// <summary>A hero's weapon with more levels or a higher rank, and others that would be better with the same scrap.</summary>
    static IEnumerable<Advice> WithWeapons(SquadGrowth growth, CharacterModel hero, ItemModel weapon)
    {
        const double WorthAChange = 0.02;
        var raised = Raised(weapon);
        double gain = growth.With(hero, raised);
        yield return new(DefeatTip.UpgradeWeapon, gain, hero, weapon, raised.level);
        if (!IsHeroesTabOpen) yield break;
        var fused = ItemStats.Preview(weapon, weapon.level, weapon.evolutionLevel + 1);
        if (Fusion.IsPaid(weapon)) yield return new(DefeatTip.Fuse, growth.With(hero, fused), hero, weapon);
        foreach (var spare in GameItemManager.ListOf(ItemType.Weapon))
            if (GameItemManager.IsSpare(spare) && Equipment.Fits(spare, hero)
                && growth.With(hero, Raised(spare)) is var other && other > gain + WorthAChange)
                yield return new(DefeatTip.BetterWeapon, other, hero, spare);
    }

    /// <summary>
    /// An ally who has stayed at home, if there is a place for him or the castle's next levels make one. The coins that these leave buy
    /// levels as before, so that counts, too.
    /// </summary>
    static Advice WithAlly(SquadGrowth growth, List<CharacterModel> squad)
    {
        if (AllyRoster.All.Where(one => !LineUp.Holds(one)).MaxBy(growth.Helped) is not { } ally) return default;
        double gain = growth.Helped(ally);
        bool hasPlace = Enumerable.Range(1, LineUp.Slots - 1).Any(slot => LineUp.IsOpen(slot) && LineUp.At(slot) is null);
        if (hasPlace) return new(DefeatTip.Castle, gain);
        var levels = CastleManager.GetInstance().curCastleModel.listLevelUp;
        int wider = levels.FindIndex(level => level.slot > CastleUpgrade.Now.slot);
        double coins = levels.Take(wider + 1).Skip(CastleUpgrade.Level).Sum(level => (double)level.coinUpgrade);
        if (wider < 0 || !Wallet.CanPay(Price.Coins(coins), CastleUpgrade.Gems)) return default;
        return new(DefeatTip.Castle, gain + squad.Max(hero => growth.Grown(hero, LevelsFor(hero, Player.money - coins))));
    }

    /// <summary>How many levels so many coins buy for a hero.</summary>
    static int LevelsFor(CharacterModel hero, double coins)
    {
        if (!HeroLevel.CanRaise(hero)) return 0;
        int level = hero.level;
        while (level < hero.CurrentEvolution.maxLevel && (coins -= HeroLevel.PriceOf(hero, level).Amount) >= 0) level++;
        return level - hero.level;
    }

    /// <summary>A weapon as all the player's scrap would make it.</summary>
    static ItemModel Raised(ItemModel weapon)
    {
        var copy = ItemStats.Preview(weapon, Math.Max(1, weapon.level), weapon.evolutionLevel);
        double scrap = Player.scrap;
        while (!ItemUpgrade.IsTop(copy) && (scrap -= ItemUpgrade.ScrapPrice(copy).Amount) >= 0) copy.level++;
        return copy;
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

    static bool HasNextStar(CharacterModel hero) => hero.evolutionLevel < hero.evolutionList.Count;

    /// <summary>Stars and other weapons are had on that tab only, while levels are sold in battle, too.</summary>
    public static bool IsHeroesTabOpen => !FeatureLockData.Of("TabHeroes").IsLocked;
}
