/*
 * Plays the first stages in order with fresh players and prints what each stage took. Run opens a
 * campaign for each player, and Master repeats a stage until it is won or given up, with replays
 * of earlier stages in between. Play is one battle: GoHome first spends what lies at home, then
 * Train buys levels at the start of the battle and again after it. Levels and weapons are chosen
 * by trial: a level is raised on the live model, the effect measured, and the level put back.
 */
using System.Diagnostics;

namespace Grimhold.Bench;

/// <summary>
/// A new player fights through the first city: real battles, rewards, prices and save. Whatever was earned goes into the heroes
/// and weapons that gain most for it; skills are used as soon as they are worth it. The castle, research, allies, pets,
/// crafting, quests and daily gifts stay aside, as in the balance model's "first".
/// </summary>
static class FirstCity
{
    const double Longest = 600;
    /// <summary>
    /// ReplaysReach bounds what Easier may choose: for stage 15 it looks at stages 5 to 14 and
    /// takes the latest with fewer than three stars, or stage 14 if all have three.
    /// </summary>
    const int Stages = 30, MostTries = 20, TriesBeforeReplays = 3, Replays = 3, ReplaysReach = 10;
    /// <summary>Less than this from one try to the next, and the player looks for coins elsewhere.</summary>
    const double WorthATry = 1.03;
    const double WorthAChange = 1.05, WorthGems = 1.25;

    /// <summary>
    /// Damage and Blood both refill this one object, so a result must be read before the next
    /// SetHeroModel.
    /// </summary>
    static readonly HeroData stats = new();

    static CastleDBModel LineUp => CastleManager.GetInstance().curCastleDBModel;
    static TreasureSaveData Keys => ZombieSaveGameManager.instance._treasureSaveData;

    record struct Fight(GameStatus Status, double Seconds, int Stars, double Coins, double Scrap)
    {
        public readonly bool IsWon => Status == GameStatus.Win;
    }

    /// <summary>What a stage took, the replays and defeats before it included.</summary>
    record struct Step(double Tries, double Replays, double Seconds, double Stars, double Level, double Coins, double Scrap)
    {
        /// <summary>
        /// The order must match the names in Run and the columns of the model's table, since all
        /// three are paired by position.
        /// </summary>
        public readonly double[] Values => [Tries, Replays, Seconds, Stars, Level, Coins, Scrap];
    }

    /// <summary>Each player begins anew, with the first hero or the second. The means are printed beside those of the balance model.</summary>
    public static bool Run(int players)
    {
        var expected = Expected();
        // One list a stage, with a step for each player who won it; later lists can be shorter,
        // and the means count winners only.
        var steps = new List<Step>[Stages];
        for (int n = 0; n < Stages; n++) steps[n] = [];
        for (int i = 0; i < players; i++)
        {
            Campaign.Open(() =>
            {
                Begin(hero: i % 2 + 1);
                for (int n = 0; n < Stages && Master(Place(n + 1)) is { } step; n++) steps[n].Add(step);
            }, seed: i + 1);
        }
        string[] names = ["tries", "replays", "seconds", "stars", "hero level", "coins", "scrap"];
        Console.WriteLine($"| stage | {string.Join(" | ", names.Select(name => $"{name} | model"))} |\n|---|{string.Concat(names.Select(_ => "---|---|"))}");
        for (int n = 0; n < Stages; n++)
        {
            var means = names.Select((_, k) => steps[n].Select(step => step.Values[k]).DefaultIfEmpty(0).Average());
            // Cell 0 of the model's row is the stage, hence k + 1. Without a model the row is null
            // and the cell stays blank.
            var cells = means.Select((mean, k) => $"{(k is 0 or 1 or 3 ? $"{mean:0.0}" : $"{mean:0}")} | {expected.ElementAtOrDefault(n)?[k + 1]}");
            Console.WriteLine($"| {Place(n + 1).zoneID}-{Place(n + 1).stageID} | {string.Join(" | ", cells)} |");
        }
        int done = steps[^1].Count;
        Console.WriteLine($"{done} of {players} players have freed the city");
        return done == players;
    }

