/*
 * Plays one battle for a castle without drawing anything, and returns an Outcome with the result,
 * the time, the health left and the coins. The caller fills in Fighters and a Company, builds a
 * Battle from them and calls Run, which goes on in fixed steps until the last wave has fallen, the
 * health drops below zero or the time is up. In each step waves enter through Spawn, heroes,
 * allies and guns act, shots land and then the enemies move and strike. Damage to enemies goes
 * mainly through Hit, damage to the castle through Blow. All of them share the list foes, where an
 * enemy is known by his index, and the clock now.
 */
using System.Runtime.InteropServices;
using Grimhold.Content;

namespace Grimhold.Tools;


/// <summary>One campaign battle in steps of 0.05 s: three frames, the pace at which heroes look for a target.</summary>
public class Fighter
{
    public int Id, Evolution;
    public double Damage;              // one hit, before crit and armor
    public float Rate, CritRate, Crit, Range, KnockBack, Slow, SlowTime, Reload, Aoe;
    public int Pierce, Magazine;
    public string Bullet = "";
    public double Blood, Armor, Regain;
    public List<(Skill Skill, int Level)> Skills = [];
    /// <summary>
    /// Plain damage per second, without crits, skills or the time for reloading. The castle's guns
    /// and the player's taps are measured by it.
    /// </summary>
    public double Dps => Damage * Rate;
}
/// <summary>Who fights beside the heroes: allies in the castle's slots, pets, and the castle's guns, trap and barrier.</summary>
public class Mate
{
    /// <summary>
    /// SkillLevel starts at 1 because growth is counted as level minus one. An ally without a Skill
    /// only shoots.
    /// </summary>
    public int Id, SkillLevel = 1; public double Damage; public float Rate, Range; public Skill? Skill;
}
/// <summary>
/// Share is a percentage of the team's Dps and is dealt with each shot, not spread over a second:
/// with a Dps of 1000 and a Share of 5, one shot does 50. A Burst above zero is the radius of an
/// explosion.
/// </summary>
public record Gun(int Id, double Share, float Rate, float Slow, float SlowTime, float Burst);
public class Company
{
    /// <summary>
    /// Bites holds bites per second by the hero's place in the team, and 0 means none.
    /// </summary>
    public List<Mate> Allies = []; public float[] Bites = new float[4]; public List<Gun> Guns = [];
    /// <summary>
    /// Barrier is the share of each blow's real loss that goes back to the attacker at the wall.
    /// TeamDamage and TeamRate are percentages.
    /// </summary>
    public double Barrier; public float TeamDamage, TeamRate;     // the angel's blessing
}
/// <summary>
/// Health is a share from 0 to 1. Won is also false when the time runs out, and then Health is what
/// was left, while a fallen castle gives 0. Reached is the lowest Y an enemy came to, so smaller
/// means closer to the wall.
/// </summary>
public record Outcome(bool Won, float Time, float Health, double Coins, int Kills, float Reached, float OnStreet);

/// <summary>
/// Good for one Run only: health, barriers, kills and cooldowns are set in the constructor or at
/// their fields and are not reset.
/// </summary>
public class Battle
{
    /// <summary>
    /// Enemies walk down in Y, from beyond Horizon to Wall. The heroes stand behind the wall at
    /// Stand, and distances along a shot are measured from there.
    /// </summary>
    const float Dt = 0.05f, Wall = -3.4f, Stand = -6.2f, Horizon = 5f, TrapFrom = -1.95f, TrapTo = 0.85f, ThrowingLine = 0.6f;
    /// <summary>So many are let onto the street at once, and so many find room at the wall. The others wait behind.</summary>
    const int Places = 13, FirstRank = 7;
    const float Gate = Horizon + 0.4f, SecondRank = Wall + 1.2f;
    const int BeamPasses = 3;     // the lighthouse sweeps four times, but not over all of the street
    const float StandWidth = 2.12f;
    readonly float[] StandX;
    /// <summary>Chance puts some of the three before the wall. Each is a fifth as strong.</summary>
    const float BarrierY = -1.1f, HalfBarrier = 1.2f, BarrierShare = 0.2f, BarrierChance = 4 / 9f;
    static readonly float[] BarrierX = [-2.9f, 0, 2.9f];
    readonly double[] barriers = new double[3];

    struct Foe
    {
        /// <summary>
        /// A struct, so foes[e] gives a copy: whoever changes it must write it back or work through
        /// a ref. Max is the health at birth, which Hit compares with Hp to know an unhurt enemy.
        /// </summary>
        public Enemy Def; public double Hp, Max, Damage;
        /// <summary>
        /// SlowUntil, StunUntil, NextBlow and Timer are moments on the battle's clock, not
        /// durations. Burst is the moment a sprint began and Angry the moment from which he runs at
        /// double speed; 0 means neither has happened. Stage is a step counter whose meaning
        /// depends on the charID.
        /// </summary>
        public float X, Y, Speed, Armor, Slow, SlowUntil, StunUntil, Burst, NextBlow, Timer, Angry, Dir; public int Stage;
        public bool Alive, AtWall, Seen, Strong, Minion; public double Coin;
        /// <summary>Nobody is hit before he is one unit down the street.</summary>
        public readonly bool IsSeen => Alive && Y < Horizon - 1;
        public readonly bool Leads => Def.enemyType == "Boss";
    }
    struct Shot
    {
        /// <summary>
        /// At is the moment of landing, By the hero's index and Target an index into foes. Dx is
        /// the sideways drift per unit of Y, fixed when firing, so a shot that flies in a line does
        /// not follow its target.
        /// </summary>
        public float At; public int By, Target; public float Dx; public double Damage; public int Pierce;
    }

