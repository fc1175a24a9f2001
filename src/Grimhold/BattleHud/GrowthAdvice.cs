using static Grimhold.ItemType;

namespace Grimhold;

/// <summary>
/// What would make the player's squad stronger at once, for money that he has. Coins could also buy levels for his heroes: whatever else
/// costs some has to add more than those would, and only the difference counts.
/// </summary>
sealed class GrowthAdvice
{
    /// <summary>The part of the coins by which their worth is measured: the last levels are the dearest.</summary>
    const double Last = 0.3;

    readonly SquadGrowth growth = new();
    readonly List<CharacterModel> squad = [.. CastleManager.GetInstance().Squad];
    /// <summary>The weapons that nobody wears; of equal ones the best, for there may be thousands.</summary>
    readonly List<ItemModel> spares = [.. GameItemManager.ListOf(Weapon).Where(GameItemManager.IsSpare)
        .GroupBy(item => (item.itemID, item.evolutionLevel)).Select(equal => equal.MaxBy(item => item.level)!)];
    /// <summary>Who has the least talent on the wall, and those at home who have much more.</summary>
    readonly CharacterModel? least;
    readonly List<CharacterModel> successors = [];
    /// <summary>The least one, if somebody at home is better already: nothing is spent on him any more.</summary>
    readonly CharacterModel? leaving;
    /// <summary>What a coin adds that becomes a part of a hero's next levels.</summary>
    readonly double coinWorth;

    static bool IsOpen(string feature) => !FeatureLockData.Of(feature).IsLocked;

    /// <summary>Stars, skills and other weapons are had on that tab only, while levels are sold in battle, too.</summary>
    public static bool IsHeroesTabOpen => IsOpen("TabHeroes");

    public GrowthAdvice()
    {
        const double MuchMore = 1.08;
        coinWorth = Player.money < 1 ? 0 : (BestLevels(Player.money) - BestLevels(Player.money * (1 - Last))) / (Player.money * Last);
        if (squad.MinBy(TalentOf) is not { } last) return;
        least = last;
        if (DefeatAdvice.HasFreePlace) return; // nobody need leave for them
        successors = Profile.listMainCharacter.listCharacters
            .FindAll(one => !squad.Contains(one) && TalentOf(one) > TalentOf(last) * MuchMore);
        if (IsHeroesTabOpen && successors.Exists(IsReady)) leaving = last;
    }

    /// <summary>What so many coins would add as a part of a hero's next levels.</summary>
    public double WorthOf(double coins) => coins * coinWorth;

    public IEnumerable<Advice> All()
    {
        if (squad.Count == 0) return [];
        var all = squad.Select(Levels).Concat(squad.SelectMany(Weapons));
        if (IsHeroesTabOpen) all = all.Concat(squad.SelectMany(OnHeroesTab)).Concat(Successors());
        if (IsOpen("Allies")) all = all.Concat(CastleManager.GetInstance().listSupportHero.Values.Select(AllyLevels));
        if (IsOpen("Castle")) all = all.Append(Castle()).Append(SwapAlly());
        if (IsOpen("Perks")) all = all.Concat(Perks.Owned.Select(PerkLevels));
        return all;
    }

    IEnumerable<Advice> OnHeroesTab(CharacterModel hero)
    {
        var all = Gear(hero, Armor).Concat(Gear(hero, Artifact)).Append(Skills(hero)).Append(Stars(hero)).Append(Tokens(hero));
        return IsOpen("Pets") ? all.Append(Pet(hero)).Append(PetRank(hero)) : all;
    }

    // ---------------------------------------------------------------- heroes

    Advice Levels(CharacterModel hero)
    {
        if (hero == leaving) return default;
        int levels = LevelsFor(hero, Player.money);
        return new(DefeatTip.LevelUp, growth.Grown(hero, levels), hero, Level: hero.level + levels);
    }

    double BestLevels(double coins) => squad.Select(hero => growth.Grown(hero, LevelsFor(hero, coins))).DefaultIfEmpty().Max();

    /// <summary>How many levels so many coins buy for a hero.</summary>
    static int LevelsFor(CharacterModel hero, double coins) => !Wallet.CanPay(HeroLevel.GemsToHold(hero)) ? 0
        : Reach(hero.level, hero.CurrentEvolution.maxLevel, coins, level => HeroLevel.PriceOf(hero, level).Amount).Level - hero.level;

