using Grimhold.Content;

namespace Grimhold.Tools;


public class Arm
{
    public required Weapon Def; public int Level = 1, Evolution = 1; public bool Worn;
}
public class Owned
{
    public required Hero Def; public int Level = 1, Evolution = 1; public required Arm Arm; public Step Row => Def.evolutionList[Evolution - 1];
}

public class Piece
{
    public required Weapon Def; public int Level = 1; public Owned? By;
}     // armour or artifact
public class Friend
{
    public required Hero Def; public int Level = 1, Evolution = 1; public Arm? Arm; public Step Row => Def.evolutionList[Evolution - 1];
}
public class Pet
{
    public required Hero Def; public int Level = 1, Evolution = 1; public Step Row => Def.evolutionList[Evolution - 1];
}

/// <summary>A sensible free player: spends what was earned, replays earlier stages only when stuck.</summary>
public class Player
{
    public double Coins, Scrap, Research; int gems; public int EarnedGems;
    public int Gems
    {
        get => gems; set
        {
            if (value > gems)
                EarnedGems += value - gems;
            gems = value;
        }
    }
    public int Cards, Castle = 1, Battles, StarBonus;
    public readonly List<Owned> Heroes = []; public List<Owned> Squad = []; public readonly List<Arm> Arms = [];
    public readonly Dictionary<string, int> Perks = [];
    public readonly List<Piece> Pieces = []; public readonly List<Friend> Friends = []; public readonly List<Pet> Pets = []; public readonly int[] Guns;
    readonly Dictionary<int, int> materials = []; readonly HashSet<int> recipes = []; List<Friend> lineup = []; public IReadOnlyList<Friend> Lineup => lineup;
    int loginDay, starSteps, heroLevels, armLevels, goldCases, tokens; readonly int[] questStep;
    public readonly int[] Stars = new int[331];
    public double EarnedCoins, EarnedScrap, SpentCoins, SpentScrap;
    readonly Data data; readonly Random random; readonly int[] keys = new int[20]; readonly Dictionary<int, int[]> pity = [];
    public float Taps, Clock; public double Backing = 1; public float Care = 1; int misses; public int Cleared;
    public const int BattlesPerDay = 12;

