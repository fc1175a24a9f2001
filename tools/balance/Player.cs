/*
 * Holds one simulated player's purse, collection and progress, and turns what was earned into a
 * stronger squad. Spend drives it: Home, run on request or for a keen player, opens cases and sees
 * to evolutions, perks, castle and equipment; then Enlist brings better heroes off the bench and
 * Train puts coins into levels. Squad and Heroes hold the same Owned objects. Weapons lie in Arms,
 * where Worn marks those in use, so a step that moves a weapon must leave Worn right for the next
 * one. Prices are paid through Pay, and random draws come from one seeded generator.
 */
using Grimhold.Content;

namespace Grimhold.Tools;

/// <summary>A sensible free player: spends what was earned, replays earlier stages only when stuck.</summary>
public partial class Player
{
    public const int BattlesPerDay = 12;

    // ----- what he has
    public double Coins, Scrap, Research;
    /// <summary>
    /// Castle counts from 1: row Castle - 1 of listLevelUp describes the present level and row
    /// Castle the next one. Cards are one pool for all heroes.
    /// </summary>
    public int Cards, Castle = 1;
    int gems, tokens;
    public readonly List<Owned> Heroes = [];
    public List<Owned> Squad = [];
    public readonly List<Arm> Arms = [];
    public readonly List<Piece> Pieces = [];
    public readonly List<Friend> Friends = [];
    /// <summary>
    /// A choice out of Friends, rebuilt by Muster, which must therefore also take the weapon from
    /// anyone who drops out.
    /// </summary>
    List<Friend> lineup = [];
    public readonly List<Pet> Pets = [];
    /// <summary>Levels, by the place of each gun in the data; 0 is none.</summary>
    public readonly int[] Guns;
    /// <summary>
    /// Level by skillType. The number of entries also sets the price of the next perk.
    /// </summary>
    public readonly Dictionary<string, int> Perks = [];
    readonly Dictionary<int, int> materials = [];
    readonly HashSet<int> recipes = [];
    /// <summary>
    /// Unopened keys by box id; OpenCases starts at 1, so place 0 is not looked at.
    /// </summary>
    readonly int[] keys = new int[20];

    // ----- how far he has come
    public int Cleared, Battles, StarBonus;
    /// <summary>
    /// One longer than the 330 stages, so that a stage's number is its index.
    /// </summary>
    public readonly int[] Stars = new int[331];
    public double EarnedCoins, EarnedScrap, SpentCoins, SpentScrap;
    public int EarnedGems;
    int loginDay, starSteps, heroLevels, armLevels, goldCases, misses;
    readonly int[] questStep;
    /// <summary>
    /// For each box id, the draws since tiers 2, 3 and 4 last came out, in that order.
    /// </summary>
    readonly Dictionary<int, int[]> pity = [];

    // ----- how he plays
    public float Taps, Clock, Care = 1;
    public double Backing = 1;
    public bool Keen;
    /// <summary>Called before every try at a new stage.</summary>
    public Action<StageLayout>? Fielded;

    readonly Data data;
    readonly Random random;

    public IReadOnlyList<Friend> Lineup => lineup;

    /// <summary>
    /// Only rises count as earned: going from 100 to 130 adds 30 to EarnedGems, going back to 90
    /// adds nothing. A refund made through this setter would count as income.
    /// </summary>
    public int Gems
    {
        get => gems;
        set
        {
            EarnedGems += Math.Max(0, value - gems);
            gems = value;
        }
    }

    /// <summary>
    /// The starting gems pass through the property and so count as earned. The single key to box 1
    /// is used at the first visit home.
    /// </summary>
    public Player(Data data, int seed, int firstHero = 1)
    {
        (this.data, random) = (data, new Random(seed));
        (Coins, Gems) = (data.Config.initialCoins, data.Config.initialDiamond);
        Guns = new int[data.Cannons.Count];
        questStep = new int[data.Story.Count];
        keys[1] = 1;
        Join(firstHero);
    }

