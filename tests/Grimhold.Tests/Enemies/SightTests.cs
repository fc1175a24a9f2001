/*
 * Checks what the fight looks like: where enemies walk and how large they are drawn, how hits,
 * health and wear are shown, and who carries a sign. Most tests place a few figures, play a short
 * time and read tints, bounds, rotations or active nodes. Figures that must hold still come from
 * Stand, while those whose walk matters are sent as usual.
 */
namespace Grimhold.Tests;

/// <summary>The player has to see whom he fights.</summary>
public class SightTests : EnemyTest
{
    /// <summary>
    /// Speeds of zero keep it where it was put, and the huge blood lets it outlive the hits a test
    /// deals.
    /// </summary>
    static Enemy Stand(int id, float x, float y) => Send(id, x, y, m => { m.blood = 1e6; m.speed = 0; m.extraHighSpeed = 0; });

    [Theory]
    [InlineData(1, 0)]
    [InlineData(1, SpawnGrid.Columns - 1)]
    [InlineData(7, 0)]
    public void TheOutermostKeepToTheStreet(int id, int column)
    {
        var from = Waves.grid.Cell(column, 0);
        var enemy = Send(id, from.X, from.Y);
        Until(() =>
        {
            // The street widens by 0.24 to each side for each unit below its end: five units down
            // the kerb is at 2.45 + 1.2 = 3.65. Above the end Math.Min keeps it at 2.45.
            float kerb = 2.45f + 0.24f * (Street.End - Math.Min(enemy.Node.Y, Street.End)); // as it is drawn
            Assert.InRange(enemy.Node.X, -kerb, kerb);
            return enemy.enemyStatus == Enemy.EnemyStatus.Attack;
        }, 60, 20);
        if (id == 1) Assert.Equal(3.6, Math.Abs(enemy.Node.X), 0.1);
    }

    [Theory]
    [InlineData(21)]
    [InlineData(48)]
    public void ABossEntersBelowTheBandAndGrowsAsHeComes(int id)
    {
        var (far, near) = (Stand(id, 0, Street.End), Stand(id, 0, 1));
        Play(0.2);
        Assert.InRange(far.skeletonAnimation.Bounds.Top, Street.End + 2, 7.7);
        // A boss at y 1 is already drawn at full size.
        Assert.Equal(Vector2.One, near.skeletonAnimation.Node.Parent!.Scale);
    }

    [Fact]
    public void SteadyFireNeitherWashesItOutNorBuriesItInNumbers()
    {
        var enemy = Stand(1, 0, 0);
        int warm = 0;
        // Two seconds of fire with a hit in every frame, the hardest case for both the flash and
        // the numbers.
        for (int i = 0; i < 120; i++, Frame())
        {
            enemy.OnHitDamage(5000, 0, 0);
            if (enemy.skeletonAnimation.Tint != Color.White) warm++;
            Assert.InRange(Battle.numbTextDmg, 0, 2);
        }
        // The flash has to come back, hence the lower bound, yet leave the figure in its own
        // colours for most of the 120 frames.
        Assert.InRange(warm, 10, 25);
        // Hits are added up into one number: 48 or 49 hits of 5000 make 240K or 245K.
        Assert.Contains(Scene.All<TextDamage>(), number => number._txtNumber.Text is "240K" or "245K");
    }

    [Fact]
    public void TheThreeNearestWhoThrowCallOrStrengthenWearTheSameSign()
    {
        foreach (int id in Enumerable.Range(1, 48))
        {
            var (node, isBoss) = (EnemyDataByID.GetGameObjectByID(id), Game.GetEnemyWithID(id)!.enemyType == EnemyType.Boss);
            var enemy = node.Get<Enemy>()!;
            // The property pattern fails on a missing ZombieSkill as well, so an enemy without one
            // counts only by its aura or its type.
            bool helps = node.Get<ZombieSkill>() is { skillID: not 2 } || enemy.aura is not null || enemy is ZombieWhiteGhost;
            // The id stands on both sides so that a failure names the enemy.
            Assert.Equal((id, helps && !isBoss), (id, enemy.sign is not null));
        }
        Do("enemy 11 0 2", "enemy 14 2 3", "enemy 11 -2 1", "enemy 1 1 0", "enemy 18 -1 3.5", "enemy 11 0 6");
        Play(0.2);
        // Signs come in the order of sending. Those at y 2, 3 and 1 wear one; the nearest, at y 0,
        // has none to wear, and those at 3.5 and 6 are too far back.
        Assert.Equal([true, true, true, false, false, false], Signs());
        Slay(Waves.listEnemy[0]);
        Play(0.1);
        // The fallen one has left the list, so the places shift by one and the enemy at 3.5 moves
        // up into the nearest three.
        Assert.Equal([true, true, false, true, false], Signs());

        static bool[] Signs() => [.. Waves.listEnemy.Select(enemy => enemy.sign is { IsActive: true })];
    }

