/*
 * Tests how enemies share the street: they keep apart, wait behind a full wall, fill gaps and
 * enter only while there is room, with leaders excepted. Join sends them through the waves,
 * because the rules work on Waves.listEnemy, and JoinAtTheWall first occupies chosen places. The
 * later tests cover the drawing order of leaders, where summoned enemies appear and how far a push
 * may go. Positions are mostly given as ranges, since steering decides the exact spot.
 */
namespace Grimhold.Tests;

/// <summary>Everybody on the street has a place of his own.</summary>
public class StreetTests : EnemyTest
{
    /// <summary>Sends an enemy as one of the waves' own, for only these keep clear of each other.</summary>
    static Enemy Join(int id, float x, float y)
    {
        Waves.BossCallEnemySpawn(EnemyDataByID.GetGameObjectByID(id), x, y, id);
        // The new enemy is the last in the list, which holds only until the next one is sent.
        return Waves.listEnemy[^1];
    }

    List<Enemy> JoinAtTheWall(params float[] places)
    {
        // Strikers need about 1.7 units each, so five from -3.4 to 3.4 fill the wall and a place
        // left out is a gap for a newcomer.
        var strikers = places.Select(x => Join(3, x, -3.1f)).ToList();
        Until(() => strikers.TrueForAll(one => one.enemyStatus == Enemy.EnemyStatus.Attack), 3);
        return strikers;
    }

    static bool IsOnStreet(Enemy enemy) => enemy.Node.Y < Street.End;

    [Fact]
    public void WhoComesTooCloseStepsAsideWithMovingFeetAndStaysOnTheStreet()
    {
        // Two pairs start on the very same spot, one of them at the side, where there is little
        // room to give way.
        List<Enemy> crowd = [Join(1, 0, 3), Join(1, 0, 3), Join(1, 0.1f, 3.1f), Join(1, 3, 3), Join(1, 3, 3)];
        Play(4);
        foreach (var one in crowd)
        {
            // A small overstep of 0.16 beyond the outermost place is allowed.
            Assert.InRange(Math.Abs(one.Node.X), 0, Street.OutermostAt(one.Node.Y) + 0.16f);
            Assert.All(crowd, other => Assert.True(other == one || Vector2.Distance(one.Node.Position, other.Node.Position) > 0.9f));
        }
        Assert.All(crowd, one => Assert.Equal("move", one.skeletonAnimation.Playing()));
    }

    [Fact]
    public void WhoFindsTheWallTakenWaitsBehindAndMovesUpWhenSomebodyFalls()
    {
        var strikers = JoinAtTheWall(-3.4f, -1.7f, 0, 1.7f, 3.4f);
        var second = Join(3, 0.2f, -1);
        Play(10);
        Assert.Equal((Enemy.EnemyStatus.Moving, "idle"), (second.enemyStatus, second.skeletonAnimation.Playing()));
        Assert.InRange(second.Node.Y, -2.2f, -1.2f);
        var place = second.Node.Position;
        Play(2);
        // Exact equality: whoever waits stands still and does not tremble between two places.
        Assert.Equal(place, second.Node.Position);
        // This striker holds the place at 1.7, which the waiting one then has to take.
        Slay(strikers[3]);
        Until(() => second.enemyStatus == Enemy.EnemyStatus.Attack, 6);
        Assert.Equal(1.7f, second.Node.X, 0.4f);
    }

    [Fact]
    public void WhoIsHeldUpStillShowsWhatHeStopsFor()
    {
        JoinAtTheWall(-3.4f, -1.7f, 0, 1.7f, 3.4f);
        var ghost = Join(6, 0.2f, -1);
        Play(8);
        // Sixty percent at once brings the ghost below half its blood, where it loses its temper,
        // while the full wall keeps it waiting.
        ghost.OnHitDamage(ghost.startBlood * 0.6, 0, 0);
        Until(() => ghost.skeletonAnimation.Skin == "angry", 3);
        Assert.Equal("angry", ghost.skeletonAnimation.Playing());
    }

    [Fact]
    public void WhoFindsRoomBesideAnotherGoesThere()
    {
        JoinAtTheWall(-3.4f, -1.7f, 0, 3.4f);
        // It comes down in front of the striker at 0 and has to walk round to the gap at 1.7.
        var late = Join(3, -0.3f, 2);
        Until(() => late.enemyStatus == Enemy.EnemyStatus.Attack, 20);
        Assert.Equal(1.7f, late.Node.X, 0.5f);
    }