    /// <summary>
    /// Weapons are looked up before gear; an id found in neither is passed over silently.
    /// </summary>
    void Item(int id)
    {
        if (data.Weapons.TryGetValue(id, out var w))
            Arms.Add(new Arm { Def = w });
        else if (data.Gear.TryGetValue(id, out var g))
            Pieces.Add(new Piece { Def = g });
    }

    /// <summary>
    /// Id 0 stands for nobody, and a hero already owned turns into one card. A new one gets a
    /// weapon of his own, so code elsewhere can rely on Arm being set for heroes, unlike allies.
    /// </summary>
    public void Join(int id)
    {
        if (id == 0)
            return;
        if (Heroes.Any(h => h.Def.charID == id))
        {
            Cards++;
            return;
        }
        var arm = new Arm { Def = data.Weapons[1], Worn = true };   // every new hero brings a gate crossbow
        Arms.Add(arm);
        Heroes.Add(new Owned { Def = data.Heroes[id], Arm = arm });
        // The first four join the squad at once; later ones wait on the bench for Enlist.
        if (Squad.Count < 4)
            Squad.Add(Heroes[^1]);
    }

    /// <summary>
    /// Each read takes a number from the shared generator and so shifts every later draw.
    /// </summary>
    public int Seed => random.Next();

    // ---------------------------------------------------------------- spending

    /// <summary>Levels after every battle; cases, evolutions, weapons, perks and the castle only when there is a reason to go home.</summary>
    public void Spend(bool all)
    {
        if (all || Keen)
            Home();
        // Before Train, which would otherwise spend the coins a bench hero needs to catch up.
        Enlist();
        Train();
    }

    /// <summary>
    /// The order matters. Cases come first because they yield the cards and weapons that the later
    /// steps use. The castle comes before Muster, which reads its slots, and Muster before Rearm,
    /// which arms the new lineup. Forge needs the final choice of weapons, and UseTokens fills in
    /// where scrap ran short.
    /// </summary>
    void Home()
    {
        OpenCases();
        Evolve();
        BuyPerks();
        while (Castle < data.Castle.listLevelUp.Count)
        {
            var next = data.Castle.listLevelUp[Castle];
            double price = Castle == 1 ? 0 : next.coinUpgrade;
            // The first upgrade is free of coins and gems but waits for 12 cleared stages. Later
            // ones may take 30% of the coins, so a price of 300 needs 1000 in the purse, and the
            // gems must be there in full.
            if (Castle == 1 && Cleared < 12 || price > Coins * 0.3 || next.gemUpgrade > Gems && Castle > 1)
                break;
            Pay(price, 0);
            if (Castle > 1)
                Gems -= next.gemUpgrade;
            if (++Castle == 2)
                Friends.Add(new Friend { Def = data.Allies[1] });
        }
        Craft();
        Muster();
        Rearm();
        Forge();
        UseTokens();
        Dress();
    }

    void Craft()
    {
        // Walks a copy, since finished recipes are taken out of the set on the way.
        foreach (int id in recipes.ToList())
        {
            var c = data.Crafts[id];
            int missing = c.listCraftItems.Sum(p => Math.Max(0, p.numbItem - materials.GetValueOrDefault(p.itemId)));
            // Each missing unit costs 5 gems, with a limit of 20 gems and 100 kept back: at 110
            // gems two units may be missing, at 500 four. Below 100 gems the limit is negative, so
            // even a complete recipe waits.
            if (id > 600 || missing * 5 > Math.Min(20, Gems - 100) || c.coinCraft > Coins * 0.2)
                continue;
            foreach (var p in c.listCraftItems)
                materials[p.itemId] = Math.Max(0, materials.GetValueOrDefault(p.itemId) - p.numbItem);
            Gems -= missing * 5;
            Pay(c.coinCraft, 0);
            recipes.Remove(id);
            Item(c.itemID);
        }
    }

