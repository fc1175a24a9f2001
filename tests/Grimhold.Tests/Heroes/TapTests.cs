/*
 * Fires the player's own shots in a running battle and reads what they did from an enemy's blood,
 * the active shots or the player's money. Each test calls Begin first, which starts the fight and
 * waits for an enemy to show himself. Some tests then tap the screen through Pointer, others call
 * OnClickScene or OnAutoClickScene directly to fire without a frame passing. Where harm is
 * measured, targetEnemy is set before the tap, and Play gives the shot time to land.
 */
namespace Grimhold.Tests.Heroes;

/// <summary>Tests of the player's own shots.</summary>
public class TapTests : BattleTest
{
    static TouchSkillControl Tap => Scene.Single<TouchSkillControl>()!;

    /// <summary>
    /// Returns the first listed enemy on the scene. Automatic attack is switched off so that blood
    /// is lost to taps alone.
    /// </summary>
    Enemy Begin()
    {
        Fight("1 2 1");
        Prefs.SetInt("AutoAttack", 0);
        Castle._imortalMode = true;
        Until(() => Waves.listEnemy.Exists(e => e._isShowOnScene), 20);
        var enemy = Waves.listEnemy.First(e => e._isShowOnScene);
        Play(0.2);
        return enemy;
    }

    /// <summary>
    /// Two percent of 1000 is 20, which the minimum lifts to 50; two percent of 100000 is 2000.
    /// </summary>
    [Theory]
    [InlineData(1000, 50)]     // 2 percent, but never less than 50
    [InlineData(100000, 2000)]
    public void ATapDealsAShareOfAllHeroes(double dps, double expected)
    {
        var enemy = Begin();
        Castle.heroDPS = dps;
        enemy.curEnemy.armor = 0;
        double blood = enemy.blood;
        var at = Camera.Main!.ToScreen(new(0, 0));
        Tap.targetEnemy = enemy;
        Pointer.Tap(at);
        Play(1);
        // Both sides are capped by the blood he had: with 300 left and 2000 expected, each side is
        // 300.
        Assert.Equal(Math.Min(expected, blood), blood - Math.Max(enemy.blood, 0), 1);
    }

    /// <summary>Young heroes deal so little that a tap does its least damage, to which each level adds, too.</summary>
    [Fact]
    public void EachBoughtLevelStrikesHarder()
    {
        var enemy = Begin();
        enemy.curEnemy.armor = 0;
        Player.scrap = 500;
        Assert.Equal(50, Strike());
        Do("drawer", "wait 0.5", "tap tapRow/btnUpgrade", "wait 0.1", "tap tapRow/btnUpgrade", "drawer shut", "wait 0.5");
        // Two purchases together raised the least damage from 50 to 60.
        Assert.Equal(60, Strike());

        double Strike()
        {
            double before = enemy.blood;
            Tap.targetEnemy = enemy;
            Pointer.Tap(Camera.Main!.ToScreen(Vector2.Zero));
            Play(1);
            return Math.Round(before - enemy.blood, 1);
        }
    }

    [Fact]
    public void TapsInTheSameMomentAreOne()
    {
        Begin();
        var pool = Pool.Find("Bullet")!.Node;
        // No frame passes between these calls, so just the first one fires.
        for (int i = 0; i < 5; i++) Tap.OnClickScene(Vector2.Zero);
        Assert.Equal(1, pool.Children.Count(n => n.IsActive));
        Frame(0.03);
        Tap.OnClickScene(Vector2.Zero);
        Assert.Equal(2, pool.Children.Count(n => n.IsActive));
        // The same 0.03 seconds pass as before, so it is the pause that stops this shot.
        Battle.gameStatus = GameStatus.Pause;
        Frame(0.03);
        Tap.OnClickScene(Vector2.Zero);
        Assert.Equal(2, pool.Children.Count(n => n.IsActive));
    }

    [Fact]
    public void ATapForgetsWhoHasFallen()
    {
        Begin();
        Tap.OnClickScene(Vector2.Zero);
        var struck = Tap.targetEnemy!;
        Slay(struck);
        // Enemy objects are used again, so a check of validity alone would take the newcomer for
        // the old target.
        Until(() => ListEnemyOnRange.IsValid(struck), 60); // he is back as somebody else
        var near = Waves.listEnemy.First(e => e != struck && ListEnemyOnRange.IsValid(e));
        Tap.OnClickScene(near.Node.WorldPosition);
        Assert.Same(near, Tap.targetEnemy);
    }

    /// <summary>A shot keeps what its own hand gave it, whoever taps while it flies.</summary>
    [Fact]
    public void EachHandHasAShotOfItsOwn()
    {
        Begin();
        for (int kind = 0; kind < 4; kind++) Tap.OnAutoClickScene(new(0, -3), kind);
        var shots = Scene.All<BulletPlayerNormal>().Where(shot => shot.Node.Name.StartsWith("BulletTap"))
            .Select(shot => (shot._heroDataModel!.damage, shot._heroDataModel.slow));
        // If the shots shared one data model, all would show the values of the last hand.
        Assert.Equal([(50, 0), (75, 0), (50, 30), (50, 0)], shots);
    }

    [Fact]
    public void ACoinHandPays()
    {
        Begin();
        TouchSkillDBAccess.touchSkillLevel = 4;
        // The level was written past the control, which has to read it again.
        Tap.ReloadData();
        double money = Waves.curMoney;
        Tap.OnAutoClickScene(Vector2.Zero, 3);
        Play(3);
        Assert.InRange(Waves.curMoney - money, 80, 120); // a kill may pay, too
    }

    [Theory]
    [InlineData(MoneyType.Scrap, 114.49)]
    [InlineData(MoneyType.Coin, 114)]
    public void ALevelCostsMoreEachTimeAndIsKept(MoneyType kind, double price)
    {
        Begin();
        Definitions.Get<TouchSkillModel>().moneyType = kind;
        // A quarter short of the price, so the first attempt must leave the level at 3.
        Player.scrap = Player.money = price - 0.25;
        TouchSkillDBAccess.touchSkillLevel = 3;
        var row = BattleHud.instance!.Node.GetBelow<TouchSkillUIControl>(inactive: true)!;
        row.UpdateAction();
        Assert.Equal(3, TouchSkillDBAccess.touchSkillLevel);
        (Player.scrap, Player.money) = (1000, 1000);
        row.UpdateAction();
        // Both purses held 1000, so the sum shows the price whichever one paid: 2000 - 885.51 -
        // 1000 = 114.49. Coins are charged in whole numbers.
        Assert.Equal((4, price), (TouchSkillDBAccess.touchSkillLevel, Math.Round(2000 - Player.scrap - Player.money, 2)));
        // A stored level that is no number reads as level 1.
        Property.SetText(GameConstant.TOUCH_SKILL, "x");
        Assert.Equal(1, TouchSkillDBAccess.touchSkillLevel);
    }
}