    [Fact]
    public void NobodyWalksIntoThoseWhoMakeForTheLastFreePlace()
    {
        JoinAtTheWall(-3.4f, -1.7f, 0, 1.7f);
        // Three rows of three, 1.3 units apart, all with only the place at 3.4 left to go for.
        var late = Enumerable.Range(0, 9).Select(i => Join(19, -3 + i % 3 * 1.3f, -1.2f + i / 3 * 1.3f)).ToList();
        int heaped = 0;
        for (int look = 0; look < 40; look++)
        {
            Play(0.25);
            heaped += late.Sum(one => late.Count(other => other != one && Vector2.Distance(one.Node.Position, other.Node.Position) < 0.8f));
        }
        // 40 looks in ten seconds may find about a dozen pairs too close, which leaves room for
        // brief brushes but not for a standing heap.
        Assert.InRange(heaped, 0, 25); // two for each pair at each look
    }

    [Fact]
    public void WhileTheStreetIsFullTheOthersLookOverItsEndButNoLeaderWaits()
    {
        for (int i = 0; i < 30; i++)
        {
            var cell = Waves.grid.Cell(i % 5 * 5, i / 5 * 2);
            Join(1, cell.X, cell.Y).curEnemy.atkRate = 0.1f;
        }
        int most = 0;
        for (int second = 0; second < 30; second++)
        {
            Play(1, 20);
            most = Math.Max(most, Waves.listEnemy.Count(IsOnStreet));
        }
        // Equality checks both sides: the street does fill up, and no look finds more on it than
        // there are places.
        Assert.Equal(StreetRoom.Places, most);
        var waiting = Waves.listEnemy.FindAll(one => !IsOnStreet(one));
        Assert.Contains(waiting, one => one.skeletonAnimation.Bounds.Top > Street.End + 0.5f);
        Assert.DoesNotContain(waiting, one => one._isShowOnScene);

        var leader = Join(21, 0, 7);
        // The street is full of others, yet the leader has to get in.
        Until(() => IsOnStreet(leader), 12);
        foreach (var one in Waves.listEnemy.Where(IsOnStreet).Take(4).ToList()) Slay(one);
        // Counted after the four have fallen, so their places are free, and still nobody may
        // follow the leader for a second.
        int left = Waves.listEnemy.Count(IsOnStreet);
        Play(1);
        Assert.Equal(left, Waves.listEnemy.Count(IsOnStreet)); // he walks in alone
        Until(() => Waves.listEnemy.Count(IsOnStreet) > left, 8);
    }

    /// <summary>The object of a fallen leader serves again.</summary>
    [Fact]
    public void ALeaderRisesBetweenTheStreetsPicturesAndComesAndFallsBeforeEffectsInEveryLife()
    {
        List<Enemy> lives = [];
        while (lives.Count < 3)
        {
            var leader = Join(21, 0, 7);
            lives.Add(leader);
            Frame();
            Assert.Equal(SortingLayer.Background, leader.skeletonAnimation.SortingLayer);
            Assert.InRange(leader.skeletonAnimation.Order, Battle.street.back.Order + 1, Battle.street.front.Order - 1);
            // Moved by hand: one frame just inside the end, then far down, so that the leader is
            // seen to cross it without the long walk.
            leader.Node.Y = Street.End - 0.5f;
            Frame();
            leader.Node.Y = -3;
            Play(0.1);
            Assert.Equal((SortingLayer.Default, 475), (leader.skeletonAnimation.SortingLayer, leader.skeletonAnimation.Order));
            Slay(leader);
            Assert.InRange(leader.skeletonAnimation.Order, 475, 479); // below the flash of a great blast
            // Only when the fallen leader is inactive can the next turn get the same object, which
            // Assert.Single demands at the end.
            Until(() => !leader.Node.IsActive, 4);
        }
        Assert.Single(lives.Distinct());
    }