    /// <summary>Allies: the strongest stand in the castle's slots; spare ones of their kind raise them.</summary>
    void Muster()
    {
        // Groups are fixed before the loop, so an ally raised here is not merged again until the
        // next call.
        foreach (var g in Friends.GroupBy(f => (f.Def.charID, f.Evolution)).Where(g => g.Count() >= 3).ToList())
        {
            var keep = g.OrderByDescending(f => f.Level).First();
            // Evolution counts from 1, so the row at index Evolution is the next step, and
            // Evolution equal to the count means there is none.
            if (keep.Evolution >= keep.Def.evolutionList.Count || keep.Def.evolutionList[keep.Evolution].goldEvolution > Coins * 0.2)
                continue;
            foreach (var spare in g.Where(f => f != keep).Take(2).ToList())
            {
                // The weapon goes back to the pool for Rearm; left as worn, it would be out of
                // reach for good.
                if (spare.Arm != null)
                    spare.Arm.Worn = false;
                Friends.Remove(spare);
                lineup.Remove(spare);
            }
            Pay(keep.Def.evolutionList[keep.Evolution].goldEvolution, 0);
            keep.Evolution++;
        }
        // Ranked by damage per level times highest level, with kind 9 counted a hundredfold to put
        // it ahead. DistinctBy then keeps the best of each kind, and the castle's slots cut the
        // list.
        var next = Friends.OrderByDescending(f => (f.Def.charID == 9 ? 100 : 1) * f.Row._levelUpModel.damage * f.Row.maxLevel).DistinctBy(f => f.Def.charID)
            .Take(data.Castle.listLevelUp[Castle - 1].slot).ToList();
        foreach (var gone in lineup.Except(next))
            if (gone.Arm != null)
            {
                gone.Arm.Worn = false;
                gone.Arm = null;
            }
        lineup = next;
        // The division by ten is on whole numbers, so the surcharge grows in steps: with goldLvUp
        // 100, level 25 costs 2500 + 2000 = 4500 and is bought from 225000 coins upwards, as a
        // level may take 2% of the purse.
        foreach (var f in lineup)
            while (f.Level < f.Row.maxLevel && f.Level * (double)f.Row.goldLvUp + f.Level / 10 * 1000 is var price && price <= Coins * 0.02)
            {
                Pay(price, 0);
                f.Level++;
            }
        // Pets merge by evolution alone, whatever their kind. With six or fewer the threshold of
        // 99 cannot be met, so none are given up while there are few.
        foreach (var g in Pets.GroupBy(p => p.Evolution).Where(g => g.Key < 5 && g.Count() >= (Pets.Count > 6 ? 3 : 99)).ToList())
        {
            var keep = g.First();
            foreach (var spare in g.Skip(1).Take(2).ToList())
                Pets.Remove(spare);
            keep.Evolution++;
        }
        // The order is used afterwards: the pets at the front get the levels below, and
        // Report.Squads lists them from the front too.
        Pets.Sort((a, b) => b.Evolution != a.Evolution ? b.Evolution - a.Evolution : a.Def.charID - b.Def.charID);
        foreach (var p in Pets.Take(4))
            while (p.Level < p.Row.maxLevel && Gems > 400 + p.Row.gemLvUp)
            {
                Gems -= p.Row.gemLvUp;
                p.Level++;
            }
    }

    /// <summary>
    /// Takes all pieces back and deals them out again, the hero with the highest Potential choosing
    /// first. Pieces are compared at their full level, so a fresh one with a higher ceiling beats a
    /// trained one. Levels stay with the piece, not with the hero.
    /// </summary>
    void Dress()
    {
        foreach (var p in Pieces)
            p.By = null;
        foreach (var o in Squad.OrderByDescending(Potential))
            foreach (string kind in new[] { "Armor", "Artifact" })
                if (Pieces.Where(p => p.By == null && p.Def.itemType == kind && (p.Def.characterType == "All" || p.Def.characterType == o.Def.characterTypes))
                    .MaxBy(p => Value(new Piece { Def = p.Def, Level = p.Def.maxLevelUpgrade })) is { } best)
                {
                    best.By = o;
                    while (best.Level < best.Def.maxLevelUpgrade && best.Level * (double)best.Def.lvUpGold is var price && price <= Coins * 0.03)
                    {
                        Pay(price, 0);
                        best.Level++;
                    }
                }
    }

