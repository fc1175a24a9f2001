/*
 * Checks what blows, burning, mending, the shield and the lava trap do to the health of the wall.
 * Most tests call Stand, which begins a battle and sets round numbers, then change a value, let
 * time pass with Play and compare curBlood. Mending comes in steps of a second, so the times are
 * slightly longer than whole seconds.
 */
namespace Grimhold.Tests;

public class CastleTests : BattleTest
{
    /// <summary>Gives the wall 1000 health and no armour, and keeps the enemies away.</summary>
    void Stand()
    {
        Fight("1 4");
        Castle.blood = Castle.curBlood = 1000;
        Castle.castleArmor = 0;
        Castle.regainBuff = 0;
        // Set after Fight, which has to see the waves begin before it returns.
        Waves.Node.IsOn = false;
    }

    /// <summary>
    /// Both kinds of armour are added, and 200 of them halve a blow: the loss is 100 * (1 + buff /
    /// 100) / (1 + armour / 200). With 200 armour and a buff of 50 this is 150 / 2 = 75.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 100)]
    [InlineData(200, 0, 0, 50)]
    [InlineData(150, 50, 0, 50)]
    [InlineData(200, 0, 50, 75)]
    [InlineData(20, 0, 0, 100 / 1.1)]
    public void ArmourLessensABlow(float armour, float fromSkills, float enemyBuff, double loss)
    {
        Stand();
        Castle.castleArmor = armour;
        Castle.armorBulf = fromSkills;
        EnemyBulf.GetInstance().damageBulf = enemyBuff;
        Castle.EnemyAttack(100, 0, null);
        Assert.Equal(1000 - loss, Castle.curBlood, 1e-4);
        // A bullet takes the other overload and must cost the same.
        Castle.EnemyAttack(new ThornBullet { damage = 100 });
        Assert.Equal(1000 - 2 * loss, Castle.curBlood, 1e-4);
    }

    [Fact]
    public void FallsBelowNothingOnly()
    {
        Stand();
        // A blow that leaves exactly 0 does not end the battle; the next one does.
        Castle.EnemyAttack(1000, 0, null);
        Assert.Equal((0, GameStatus.Play), (Castle.curBlood, Battle.gameStatus));
        Castle.EnemyAttack(1, 0, null);
        Assert.Equal((0, GameStatus.GameOver), (Castle.curBlood, Battle.gameStatus));
    }

    [Fact]
    public void MendsOnceASecondUpToItsMost()
    {
        Stand();
        Castle.curBlood = 500;
        Castle.regainBuff = 120;
        Castle.regainBuffSkill = 30; // together at most 100, and 2 of the first castle
        Play(2.1);
        // Two steps of 100 + 2, for the 150 of both buffs is cut to 100.
        Assert.Equal(704, Castle.curBlood);
        Castle.curBlood = 950;
        Play(1.1);
        Assert.Equal(1000, Castle.curBlood);
        Castle.blood = 1e5;
        Castle.regainBuff = 300; // together at most 200, for this wall is greater
        Play(1.1);
        Assert.Equal(1202, Castle.curBlood);
        Castle.curBlood = 500;
        Battle.gameStatus = GameStatus.Pause;
        Play(2);
        Assert.Equal(500, Castle.curBlood);
    }

    [Fact]
    public void AllHeroesCanBeTiedUpAndAnAllyMendsTheWall()
    {
        Stand();
        Castle.TiedUpHero(1);
        Assert.All(Castle.listMainHero, slot => Assert.True(slot._mainHeroController!.tiedUpObj!.IsOn));
        Castle.curBlood = 500;
        Castle.IncreaseAdditionRegenHP(70);
        Castle.IncreaseAdditionRegenHP(40); // the last one counts
        Play(1.1);
        // One step of 40 + 2. The 70 asked for first is replaced, not added.
        Assert.Equal(542, Castle.curBlood);
        Assert.All(Castle.listMainHero, slot => Assert.False(slot._mainHeroController!.tiedUpObj!.IsOn));
    }

    [Fact]
    public void BurnsWithoutFalling()
    {
        Stand();
        Castle.castleArmor = 200;
        // Cancels the 2 a second that the first castle mends by itself, so that only the fire
        // changes the health.
        Castle.regainBuff = -2;
        Castle.CastleDPSDamage(10, 2);
        Play(5);
        // The fire took 30 in all. A later one far stronger than the wall stops at 0 without
        // ending the battle, unlike a blow.
        Assert.Equal(970, Castle.curBlood);
        Castle.CastleDPSDamage(2000, 3);
        Play(5);
        Assert.Equal((0, GameStatus.Play), (Castle.curBlood, Battle.gameStatus));
    }

    /// <summary>The shield rises once a battle, from level 4 on, for 2 seconds and half a second more a level.</summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(4, 2)]
    [InlineData(10, 5)]
    public void RaisesItsShieldWhenLittleIsLeft(int level, double seconds)
    {
        // Must come before Stand, as the battle is begun with this level. Level 10 gives 2 + 6 *
        // 0.5 = 5 seconds.
        CastleManager.GetInstance().curCastleModel.level = level;
        Stand();
        Castle.curBlood = 200;
        Play(1.1);
        Assert.Equal(seconds > 0, Castle.shieldEffect);
        if (seconds == 0) return;
        double left = Castle.curBlood;
        Castle.EnemyAttack(100, 0, null);
        Assert.Equal(left, Castle.curBlood);
        Play(seconds);
        // The health is low a second time, but the shield was already spent in this battle.
        Castle.curBlood = 200;
        Play(1.1);
        Assert.False(Castle.shieldEffect);
    }

    [Fact]
    public void TheLavaTrapBitesWhoStandsInIt()
    {
        CastleManager.GetInstance().curCastleModel.level = 10;
        Fight("1 4");
        Until(() => Waves.listEnemy.Count > 1, 3);
        Castle._imortalMode = true;
        var (near, far) = (Waves.listEnemy[0], Waves.listEnemy[1]);
        // Both enemies can be hit and neither walks, so only their places decide whom the trap
        // bites.
        near._collider.IsOn = far._collider.IsOn = true;
        near._moveObj.IsOn = far._moveObj.IsOn = false;
        near.Node.WorldPosition = Castle.castleLarva!.WorldPosition;
        far.Node.WorldPosition = new(0, 3);
        double blood = near.blood;
        Prefs.SetInt("AutoAttack", 0);
        Play(2.05);
        // Two bites of 1.5 % each, both of the same starting health. Taking the second from what
        // was left would give 0.970225 instead of 0.97, which is outside the tolerance.
        Assert.Equal(blood * (1 - 2 * 0.015), near.blood, blood * 1e-4);
        Assert.Equal(far.startBlood, far.blood);
    }

    [Fact]
    public void TheOpeningBattleCannotBeLost()
    {
        Fight("0 1");
        Castle.EnemyAttack(1e12, 0, null);
        Assert.Equal((100, GameStatus.Play), (Castle.curBlood, Battle.gameStatus));
    }
}