    /// <summary>A burn still hurts a boss who has withdrawn.</summary>
    [Fact]
    public void ALeaderWhoFallsBehindTheStreetsEndStaysHidden()
    {
        var leader = Join(21, 0, 7);
        Frame();
        leader.EnemyDieImmediately();
        // Falling must not lift him in front of the street's front picture, as he has not yet come
        // past it.
        Assert.InRange(leader.skeletonAnimation.Order, Battle.street.back.Order + 1, Battle.street.front.Order - 1);
    }

    /// <summary>What the player shall catch, and what a leader does before his own face.</summary>
    [Theory]
    [InlineData("SupplyBird")]
    [InlineData("SupplyCrate")]
    [InlineData("HelpDrone")]
    [InlineData("RoarRings")]
    [InlineData("BossArrives")]
    [InlineData("ChannelBreaks")]
    public void ALeaderDoesNotHide(string template)
    {
        var leader = Join(21, 0, 3);
        Play(0.1);
        var drawn = Templates.Get(template).GetAllBelow<Renderer>(inactive: true).FindAll(one => one.Order >= 0); // no shadows
        // Assert.All passes on an empty list, so a template without a drawn part has to fail here.
        Assert.NotEmpty(drawn);
        Assert.All(drawn, one => Assert.True(one.Order > leader.skeletonAnimation.Order));
    }

    [Fact]
    public void WhoStandsBetweenALeaderAndTheKerbGetsPastHim()
    {
        // The leader strikes close to the left kerb, and the next enemy starts in the narrow strip
        // between them. The way out leads round to his right.
        var leader = Join(48, -2.16f, -3.1f);
        Until(() => leader.enemyStatus == Enemy.EnemyStatus.Attack, 3);
        var pinned = Join(46, -3.2f, -0.7f);
        Until(() => pinned.enemyStatus == Enemy.EnemyStatus.Attack, 12);
        Assert.True(pinned.Node.X > leader.Node.X + 1);
    }

    [Fact]
    public void WhoIsCalledComesWhereHeAndHisCallerAreSeen()
    {
        var caller = Join(39, 0, -1);
        Frame();
        Frame();
        List<Vector2> places = [];
        caller.Run(Summoning.Call(caller.Node, 3, 31));
        while (places.Count < 3)
        {
            Frame();
            // The list holds the caller as well, hence the 1. Each place is noted in the frame the
            // child appears, before it walks away.
            if (Waves.listEnemy.Count > places.Count + 1) places.Add(Waves.listEnemy[^1].Node.Position);
        }
        // A child must appear either clearly to the side of the caller or in front of him, so that
        // neither covers the other.
        Assert.All(places, place => Assert.True(Math.Abs(place.X) > 1.2f || place.Y < caller.Node.Y - 0.8f, $"{place}"));
        for (int i = 0; i < places.Count; i++)
            Assert.All(places.Take(i), other => Assert.True(Vector2.Distance(places[i], other) > 0.7f, $"{places[i]} {other}"));
    }

    [Fact]
    public void NobodyIsCalledIntoACrowd()
    {
        // Rows of five, one unit apart, at y 3, 2 and 1 fill the street around the caller.
        for (int i = 0; i < 14; i++) Join(1, i % 5 - 2, 3 - i / 5);
        Frame();
        Frame();
        var caller = Join(1, 0, -1);
        caller.Run(Summoning.Call(caller.Node, 9, 31));
        Play(2);
        // 14 in the crowd, the caller and a single child: the other eight of the nine called find
        // no room.
        Assert.Equal(16, Waves.listEnemy.Count);
    }

    [Fact]
    public void APushEndsBeforeTheNextOneAndBeforeTheStreetsEnd()
    {
        // By the measure of 50 for half a unit this is three units, enough to carry the front one
        // past the one at y 2 and the last one over the street's end.
        var pushing = new HeroDataModel { damage = 1, fallBack = 300 };
        var front = Join(1, 0, 0);
        var behind = Join(1, 0, 2);
        var last = Join(1, -2, 3.5f);
        Frame();
        Frame();
        foreach (var one in new[] { front, last }) one.AttachByHero(pushing, false);
        Play(0.12);
        // The push ends with 0.9 units left to the one behind, the distance kept between walkers.
        Assert.InRange(front.Node.Y, 0.5f, behind.Node.Y - 0.9f);
        Assert.InRange(last.Node.Y, 3.6f, 4.15f);
    }
}