    void Train()
    {
        // Levels: always the one that adds most for its price, heroes as a whole counting a third for the wall's health.
        while (true)
        {
            Owned? best = null;
            // Measured anew each round, because every level bought changes what the next is worth.
            double bestGain = 0, bestPrice = 0, power = Power(), wall = Squad.Sum(Blood);
            foreach (var o in Squad)
            {
                if (o.Level >= o.Row.maxLevel)
                    continue;
                double price = Price(o, o.Level);
                if (price > Coins)
                    continue;
                // Both parts are shares of the present total, which makes them comparable. With
                // power 1000 and wall 1000, a level adding 20 damage and 30 blood gives 0.02 +
                // 0.0099; at a price of 100 the gain is about 0.0003 per coin.
                double gain = ((o.Row._levelUpModel.damage * Worth(o, o.Arm, o.Arm.Level)) / power + 0.33 * o.Row._levelUpModel.blood / wall) / price;
                if (gain > bestGain)
                    (best, bestGain, bestPrice) = (o, gain, price);
            }
            // Nobody is left who is below his highest level, affordable and improved by it.
            if (best == null)
                break;
            Pay(bestPrice, 0);
            best.Level++;
            heroLevels++;
        }
    }

    /// <summary>
    /// Does not look whether the purse suffices; callers compare the price first.
    /// </summary>
    void Pay(double coins, double scrap)
    {
        Coins -= coins;
        SpentCoins += coins;
        Scrap -= scrap;
        SpentScrap += scrap;
    }

    /// <summary>
    /// Price of the step from this level to the next, 7% more each time, less the perk's
    /// percentage. With goldLvUp 100, level 1 costs 100 and level 11 costs 196, or 177 with 10%
    /// off.
    /// </summary>
    double Price(Owned o, int level)
    {
        double p = Math.Pow(1.0700000524520874, level - 1) * o.Row.goldLvUp;
        return Math.Floor(p - p * Perk("HeroCostUpgrade") / 100);
    }

    /// <summary>A better hero on the bench is trained first; he joins when he has nearly caught up.</summary>
    void Enlist()
    {
        // Each round brings in one hero or ends. Levels bought for a hero who falls short of the
        // goal are kept, and the next call goes on from there.
        while (true)
        {
            var weakest = Squad.MinBy(Potential)!;
            var fresh = Heroes.Where(h => !Squad.Contains(h)).OrderByDescending(Potential).FirstOrDefault();
            // With a free place anyone on the bench will do; in a full squad he must have 10% more
            // Potential than the weakest.
            if (fresh == null || Squad.Count >= 4 && Potential(fresh) < Potential(weakest) * 1.1)
                return;
            // Five levels behind is near enough: with the weakest at 40 he joins at 35, or at his
            // own highest level if that is lower.
            int goal = Math.Min(fresh.Row.maxLevel, weakest.Level - 5);
            while (fresh.Level < goal && Price(fresh, fresh.Level) is var price && price <= Coins)
            {
                Pay(price, 0);
                fresh.Level++;
            }
            if (fresh.Level < goal)
                return;
            if (Squad.Count >= 4)
            {
                // The weapons change hands so that the better one stays in the squad. Both remain
                // worn, so Worn needs no update.
                Squad.Remove(weakest);
                (fresh.Arm, weakest.Arm) = (weakest.Arm, fresh.Arm);
            }
            Squad.Add(fresh);
        }
    }