    readonly Data data; readonly Random random; readonly StageLayout level; readonly List<Fighter> team; readonly CastleRow castle;
    /// <summary>
    /// Entries are never removed from foes. A fallen enemy's index goes to free and Spawn fills it
    /// again, so the indexes of the living stay valid.
    /// </summary>
    readonly List<Foe> foes = new(256); readonly List<int> free = []; readonly List<Shot> shots = new(64);
    /// <summary>
    /// These arrays have four places, so a team may have four heroes at most.
    /// </summary>
    readonly float[] last = new float[4], stunned = new float[4], reloadUntil = new float[4], busyUntil = new float[4]; readonly int[] fired = new int[4],
        target = new int[4];
    readonly float[] repick = new float[4], lastBite = new float[4];
    readonly Company company; readonly int mates; readonly double teamDps; readonly float[] nextShot, nextSkill, furyUntil, nextGun;
    readonly Dictionary<(int, int), float> ready = [];
    /// <summary>
    /// Percentages for the whole team. Heroes adds up those still running at each step and drops
    /// the others.
    /// </summary>
    readonly List<(float until, float damage, float rate)> buffs = [];
    double health, maxHealth, wallArmor, coins; float now, passiveDamage, reached = 9, hpScale; int kills, alive;
    readonly float[] ownDamage = new float[4], ownRate = new float[4], ownCrit = new float[4];
    int seen, steps;
    float allRate, allCrit; bool shieldUsed; float shieldUntil;
    /// <summary>
    /// Diligence scales the chance per step that a ready skill is used. Tutorial keeps the castle
    /// from being hurt once it is below 70% health.
    /// </summary>
    public float TapsPerSecond; public bool Tutorial; public float Diligence = 1;

    public Battle(Data data, StageLayout level, List<Fighter> team, CastleRow castle, Random random, Company? company = null, float hpScale = 1)
    {
        (this.data, this.level, this.team, this.castle, this.random, this.company, this.hpScale) = (data, level, team, castle, random, company ?? new(),
            hpScale);
        // The heroes have no health of their own: theirs is added up, each rounded down, into one
        // pool for the castle.
        maxHealth = health = team.Sum(f => Math.Floor(f.Blood));
        // Places are spread evenly around the middle: three heroes stand at -2.12, 0 and 2.12, and
        // two at -1.06 and 1.06.
        StandX = [.. team.Select((_, i) => (i - (team.Count - 1) / 2f) * StandWidth)];
        // Below stage index 3 all the barriers stand and no random number is drawn. From there on
        // each one has its own chance. A barrier with 0 counts as absent.
        for (int b = 0; b < barriers.Length; b++)
            barriers[b] = level.Index < 3 || random.NextDouble() < BarrierChance ? maxHealth * BarrierShare : 0;
        teamDps = team.Sum(f => f.Dps);
        (passiveDamage, allRate) = (this.company.TeamDamage, this.company.TeamRate);
        mates = this.company.Allies.Count;
        nextShot = new float[mates];
        nextSkill = new float[mates];
        furyUntil = new float[mates];
        nextGun = new float[this.company.Guns.Count];
        // The first cast comes after half the cooldown and 7 s more: with a cooldown of 20 s, at
        // 17 s on the clock.
        for (int i = 0; i < mates; i++)
            nextSkill[i] = 2 + (this.company.Allies[i].Skill?.coolDown ?? 999) * 0.5f + 5;
        Array.Fill(nextGun, 6);
        wallArmor = team.Sum(f => Math.Floor(f.Armor));
        for (int i = 0; i < team.Count; i++)
            foreach (var (s, lv) in team[i].Skills)
            {
                // Four heroes have their skills ready at 9.1 s. As the clock then starts at 3.6 s,
                // that is 5.5 s into the battle.
                ready[(i, s.skillID)] = 2.1f + 0.5f * team.Count + 5;
                // Lasting bonuses are added once here, those of BulfAll for the whole team and
                // others for their owner. Passives that depend on kills or on chance are looked up
                // in KillBonus, Hit and Heroes instead.
                if (s.Kind != "Passive" || s.targetType != "Hero")
                    continue;
                float d = s.inreaseDamage + s.lvUpInCreaseDamage * (lv - 1), r = s.atkRate + s.lvUpAtkRate * (lv - 1), c = s.critBuf + s.lvUpCritBuf * (lv - 1);
                if (s.skillTypes == "BulfAll")
                {
                    passiveDamage += d;
                    allRate += r;
                    allCrit += c;
                }
                else
                {
                    ownDamage[i] += d;
                    ownRate[i] += r;
                    ownCrit[i] += c;
                }
            }
        // 0 is a valid index into foes, so "no target" has to be -1.
        Array.Fill(target, -1);
    }

    public Outcome Run()
    {
        now = 1.6f + 0.5f * team.Count;
        int wave = 0;
        float next = now + 0.2f + 1;
        bool ended = false;
        while (now < 600)
        {
            now += Dt;
            // A wave comes when its time is up, or early when the street is empty. The first has
            // to wait for its time, for alive is 0 at the start as well and would call it at once.
            if (wave < level.listWaveLevel.Count && (now >= next || wave > 0 && alive == 0))
            {
                Release(level.listWaveLevel[wave++]);
                next = now + (level.levelWaveDelay > 0 ? level.levelWaveDelay : 1);
            }
            else if (wave == level.listWaveLevel.Count && alive == 0)
            {
                // Reached only in a step that released nothing, so the last wave must be out and
                // fallen before the battle counts as won.
                ended = true;
                break;
            }
            // The order matters: the heroes choose targets where the last step left them, shots
            // that are due land before anyone walks, and an enemy killed in this step strikes no
            // more.
            Heroes();
            Allies();
            Guns();
            Land();
            Foes();
            if ((int)(now / 1) != (int)((now - Dt) / 1))
                Second();
            if (wave > 0)
                Count();
            // Health of exactly zero still holds; only below it is the castle lost.
            if (health < 0)
                return new(false, now, 0, coins, kills, Wall, OnStreet);
        }
        return new(ended, now, (float)(health / maxHealth), coins, kills, reached, OnStreet);
    }