    /// <summary>The next star, with the levels that it opens. Without the cards for it, it is told to who has no other way left.</summary>
    Advice Stars(CharacterModel hero)
    {
        const double NoWayOn = 0.03;
        if (hero.evolutionLevel >= hero.evolutionList.Count) return default;
        if (hero == least && successors.Count > 0) return default; // the cards are for them
        if (hero.GetNumbCardEvo() > 0) return HeroLevel.IsTop(hero) ? new(DefeatTip.LastLevel, NoWayOn, hero) : default;
        var evolved = SquadGrowth.Copy(hero, 0, stars: 1);
        double more = growth.Grown(hero, LevelsFor(evolved, Player.money), stars: 1) - growth.Grown(hero, LevelsFor(hero, Player.money));
        return new(DefeatTip.Evolve, Math.Max(more, growth.Grown(hero, 0, stars: 1)), hero);
    }

    /// <summary>
    /// Whoever is at home and has more talent than the least one on the wall: heroes have who join later. They begin at level 1, so they
    /// are trained before they take a place. What one of them will add counts as far as the player's cards and coins bring him now.
    /// </summary>
    IEnumerable<Advice> Successors()
    {
        foreach (var other in successors)
        {
            double gain = (TalentOf(other) / TalentOf(least!) - 1) / squad.Count;
            var grown = SquadGrowth.Copy(other, 0, StarsFor(other));
            grown.level += LevelsFor(grown, Player.money);
            double reached = Math.Min(1, growth.Compare(least!, grown));
            if (IsReady(other)) yield return new(DefeatTip.Swap, gain, other, least!.name, least.charID);
            else if (grown.level > other.level)
                yield return new(DefeatTip.Successor, gain * reached, other, least!.name, least.charID, grown.level);
        }
    }

    /// <summary>How far so many coins bring the hero whom a tip says to train.</summary>
    /// <param name="already">The levels that another tip gives him first.</param>
    public static int LevelWith(Advice training, double coins, int already)
    {
        var hero = training.Hero!;
        hero = SquadGrowth.Copy(hero, already, training.Tip == DefeatTip.Successor ? StarsFor(hero) : 0);
        return hero.level + LevelsFor(hero, coins);
    }

    /// <summary>Tells whether somebody at home is better than the least one as he is.</summary>
    bool IsReady(CharacterModel successor) => growth.Compare(least!, successor) >= 1;

    /// <summary>How good a hero would be if all had the same levels, stars and weapons.</summary>
    static double TalentOf(CharacterModel hero) => hero.evolutionList[0].damage;

    /// <summary>How many stars the player's cards buy for a hero.</summary>
    static int StarsFor(CharacterModel hero)
    {
        int cards = ZombieSaveGameManager.instance.GetHeroCard(0), stars = 0;
        foreach (var next in hero.evolutionList.Skip(hero.evolutionLevel))
            if ((cards -= next.numbCardEvolution) < 0) break;
            else stars++;
        return stars;
    }

    /// <summary>More levels for all skills of a hero that are worth their coins. The one that adds most is told.</summary>
    Advice Skills(CharacterModel hero)
    {
        if (hero == leaving || SkillInGameControl.AreLeftAlone) return default;
        double sum = 0, most = 0, gems = Player.diamond, coins = Player.money;
        Advice best = default;
        foreach (var skill in hero.skillList.Where(skill => SkillDetailUI.CanBeRaised(skill, hero)))
        {
            int level = Reach(skill.level, skill.maxLevel, gems, GemsOf).Level;
            double each = growth.Taught(hero, skill, level) / Math.Max(1, level - skill.level);
            (level, double paid) = Reach(skill.level, level, coins, now => SkillDetailUI.PriceOf(skill.At(now)).Coins.Amount, each);
            double gain = growth.Taught(hero, skill, level) - paid * coinWorth;
            if (gain <= 0) continue;
            sum += gain;
            coins -= paid;
            gems -= Reach(skill.level, level, gems, GemsOf).Paid;
            if (gain <= most) continue;
            most = gain;
            best = new(DefeatTip.Skill, 0, hero, skill.name, skill.skillID, level, HeroSkillUI.Icon(skill, hero));

            double GemsOf(int now) => SkillDetailUI.PriceOf(skill.At(now)).Gems.Amount;
        }
        return best with { Gain = sum, Coins = Player.money - coins, Gems = Player.diamond - gems };
    }