    /// <summary>
    /// Damage gained per level, without regard to the present level, so that a newly found hero is
    /// not judged by being untrained.
    /// </summary>
    static double Potential(Owned o) => o.Row._levelUpModel.damage;

    void Evolve()
    {
        while (true)
        {
            // Cards are shared: a better hero on the bench catches up first.
            double weakest = Squad.Min(o => o.Def.evolutionList[0].damage);
            // Takes the fewest cards per point of base damage: 30 cards for 15 damage (2) go
            // before 20 for 8 (2.5). If that one is too dear the loop ends and the cards are
            // saved, rather than spent on a lesser choice.
            var next = Heroes.Where(o => o.Evolution < o.Def.evolutionList.Count && (Squad.Contains(o) || o.Def.evolutionList[0].damage > weakest * 1.08))
                .MinBy(o => o.Def.evolutionList[o.Evolution].numbCardEvolution / o.Def.evolutionList[0].damage);
            if (next == null || next.Def.evolutionList[next.Evolution].numbCardEvolution > Cards)
                return;
            Cards -= next.Def.evolutionList[next.Evolution].numbCardEvolution;
            next.Evolution++;
        }
    }

    /// <summary>
    /// Highest level at the weapon's evolution, which must be at least 1; beyond the last row the
    /// last one holds.
    /// </summary>
    static int Cap(Arm a) => a.Def.evolutionList[Math.Min(a.Evolution, a.Def.evolutionList.Count) - 1].maxLevel;
    /// <summary>
    /// Scrap returned for a weapon. With lvUpGold 100 and evolution 1, level 1 gives 500 and level
    /// 11 about 1090; each further evolution adds 20% of that.
    /// </summary>
    static double Recycled(Arm a) => (5.0 * a.Def.lvUpGold + 0.3 * (a.Level - 1) * Math.Pow(1.07, a.Level - 1) * a.Def.lvUpGold)
        * (1 + 0.2 * (a.Evolution - 1));
    /// <summary>
    /// Merges equal weapons, then lets heroes choose, then allies, and recycles only at the end, so
    /// that everybody has had a chance at what was laid down.
    /// </summary>
    void Rearm()
    {
        // Three equal ones make the next step, unless somebody would rather wear one of them.
        foreach (var g in Arms.GroupBy(a => (a.Def.itemID, a.Evolution)).Where(g => g.Count() >= 3).ToList())
        {
            // Only unworn copies are used up, and a worn one is preferred as the one to keep, so
            // nobody loses his weapon to a merge.
            var spare = g.Where(a => !a.Worn).ToList();
            var keep = g.FirstOrDefault(a => a.Worn) ?? spare[0];
            spare.Remove(keep);
            if (spare.Count < 2 || keep.Evolution >= keep.Def.evolutionList.Count || Squad.Exists(o => Worth(o, keep, Cap(keep)) > Worth(o, o.Arm, Cap(o.Arm)) * 1.05))
                continue;
            Arms.Remove(spare[0]);
            Arms.Remove(spare[1]);
            keep.Evolution++;
        }
        var dropped = new List<Arm>();
        foreach (var o in Squad.OrderByDescending(Potential))
        {
            // Nobody else needs the share of those whose weapons have all their levels.
            double share = Scrap / Math.Max(1, Squad.Count(other => other == o || other.Arm.Level < Cap(other.Arm))), purse = share + Recycled(o.Arm) * 0.5;
            // Works out the level a weapon would reach for a budget, without spending anything.
            // With lvUpGold 100, level 1 and 250 scrap, steps of 100 and 107 fit and 114 does not,
            // so the answer is 3.
            int Reach(Arm a, double budget)
            {
                int l = a.Level;
                while (l < Cap(a) && (budget -= Math.Floor(Math.Pow(1.07, l - 1) * a.Def.lvUpGold)) >= 0)
                    l++;
                return l;
            }
            // Weapons are compared at the level they could soon have, not the present one. The
            // current weapon gets the hero's share of the scrap; a replacement also gets half of
            // what recycling the old one would return.
            double now = Worth(o, o.Arm, Reach(o.Arm, share));
            var better = Arms.Where(a => !a.Worn).Select(a => (a, v: Worth(o, a, Reach(a, purse)))).OrderByDescending(x => x.v).FirstOrDefault();
            // A further copy of the best weapon in the squad can be bought for gems.
            var model = Squad.Select(s => s.Arm.Def).Where(w => w.gemUnlock <= Gems - 100)
                .Select(w => (w, v: Worth(o, new Arm { Def = w }, Reach(new Arm { Def = w }, purse)))).OrderByDescending(x => x.v).FirstOrDefault();
            // A purchase must beat the present weapon by 25% and the best spare by 10%. Without a
            // spare, better.v is 0 and only the first test counts. The filter above leaves 100
            // gems.
            if (model.w != null && model.v > now * 1.25 && model.v > better.v * 1.1)
            {
                Gems -= model.w.gemUnlock;
                better = (new Arm { Def = model.w }, model.v);
                Arms.Add(better.a);
            }
            if (better.a == null || better.v < now * 1.05)
                continue;
            var old = o.Arm;
            old.Worn = false;
            o.Arm = better.a;
            better.a.Worn = true;
            // Only noted here, since a later hero or an ally may still take it.
            if (Heroes.Count(h => h.Arm == old) == 0)
                dropped.Add(old);
        }
        // Covers the bench as well, whose weapons must not go to allies or be recycled.
        foreach (var h in Heroes)
            h.Arm.Worn = true;
        // Allies take what the heroes have laid down.
        foreach (var f in lineup)
        {
            var best = Arms.Where(a => !a.Worn).MaxBy(a => MateDamage(f, a) * MateRate(f, a));
            if (best == null || MateDamage(f, best) * MateRate(f, best) < 1.1 * MateDamage(f, f.Arm) * MateRate(f, f.Arm))
                continue;
            if (f.Arm != null)
            {
                f.Arm.Worn = false;
                dropped.Add(f.Arm);
            }
            f.Arm = best;
            best.Worn = true;
        }
        // Whatever was picked up again is worn and stays, and weapon 1 is kept. Distinct prevents
        // a double refund for a weapon laid down twice, first by a hero and then by an ally.
        foreach (var old in dropped.Where(a => !a.Worn && a.Def.itemID != 1).Distinct())
        {
            Arms.Remove(old);
            double back = Math.Floor(Recycled(old));
            Scrap += back;
            SpentScrap -= back;
        }
        // Three or more of a kind are left alone, as they can still merge.
        foreach (var a in Arms.Where(a => !a.Worn && a.Level == 1 && a.Def.gameItemType is "Common" && Arms.Count(b => b.Def == a.Def) < 3).ToList())
        {
            Arms.Remove(a);
            Scrap += Math.Floor(Recycled(a));
        }
    }