    /// <summary>Enemies that could be seen at once, on average.</summary>
    float OnStreet => seen / (float)Math.Max(1, steps);
    void Count()
    {
        steps++;
        foreach (ref readonly var f in All)
            if (f.Alive && f.Y < Horizon)
                seen++;
    }

    void Release(StageLayout.Wave wave)
    {
        // A posX of 10 is the middle of the street, 0 is -3.6 and 20 is 3.6. Rows stand 0.6 apart
        // behind the gate, so a posY of 5 starts at 8.4.
        foreach (var e in wave.listEnemy)
            Spawn(data.Enemies[e.enemyID], (e.posX - 10) * 0.36f, Horizon + 0.4f + 0.6f * e.posY, wave.bloodFactor, false);
    }
    /// <summary>
    /// The blood factor of the wave released last. Minions inherit it, and the factor passed in for
    /// them is ignored.
    /// </summary>
    float waveFactor = 1;
    void Spawn(Enemy d, float x, float y, float factor, bool minion)
    {
        // Must be set before the Foe is built, since his Hp uses it.
        waveFactor = minion ? waveFactor : factor;
        int l = level.Index;
        var f = new Foe
        {
            Def = d,
            X = x,
            Y = y,
            Alive = true,
            Minion = minion,
            Armor = minion ? d.armor * l : d.armor,
            Speed = d.speed * (minion ? 1 : 1.56f) / 6,
            Damage = d.damage + d.damageUpgrade * l,
            Hp = (d.blood + d.bloodUpgrade * l) * waveFactor * level.levelBloodFactor * hpScale,
            Dir = random.Next(2) * 2 - 1,
            Coin = Math.Max(1, Math.Round(level.coinsFactor * d.coinsFactor)),
        };
        f.Max = f.Hp;
        // Takes the place of a fallen enemy if there is one. An index kept from earlier may
        // therefore mean another enemy by now.
        if (free.Count > 0)
        {
            foes[free[^1]] = f;
            free.RemoveAt(free.Count - 1);
        }
        else
            foes.Add(f);
        alive++;
    }