    /// <summary>The model's table, cell by cell.</summary>
    static List<string[]> Expected()
    {
        if (ContentFiles.Source is not { } content) return [];
        using var model = Process.Start(new ProcessStartInfo("dotnet", ["run", "-c", "Release", "--project", Path.Combine(content, "../tools/balance"), "--", "first"]) { RedirectStandardOutput = true })!;
        // Read to the end before waiting: a child whose output pipe fills up would block, and
        // WaitForExit with it.
        var lines = model.StandardOutput.ReadToEnd().Split('\n');
        model.WaitForExit();
        return [.. lines.Where(line => line.StartsWith('|')).Skip(2).Select(line => line.Trim('|', ' ').Split('|', StringSplitOptions.TrimEntries))];
    }

    /// <summary>What the opening battle and the choice of a hero leave behind, and the lessons of the first stages.</summary>
    static void Begin(int hero)
    {
        GameItemManager.GetInstance().UnlockMainHero(hero, 1);
        LineUp.mainHero1 = Player.mainHero = hero;
        CastleManager.GetInstance().UpdateCastle(LineUp);
        Player.Tutorial = 3;
    }

    /// <summary>
    /// Number counts from 1 through the zones: with ten stages to a zone, 10 gives 1-10 and 11
    /// gives 2-1.
    /// </summary>
    static StagePlace Place(int number) => new((number - 1) / StagePlace.ZoneStages + 1, (number - 1) % StagePlace.ZoneStages + 1);
    static int Stars(StagePlace stage) => GameStageManager.GetInstance().GetGameStage(stage.zoneID, stage.stageID)?.numbStar ?? 0;

    /// <summary>None if the player gave up.</summary>
    static Step? Master(StagePlace stage)
    {
        int tries = 0, replays = 0;
        double coins = 0, scrap = 0;
        Fight fight;
        do
        {
            // Measured before the try, so what the lost battle itself brought counts as progress.
            // With 1000 here, the replays from the third defeat on stop once power reaches 1030,
            // or after three of them.
            double before = Power();
            fight = Earn(stage);
            if (++tries < TriesBeforeReplays || fight.IsWon) continue;
            for (int i = 0; i < Replays && Power() < before * WorthATry; i++, replays++) Earn(Easier(stage));
        }
        while (!fight.IsWon && tries < MostTries);
        foreach (var error in Campaign.Errors.Distinct().Take(3)) Console.WriteLine(error);
        Campaign.Errors.Clear();
        // Coins and scrap are summed over tries and replays by Earn, while seconds and stars are
        // those of the winning battle alone.
        return fight.IsWon ? new(tries, replays, fight.Seconds, fight.Stars, Squad().Max(hero => hero.level), coins, scrap) : null;

        Fight Earn(StagePlace at)
        {
            var done = Play(at);
            (coins, scrap) = (coins + done.Coins, scrap + done.Scrap);
            return done;
        }
    }

    /// <summary>Where stars are missing; else the last one before.</summary>
    static StagePlace Easier(StagePlace stage) =>
        Enumerable.Range(1, stage.Index - 1).TakeLast(ReplaysReach).Select(Place).OrderBy(s => Stars(s) == 3).ThenByDescending(s => s.Index).First();

    static Fight Play(StagePlace stage)
    {
        GoHome();
        Game.gamePlayType = GamePlayType.Campain;
        (Game.curLevelSelect, Game.levelSelect) = (stage.Entry, MapManager.GetInstance().GetLevel(stage.Entry!));
        double coins = 0, scrap = 0;
        bool isReady = false;
        var (status, seconds) = Campaign.Play(Scenes.Switch(Game.GetGameplaySceneName())!, Longest, _ =>
        {
            // Done once, in the first frame that has the castle's display loaded. Train spends
            // first and the purse is noted afterwards, so these purchases don't count against the
            // battle's earnings.
            if (!isReady && CastleIngameController.instance is { isfinishLoadUI: true })
            {
                isReady = true;
                Train(BattleHud.instance!);
                (coins, scrap) = (Player.money, Player.scrap);
            }
            Campaign.UseSkills();
        });
        // Taken before Train spends again, or the earnings would come out too low. A defeat counts
        // 0 stars.
        var fight = new Fight(status, seconds, status == GameStatus.Win ? Scene.Single<PopupWinController>()!.numbStar : 0, Player.money - coins, Player.scrap - scrap);
        Train(BattleHud.instance!);
        return fight;
    }

