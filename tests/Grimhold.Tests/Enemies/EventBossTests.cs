/*
 * Puts an event boss before two heroes in a battle of its own and checks that he stays in place,
 * strikes both and rests while the game is paused.
 */
namespace Grimhold.Tests;

public class EventBossTests : BattleTest
{
    [Fact]
    public void HeStandsAndStrikesOneHeroAfterTheOther()
    {
        Fight("1 1 1:60:5 2:60:5");
        Until(() => Castle.isfinishLoadUI, 10);
        Waves.StopRoutines();
        var heroes = Castle.listMainHero.Select(slot => slot._mainHeroController!).ToList();
        foreach (var hero in heroes) hero.gamePlayType = GamePlayType.Boss;
        var boss = Waves.enemyPool.Take(Templates.Get("EventBoss15"), new(0, 3)).Get<Enemy>()!;
        boss.SetEnemy(new() { blood = 1e12, damage = 1, atkRate = 1 });
        // Until his entrance is over he counts as dead, and a moment later he is idle.
        Assert.Equal(Enemy.EnemyStatus.Die, boss.enemyStatus);
        Play(0.2);
        Assert.Equal(Enemy.EnemyStatus.Idle, boss.enemyStatus);
        Assert.Contains("boss_roar", Sounds.Played);

        // Half a second of rest, and a third of his clip.
        double expected = 10 / (0.5 + boss.skeletonAnimation.LengthOf("attack") / 3);
        double Left() => heroes.Sum(h => h.curBlood);
        double before = Left();
        Play(10);
        // Damage is 1, so the blood lost divided by what one blow costs a hero gives the number of
        // blows, to within about one.
        Assert.Equal(expected, (before - Left()) / Taken(heroes[0]), 1.1);
        Assert.All(heroes, h => Assert.True(h.curBlood < h._heroData.GetHeroBlood()));
        Assert.Equal(new(0, 3), boss.Node.Position);

        Battle.gameStatus = GameStatus.Pause;
        Play(1);
        before = Left();
        Play(3);
        Assert.Equal(before, Left());
    }

    /// <summary>
    /// The share of a blow that gets through armour: 200 would give 1 / (1 + 1), half of it.
    /// </summary>
    static double Taken(MainHeroIngameController hero) => 1 / (1 + hero._heroData.GetHeroArmor() * 0.005);
}