    // ---- heroes
    void Heroes()
    {
        float buffDamage = 0, buffRate = 0;
        // Runs backwards, so that removing an entry does not make the loop skip the next one.
        for (int b = buffs.Count - 1; b >= 0; b--)
            if (buffs[b].until < now)
                buffs.RemoveAt(b);
            else
            {
                buffDamage += buffs[b].damage;
                buffRate += buffs[b].rate;
            }
        for (int i = 0; i < team.Count; i++)
        {
            var f = team[i];
            if (now < stunned[i] || now < busyUntil[i])
                continue;
            Cast(i);
            // Checked again because Cast may just have made him busy; otherwise he would fire in
            // the same step.
            if (now < busyUntil[i])
                continue;
            // Each step takes 0.05 / 3 from a start of 2, so a living target is kept for 120
            // steps, or 6 s of free time, before the nearest is looked for again. Stunned or busy
            // steps do not count.
            repick[i] -= Dt / 3;
            if (target[i] < 0 || !foes[target[i]].Alive || repick[i] <= 0)
            {
                target[i] = Nearest(StandX[i], Stand, f.Range);
                repick[i] = 2;
                if (target[i] < 0)
                    continue;
            }
            // Bites do the hero's bare damage without his bonuses, though Hit may still make them
            // crit. If the target dies of one, the hero does not fire in this step.
            if (company.Bites[i] > 0 && now - lastBite[i] > 1 / company.Bites[i])
            {
                lastBite[i] = now;
                Hit(target[i], f.Damage, i, 0.2f);
                if (!foes[target[i]].Alive)
                    continue;
            }
            float rate = f.Rate * (1 + (allRate + ownRate[i] + buffRate) / 100);
            // Either the magazine is being refilled or the pause since the last shot is not over.
            // Pauses end on a step, so 3 shots a second, 0.333 s apart, come every 0.35 s.
            if (f.Magazine > 0 && now < reloadUntil[i] || now - last[i] <= 1 / rate)
                continue;
            last[i] = now;
            if (f.Magazine > 0 && ++fired[i] >= f.Magazine)
            {
                fired[i] = 0;
                reloadUntil[i] = now + f.Reload;
            }
            // Percentages of one kind are added and the kill bonus multiplies the result: 20
            // passive, 10 own and 30 from buffs give 1.6, and with a kill bonus of 50 it is 1.6 *
            // 1.5 = 2.4 times the damage.
            double damage = f.Damage * (1 + (passiveDamage + ownDamage[i] + buffDamage) / 100) * (1 + KillBonus(i) / 100);
            var t = foes[target[i]];
            float distance = MathF.Sqrt((t.X - StandX[i]) * (t.X - StandX[i]) + (t.Y - Stand) * (t.Y - Stand));
            // Flight takes time by distance: over 10 units a Projectile needs 0.65 s and a Missile
            // about 1.6 s. The others land after 0.2 s.
            float delay = f.Bullet switch
            {
                "Projectile" => 0.15f + distance / 20,
                "Missile" => 0.5f + distance / 9,
                _ => 0.2f
            };
            shots.Add(new Shot
            {
                At = now + delay,
                By = i,
                Target = target[i],
                Dx = (t.X - StandX[i]) / Math.Max(0.5f, t.Y - Stand),
                Damage = damage,
                Pierce = f.Pierce
            });
            // Each shot may also strike everyone in sight, at once and with the shot's full
            // damage.
            foreach (var (s, lv) in f.Skills)
                if (s.percentPassive > 0 && random.NextDouble() * 100 < s.percentPassive + s.percentPassiveLvUp * lv)
                    for (int e = 0; e < foes.Count; e++)
                        if (foes[e].IsSeen)
                            Hit(e, damage, i, 0.2f);
        }
        // Two taps a second are a chance of 10% per step. One step holds one tap at most, so more
        // than 20 a second change nothing. The index -1 in Hit means no hero, and so no crit,
        // knock back or healing.
        if (TapsPerSecond > 0 && random.NextDouble() < TapsPerSecond * Dt)
        {
            int t = Nearest(0, 0, 50);
            if (t >= 0)
                Hit(t, Math.Max(50, team.Sum(f => f.Dps) * 0.02), -1, 0.4f);
        }
    }
    static readonly float[] MateX = [-4.35f, 4.35f, -2, 2];
    void Allies()
    {
        for (int i = 0; i < mates; i++)
        {
            var m = company.Allies[i];
            float x = MateX[i];
            // A skill is tried only in the step where a new whole second begins, and needs an
            // enemy within 2 units beyond the ally's range.
            if (m.Skill is { } s && now >= nextSkill[i] && (int)now != (int)(now - Dt) && Nearest(x, Stand, m.Range + 2) is >= 0 and var aim)
            {
                nextSkill[i] = now + s.coolDown + 5;
                double d = m.Damage * (s.damagePercentIncrease + s.lvUpDamage * (m.SkillLevel - 1)) / 100;
                var a = foes[aim];
                switch (m.Id)
                {
                    case 1:
                        for (int k = 0; k < 7; k++)
                            Area(random.Next(-3, 4), random.Next(-2, 7), s.atkRange, d, -1);
                        break;
                    case 2:
                    case 3:
                    case 5:
                        // Twenty shots in five directions, four each. InLine searches anew for
                        // each shot, so when one kills, the next in that direction finds whoever
                        // stands behind.
                        for (int k = 0; k < 20; k++)
                        {
                            int hit = InLine(x, (k % 5) switch
                            {
                                0 => 0,
                                1 => .25f,
                                2 => .5f,
                                3 => -.25f,
                                _ => -.5f
                            });
                            if (hit >= 0)
                                Hit(hit, d, -1, 0.2f);
                        }
                        if (m.Id == 5)
                            Area(a.X, a.Y, 3, 0, -1, s.slow, 1);
                        break;
                    case 4:
                        buffs.Add((now + s.duaration, s.inreaseDamage, s.atkRate));
                        break;
                    case 6:
                        Area(a.X, a.Y, s.atkRange, d, -1);
                        break;
                    case 7:
                        // Four passes over everyone within 0.8 of the line from the ally through
                        // the enemy he aimed at. That enemy's place was copied beforehand, so the
                        // line stays even if he falls.
                        for (int k = 0; k < 4; k++)
                            for (int e = 0; e < foes.Count; e++)
                                if (foes[e].IsSeen && MathF.Abs(foes[e].X - x - (a.X - x) / Math.Max(0.5f, a.Y - Stand) * (foes[e].Y - Stand)) < 0.8f)
                                    Hit(e, d, -1, 0.2f);
                        break;
                    case 8:
                        furyUntil[i] = now + s.duaration;
                        break;
                    default:
                        for (int k = 0; k < 5; k++)
                            Area(0, 0, 8, d, -1, s.slow, s.duaration);
                        break;
                }
            }
            if (now < nextShot[i])
                continue;
            int t = Nearest(x, Stand, m.Range);
            if (t < 0)
                continue;
            // Double damage at one and a half times the rate makes three times the usual output.
            bool fury = now < furyUntil[i];
            nextShot[i] = now + 1 / (m.Rate * (fury ? 1.5f : 1));
            double damage = m.Damage * (fury ? 2 : 1);
            // Up to four hits, each weaker by a tenth of the first: 100, 90, 80, 70. Each search
            // starts around the enemy just hit and the chain ends when none is within 4 units.
            if (m.Id == 7)
                for (int k = 0; k < 4 && t >= 0; k++)
                {
                    var f = foes[t];
                    Hit(t, damage * (1 - 0.1 * k), -1, 0.2f);
                    t = Nearest(f.X, f.Y + 0.01f, 4);
                }
            else
            {
                Hit(t, damage, -1, 0.2f);
                if (m.Id == 5)
                    Area(foes[t].X, foes[t].Y, 1, 0, -1, 20, 1);
            }
        }
    }
    /// <summary>
    /// The nearest enemy in sight within 0.45 of a line that starts at the ally's place and leans
    /// sideways by slope per unit. Gives -1 if there is none within 18.
    /// </summary>
    int InLine(float x, float slope)
    {
        int best = -1;
        float at = 18;
        for (int e = 0; e < foes.Count; e++)
            if (foes[e].IsSeen && foes[e].Y - Stand is var dy && dy > 0 && dy < at && MathF.Abs(foes[e].X - x - slope * dy) < 0.45f)
                (best, at) = (e, dy);
        return best;
    }
    void Guns()
    {
        for (int g = 0; g < company.Guns.Count; g++)
        {
            if (now < nextGun[g])
                continue;
            var gun = company.Guns[g];
            nextGun[g] = now + 1 / gun.Rate;
            double damage = teamDps * gun.Share / 100;
            // This one does not aim: it hurts everyone on its strip of street at once.
            if (gun.Id == 4)
            {
                for (int e = 0; e < foes.Count; e++)
                    if (foes[e].Alive && foes[e].Y is > TrapFrom and < TrapTo)
                        Hit(e, damage, -1, 0);
                continue;
            }
            int t = Nearest(0, Wall, 10);
            if (t < 0)
                continue;
            if (gun.Burst > 0)
                Area(foes[t].X, foes[t].Y, gun.Burst, damage, -1, gun.Slow, gun.SlowTime);
            else
                Hit(t, damage, -1, 0.2f);
        }
    }
    /// <summary>
    /// A percentage from the first skill of this kind. It counts the kills of the whole side, not
    /// just this hero's, up to maxStack.
    /// </summary>
    float KillBonus(int i)
    {
        foreach (var (s, lv) in team[i].Skills)
            if (s.passiveType == "DamagePerkill")
                return (s.bonusDamageKill + s.bonusDamageKillUpgrade * lv) * Math.Min(kills, s.maxStack);
        return 0;
    }
    /// <summary>To look at them: a copy of each costs most of the time.</summary>
    Span<Foe> All => CollectionsMarshal.AsSpan(foes);
    /// <summary>
    /// Compares squared distances and shrinks the limit with each find. Gives -1 if nobody in sight
    /// is in range, so callers must check before using it as an index.
    /// </summary>
    int Nearest(float x, float y, float range)
    {
        int best = -1;
        float d2 = range * range;
        var all = All;
        for (int e = 0; e < all.Length; e++)
        {
            if (!all[e].IsSeen)
                continue;
            float dx = all[e].X - x, dy = all[e].Y - y, d = dx * dx + dy * dy;
            if (d <= d2)
            {
                d2 = d;
                best = e;
            }
        }
        return best;
    }
    void Land()
    {
        for (int k = shots.Count - 1; k >= 0; k--)
        {
            var s = shots[k];
            if (s.At > now)
                continue;
            // The last shot fills the gap, which saves moving the rest. Going backwards makes this
            // work, for that last one has already been looked at.
            shots[k] = shots[^1];
            shots.RemoveAt(shots.Count - 1);
            var f = team[s.By];
            switch (f.Bullet)
            {
                case "Hitscan":
                case "Sniper":
                    // If the target has fallen in the meantime, the shot is lost.
                    if (foes[s.Target].Alive)
                        Hit(s.Target, s.Damage, s.By, 0.2f);
                    break;
                case "Missile":
                    // Needs no living target: a fallen enemy's entry keeps his place until it is
                    // used again, so the explosion still happens there.
                    Area(foes[s.Target].X, foes[s.Target].Y, f.Aoe, s.Damage, s.By);
                    break;
                default:
                    Line(s.By, s.Dx, f.Bullet == "Shotgun" ? 1.3f : 0.45f, f.Bullet == "Shotgun" ? 8.2f : 18, s.Pierce, s.Damage);
                    break;
            }
        }
    }
    /// <summary>
    /// Goes outward from the hero, always to the nearest enemy beyond the last one hit. Each takes
    /// his bulletBlock from pierce: with a pierce of 3, blocks of 1 and 2 stop the shot at the
    /// second enemy. A pierce of 0 hits nobody.
    /// </summary>
    void Line(int by, float slope, float half, float length, int pierce, double damage)
    {
        float from = 0;
        while (pierce > 0)
        {
            int best = -1;
            float at = length;
            var all = All;
            for (int e = 0; e < all.Length; e++)
            {
                if (!all[e].IsSeen)
                    continue;
                float dy = all[e].Y - Stand;
                if (dy <= from || dy >= at || MathF.Abs(all[e].X - StandX[by] - slope * dy) > half)
                    continue;
                (best, at) = (e, dy);
            }
            if (best < 0)
                return;
            from = at;
            pierce -= foes[best].Def.bulletBlock;
            Hit(best, damage, by, 0.4f);
        }
    }
    void Area(float x, float y, float radius, double damage, int by, float slow = 0, float slowTime = 0, float stun = 0)
    {
        for (int e = 0; e < foes.Count; e++)
        {
            // A ref into the list, so slow and stun are stored at once and the copy that Hit takes
            // below already holds them. It is fetched anew each round and must not be kept over a
            // Spawn, which may move the list.
            ref var f = ref All[e];
            if (!f.IsSeen || (f.X - x) * (f.X - x) + (f.Y - y) * (f.Y - y) > radius * radius)
                continue;
            // Bosses take the damage but neither slow nor stun from here. For the others the
            // stronger slow and the later end win, so effects do not add up.
            if (f.Def.enemyType != "Boss")
            {
                if (slow > 0)
                {
                    f.Slow = Math.Max(f.Slow, slow);
                    f.SlowUntil = Math.Max(f.SlowUntil, now + slowTime);
                }
                if (stun > 0)
                    f.StunUntil = Math.Max(f.StunUntil, now + stun);
            }
            if (damage > 0)
                Hit(e, damage, by, 0.2f);
        }
    }
    /// <summary>
    /// With by at -1 it is damage without a hero. The burst is the chance that an unhurt enemy
    /// starts to sprint. Works on a copy, which each way out after a change must write back.
    /// </summary>
    void Hit(int e, double damage, int by, float burst)
    {
        var f = foes[e];
        if (!f.Alive)
            return;
        bool crit = false;
        if (by >= 0)
        {
            var h = team[by];
            crit = random.NextDouble() * 100 < h.CritRate + allCrit + ownCrit[by];
            if (crit)
                damage += damage * h.Crit / 100;
        }
        // Armor has less effect the more there is: 10 points take off 0.3 / 1.4, about 21%, and it
        // can never reach 75%.
        damage *= 1 - 0.03 * f.Armor / (1 + 0.04 * f.Armor);
        if (f.Hp == f.Max && random.NextDouble() <= burst && !f.AtWall)
            f.Burst = now;
        f.Hp -= damage;
        // The fall is written back before the healing. HpPerKill gives a percentage of the
        // killer's own Blood, but never above the castle's full health.
        if (f.Hp <= 0)
        {
            Fall(e, ref f);
            foes[e] = f;
            if (by >= 0)
                foreach (var (s, lv) in team[by].Skills)
                    if (s.passiveType == "HpPerKill")
                        health = Math.Min(maxHealth, health + team[by].Blood * (s.bonusHpKill + s.bonusHPKillUpgrade * lv) / 100);
            return;
        }
        bool boss = f.Def.enemyType == "Boss";
        // A KnockBack of 30 pushes him back 0.3 units, and he is slowed by at least 25% for 0.4 s.
        if (by >= 0 && !boss && f.Y < 7 && team[by].KnockBack > 0 && f.Def.charID is not (12 or 17 or 34 or 44))
        {
            f.Y += team[by].KnockBack / 100;
            if (f.Slow < 25)
                f.Slow = 25;
            f.SlowUntil = Math.Max(f.SlowUntil, now + 0.4f);
        }
        // Unlike the slow in Area, a hero's own slow works on bosses too.
        if (by >= 0 && team[by].Slow > 0)
        {
            f.Slow = Math.Max(f.Slow, team[by].Slow);
            f.SlowUntil = Math.Max(f.SlowUntil, now + team[by].SlowTime);
        }
        // Happens once in a life, after a crit or below half health: he stands still for 1.5 s,
        // and from then on Foes doubles his speed.
        if (f.Def.charID is 6 or 9 or 37 or 47 && f.Angry == 0 && (crit || f.Hp < f.Max / 2))
        {
            f.Angry = now + 1.5f;
            f.StunUntil = Math.Max(f.StunUntil, now + 1.5f);
        }
        foes[e] = f;
    }