    /// <summary>
    /// The same greedy choice as in Train, paid in scrap. A hero with 50 damage whose weapon goes
    /// from 3.0 to 3.1 in Worth for 100 scrap gains 50 * 0.1 / 100 = 0.05.
    /// </summary>
    void Forge()
    {
        while (true)
        {
            Owned? best = null;
            double bestGain = 0, bestPrice = 0, power = Power();
            foreach (var o in Squad)
            {
                if (o.Arm.Level >= Cap(o.Arm))
                    continue;
                double price = Math.Floor(Math.Pow(1.0700000524520874, o.Arm.Level - 1) * o.Arm.Def.lvUpGold);
                if (price > Scrap)
                    continue;
                double gain = (o.Row.damage + o.Row._levelUpModel.damage * (o.Level - 1))
                    * (Worth(o, o.Arm, o.Arm.Level + 1) - Worth(o, o.Arm, o.Arm.Level)) / price;
                if (gain > bestGain)
                    (best, bestGain, bestPrice) = (o, gain, price);
            }
            if (best == null)
                break;
            Pay(0, bestPrice);
            best.Arm.Level++;
            armLevels++;
        }
    }

    /// <summary>A VIP token buys a level where scrap no longer does.</summary>
    void UseTokens()
    {
        // The strongest hero's weapon is filled to its cap before the next hero gets a token.
        foreach (var o in Squad.OrderByDescending(Potential))
            while (tokens > 0 && o.Arm.Level < Cap(o.Arm))
            {
                tokens--;
                o.Arm.Level++;
            }
    }