    /// <summary>The gems that all levels of the squad's skills would still take.</summary>
    public double GemsForSkills => squad.Sum(hero => hero.skillList.Where(skill => SkillDetailUI.CanBeRaised(skill, hero))
        .Sum(skill => Reach(skill.level, skill.maxLevel, double.MaxValue, now => SkillDetailUI.PriceOf(skill.At(now)).Gems.Amount).Paid));

    /// <summary>Levels for VIP tokens: each costs one, however dear it would be in coins.</summary>
    Advice Tokens(CharacterModel hero)
    {
        int levels = hero == leaving ? 0 : Math.Min(Player.goldenStar, hero.CurrentEvolution.maxLevel - hero.level);
        return levels <= 0 ? default : new(DefeatTip.Tokens, growth.Grown(hero, levels), hero, Level: hero.level + levels);
    }

    // ---------------------------------------------------------------- what they have

    /// <summary>A hero's weapon with more levels or a higher rank, and others that would be better with the same scrap.</summary>
    IEnumerable<Advice> Weapons(CharacterModel hero)
    {
        const double WorthAChange = 0.02;
        if (Equipment.WornBy(hero, Weapon) is not { } weapon) yield break;
        var raised = ItemUpgrade.Raised(weapon);
        double gain = growth.With(hero, raised);
        yield return new(DefeatTip.UpgradeWeapon, gain, hero, ID: weapon.counterID, Level: raised.level);
        if (!IsHeroesTabOpen) yield break;
        if (Fusion.IsPaid(weapon))
            yield return new(DefeatTip.Fuse, growth.With(hero, ItemStats.Preview(weapon, weapon.level, weapon.evolutionLevel + 1)), hero);
        var scale = new ItemPower(hero); // by which the player compares them
        long now = scale.Of(raised);
        foreach (var spare in spares)
            if (Equipment.Fits(spare, hero) && ItemUpgrade.Raised(spare) is var ready && scale.Of(ready) > now
                && growth.With(hero, ready) is var other && other > gain + WorthAChange)
                yield return new(DefeatTip.BetterWeapon, other, hero, spare.name, spare.counterID, Picture: spare.sprItem);
    }

    /// <summary>Something better to wear, and more levels for what a hero wears.</summary>
    IEnumerable<Advice> Gear(CharacterModel hero, ItemType kind)
    {
        if (GameItemManager.GetInstance().GetStrongestItem(hero, kind) is { } better)
            yield return new(DefeatTip.Gear, growth.With(hero, better), hero, better.name, better.counterID, Picture: better.sprItem);
        if (Equipment.WornBy(hero, kind) is not { } worn || !Wallet.CanPay(ItemUpgrade.GemsToHold(worn))) yield break;
        var (level, coins) = Reach(worn.level, ItemStats.MaxLevel(worn), Player.money, now => worn.lvUpGold * now,
            each: growth.With(hero, At(worn.level + 1)));
        yield return new(DefeatTip.UpgradeGear, growth.With(hero, At(level)) - coins * coinWorth, hero, worn.name, worn.counterID, level,
            worn.sprItem, coins);

        ItemModel At(int level) => ItemStats.Preview(worn, level, worn.evolutionLevel);
    }

    /// <summary>A free pet for who has none, else more levels for his own.</summary>
    Advice Pet(CharacterModel hero)
    {
        var pets = PetManager.GetInstance();
        if (pets.WornBy(hero.charID) is not { } own)
            return pets.Free is not { } free ? default : new(DefeatTip.Pet, growth.With(hero, pet: free), hero);
        var raised = new PetModel();
        raised.CopyFromOther(own);
        (raised.petDBModel.level, double gems) = Reach(own.petDBModel.level, own.characterModel.CurrentEvolution.maxLevel, Player.diamond,
            _ => PetCare.GemsOf(own).Amount);
        return new(DefeatTip.RaisePet, growth.With(hero, pet: raised), hero, Level: raised.petDBModel.level, Gems: gems);
    }

    /// <summary>The next rank of a hero's pet, if spare ones make it certain.</summary>
    Advice PetRank(CharacterModel hero)
    {
        var pets = PetManager.GetInstance();
        if (pets.WornBy(hero.charID) is not { } own || PetFusion.IsComplete(own)) return default;
        var fusion = new PetFusion(own);
        foreach (var spare in pets.listPet)
            if (spare.petDBModel.evolutionLevel <= own.petDBModel.evolutionLevel) fusion.Toggle(spare);
        if (fusion.Chance < 100) return default;
        var grown = new PetModel();
        grown.CopyFromOther(own);
        grown.petDBModel.evolutionLevel++;
        return new(DefeatTip.FusePet, growth.With(hero, pet: grown), hero);
    }