    /// <summary>His place is free for the next one.</summary>
    void Fall(int e, ref Foe f)
    {
        // Changes only the caller's copy, which the caller must write back. To be called once for
        // a living enemy: a second call would offer his place twice and spoil the count that
        // decides when waves come and the battle ends.
        f.Alive = false;
        alive--;
        kills++;
        coins += f.Coin;
        free.Add(e);
    }

    // ---- skills: used by hand as soon as they are ready and worth it
    void Cast(int i)
    {
        var f = team[i];
        foreach (var (s, lv) in f.Skills)
        {
            if (s.Kind != "Active" || now < ready[(i, s.skillID)])
                continue;
            int seen = 0;
            bool boss = false;
            foreach (ref readonly var e in All)
                if (e.IsSeen)
                {
                    seen++;
                    boss |= e.Def.enemyType == "Boss";
                }
            // Worth it means four in sight or a boss. Even then the chance is 5% per step at a
            // Diligence of 1, which delays the cast by a second on average, like a player's hand.
            if (seen < 4 && !boss || random.NextDouble() > 0.05 * Diligence)
                continue;
            ready[(i, s.skillID)] = now + Math.Max(0.2f, s.coolDown - s.lvUpCoolDown * (lv - 1));
            // Buffs and the kill bonus are left out here. With 300%, 50 more per level and level
            // 3, the skill does four times the hero's damage.
            double damage = f.Damage * (1 + (passiveDamage + ownDamage[i]) / 100) * (s.damagePercentIncrease + s.lvUpDamage * (lv - 1)) / 100;
            float slow = s.slow + s.lvUpSlow * (lv - 1);
            int t = Crowd(Math.Max(1.5f, s.atkRange));
            if (t < 0)
                continue;
            var c = foes[t];
            if (s.skillTypes == "BulfAll")
            {
                buffs.Add((now + s.duaration, s.inreaseDamage + s.lvUpInCreaseDamage * (lv - 1), s.atkRate + s.lvUpAtkRate * (lv - 1)));
                continue;
            }
            if (s.skillTypes == "CallPlane" || f.Id == 3 && s.skillID == 2)
            {
                for (int b = 0; b < s.numbAttack; b++)
                    Area(random.Next(-4, 4), random.Next(-1, 9), s.atkRange, damage, i);
                continue;
            }
            // The hits of a skill are all dealt in this step. Its length lives on in busyUntil,
            // during which Heroes lets him neither fire nor cast.
            switch (f.Id, s.skillID)
            {
                case (3, 3):
                    for (int k = 0; k < 5; k++)
                        Area(0, 0, 8, damage, i, slow, s.duaration);
                    break;
                case (5, 1):
                    Line(i, 0, 0.7f, 18, 99, damage);
                    busyUntil[i] = now + 1;
                    break;
                case (5, 2):
                    // One hit for each interval of its duration, rounded down: 2 s at 0.5 s makes
                    // four.
                    for (int k = 0; k < (int)(s.timeAoeDuration / s.timeAoeInterval); k++)
                        Area(StandX[i], Stand, s.atkRange, damage, i);
                    busyUntil[i] = now + 2.5f;
                    break;
                case (6, 1):
                    for (int e = 0; e < foes.Count; e++)
                        if (foes[e].IsSeen)
                            Hit(e, damage * BeamPasses, i, 0.4f);
                    busyUntil[i] = now + s.timeAoeDuration;
                    break;
                case (7, 1):
                    for (int k = 0; k < 20; k++)
                    {
                        // Looked for again before each shell, since those before it may have
                        // killed the crowd.
                        int m = Crowd(3);
                        if (m >= 0)
                            Area(foes[m].X, foes[m].Y, 3, f.Damage * (1 + f.Crit / 100) * 0.8, i);
                    }
                    busyUntil[i] = now + 10;
                    break;
                case (8, 1):
                    Area(0, 2, 4.5f, 0, i, slow, 10);
                    busyUntil[i] = now + 2.5f;
                    break;
                case (9, 1):
                    for (int k = 0; k < 8; k++)
                    {
                        int m = Nearest(random.Next(-3, 4), random.Next(-1, 5), 10);
                        // Six hits share duaration * 5 times the damage. With a duaration of 2
                        // each does 1.67 times and all together ten times; what is left after a
                        // kill is lost.
                        if (m >= 0)
                            for (int q = 0; q < 6 && foes[m].Alive; q++)
                                Hit(m, damage * s.duaration * 5 / 6, i, 0.4f);
                    }
                    busyUntil[i] = now + 1.5f;
                    break;
                case (11, 1):
                    Line(i, (c.X - StandX[i]) / Math.Max(0.5f, c.Y - Stand), 0.7f, 18, 99, damage);
                    busyUntil[i] = now + 0.8f;
                    break;
                default:
                    Area(c.X, c.Y, s.atkRange, damage, i, slow, s.duaration, s.stun);
                    busyUntil[i] = now + 1;
                    break;
            }
        }
    }
    /// <summary>
    /// Index of the enemy in sight with the most others around him. He counts himself, so the
    /// result is -1 only when nobody is in sight.
    /// </summary>
    int Crowd(float radius)
    {
        int best = -1, most = 0;
        var all = All;
        for (int e = 0; e < all.Length; e++)
        {
            if (!all[e].IsSeen)
                continue;
            int n = 0;
            for (int o = 0; o < all.Length; o++)
                if (all[o].IsSeen && (all[o].X - all[e].X) * (all[o].X - all[e].X) + (all[o].Y - all[e].Y) * (all[o].Y - all[e].Y) < radius * radius)
                    n++;
            if (n > most)
                (best, most) = (e, n);
        }
        return best;
    }