    // ---------------------------------------------------------------- at home

    static void GoHome()
    {
        var rewards = StarRewardManager.GetInstance();
        while (rewards.GetCurrentStarReward() is var next && next.star <= GameStageManager.GetInstance().GetTotalStar() && rewards.ClaimStarReward(next.id))
            foreach (var item in next.listbonusItem) GameItemManager.GetInstance().ClaimBonusItemModel(item, CurrencySource.StarReward);
        foreach (var box in LootBoxManager.GetInstance().GetListLootBoxes().listTreaSureModel)
            if (Keys.GetTreasureKey(box.id) is > 0 and var keys)
            {
                Keys.SetTreasureKey(box.id, 0);
                CaseOpening.Open(box, keys, byKey: true);
            }
        // The order matters: newcomers must be in the squad before the scrap is shared and weapons
        // are handed out, and Worth reads the rate of the evolution just reached. The strongest
        // hero then picks first.
        Enlist();
        Evolve();
        foreach (var hero in Squad().OrderByDescending(Damage))
        {
            Arm(hero);
            Study(hero);
            foreach (var kind in new[] { ItemType.Armor, ItemType.Artifact })
                if (Equipment.Better(hero, kind) is { } better) Equipment.Wear(hero, better);
        }
    }

    /// <summary>
    /// A new weapon is judged by what the hero's share of the scrap makes of it. If one that a comrade has is much better than all
    /// spare ones, a copy of it is bought.
    /// </summary>
    static void Arm(CharacterModel hero)
    {
        double purse = Player.scrap / Squad().Count();
        var worn = Equipment.WornBy(hero, ItemType.Weapon)!;
        // The worn weapon is a candidate too, so there is a best one even without spares, and a
        // purchase has to beat it as well.
        var best = Profile.listItemWeapontModel.listItemModel.Where(item => item.equip == 0 && item.numb > 0 && Equipment.Fits(item, hero)).Append(worn).MaxBy(Worth)!;
        if (Squad().Select(other => Equipment.WornBy(other, ItemType.Weapon)!).Select(item => Game.GetItemWithId(item.itemID)!)
            .Where(item => item.gemUnlock <= Player.diamond).MaxBy(Worth) is { } model && Worth(model) > Worth(best) * WorthGems)
        {
            Wallet.TryPay(Price.Gems(model.gemUnlock), CurrencySpendSource.UpgradeItem);
            GameItemManager.GetInstance().Grant(Reward.Of(model), CurrencySource.Other);
            best = Profile.listItemWeapontModel.listItemModel.Last(item => item.itemID == model.itemID && item.equip == 0);
        }
        if (Worth(best) > Worth(worn) * WorthAChange) Equipment.Wear(hero, best);

        double Worth(ItemModel weapon)
        {
            int own = weapon.level, last = weapon.evolutionList[Math.Clamp(weapon.evolutionLevel, 1, weapon.evolutionList.Count) - 1].maxLevel;
            weapon.level = Math.Max(own, 1);
            // Levels are bought in thought only: with a purse of 100 and prices of 30, 40 and 50,
            // the rest is 70, 30, then -20, so two levels are gained.
            for (double left = purse; weapon.level < last && (left -= ItemUpgrade.ScrapPrice(weapon).Amount) >= 0;) weapon.level++;
            double rate = hero.CurrentEvolution.atkRate + weapon.GetItemAtkRate(weapon.level, hero);
            // Reloading slows the rate: 10 bullets at 5 a second take 2 s, and with 3 s of
            // reloading that makes 2 a second.
            if (weapon.numbBullet > 0) rate = weapon.numbBullet / (weapon.numbBullet / rate + weapon.reloadTime);
            double worth = (1 + weapon.GetItemDamage(weapon.level, hero) / 100) * rate;
            // The weapon may be the player's own or the catalogue's row, so the trial must leave
            // no trace.
            weapon.level = own;
            return worth;
        }
    }