    // ---------------------------------------------------------------- who helps them

    Advice AllyLevels(CharacterModel ally)
    {
        if (!Wallet.CanPay(HeroLevel.GemsToHold(ally))) return default;
        var (level, coins) = Reach(ally.level, ally.CurrentEvolution.maxLevel, Player.money, now => AllyLevel.CoinsOf(ally, now).Amount,
            each: growth.Helped(ally, levels: 1));
        return new(DefeatTip.RaiseAlly, level == ally.level ? 0 : growth.Helped(ally, level - ally.level) - coins * coinWorth, ally,
            ID: ally.index, Level: level, Coins: coins);
    }

    /// <summary>
    /// Levels of the castle: they make places for allies who have stayed at home, and let the wall mend itself. The one up to which it
    /// pays best is told; a free place costs nothing. A lesson gives the first level.
    /// </summary>
    Advice Castle()
    {
        if (CastleUpgrade.Level == 1) return default;
        var (castle, now) = (CastleManager.GetInstance(), CastleUpgrade.Now);
        var atHome = AlliesAtHome();
        Advice best = default;
        double coins = 0, gems = 0;
        foreach (var level in castle.curCastleModel.listLevelUp.Skip(now.level - 1))
        {
            if (level != now) (coins, gems) = (coins + level.coinUpgrade, gems + level.gemUpgrade);
            if (!Wallet.CanPay(Price.Coins(coins), Price.Gems(gems))) break;
            var coming = atHome.Take(level.slot - castle.listSupportHero.Count).ToList();
            double gain = coming.Sum(one => growth.Helped(one)) + growth.Mended(level.regain - now.regain) - coins * coinWorth;
            if (gain <= best.Gain) continue;
            best = coming.Count > 0 ? new(DefeatTip.Castle, gain, Picture: coming[0].portrait)
                : new(DefeatTip.CastleLevel, gain, Level: level.level);
            best = best with { Coins = coins, Gems = gems };
        }
        return best;
    }

    /// <summary>Whoever is at home and helps more than somebody on the wall. Levels count, so a newcomer may have to wait.</summary>
    Advice SwapAlly()
    {
        const double WorthAChange = 0.005;
        var wall = CastleManager.GetInstance().listSupportHero.Values;
        if (wall.Count < CastleUpgrade.Now.slot) return default; // nobody need leave for him
        if (wall.MinBy(one => growth.Helped(one)) is not { } weakest || AlliesAtHome() is not [var best, ..]) return default;
        double gain = growth.Helped(best) - growth.Helped(weakest);
        return gain < WorthAChange ? default : new(DefeatTip.SwapAlly, gain, best, AllyRoster.NameOf(weakest), weakest.index);
    }

    /// <summary>One of each kind that isn't on the wall, the most helpful first.</summary>
    List<CharacterModel> AlliesAtHome()
    {
        var wall = CastleManager.GetInstance().listSupportHero.Values;
        return [.. AllyRoster.All.Where(one => !wall.Any(other => other.charID == one.charID)).DistinctBy(one => one.charID)
            .OrderByDescending(one => growth.Helped(one))];
    }

    Advice PerkLevels(ReSearchSkillModel perk)
    {
        var (level, _) = Reach(perk.curLevel, perk.maxLevel, Player.reSearchPoint, perk.GetRPUpgrade);
        return new(DefeatTip.Perk, growth.Researched(perk, level), Thing: perk.name, ID: perk.skillID, Level: level, Picture: perk.sprItem);
    }

    // ----------------------------------------------------------------

    /// <summary>How far money raises something, and what of it that takes.</summary>
    static (int Level, double Paid) Reach(int level, int top, double money, Func<int, double> priceOf)
    {
        double paid = 0;
        while (level < top && paid + priceOf(level) <= money) paid += priceOf(level++);
        return (level, paid);
    }

    /// <summary>How far it pays to raise something for coins.</summary>
    /// <param name="each">What one level adds.</param>
    (int Level, double Paid) Reach(int level, int top, double money, Func<int, double> priceOf, double each) =>
        Reach(level, top, money, now => priceOf(now) * coinWorth < each ? priceOf(now) : double.PositiveInfinity);
}