    // ---- enemies
    void Foes()
    {
        // Counted before anyone moves and then raised as enemies pass the gate or reach the wall,
        // so those later in the list see the places already taken in this step.
        int present = 0, atWall = 0;
        foreach (ref readonly var f in All)
        {
            if (!f.Alive)
                continue;
            if (f.Y < Gate)
                present++;
            if (f.AtWall)
                atWall++;
        }
        for (int e = 0; e < foes.Count; e++)
        {
            var f = foes[e];
            if (!f.Alive || now < f.StunUntil)
                continue;
            // A standing barrier holds whoever is in the half unit below its line. He strikes it
            // until it is down and walks on in a later step.
            if (f.Y is < BarrierY and > BarrierY - 0.5f && Barrier(f.X) is >= 0 and var b)
            {
                if (now >= f.NextBlow)
                {
                    barriers[b] -= f.Damage;
                    f.NextBlow = now + 1 / f.Def.atkRate + 0.1f;
                }
            }
            else if (f.Y > Wall)
            {
                // A knock back has pushed him off the wall; he must walk up again and be counted
                // again.
                if (f.AtWall)
                    f.AtWall = false;
                float s = f.Speed;
                // The sprint grows from 2.2 to 3.1 times the speed over 0.9 s, then falls from 3
                // to 2 within another second and ends.
                if (f.Burst > 0 && now - f.Burst < 1.9f)
                    s *= 1 + (now - f.Burst < 0.9f ? 1.2f + (now - f.Burst) : 2 - (now - f.Burst - 0.9f));
                if (now < f.SlowUntil)
                    s *= Math.Max(0, 1 - f.Slow / 100);
                else
                    f.Slow = 0;
                if (f.Angry > 0 && now > f.Angry)
                    s *= 2;
                float step = s * Dt;
                // These walk in a zigzag: a bit less than half their speed goes down the street,
                // and beyond 3.5 they turn back to the middle.
                if (f.Def.charID is 7 or 16 or 25 or 27 or 28 or 36 or 38 or 41)
                {
                    f.X += f.Dir * step / 1.8f;
                    step /= 2.05f;
                    if (MathF.Abs(f.X) > 3.5f)
                        f.Dir = -MathF.Sign(f.X);
                }
                float next = f.Y - step;
                // With 12 on the street one more may pass the gate and the next waits outside.
                // Bosses always pass.
                if (!f.Leads && next < Gate && f.Y >= Gate && ++present > Places)
                    next = f.Y;
                // When the wall is full, the others stop at -2.2. The inner Min leaves one who is
                // already past it where he is: at -2.5 he stays at -2.5 and is not put back.
                if (!f.Leads && next < SecondRank && atWall >= FirstRank)
                    next = Math.Max(next, Math.Min(f.Y, SecondRank));
                f.Y = next;
                if (f.Y < reached)
                    reached = f.Y;
            }
            if (f.Y <= Wall)
            {
                if (!f.AtWall)
                {
                    f.AtWall = true;
                    atWall++;
                    // An arrival strikes at once, unless his last blow is too recent. Being pushed
                    // off and coming back therefore wins him no extra blow.
                    if (f.NextBlow < now)
                        f.NextBlow = now;
                }
                if (now >= f.NextBlow)
                {
                    // He loses a share of what the castle really lost, so nothing while the shield
                    // stands. He may die of it, which is checked further down.
                    f.Hp -= Blow(f.Damage) * company.Barrier;
                    f.NextBlow = now + 1 / f.Def.atkRate;
                }
            }
            if (f.Def.charID == 26 && f.Stage == 0 && f.Y < ThrowingLine)
            {
                Blow(f.Damage * 1.5);
                f.Stage = 1;
            }
            if (f.Y < 9 && !f.Seen)
            {
                f.Seen = true;
                f.Timer = now + FirstSkill(f.Def.charID);
            }
            if (f.Hp <= 0)
                Fall(e, ref f);
            foes[e] = f;
            // Comes after the write above because Special reads the entry again and stores its own
            // copy.
            if (f.Alive && f.Seen && f.Timer > 0 && now >= f.Timer)
                Special(e);
        }
    }
    /// <summary>
    /// The barriers reach 1.2 to each side but stand 2.9 apart, which leaves gaps: at an X of 1.45
    /// one walks through. Gives -1 where nothing stands.
    /// </summary>
    int Barrier(float x)
    {
        for (int b = 0; b < barriers.Length; b++)
            if (barriers[b] > 0 && MathF.Abs(x - BarrierX[b]) < HalfBarrier)
                return b;
        return -1;
    }
    /// <summary>
    /// Seconds from coming into view to the first special. Infinity means the moment never comes,
    /// which marks the kinds without one.
    /// </summary>
    static float FirstSkill(int id) => id switch
    {
        5 => 8,
        10 or 19 => 7,
        11 or 41 => 6,
        13 => 13,
        18 => 15,
        20 => 9,
        33 => 8,
        32 => 24.5f,
        14 => 0.1f,
        21 or 23 or 35 or 48 => 13.5f,
        22 or 29 or 39 or 45 or 24 or 30 or 42 => 5,
        _ => float.PositiveInfinity,
    };
    /// <summary>
    /// Each case sets the next Timer, with infinity for what happens only once. Setting his own
    /// StunUntil makes him stand still meanwhile. Aura passes over his own kind, so writing f back
    /// at the end undoes nothing.
    /// </summary>
    void Special(int e)
    {
        var f = foes[e];
        switch (f.Def.charID)
        {
            case 5:
                Aura(f, 3, 0.5f, 0, 0);
                f.Timer = now + 8;
                break;
            case 10:
            case 19:
                Aura(f, 3, 0, 0, 0.4f);
                f.Timer = now + 7;
                break;
            case 20:
                Aura(f, 3, 0.3f, 5, 0.1f);
                f.Timer = now + 9;
                break;
            case 14:
                Aura(f, 3, 0, 15, 0);
                f.Timer = now + 2;
                break;
            case 32:
                Aura(f, 4, 0.4f, 10, 0.2f);
                f.Timer = float.PositiveInfinity;
                break;
            case 11:
            case 41:
                if (!f.AtWall)
                    Blow(f.Damage * 0.8);
                f.Timer = now + 6;
                break;
            case 33:
                if (!f.AtWall)
                    Blow(f.Damage * 1.2);
                f.Timer = now + 8;
                break;
            case 13:
                Brood(f, 25, 3);
                f.Timer = now + 13;
                break;
            case 18:
                Brood(f, 31, 3);
                f.Timer = now + 15;
                break;
            case 21:
            case 23:
            case 35:
            case 48:
                f.StunUntil = now + 3;
                f.Timer = float.PositiveInfinity;
                break;
            case 24:
            case 30:
            case 42:
                // Rapid fire, grenade, burn: a full cycle of about 30 s.
                if (f.Stage % 3 == 0)
                {
                    for (int k = 0; k < 8; k++)
                        Blow(f.Damage);
                    f.Timer = now + 8;
                }
                else if (f.Stage % 3 == 1)
                {
                    Blow(f.Damage * 5);
                    Stun(2);
                    f.Timer = now + 11;
                }
                else
                {
                    for (int k = 0; k < 5; k++)
                        Blow(f.Damage);
                    f.Timer = now + 12;
                }
                f.Stage++;
                f.StunUntil = now + 2;
                break;
            default:
                // The two moves take turns by Stage: a heavy blow that stuns the heroes, 6.5 s
                // later ten minions, and 25 s after that the blow again.
                if (f.Stage == 0)
                {
                    Blow(f.Damage * 2);
                    Stun(3);
                    f.StunUntil = now + 1.5f;
                    f.Timer = now + 6.5f;
                    f.Stage = 2;
                }
                else
                {
                    Brood(f, 31, 10);
                    f.StunUntil = now + 3;
                    f.Timer = now + 25;
                    f.Stage = 0;
                }
                break;
        }
        foes[e] = f;
    }
    void Stun(float time)
    {
        for (int i = 0; i < team.Count; i++)
            stunned[i] = now + time;
    }
    void Brood(Foe f, int id, int n)
    {
        // Born within 1 unit to the side and half a unit up or down. The Y they start from is held
        // at -3 or above, for a parent at the wall stands lower.
        for (int k = 0; k < n; k++)
            Spawn(data.Enemies[id], f.X + (float)random.NextDouble() * 2 - 1, Math.Max(-3, f.Y)
        + (float)random.NextDouble() - 0.5f, 1, true);
    }
    void Aura(Foe by, float radius, float speed, float armor, float heal)
    {
        for (int e = 0; e < foes.Count; e++)
        {
            var f = foes[e];
            // Strong is never taken back, so each enemy gains from one aura in his life, whoever
            // gives it. Speed and heal are shares, 0.4 being 40%, while armor is added in points.
            if (!f.Alive || f.Strong || f.Def.charID == by.Def.charID || (f.X - by.X) * (f.X - by.X) + (f.Y - by.Y) * (f.Y - by.Y) > radius * radius)
                continue;
            f.Strong = true;
            f.Speed *= 1 + speed;
            f.Armor += armor;
            f.Hp = Math.Min(f.Max, f.Hp + f.Max * heal);
            foes[e] = f;
        }
    }

