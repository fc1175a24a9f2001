/*
 * Checks what each way of hurting or helping an enemy does to its blood, and what else changes
 * with it, such as death, armour and buffs. Most tests send a fresh enemy, hit it once and compare
 * the blood lost, for which LostBy gives it 1000. AgainAs instead sends the same pooled object
 * into a second life, to show that nothing is left over from the first. The auras work through
 * colliders, so those tests must let time pass before they measure.
 */
namespace Grimhold.Tests;

public class HitTests : EnemyTest
{
    /// <summary>
    /// The values follow 1 - 0.03a / (1 + 0.04a). Armour 20 takes 0.6 / 1.8, a third, and leaves
    /// 66.67 of 100. Armour 100 takes 3 / 5 and leaves 40.
    /// </summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(5, 87.5)]
    [InlineData(10, 78.57)]
    [InlineData(20, 66.67)]
    [InlineData(50, 50)]
    [InlineData(100, 40)]
    public void ArmourTakesItsPartOfEveryHeroesHit(float armor, double left)
    {
        // Three overloads of the same hit have to agree, each on an enemy of its own so that the
        // losses do not add up.
        foreach (var strike in new Action<Enemy>[] { e => e.AttachByHero(Hit(100), false, false),
            e => e.AttachByHero(Hit(100), false), e => e.AttachByHero(Hit(100), 100f) })
        {
            var enemy = Send(1, change: m => { m.blood = 1000; m.armor = armor; });
            strike(enemy);
            Assert.Equal(left, 1000 - enemy.blood, 0.01);
        }
    }

    [Fact]
    public void EveryKindOfHitHasItsOwnStrength()
    {
        Assert.Equal(20, LostBy(e => e.AttachByHero(Hit(100), false, isRocket: true)), 0.01);
        // The total belongs to a shared manager and may already hold earlier hits, so only its
        // rise is compared.
        double total = HeroStatManager.GetInstance().totolDamage;
        // A critical hit is certain at a rate of 100 and adds 50 percent: (100 + 20) * 1.5 = 180.
        Assert.Equal(180,
            LostBy(e => e.AttachByHero(new() { damage = 100, bonusDamage = 20, CritRate = 100, crit = 50 }, false)), 0.01);
        Assert.Equal(180, HeroStatManager.GetInstance().totolDamage - total);
        Assert.Equal(0, LostBy(e => e.AttachByHero(null, false, false)));
        Assert.Equal(0, LostBy(e => e.AttachByEffect(Hit(100))));

        var passive = new CharacterPassive { BaseHeroDamagePercent = 200 };
        Assert.Equal(100, LostBy(e => e.TakeDamage(DamageType.Magic, 50, default, passive, "")), 0.01);
        // Magic takes 200 percent of 50, which is 100. Armour of 100 stops only a third of it,
        // while it stops 60 percent of a hero's hit.
        Assert.Equal(66.67, LostBy(e => e.TakeDamage(DamageType.Magic, 50, default, passive, ""), m => m.armor = 100), 0.01);

        Assert.Equal(100, LostBy(e => e.OnHitDamage(100, 0, 0), m => m.armor = 100));
        // The extra is a factor here, not a percentage: 100 * (1 + 1.5) = 250. Armour plays no
        // part in this call, as the line above shows.
        Assert.Equal(250, LostBy(e => e.OnHitDamage(100, 1, 1.5f)));
    }

    [Fact]
    public void TheLarvaBitesOffAShareButNeverHeals()
    {
        Assert.Equal(10, LostBy(e => e.AttackByLarvaTrap(0.01f)), 0.001);
        // A boss loses a fifth of what others lose: 2 instead of 10 out of 1000.
        Assert.Equal(2, LostBy(e => e.AttackByLarvaTrap(0.01f), m => m.enemyType = EnemyType.Boss), 0.001);
        // High armour brings the bite down to zero. A result below zero would heal the enemy.
        Assert.Equal(0, LostBy(e => e.AttackByLarvaTrap(0.01f), m => m.armor = 70));
    }

    [Theory]
    [InlineData(20, "+2K")]
    [InlineData(1, null)]
    public void WhoMendsALeaderIsNoticed(int id, string? told)
    {
        var enemy = Send(id, change: m => m.blood = 5000);
        enemy.RecoverHP(40);
        Assert.Empty(Scene.All<TextDamage>()); // he was whole
        enemy.OnHitDamage(4000, 0, 0);
        enemy.RecoverHP(40);
        // 1000 are left after the hit, and 40 percent of 5000 gives back 2000.
        Assert.Equal(3000, enemy.blood, 0.001);
        // Damage numbers are in the scene too, so only a text with a plus counts. For the ordinary
        // enemy there is none, and the result is null.
        Assert.Equal(told, Scene.All<TextDamage>().Select(number => number._txtNumber.Text).FirstOrDefault(text => text[0] == '+'));
    }

    [Fact]
    public void AShieldTakesItsShareInOneLifeOnly()
    {
        // Taken from the pool by hand instead of with Send, because the shield has to be in place
        // before SetEnemy. It then keeps a quarter of the hit away, and 75 are lost.
        var enemy = Waves.enemyPool.Take(EnemyDataByID.GetGameObjectByID(1), default).Get<Enemy>()!;
        enemy.shield = 0.25f;
        enemy.SetEnemy(new() { blood = 1000, speed = 3, atkRate = 1 });
        enemy.OnHitDamage(100, 0, 0);
        Assert.Equal(925, enemy.blood, 0.001);
        Assert.Equal(100, AgainAs(enemy, e => e.OnHitDamage(100, 0, 0)), 0.001);
    }