    /// <summary>
    /// Indexed by the number of perks owned: the first costs 500, the fifth 16000. It needs an
    /// entry for every perk in the data, or BuyPerks runs past its end.
    /// </summary>
    static readonly double[] PerkPrice = [500, 1000, 2000, 4000, 16000, 32000, 64000, 250000, 500000, 1e6, 4e6, 8e6, 1.6e7, 6.5e7, 1.3e8, 2.6e8, 1e9, 2e9, 4e9,
        1.6e10, 3.2e10, 6.4e10];
    static readonly string[] Wanted = ["BaseDamage", "AttackSpeed", "HeroCostUpgrade", "Gold"];
    void BuyPerks()
    {
        if (Cleared < 35)
            return;
        BuyGuns();
        while (Perks.Count < data.Perks.Count && Research >= PerkPrice[Perks.Count])
        {
            Research -= PerkPrice[Perks.Count];
            var open = data.Perks.Where(p => !Perks.ContainsKey(p.skillType)).OrderBy(_ => random.Next()).Take(3).ToList();
            // Weapon data and perk names spell this type differently, and the comparison is exact.
            var used = Squad.Select(o => o.Arm.Def.weaponType == "ShotGun" ? "Shotgun" : o.Arm.Def.weaponType).ToHashSet();
            // Of three drawn at random he takes a wanted one, else one for a weapon in the squad,
            // else the first.
            Perks[(open.Find(p => Wanted.Contains(p.skillType)) ?? open.Find(p => used.Contains(p.skillType)) ?? open[0]).skillType] = 1;
        }
        // The rest goes into levels, as long as it does not delay the next perk for long.
        while (true)
        {
            // While perks are still to be had, a level may cost a quarter of the research left:
            // 250 of 1000, then 187 of 750. Wanted perks are ranked at half price, so one at 300
            // goes before another at 200.
            double budget = Perks.Count < data.Perks.Count ? Research * 0.25 : Research;
            var up = Perks.Select(p => (p.Key, p.Value, def: data.Perks.Find(d => d.skillType == p.Key)!)).Where(p => p.Value < p.def.maxLevel)
                .Select(p => (p.Key, price: UpPrice(p.def, p.Value))).Where(p => p.price <= budget).OrderBy(p => p.price / (Wanted.Contains(p.Key) ? 2 : 1))
                    .FirstOrDefault();
            if (up.Key == null)
                return;
            Research -= up.price;
            Perks[up.Key]++;
        }
    }

    /// <summary>The castle's guns get what is small beside the perks.</summary>
    void BuyGuns()
    {
        for (int i = 0; i < Guns.Length; i++)
        {
            var c = data.Cannons[i];
            if (Guns[i] == 0 && Cleared >= c.levelUnLock && c.unlockResearchPoint <= Research && c.unlockCoins <= Coins * 0.5)
            {
                Research -= c.unlockResearchPoint;
                Pay(c.unlockCoins, 0);
                Guns[i] = 1;
            }
            // A level may take 3% of the research, so a price of 300 waits for 10000.
            while (Guns[i] > 0 && c.Price(Guns[i]) <= Research * 0.03)
            {
                Research -= Math.Floor(c.Price(Guns[i]));
                Guns[i]++;
            }
        }
    }