    // ---- castle
    double Blow(double damage)
    {
        // Returns 0 while the shield holds, or in a tutorial below 70% health. The result is the
        // real loss, which the caller needs to strike back.
        if (now < shieldUntil || Tutorial && health / maxHealth < 0.7)
            return 0;
        // Each point of armor weighs half a percent: 200 points halve the damage.
        double loss = damage / (1 + wallArmor * 0.005);
        health -= loss;
        return loss;
    }
    void Second()
    {
        // The limit of 100 covers the heroes' share and that of the allies with Id 4, who help
        // only while health is missing. The castle's own regain comes on top.
        health = Math.Min(maxHealth, health + castle.regain + Math.Min(100, team.Sum(f => Math.Floor(f.Regain))
            + (health < maxHealth ? company.Allies.Where(m => m.Id == 4).Sum(m => m.Damage * 0.5) : 0)));
        // Once per battle, from castle level 4. It lasts 2 s there and half a second more per
        // level, so 4 s at level 8.
        if (castle.level > 3 && !shieldUsed && health <= maxHealth * 0.4)
        {
            shieldUsed = true;
            shieldUntil = now + 2 + (castle.level - 4) * 0.5f;
        }
        if (castle.level > 7)
            for (int e = 0; e < foes.Count; e++)
            {
                var f = foes[e];
                if (!f.Alive || f.Y > Wall + 1)
                    continue;
                // Goes around Hit, with its own use of armor: 7% less per point, nothing from 15
                // points on. At level 10 an enemy with 5 armor loses 1.5% * 0.65, about 1% of his
                // full health each second, and a boss a fifth of that.
                f.Hp -= f.Max * (castle.level - 7) * 0.005 * (f.Def.enemyType == "Boss" ? 0.2 : 1) * Math.Max(0, 1 - 0.07 * f.Armor);
                if (f.Hp <= 0)
                    Fall(e, ref f);
                foes[e] = f;
            }
    }
}