    [Fact]
    public void TheLastHitNamesItsHeroAndCountsOnce()
    {
        var hero = new HeroData();
        hero.SetHeroModel(Game.GetMainHeroWithId(1)!);
        var enemy = Send(1);
        int deaths = 0;
        enemy.OnEnemyDieing += e => { deaths++; _ = Assert.IsType<Enemy>(e); };
        enemy.AttachByHero(new() { damage = 500, _heroData = hero }, false, false);
        // The enemy is dead already. This hit has no hero and must neither clear the name of the
        // killer nor count as another death, and the same goes for the call below.
        enemy.AttachByHero(Hit(500), false, false);
        enemy.EnemyDieImmediately();
        Assert.Equal((1, 1, Enemy.EnemyStatus.Die), (deaths, enemy.heroIdKill, enemy.enemyStatus));
        Assert.False(enemy._collider.IsOn);
    }

    [Fact]
    public void AurasAddUpAndAreCountedForEachEnemy()
    {
        var (first, second) = (Send(1, -1), Send(1, 1));
        Aura(1, BuffValueType.PureValue, 5);
        var (wide, wider) = (Aura(2, BuffValueType.Percent, 100), Aura(2, BuffValueType.Percent, 100));
        Play(0.2);
        Assert.Equal(ArmourOf(10), LostBy(first), 0.01); // 5 and as much again; the second aura of a kind adds nothing
        // One aura of this kind is still there, so the armour stays at 10. The kind ends only when
        // its last aura is gone.
        wider.Destroy();
        Play(0.1);
        Assert.Equal(ArmourOf(10), LostBy(second), 0.01);
        // Outside the radius of 5 the first loses all its auras, while the second keeps its own.
        first.Node.X = 100;
        Play(0.1);
        Assert.Equal(ArmourOf(0), LostBy(first), 0.01);
        Assert.Equal(ArmourOf(10), LostBy(second), 0.01);
        wide.Destroy();
        Play(0.1);
        Assert.Equal(ArmourOf(5), LostBy(second), 0.01);
        Assert.True(second._buffController!._armorIcon.IsOn);
        Assert.False(first._buffController!._armorIcon.IsOn);

        // The armour formula for a hit of 10: armour 10 gives 10 * (1 - 0.3 / 1.4), about 7.86.
        static double ArmourOf(double a) => 10 * (1 - 0.03 * a / (1 + 0.04 * a));
        static double LostBy(Enemy e)
        {
            double before = e.blood;
            e.AttachByHero(Hit(10), false, false);
            return before - e.blood;
        }
        static Node Aura(int id, BuffValueType type, float value)
        {
            var node = new Node { Tag = Tag.EnemyBuff, Layer = Layer.Range };
            node.Add(new EnemyBuff { EnemyId = id, ValueType = type, BuffValue = value });
            node.Add(new CircleCollider { Radius = 5 });
            return Scene.Add(node);
        }
    }

    [Fact]
    public void HelpNeverGivesMoreThanAllAndASkillHelpsOnce()
    {
        var enemy = Send(1);
        enemy.OnHitDamage(20, 0, 0);
        enemy.RecoverHP(50);
        Assert.Equal(100, enemy.blood);

        enemy.OnHitDamage(50, 0, 0);
        var skill = new ZombieSkillModel { bloodUp = 10, speedUp = 50, damageUp = 3, armorUp = 2 };
        // The defined damage is kept to show at the end that buffs change only this enemy's own
        // values, not the definition that others start from.
        double defined = Game.GetEnemyWithID(1)!.damage;
        float speed = enemy._moveObj.moveSpeed;
        enemy.GetBuffFromSkill(skill);
        enemy.GetBuffFromSkill(skill);
        // The second call with the same skill changes nothing: 50 + 10 blood, 10 + 3 damage and 0
        // + 2 armour, each added once.
        Assert.Equal((60, 13, 2), (enemy.blood, enemy.curEnemy.damage, enemy.curEnemy.armor));
        Assert.Equal(speed * 1.5f, enemy._moveObj.moveSpeed, 0.001f);

        enemy.BulfAll(10);
        // Blood rises by 10 and the damage of 13 doubles.
        Assert.Equal((70, 26), (enemy.blood, enemy.curEnemy.damage));
        Assert.Equal(defined, Game.GetEnemyWithID(1)!.damage);
    }

    /// <summary>
    /// The change runs after the blood is set and could overwrite it, but the result counts from
    /// 1000. A change passed in here must leave the blood alone.
    /// </summary>
    static double LostBy(Action<Enemy> hit, Action<EnemyModel>? change = null)
    {
        var enemy = Send(1, change: m =>
        {
            m.blood = 1000;
            change?.Invoke(m);
        });
        hit(enemy);
        return 1000 - enemy.blood;
    }

    /// <summary>Takes the same object from the pool for its next life, and tells what a hit costs it there.</summary>
    double AgainAs(Enemy enemy, Action<Enemy> hit)
    {
        Slay(enemy);
        Waves.enemyPool.Return(enemy);
        var next = Waves.enemyPool.Take(EnemyDataByID.GetGameObjectByID(1), default).Get<Enemy>()!;
        // Without this the test could pass on a different object, which would say nothing about
        // what is left of the shield.
        Assert.Same(enemy, next);
        next.SetEnemy(new() { blood = 1000, speed = 3, atkRate = 1 });
        hit(next);
        return 1000 - next.blood;
    }
}