    /// <summary>
    /// Cost of the step up from level l. At level 4 with a base of 10, G1 asks 4 * 5 / 2 * 10 =
    /// 100, G2 about 12, and the others, which double each time, 80.
    /// </summary>
    static double UpPrice(Perk p, int l) => p.upgradeType switch
    {
        "G1" => l * (double)p.reSearchPointUpgrade * (l + 1) * 0.5,
        "G2" => Math.Pow(1.07, l - 1)
        * p.reSearchPointUpgrade,
        _ => Math.Pow(2, l - 1) * p.reSearchPointUpgrade
    };

    void OpenCases()
    {
        var trunk = data.Boxes[Cleared >= 140 ? 8 : 4];
        // Packs of five come first, then single boxes once past stage 60; both leave 250 gems in
        // hand.
        while (Gems >= trunk.x5Gem + 250)
        {
            Gems -= trunk.x5Gem;
            for (int i = 0; i < 5; i++)
                Open(trunk);
        }
        while (Cleared > 60 && Gems >= trunk.x1Gem + 250)
        {
            Gems -= trunk.x1Gem;
            Open(trunk);
        }
        for (int id = 1; id < keys.Length; id++)
            while (keys[id] > 0)
            {
                keys[id]--;
                Open(data.Boxes[id]);
            }
    }

    /// <summary>
    /// Draws a tier, then an item from its list. Each rarer tier gains chance with every draw that
    /// misses it, mostly at the expense of the normal one.
    /// </summary>
    void Open(Box b)
    {
        if (!pity.TryGetValue(b.id, out var k))
            pity[b.id] = k = new int[3];
        float a = b.increasesuperHardRate * k[2], h = b.increaseHardRare * k[1], d = b.normalRare - a - h, m = b.mediumRare, hard = b.hardRare,
            r = b.increaseMediumRare * k[0];
        // The bonuses have used up the normal rate. The excess comes off the medium rate, then off
        // the hard one: with -5 left over, a medium rate of 20 becomes 15.
        if (d < 0)
        {
            m += d;
            if (m < 0)
            {
                hard += m;
                m = 0;
            }
            r = 0;
        }
        // Cuts each bonus so that base rate and bonus together stay within the tier's maximum.
        float rm = m + r > b.maxMediumRare ? b.maxMediumRare - m : r, rh = hard + h > b.MaxHardRare ? b.MaxHardRare - hard : h, rs = b.superHardRate
            + a > b.MaxsuperHardRate ? b.MaxsuperHardRate - b.superHardRate : a;
        float em = m + rm, eh = hard + rh, es = b.superHardRate + rs;
        int tier;
        // The normal tier is decided first, the others in proportion to their rates: with 20, 8
        // and 2, tier 2 has 20 of 30, and after that tier 3 has 8 of 10.
        if (random.NextDouble() <= (b.normalRare - rm - rh - rs) / 100)
            tier = 1;
        else if (random.NextDouble() <= em / (em + eh + es))
            tier = 2;
        else
            tier = random.NextDouble() <= eh / (eh + es) ? 3 : 4;
        if (b.id is 3 or 11)
            goldCases++;
        // Counter i belongs to tier i + 2, so a normal draw raises all three.
        for (int i = 0; i < 3; i++)
            k[i] = tier == i + 2 ? 0 : k[i] + 1;
        var list = tier switch
        {
            1 => b.listItemsNormal,
            2 => b.listItemsMedium,
            3 => b.listItemsHard,
            _ => b.listItemsSuperHard
        };
        // The list must not be empty. With 30 entries, the first ten come up 4 times in 100 and
        // the rest 3 times.
        var item = list[random.Next(100) % list.Count];
        if (item.items.bonusItemTypes == "MainHero")
            Cards += item.numb;   // by key only heroes that are owned come out
        else
            Grant(item.items.bonusItemTypes, item.items.bonusItemTypes == "ItemWeapon" && item.items.itemID > 11 && Cleared < 60 ? 6 : item.items.itemID,
                item.numb);
    }
}
