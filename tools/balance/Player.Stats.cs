/*
 * Turns levels, evolutions, perks, weapons and worn pieces into the numbers a battle needs. Team
 * builds the squad's fighters and Company the allies, pet bites, guns and barrier; Fight passes
 * both to a Battle and runs it. Extras gathers what pieces and pets add to one hero, scaled by the
 * shared Backing, which also scales allies and guns. Support switches Backing between 1 and 0 to
 * measure that help, while Power estimates from heroes, weapons and perks alone.
 */
using Grimhold.Content;

namespace Grimhold.Tools;

/// <summary>How strong he is, by the formulas of the game.</summary>
public partial class Player
{
    double Perk(string type)
    {
        // The result is a percentage, 0 for a perk he does not have: percentUp 5 and
        // percentUpUpgrade 2 make 9 at level 3. A key in Perks needs a matching skillType in the
        // data.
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

    /// <summary>
    /// The result is a percentage on top of the hero's damage, not points. Damage 50 with growth 5
    /// is 60 at level 3; a Liking of 10 makes it 66 and a perk of 10 makes it 72.6, so HitDamage
    /// multiplies by 1.726.
    /// </summary>
    double ArmDamage(Hero h, Arm a, int level)
    {
        // An evolution beyond the weapon's last row keeps using that row.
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
    /// <summary>
    /// The cap of 12 comes before the perk, so the perk can lift the rate above it: 12 with 10%
    /// becomes 13.2.
    /// </summary>
    double Rate(Owned o) => Math.Min(12, o.Row.atkRate + ArmRate(o.Def, o.Arm)) * (1 + Perk("AttackSpeed") / 100);
    public double Blood(Owned o) => o.Row.blood + o.Row._levelUpModel.blood * (o.Level - 1);
    /// <summary>What a weapon is worth beyond its steady fire: crowds, crits, strong skill hits. From the `kinds` command.</summary>
    static double Crowd(Weapon w) => w.weaponType switch { "Smg" => 0.73, "ShotGun" => 2.05, "Sniper" => 1.9, "Missile" => 2.38, "Scifi" => 1.47, _ => 1 };
    double Worth(Owned o, Arm a, int level)
    {
        // Emptying a magazine and reloading form one cycle: 30 bullets at rate 10 with a reload of
        // 2 take 5 seconds, or 6 shots per second. Without a magazine cycle is 0 and the plain
        // rate counts.
        double rate = Math.Min(12, o.Row.atkRate + ArmRate(o.Def, a)), cycle = a.Def.numbBullet > 0 ? a.Def.numbBullet / rate + a.Def.reloadTime : 0;
        return (1 + ArmDamage(o.Def, a, level) / 100) * (cycle > 0 ? a.Def.numbBullet / cycle : rate) * Crowd(a.Def);
    }

    public double Power() => Squad.Sum(o => (o.Row.damage + o.Row._levelUpModel.damage * (o.Level - 1)) * Worth(o, o.Arm, o.Arm.Level))
        * (1 + Perk("BaseDamage") / 100) * (1 + Perk("AttackSpeed") / 100);

    // What armour, artifact and pet add to a hero: damage, speed, HP, armour, crit in percent; flat armour, crit chance, range, healing.
    record struct Extra(double Damage, double Rate, double Blood, double ArmorPercent, double CritPercent, double Armor, double Crit, double Range,
        double Regain, double PetDamage, double PetRate, double PetBlood, float Bite);
    static double At(float start, float growth, int level) => start + growth * (level - 1);
    /// <summary>
    /// Arguments are positional, so their order must follow Extra. The zeros are armour percent and
    /// the pet fields, which pieces do not supply.
    /// </summary>
    static Extra Of(Piece p) => new(At(p.Def.inreaseDamage, p.Def.lvUpInCreaseDamage, p.Level),
        At(p.Def.atkRateBulfPecent, p.Def.lvUpAtkRateBulfPecent, p.Level), At(p.Def.bloodBulfPecent, p.Def.lvUpBloodBulfPecent, p.Level), 0,
        At(p.Def.critBufPecent, p.Def.lvUpCritBufPecent, p.Level), At(p.Def.armorBulf, p.Def.lvUpArmorBulf, p.Level), At(p.Def.crit, p.Def.lvUpCrit, p.Level),
            At(p.Def.atkRange, p.Def.lvUpAtkRange, p.Level), At(p.Def.regainBulf, p.Def.lvUpRegainBulf, p.Level), 0, 0, 0, 0);
    /// <summary>
    /// Folds a piece into one score; damage 10, blood 20 and armour 40 give 10 + 10 + 10 = 30.
    /// </summary>
    static double Value(Piece p)
    {
        var x = Of(p);
        return x.Damage + x.Rate + x.CritPercent * 0.5 + x.Crit + x.Blood * 0.5 + x.Armor * 0.25 + x.Range * 2
        + x.Regain * 0.2;
    }

    static Extra Of(Pet p)
    {
        var s = p.Def.skillList[0];
        // Evolutions 1, 2 and 3 multiply by 1, 1.5 and 3. Bite, the last argument, is not scaled
        // by it.
        double m = p.Evolution == 1 ? 1 : (p.Evolution - 1) * 1.5;
        return new(0, 0, 0, m * At(s.armorBulf, s.lvUpArmorBulf, p.Level), 0, 0, 0, 0, 0, m * At(s.inreaseDamage, s.lvUpInCreaseDamage, p.Level), m
            * At(s.atkRate, s.lvUpAtkRate, p.Level), m * At(s.bloodBulf, s.lvUpBloodBulf, p.Level), p.Row.atkRate);
    }

    /// <summary>
    /// k scales only b, so a Backing of 0 leaves a unchanged.
    /// </summary>
    static Extra Add(Extra a, Extra b, double k) => new(a.Damage + k * b.Damage, a.Rate + k * b.Rate, a.Blood + k * b.Blood, a.ArmorPercent + k * b.ArmorPercent,
        a.CritPercent + k * b.CritPercent, a.Armor + k * b.Armor, a.Crit + k * b.Crit, a.Range + k * b.Range, a.Regain + k * b.Regain,
        a.PetDamage + k * b.PetDamage, a.PetRate + k * b.PetRate, a.PetBlood + k * b.PetBlood, a.Bite + (float)k * b.Bite);
    Extra Extras(Owned o)
    {
        var sum = new Extra();
        foreach (var p in Pieces)
            if (p.By == o)
                sum = Add(sum, Of(p), Backing);
        // Pets go by position: the pet at index i helps the squad member at index i, and a hero
        // outside the squad has only his pieces.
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

    /// <summary>
    /// Integer division: indexes 0 to 11 give 1, and 12 to 23 give 2. Team limits it further by the
    /// skill's maxLevel.
    /// </summary>
    public static int SkillLevel(int index) => 1 + index / 12;
    /// <summary>
    /// Piece percentages add up, then pets multiply separately, so 10% of each gives 1.21. The rate
    /// is capped at 12 after the pieces but before perk and pet, whose percentages are added
    /// together. Fighters keep the squad's order, which Support relies on when it pairs them with
    /// Bites.
    /// </summary>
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

    /// <summary>
    /// Crit is averaged in: chance and bonus are both percentages, hence the 1e4, and 20% of 50%
    /// gives a factor of 1.1. An ally without a weapon gets no weapon bonus.
    /// </summary>
    double MateDamage(Friend f, Arm? arm) => (f.Row.damage + f.Row._levelUpModel.damage * (f.Level - 1)) * (1 + Perk("BaseDamage") / 100)
        * (1 + (arm == null ? 0 : ArmDamage(f.Def, arm, arm.Level)) / 100) * (1 + f.Row.critRate * f.Row.crit / 1e4);
    double MateRate(Friend f, Arm? arm) => Math.Min(8, f.Row.atkRate + (arm == null ? 0 : ArmRate(f.Def, arm))) * (1 + Perk("AttackSpeed") / 100);
    public Company Company()
    {
        double guns(int id) => data.Cannons[id - 1].evolutionList[0] is var r ? (r.damage + r._levelUpModel.damage * (Guns[id - 1] - 1)) * Backing : 0;
        float blessing = lineup.Any(f => f.Def.charID == 9) ? (float)(20 * Backing) : 0;
        // Cannon 5 feeds Barrier as a fraction and so stays out of Guns. Bites has four places,
        // with 0 where a hero or a pet is missing.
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

    /// <summary>By how much allies, pets, guns, armour and artifacts multiply the squad's damage and the wall's health.</summary>
    public (double damage, double blood) Support()
    {
        double keep = Backing;
        (double dps, double blood) Sum()
        {
            var team = Team(Math.Max(1, Cleared));
            var c = Company();
            double squad = team.Sum(f => f.Dps);
            // Guns deal a share of the squad's damage: 20% at rate 0.5 with a squad of 1000 adds
            // 100. Each armour point of the team counts as 0.5% more health, so 40 points give a
            // factor of 1.2.
            return (team.Select((f, i) => f.Damage * (f.Rate * (1 + c.TeamRate / 100) + c.Bites[i])).Sum() * (1 + c.TeamDamage / 100)
                + c.Allies.Sum(m => m.Damage * m.Rate) + c.Guns.Sum(g => g.Share / 100 * g.Rate * squad),
                team.Sum(f => f.Blood) * (1 + team.Sum(f => f.Armor) * 0.005));
        }
        // Team and Company read Backing as they run, so each Sum must follow its assignment, and
        // the earlier value is put back afterwards.
        Backing = 1;
        var with = Sum();
        Backing = 0;
        var without = Sum();
        Backing = keep;
        return (with.dps / without.dps, with.blood / without.blood);
    }

    /// <summary>
    /// A given seed fixes the battle's Random, leaves the player's own random sequence untouched
    /// and switches Tutorial off; without one the seed is drawn from that sequence.
    /// </summary>
    public Outcome Fight(StageLayout level, float hpScale = 1, int? seed = null) =>
        new Battle(data, level, Team(level.Index), data.Castle.listLevelUp[Castle - 1], new Random(seed ?? random.Next()), Company(), hpScale)
        {
            TapsPerSecond = Taps,
            Tutorial = seed == null && level is { zoneId: 1, id: 3 },
            Diligence = Care
        }.Run();
}