    /// <summary>A level of a skill, when it costs no more than one of the hero.</summary>
    static void Study(CharacterModel hero)
    {
        // The price is asked anew for each level. Only its coins are measured against the price of
        // a hero's level; the gems just have to be there.
        foreach (var skill in hero.skillList)
            while (skill.level < skill.maxLevel && SkillDetailUI.CanBeRaised(skill, hero) && SkillDetailUI.PriceOf(skill) is var (coins, gems)
                && coins.Amount <= HeroLevel.PriceOf(hero, hero.level).Amount && Wallet.CanPay(coins, gems))
                SkillDetailUI.TryRaise(skill, hero);
    }

    static IEnumerable<CharacterModel> Squad() =>
        new[] { LineUp.mainHero1, LineUp.mainHero2, LineUp.mainHero3, LineUp.mainHero4 }.Where(id => id > 0).Select(id => Profile.GetMainHeroWithId(id)!);

    /// <summary>Free places are taken as soon as they open.</summary>
    static void Enlist()
    {
        var row = LineUp;
        var rest = new Queue<CharacterModel>(Profile.listMainCharacter.listCharacters.Except(Squad()).OrderByDescending(Damage));
        row.mainHero2 = Fill(row.mainHero2, "SquadSlot2");
        row.mainHero3 = Fill(row.mainHero3, "SquadSlot3");
        row.mainHero4 = Fill(row.mainHero4, "SquadSlot4");
        CastleManager.GetInstance().UpdateCastle(row);

        // TryDequeue comes last, so a hero leaves the queue only for a place that is empty and
        // open; a taken place keeps its hero.
        int Fill(int hero, string place) => hero == 0 && !FeatureLockData.Of(place).IsLocked && rest.TryDequeue(out var next) ? next.charID : hero;
    }

    static void Evolve()
    {
        while (Squad().Where(hero => hero.evolutionLevel < hero.evolutionList.Count).MinBy(Cards) is { } next && Cards(next) <= ZombieSaveGameManager.instance.GetHeroCard(0))
            ZombieEvolutionHeroUI.Evolve(next);

        // As an index, evolutionLevel points at the row after the present one: level 1 reads the
        // second row. The caller's filter keeps it within the list.
        static int Cards(CharacterModel hero) => hero.evolutionList[hero.evolutionLevel].numbCardEvolution;
    }

    // ---------------------------------------------------------------- levels, in the rows below the battle

    static double Damage(CharacterModel hero)
    {
        stats.SetHeroModel(hero);
        return stats.GetHeroDamage() * stats.GetHeroAtkRate();
    }

    static double Blood(CharacterModel hero)
    {
        stats.SetHeroModel(hero);
        return stats.GetHeroBlood();
    }

    static double Power() => Squad().Sum(Damage);

    static void Train(BattleHud hud)
    {
        var heroes = hud.listHeroInGame.Where(row => row.curHero is not null).ToList();
        double power = Power(), wall = Squad().Sum(Blood);
        while (heroes.Where(row => row.btnUpgrade.IsInteractable && !row.IsAtTop).MaxBy(GainOfHero) is { } best)
        {
            // Success is read off the level: if it stays the same the loop ends, which would else
            // pick the same row forever.
            int level = best.curHero!.level;
            best.UpgradeHero();
            if (best.curHero.level == level) break;
        }
        var weapons = hud.listWeaponInGame.Where(row => row.curItem is not null).ToList();
        while (weapons.Where(row => row.CanUpgrade).MaxBy(GainOfWeapon) is { } best) best.UpgradeAction();

        double GainOfHero(HeroIngameCellUI row)
        {
            var hero = row.curHero!;
            double damage = Damage(hero), blood = Blood(hero);
            hero.level++;
            // Health counts a third as much as damage: with power 1000 and wall 5000, a level that
            // adds 50 damage and 500 health gives 0.05 + 0.033 = 0.083, which is then divided by
            // its price.
            double gain = (Damage(hero) - damage) / power + 0.33 * (Blood(hero) - blood) / wall;
            hero.level--;
            return gain / row.totalGoldUpgrade;
        }

        static double GainOfWeapon(WeaponInGameUI row)
        {
            double damage = Damage(row.curHero!);
            row.curItem!.level++;
            double gain = Damage(row.curHero!) - damage;
            row.curItem.level--;
            // The price is read after the level is put back, for it belongs to the present level.
            // Gains aren't divided by power here, as that would not change their order.
            return gain / ItemUpgrade.ScrapPrice(row.curItem).Amount;
        }
    }
}