    public Player(Data data, int seed, int firstHero = 1)
    {
        (this.data, random) = (data, new Random(seed));
        (Coins, Gems) = (data.Config.initialCoins, data.Config.initialDiamond);
        Guns = new int[data.Cannons.Count];
        questStep = new int[data.Story.Count];
        keys[1] = 1;
        Join(firstHero);
    }
    void Item(int id)
    {
        if (data.Weapons.TryGetValue(id, out var w))
            Arms.Add(new Arm { Def = w });
        else if (data.Gear.TryGetValue(id, out var g))
            Pieces.Add(new Piece { Def = g });
    }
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
        if (Squad.Count < 4)
            Squad.Add(Heroes[^1]);
    }
    public int Seed => random.Next();

    // ---- stats, by the game's formulas
    double Perk(string type)
    {
        if (!Perks.TryGetValue(type, out int level))
            return 0;
        var p = data.Perks.Find(p => p.skillType == type)!;
        return p.percentUp + p.percentUpUpgrade * (level - 1);
    }
    static float Liking(Hero h, Weapon w)
    {
        string wanted = w.weaponType switch
        {
            "Pistol" => "WeaponPisol",
            "Smg" => "WeaponSMG",
            "Sniper" => "WeaponSniper",
            "ShotGun" => "WeaponShotGun",
            "Missile" => "WeaponMissile",
            "Assault" => "WeaponAssault",
            _ => "WeaponScifi"
        };
        return h.listPassive.FirstOrDefault(p => p.AdditionEffect.Type == wanted)?.AdditionEffect.AValue1 ?? 0;
    }
    double ArmDamage(Hero h, Arm a, int level)
    {
        var r = a.Def.evolutionList[Math.Min(a.Evolution, a.Def.evolutionList.Count) - 1];
        double d = r.damage
        + r._levelUpModel.damage * (level - 1);
        d += d * Liking(h, a.Def) / 100;
        return d + d
        * Perk(a.Def.weaponType == "ShotGun" ? "Shotgun" : a.Def.weaponType) / 100;
    }
    double ArmRate(Hero h, Arm a)
    {
        double r = a.Def.evolutionList[0].atkRate;
        return Math.Min(a.Def.maxAtkRate, r + r * Liking(h, a.Def) / 100);
    }
    public double HitDamage(Owned o, int level) => (o.Row.damage + o.Row._levelUpModel.damage * (level - 1)) * (1 + Perk("BaseDamage") / 100)
        * (1 + ArmDamage(o.Def, o.Arm, o.Arm.Level) / 100);
    double Rate(Owned o) => Math.Min(12, o.Row.atkRate + ArmRate(o.Def, o.Arm)) * (1 + Perk("AttackSpeed") / 100);
    public double Blood(Owned o) => o.Row.blood + o.Row._levelUpModel.blood * (o.Level - 1);
    // What a weapon is worth beyond its steady fire: crowds, crits, strong skill hits. From the `kinds` command.
    static double Crowd(Weapon w) => w.weaponType switch { "Smg" => 0.73, "ShotGun" => 2.05, "Sniper" => 1.9, "Missile" => 2.38, "Scifi" => 1.47, _ => 1 };
    double Worth(Owned o, Arm a, int level)
    {
        double rate = Math.Min(12, o.Row.atkRate + ArmRate(o.Def, a)), cycle = a.Def.numbBullet > 0 ? a.Def.numbBullet / rate + a.Def.reloadTime : 0;
        return (1 + ArmDamage(o.Def, a, level) / 100) * (cycle > 0 ? a.Def.numbBullet / cycle : rate) * Crowd(a.Def);
    }
    public double Power() => Squad.Sum(o => (o.Row.damage + o.Row._levelUpModel.damage * (o.Level - 1)) * Worth(o, o.Arm, o.Arm.Level))
        * (1 + Perk("BaseDamage") / 100) * (1 + Perk("AttackSpeed") / 100);

    // What armour, artifact and pet add to a hero: damage, speed, HP, armour, crit in percent; flat armour, crit chance, range, healing.
    record struct Extra(double Damage, double Rate, double Blood, double ArmorPercent, double CritPercent, double Armor, double Crit, double Range,
        double Regain, double PetDamage, double PetRate, double PetBlood, float Bite);
    static double At(float start, float growth, int level) => start + growth * (level - 1);
    static Extra Of(Piece p) => new(At(p.Def.inreaseDamage, p.Def.lvUpInCreaseDamage, p.Level),
        At(p.Def.atkRateBulfPecent, p.Def.lvUpAtkRateBulfPecent, p.Level), At(p.Def.bloodBulfPecent, p.Def.lvUpBloodBulfPecent, p.Level), 0,
        At(p.Def.critBufPecent, p.Def.lvUpCritBufPecent, p.Level), At(p.Def.armorBulf, p.Def.lvUpArmorBulf, p.Level), At(p.Def.crit, p.Def.lvUpCrit, p.Level),
            At(p.Def.atkRange, p.Def.lvUpAtkRange, p.Level), At(p.Def.regainBulf, p.Def.lvUpRegainBulf, p.Level), 0, 0, 0, 0);
    static double Value(Piece p)
    {
        var x = Of(p);
        return x.Damage + x.Rate + x.CritPercent * 0.5 + x.Crit + x.Blood * 0.5 + x.Armor * 0.25 + x.Range * 2
        + x.Regain * 0.2;
    }
    static Extra Of(Pet p)
    {
        var s = p.Def.skillList[0];
        double m = p.Evolution == 1 ? 1 : (p.Evolution - 1) * 1.5;
        return new(0, 0, 0, m * At(s.armorBulf, s.lvUpArmorBulf, p.Level), 0, 0, 0, 0, 0, m * At(s.inreaseDamage, s.lvUpInCreaseDamage, p.Level), m
            * At(s.atkRate, s.lvUpAtkRate, p.Level), m * At(s.bloodBulf, s.lvUpBloodBulf, p.Level), p.Row.atkRate);
    }
    static Extra Add(Extra a, Extra b, double k) => new(a.Damage + k * b.Damage, a.Rate + k * b.Rate, a.Blood + k * b.Blood, a.ArmorPercent + k * b.ArmorPercent,
        a.CritPercent + k * b.CritPercent, a.Armor + k * b.Armor, a.Crit + k * b.Crit, a.Range + k * b.Range, a.Regain + k * b.Regain,
        a.PetDamage + k * b.PetDamage, a.PetRate + k * b.PetRate, a.PetBlood + k * b.PetBlood, a.Bite + (float)k * b.Bite);
    Extra Extras(Owned o)
    {
        var sum = new Extra();
        foreach (var p in Pieces)
            if (p.By == o)
                sum = Add(sum, Of(p), Backing);
        int i = Squad.IndexOf(o);
        if (i >= 0 && i < Pets.Count)
            sum = Add(sum, Of(Pets[i]), Backing);
        return sum;
    }
    public double FullBlood(Owned o)
    {
        var x = Extras(o);
        return Blood(o) * (1 + x.Blood / 100) * (1 + x.PetBlood / 100);
    }

    public static int SkillLevel(int index) => 1 + index / 12;
    public List<Fighter> Team(int index) => [.. Squad.Select(o => (o, x: Extras(o))).Select(t => new Fighter
    {
        Id = t.o.Def.charID, Evolution = t.o.Evolution, Damage = HitDamage(t.o, t.o.Level) * (1 + t.x.Damage / 100) * (1 + t.x.PetDamage / 100),
        Rate = (float)(Math.Min(12, (t.o.Row.atkRate + ArmRate(t.o.Def, t.o.Arm)) * (1 + t.x.Rate / 100)) * (1 + (Perk("AttackSpeed") + t.x.PetRate) / 100)),
        CritRate = (float)((t.o.Row.critRate + t.o.Arm.Def.crit + t.x.Crit) * (1 + t.x.CritPercent / 100)),
            Crit = (float)(t.o.Row.crit * (1 + t.x.CritPercent / 100)),
        Range = t.o.Row.atkRange + t.o.Arm.Def.atkRange + (float)t.x.Range, KnockBack = t.o.Arm.Def.fallBack, Slow = t.o.Arm.Def.slow,
            SlowTime = t.o.Arm.Def.slowDuaration, Reload = t.o.Arm.Def.reloadTime,
        Magazine = t.o.Arm.Def.numbBullet, Aoe = t.o.Arm.Def.bulletModel.rangeAoe, Pierce = t.o.Arm.Def.bulletModel.numbTarget,
            Bullet = t.o.Arm.Def.bulletModel.bulletType,
        Blood = Blood(t.o) * (1 + t.x.Blood / 100) * (1 + t.x.PetBlood / 100),
            Armor = (t.o.Row.armor + t.o.Row._levelUpModel.armor * (t.o.Level - 1) + t.x.Armor) * (1 + t.x.ArmorPercent / 100), Regain = t.o.Row.regain
            + (float)t.x.Regain,
        Skills = [.. t.o.Def.skillList.Where(s => s.characterEvolution <= t.o.Evolution).Select(s => (s, Math.Min(s.maxLevel, SkillLevel(index))))],
    })];

    double MateDamage(Friend f, Arm? arm) => (f.Row.damage + f.Row._levelUpModel.damage * (f.Level - 1)) * (1 + Perk("BaseDamage") / 100)
        * (1 + (arm == null ? 0 : ArmDamage(f.Def, arm, arm.Level)) / 100) * (1 + f.Row.critRate * f.Row.crit / 1e4);
    double MateRate(Friend f, Arm? arm) => Math.Min(8, f.Row.atkRate + (arm == null ? 0 : ArmRate(f.Def, arm))) * (1 + Perk("AttackSpeed") / 100);
    public Company Company()
    {
        double guns(int id) => data.Cannons[id - 1].evolutionList[0] is var r ? (r.damage + r._levelUpModel.damage * (Guns[id - 1] - 1)) * Backing : 0;
        float blessing = lineup.Any(f => f.Def.charID == 9) ? (float)(20 * Backing) : 0;
        return new Company
        {
            Allies = [.. lineup.Select(f => new Mate { Id = f.Def.charID, Damage = MateDamage(f, f.Arm) * Backing, Rate = (float)MateRate(f, f.Arm),
                Range = f.Row.atkRange + (f.Arm?.Def.atkRange ?? 0), Skill = f.Def.skillList[0].characterEvolution <= f.Evolution ? f.Def.skillList[0]
                : null })],
            Bites = [.. Enumerable.Range(0, 4).Select(i => i < Squad.Count && i < Pets.Count ? Pets[i].Row.atkRate * (float)Backing : 0)],
            Guns = [.. data.Cannons.Where(c => c.id < 5 && Guns[c.id - 1] > 0)
                .Select(c => new Gun(c.id, guns(c.id), c.evolutionList[0].atkRate, c.evolutionList[0].slow, c.evolutionList[0].effectDuration, c.bulletModel.rangeAoe))],
            Barrier = Guns[4] > 0 ? guns(5) / 100 : 0,
            TeamDamage = blessing,
            TeamRate = blessing,
        };
    }

    // By how much allies, pets, guns, armour and artifacts multiply the squad's damage and the wall's health.
    public (double damage, double blood) Support()
    {
        double keep = Backing;
        (double dps, double blood) Sum()
        {
            var team = Team(Math.Max(1, Cleared));
            var c = Company();
            double squad = team.Sum(f => f.Dps);
            return (team.Select((f, i) => f.Damage * (f.Rate * (1 + c.TeamRate / 100) + c.Bites[i])).Sum() * (1 + c.TeamDamage / 100)
                + c.Allies.Sum(m => m.Damage * m.Rate) + c.Guns.Sum(g => g.Share / 100 * g.Rate * squad),
                team.Sum(f => f.Blood) * (1 + team.Sum(f => f.Armor) * 0.005));
        }
        Backing = 1;
        var with = Sum();
        Backing = 0;
        var without = Sum();
        Backing = keep;
        return (with.dps / without.dps, with.blood / without.blood);
    }
    public Outcome Fight(StageLayout level, float hpScale = 1, int? seed = null) =>
        new Battle(data, level, Team(level.Index), data.Castle.listLevelUp[Castle - 1], new Random(seed ?? random.Next()), Company(), hpScale)
        {
            TapsPerSecond = Taps,
            Tutorial = seed == null && level is { zoneId: 1, id: 3 },
            Diligence = Care
        }.Run();

    // ---- after a battle
    public static int StarsOf(float health) => health >= 0.9f ? 3 : health > 0.6f ? 2 : 1;
    public void Earn(StageLayout level, Outcome o)
    {
        int n = level.Index;
        Battles++;
        double coins = o.Coins * (1 + Perk("Gold") / 100);
        Gain(coins, 0);
        if (o.Won)
        {
            double first = Math.Floor(Math.Pow(1.06, n - 1) * 200);
            int stars = StarsOf(o.Health);
            Gain(0, Math.Floor(Math.Max(first / 10, 50)));
            bool firstWin = Stars[n] == 0;
            if (stars > Stars[n])
            {
                Gems += stars * 2 - 1;
                if (stars == 3)
                    Gain(0, first);
                Stars[n] = stars;
            }
            if (firstWin)
                FirstWin(level, coins);
            foreach (var d in level.listBonusMaterial)
                if (random.NextDouble() * 100 < d.materialRate)
                    materials[d.materialId] = materials.GetValueOrDefault(d.materialId) + random.Next(d.minNumbMaterial, d.maxNumbMaterial + 1);
            foreach (var d in level.listBonusRecipe)
                if (random.NextDouble() * 100 < d.recipeRate)
                    recipes.Add(d.recipeID);
        }
        if (Battles % BattlesPerDay == 0)
            Day();
    }
    void Gain(double coins, double scrap)
    {
        Coins += coins;
        EarnedCoins += coins;
        Scrap += scrap;
        EarnedScrap += scrap;
    }
    void FirstWin(StageLayout level, double coins)
    {
        int n = level.Index;
        Cleared = n;
        if (level.treasureKey > 0)
            keys[level.treasureKey]++;
        if (level.itemID > 0)
            Item(level.itemID);
        Join(level.heroID);
        if (n == 4)
            Arms.Add(new Arm { Def = data.Weapons[5] });
        if (n == 10)
            Join(Heroes[0].Def.charID == 1 ? 2 : 1);
        if (n is 30 or 35)
            Research += 500;
        // The mystery gift.
        if (n % 5 == 0)
        {
            if (random.NextDouble() >= 0.2 + 0.2 * misses)
            {
                misses++;
                return;
            }
            misses = 0;
            double kind = n <= 14 ? 0 : random.NextDouble(), v = random.NextDouble();
            if (kind < 0.2)
                if (n < 30)
                {
                    if (v < 0.3)
                        Gain(Math.Floor(coins * 1.5), 0);
                    else if (v < 0.6)
                        Gems += 20;
                    else
                        Gain(0, Math.Floor(Math.Pow(1.06, n - 1) * 240));
                }
                else
                {
                    if (v < 0.2)
                        Gain(Math.Floor(coins * 1.5), 0);
                    else if (v < 0.5)
                        Gems += 20;
                    else if (v < 0.8)
                        Gain(0, Math.Floor(Math.Pow(1.06, n - 1) * 240));
                    else
                        Research += n * 100;
                }
            else if (kind < 0.4)
            {
                if (n < 31 || v > 0.5)
                    keys[n < 31 || n >= 120 && v > 0.75 ? 5 : 4]++;
                else
                    Cards += n < 60 ? 1 : n < 180 ? 2 : n < 240 ? 3 : 4;
            }
            else if (kind < 0.6)
                keys[n < 16 ? 1 : n < 30 ? 2 : 3] += n >= 150 ? 2 : 1;
            else if (kind < 0.8)
                Arms.Add(new Arm
                {
                    Def = data.Weapons[random.Next(n < 31 ? 1 : 4, n < 61 ? 9 : n < 91 ? 13 : n < 121 ? 15 : n < 151 ? 18 : n < 241 ? 20
                    : 22)]
                });
        }
        int total = Stars.Sum();
        while ((n > 35 || Battles > 2 * BattlesPerDay) && StarBonus < data.StarBonus.Count && total >= data.StarBonus[StarBonus].star)
            Grant(data.StarBonus[StarBonus++].listbonusItem);
        while (starSteps < data.StarLadder.Count && total >= data.StarLadder[starSteps].star)
            Grant(data.StarLadder[starSteps++].listbonusItem);
        for (int q = 0; q < data.Story.Count; q++)
            while (questStep[q] < data.Story[q].listQuestType.Count && data.Story[q].listQuestType[questStep[q]] is var s && Done(s))
            {
                foreach (var r in s.RewardItems)
                    Grant(r.items.bonusItemTypes, r.items.itemID, r.numb);
                questStep[q]++;
            }
    }
    bool Done(QuestStep s) => s.questType switch
    {
        "CompleteStage" => Cleared + 1 >= s.TargetID,
        "Gather" => (s.TargetID switch { 0 => Heroes.Count, 1 => Friends.Count, _ => Stars.Sum() }) >= s.RequestValue1,
        "Upgrade" => (s.TargetID switch { 0 => heroLevels, 2 => armLevels, _ => Castle - 1 }) >= s.RequestValue1,
        "Evovle" => Heroes.Sum(h => h.Evolution - 1) >= s.RequestValue1,
        "Developement" => Heroes.Count(h => h.Evolution >= s.RequestValue2) >= s.RequestValue1,
        "Chest" => goldCases >= s.RequestValue1,
        "LuckySpin" => Battles / BattlesPerDay * 2 >= s.RequestValue1,
        _ => false,
    };
    void Grant(List<Prize> list)
    {
        foreach (var p in list)
            Grant(p.bonusItemTypes, (int)p.bonusValue,
        p.bonusItemTypes is "Coins" or "Gem" or "Scrap" or "ResearchPoint" or "HolyBalm" ? p.bonusValue * Math.Max(1, p.numbBonus) : Math.Max(1, p.numbBonus));
    }
    void Grant(string kind, int id, long count)
    {
        switch (kind)
        {
            case "Coins":
                Gain(count, 0);
                return;
            case "Scrap":
                Gain(0, count);
                return;
            case "Gem":
                Gems += (int)count;
                return;
            case "ResearchPoint":
                Research += count;
                return;
            case "HolyBalm":
                tokens += (int)count;
                return;
            case "Treasure":
                keys[id] += (int)count;
                return;
            case "Recipe":
                recipes.Add(id);
                return;
            case "Material":
                materials[id] = materials.GetValueOrDefault(id) + (int)count;
                return;
            case "MainHero":
                if (Heroes.Any(h => h.Def.charID == id))
                    Cards += (int)count;
                else if (Cleared >= 10)
                    Join(id);
                return;
        }
        for (int i = 0; i < count; i++)
            if (kind == "AllyHero")
                Friends.Add(new Friend { Def = data.Allies[id] });
            else if (kind == "Pet")
                Pets.Add(new Pet { Def = data.Pets[id] });
            else if (kind.StartsWith("Item"))
                Item(id);
    }
    void Day()
    {
        keys[11] += 3;   // three of the five daily chests
        if (Cleared >= 20)
            Gems += 20;   // boss hunt, daily events, endless prizes
        if (loginDay < data.Calendar.Count)
            foreach (var g in data.Calendar[loginDay++].listBonusItem)
                Grant(g.bonusItemTypes, g.itemID, g.numbItems);
        foreach (var c in data.Cities)
            if (Cleared >= c.id * 30)
            {
                double minutes = 240 * (100 + Perk("CityTax")) / 100;
                Gain(minutes * c.bonusCoinsPerMinutes, minutes * c.bonusScrapPerMinutes);
                Research += minutes * c.bonusResearchPoinPerMinutes;
            }
    }

    // ---- spending
    // Levels after every battle; cases, evolutions, weapons, perks and the castle only when there is a reason to go home.
    public void Spend(bool all)
    {
        if (all || Keen)
            Home();
        Enlist();
        Train();
    }
    public bool Keen;
    public Action<StageLayout>? Fielded;   // called before every try at a new stage
    void Home()
    {
        OpenCases();
        Evolve();
        BuyPerks();
        while (Castle < data.Castle.listLevelUp.Count)
        {
            var next = data.Castle.listLevelUp[Castle];
            double price = Castle == 1 ? 0 : next.coinUpgrade;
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
        foreach (int id in recipes.ToList())
        {
            var c = data.Crafts[id];
            int missing = c.listCraftItems.Sum(p => Math.Max(0, p.numbItem - materials.GetValueOrDefault(p.itemId)));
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
    // Allies: the strongest stand in the castle's slots; spare ones of their kind raise them.
    void Muster()
    {
        foreach (var g in Friends.GroupBy(f => (f.Def.charID, f.Evolution)).Where(g => g.Count() >= 3).ToList())
        {
            var keep = g.OrderByDescending(f => f.Level).First();
            if (keep.Evolution >= keep.Def.evolutionList.Count || keep.Def.evolutionList[keep.Evolution].goldEvolution > Coins * 0.2)
                continue;
            foreach (var spare in g.Where(f => f != keep).Take(2).ToList())
            {
                if (spare.Arm != null)
                    spare.Arm.Worn = false;
                Friends.Remove(spare);
                lineup.Remove(spare);
            }
            Pay(keep.Def.evolutionList[keep.Evolution].goldEvolution, 0);
            keep.Evolution++;
        }
        var next = Friends.OrderByDescending(f => (f.Def.charID == 9 ? 100 : 1) * f.Row._levelUpModel.damage * f.Row.maxLevel).DistinctBy(f => f.Def.charID)
            .Take(data.Castle.listLevelUp[Castle - 1].slot).ToList();
        foreach (var gone in lineup.Except(next))
            if (gone.Arm != null)
            {
                gone.Arm.Worn = false;
                gone.Arm = null;
            }
        lineup = next;
        foreach (var f in lineup)
            while (f.Level < f.Row.maxLevel && f.Level * (double)f.Row.goldLvUp + f.Level / 10 * 1000 is var price && price <= Coins * 0.02)
            {
                Pay(price, 0);
                f.Level++;
            }
        foreach (var g in Pets.GroupBy(p => p.Evolution).Where(g => g.Key < 5 && g.Count() >= (Pets.Count > 6 ? 3 : 99)).ToList())
        {
            var keep = g.First();
            foreach (var spare in g.Skip(1).Take(2).ToList())
                Pets.Remove(spare);
            keep.Evolution++;
        }
        Pets.Sort((a, b) => b.Evolution != a.Evolution ? b.Evolution - a.Evolution : a.Def.charID - b.Def.charID);
        foreach (var p in Pets.Take(4))
            while (p.Level < p.Row.maxLevel && Gems > 400 + p.Row.gemLvUp)
            {
                Gems -= p.Row.gemLvUp;
                p.Level++;
            }
    }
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
            double bestGain = 0, bestPrice = 0, power = Power(), wall = Squad.Sum(Blood);
            foreach (var o in Squad)
            {
                if (o.Level >= o.Row.maxLevel)
                    continue;
                double price = Price(o, o.Level);
                if (price > Coins)
                    continue;
                double gain = ((o.Row._levelUpModel.damage * Worth(o, o.Arm, o.Arm.Level)) / power + 0.33 * o.Row._levelUpModel.blood / wall) / price;
                if (gain > bestGain)
                    (best, bestGain, bestPrice) = (o, gain, price);
            }
            if (best == null)
                break;
            Pay(bestPrice, 0);
            best.Level++;
            heroLevels++;
        }
    }
    void Pay(double coins, double scrap)
    {
        Coins -= coins;
        SpentCoins += coins;
        Scrap -= scrap;
        SpentScrap += scrap;
    }
    double Price(Owned o, int level)
    {
        double p = Math.Pow(1.0700000524520874, level - 1) * o.Row.goldLvUp;
        return Math.Floor(p - p * Perk("HeroCostUpgrade") / 100);
    }

    // A better hero on the bench is trained first; he joins when he has nearly caught up.
    void Enlist()
    {
        while (true)
        {
            var weakest = Squad.MinBy(Potential)!;
            var fresh = Heroes.Where(h => !Squad.Contains(h)).OrderByDescending(Potential).FirstOrDefault();
            if (fresh == null || Squad.Count >= 4 && Potential(fresh) < Potential(weakest) * 1.1)
                return;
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
                Squad.Remove(weakest);
                (fresh.Arm, weakest.Arm) = (weakest.Arm, fresh.Arm);
            }
            Squad.Add(fresh);
        }
    }
    static double Potential(Owned o) => o.Row._levelUpModel.damage;

    void Evolve()
    {
        while (true)
        {
            // Cards are shared: a better hero on the bench catches up first.
            double weakest = Squad.Min(o => o.Def.evolutionList[0].damage);
            var next = Heroes.Where(o => o.Evolution < o.Def.evolutionList.Count && (Squad.Contains(o) || o.Def.evolutionList[0].damage > weakest * 1.08))
                .MinBy(o => o.Def.evolutionList[o.Evolution].numbCardEvolution / o.Def.evolutionList[0].damage);
            if (next == null || next.Def.evolutionList[next.Evolution].numbCardEvolution > Cards)
                return;
            Cards -= next.Def.evolutionList[next.Evolution].numbCardEvolution;
            next.Evolution++;
        }
    }

    static int Cap(Arm a) => a.Def.evolutionList[Math.Min(a.Evolution, a.Def.evolutionList.Count) - 1].maxLevel;
    static double Recycled(Arm a) => (5.0 * a.Def.lvUpGold + 0.3 * (a.Level - 1) * Math.Pow(1.07, a.Level - 1) * a.Def.lvUpGold)
        * (1 + 0.2 * (a.Evolution - 1));
    void Rearm()
    {
        // Three equal ones make the next step.
        foreach (var g in Arms.GroupBy(a => (a.Def.itemID, a.Evolution)).Where(g => g.Count() >= 3).ToList())
        {
            var spare = g.Where(a => !a.Worn).ToList();
            var keep = g.FirstOrDefault(a => a.Worn) ?? spare[0];
            spare.Remove(keep);
            if (spare.Count < 2 || keep.Evolution >= keep.Def.evolutionList.Count)
                continue;
            Arms.Remove(spare[0]);
            Arms.Remove(spare[1]);
            keep.Evolution++;
        }
        var dropped = new List<Arm>();
        foreach (var o in Squad.OrderByDescending(Potential))
        {
            double purse = Scrap / Squad.Count + Recycled(o.Arm) * 0.5;
            int Reach(Arm a, double budget)
            {
                int l = a.Level;
                while (l < Cap(a) && (budget -= Math.Floor(Math.Pow(1.07, l - 1) * a.Def.lvUpGold)) >= 0)
                    l++;
                return l;
            }
            double now = Worth(o, o.Arm, Reach(o.Arm, Scrap / Squad.Count));
            var better = Arms.Where(a => !a.Worn).Select(a => (a, v: Worth(o, a, Reach(a, purse)))).OrderByDescending(x => x.v).FirstOrDefault();
            // A further copy of the best weapon in the squad can be bought for gems.
            var model = Squad.Select(s => s.Arm.Def).Where(w => w.gemUnlock <= Gems - 100)
                .Select(w => (w, v: Worth(o, new Arm { Def = w }, Reach(new Arm { Def = w }, purse)))).OrderByDescending(x => x.v).FirstOrDefault();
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
            if (Heroes.Count(h => h.Arm == old) == 0)
                dropped.Add(old);
        }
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
        foreach (var old in dropped.Where(a => !a.Worn && a.Def.itemID != 1).Distinct())
        {
            Arms.Remove(old);
            double back = Math.Floor(Recycled(old));
            Scrap += back;
            SpentScrap -= back;
        }
        foreach (var a in Arms.Where(a => !a.Worn && a.Level == 1 && a.Def.gameItemType is "Common" && Arms.Count(b => b.Def == a.Def) < 3).ToList())
        {
            Arms.Remove(a);
            Scrap += Math.Floor(Recycled(a));
        }
    }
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

    // A VIP token buys a level where scrap no longer does.
    void UseTokens()
    {
        foreach (var o in Squad.OrderByDescending(Potential))
            while (tokens > 0 && o.Arm.Level < Cap(o.Arm))
            {
                tokens--;
                o.Arm.Level++;
            }
    }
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
            var used = Squad.Select(o => o.Arm.Def.weaponType == "ShotGun" ? "Shotgun" : o.Arm.Def.weaponType).ToHashSet();
            Perks[(open.Find(p => Wanted.Contains(p.skillType)) ?? open.Find(p => used.Contains(p.skillType)) ?? open[0]).skillType] = 1;
        }
        // The rest goes into levels, as long as it does not delay the next perk for long.
        while (true)
        {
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
    // The castle's guns get what is small beside the perks.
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
            while (Guns[i] > 0 && c.Price(Guns[i]) <= Research * 0.03)
            {
                Research -= Math.Floor(c.Price(Guns[i]));
                Guns[i]++;
            }
        }
    }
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
    void Open(Box b)
    {
        if (!pity.TryGetValue(b.id, out var k))
            pity[b.id] = k = new int[3];
        float a = b.increasesuperHardRate * k[2], h = b.increaseHardRare * k[1], d = b.normalRare - a - h, m = b.mediumRare, hard = b.hardRare,
            r = b.increaseMediumRare * k[0];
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
        float rm = m + r > b.maxMediumRare ? b.maxMediumRare - m : r, rh = hard + h > b.MaxHardRare ? b.MaxHardRare - hard : h, rs = b.superHardRate
            + a > b.MaxsuperHardRate ? b.MaxsuperHardRate - b.superHardRate : a;
        float em = m + rm, eh = hard + rh, es = b.superHardRate + rs;
        int tier;
        if (random.NextDouble() <= (b.normalRare - rm - rh - rs) / 100)
            tier = 1;
        else if (random.NextDouble() <= em / (em + eh + es))
            tier = 2;
        else
            tier = random.NextDouble() <= eh / (eh + es) ? 3 : 4;
        if (b.id is 3 or 11)
            goldCases++;
        for (int i = 0; i < 3; i++)
            k[i] = tier == i + 2 ? 0 : k[i] + 1;
        var list = tier switch
        {
            1 => b.listItemsNormal,
            2 => b.listItemsMedium,
            3 => b.listItemsHard,
            _ => b.listItemsSuperHard
        };
        var item = list[random.Next(100) % list.Count];
        if (item.items.bonusItemTypes == "MainHero")
            Cards += item.numb;   // by key only heroes that are owned come out
        else
            Grant(item.items.bonusItemTypes, item.items.bonusItemTypes == "ItemWeapon" && item.items.itemID > 11 && Cleared < 60 ? 6 : item.items.itemID,
                item.numb);
    }
}