    [Fact]
    public void ItsHealthIsShownForAWhileAfterEachHit()
    {
        var enemy = Stand(1, 0, 0);
        var bar = enemy.heathObj!.Node;
        Assert.False(bar.IsActive);
        // The second hit comes 1.4 s after the first and the bar is still there 1.4 s later, so
        // each hit starts its time afresh. It ends between 1.4 and 1.6 s after the last one.
        for (int hit = 0; hit < 2; hit++)
        {
            enemy.OnHitDamage(10, 0, 0);
            Play(1.4);
            Assert.True(bar.IsActive);
        }
        Play(0.2);
        Assert.False(bar.IsActive);
    }

    [Fact]
    public void ABarrierWearsAndLeansBelowHalfAndStandsStraightWhenItIsBuiltAnew()
    {
        var barrier = Pool.Find("IngameItems")!.Take(Templates.Get<BarrierControl>("Barrier1"), Vector2.Zero);
        // Each blow is 0.4 of a fifth of the castle's blood. The first only tints the barrier, the
        // second makes it lean too.
        barrier.EnemyAttack(0.4 * Castle.blood / 5);
        var worn = barrier.sprite.Tint;
        Assert.Equal((0, true), (barrier.sprite.Node.Rotation, worn.R == 255 && worn.B < 255));
        barrier.EnemyAttack(0.4 * Castle.blood / 5);
        Assert.NotEqual(0, barrier.sprite.Node.Rotation);
        // Blue falls further with the second blow but not below that of the worn colour.
        Assert.InRange(barrier.sprite.Tint.B, Definitions.Get<GameColorSetting>().WornColor.B, worn.B - 1);
        barrier.EnemyAttack(Castle.blood);
        // The last blow has sent the barrier back to the pool, so this takes the same object,
        // which must come upright and untinted.
        var next = Pool.Find("IngameItems")!.Take(Templates.Get<BarrierControl>("Barrier1"), Vector2.Zero);
        Assert.Equal((barrier, 0, Color.White), (next, next.sprite.Node.Rotation, next.sprite.Tint));
    }

    [Fact]
    public void ABoxWearsAsABarrierDoesAndTheBlowThatShakesItLeavesItLeaning()
    {
        var box = Pool.Find("IngameItems")!.Take(Templates.Get<ClownBoxControl>("ClownBox"), Vector2.Zero);
        for (int blow = 0; blow < 5; blow++) box.EnemyAttack();
        Play(1);
        Assert.NotEqual(0, box.sprBox.Node.WorldRotation);
        Assert.True(box.sprBox.Tint.B < 255);
    }

    [Fact]
    public void ACoinFliesToTheCounterInOneArc()
    {
        var coin = Pool.Find("coins")!.Take(Templates.Get<EnemyCoin>("BattleCoin"), new Vector2(-2, 0));
        coin.SetData(7, new(4, 8));
        List<Vector2> way = [coin.Node.WorldPosition];
        for (; coin.Node.IsActive; way.Add(coin.Node.WorldPosition)) Frame();
        Assert.Equal(7, Waves.curMoney);
        // From (-2, 0) to (4, 8) is ten units, so the flight takes 0.83 s, about 50 frames at 60 a
        // second.
        Assert.Equal(0.5 + 10 * 0.033, way.Count / 60.0, 0.05); // ten units
        // Steps of 0.01 or less are dropped, since their direction is mostly rounding. The cross
        // product of neighbouring steps then tells the turn: negative means to the right.
        var turns = way.Zip(way.Skip(1), (a, b) => b - a).Where(step => step.Length() > 0.01f).ToList();
        Assert.All(turns.Zip(turns.Skip(1), (a, b) => a.X * b.Y - a.Y * b.X), turn => Assert.True(turn < 1e-4)); // always to the right
    }

    [Fact]
    public void InACrowdNumbersTakeTurns()
    {
        List<Enemy> crowd = [Stand(1, 0, 0), Stand(1, 0.3f, 0), Stand(1, 0.6f, 0.2f)];
        foreach (var enemy in crowd) enemy.OnHitDamage(2e5, 0, 0);
        // Three hits at one moment show a single number; the second has to wait for its turn.
        Assert.Equal(1, Battle.numbTextDmg);
        Play(0.6);
        Assert.Equal(2, Battle.numbTextDmg);
    }

    [Fact]
    public void AnAllyTurnsPaleWhileAnEnemyIsHiddenBehindHim()
    {
        var slot = Castle.allySlots[2];
        slot.SetAlliesHero(Game.GetAlliesHeroWithID(4)!);
        var figure = slot.heroController!.skeletonAnimation;
        var spiderling = Send(31, slot.Node.X, -3);
        // The spiderling starts in the ally's own column, so its way to the wall leads behind his
        // figure.
        Until(() => figure.Tint.A < 128, 5);
        Slay(spiderling);
        Until(() => figure.Tint.A == 255, 1);
    }
}
