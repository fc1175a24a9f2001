/*
 * Lets a storm of comets fall and finds out where and when its balls burst. `Storm` builds one
 * with a chosen number of children in its list of places and gives it a hero's stats, which has to
 * happen before `UsedSkill`.
 */
namespace Grimhold.Tests;

public class StormTests : ItemTest
{
    static MageSkill2Control Storm(int places)
    {
        // Takes children from the front, so the last one, which is no place, remains. They must go
        // at once, or the count would not fall and the loop would not end.
        var storm = Templates.Get<MageSkill2Control>("FallingComets").Copy();
        while (storm.listRandomPos.ChildCount > places) storm.listRandomPos.Child(0).DestroyNow();
        Frame();
        var stats = new HeroData();
        stats.SetHeroModel(Game.GetMainHeroWithId(1)!);
        storm.SetMainHero(stats);
        return storm;
    }

    /// <summary>
    /// An ally's storm has seven balls. None falls where another did as long as there is a free place; the last child is no place.
    /// </summary>
    [Theory]
    [InlineData(8, 7)]
    [InlineData(3, 2)]
    public void BallsBurstInDifferentPlaces(int children, int different)
    {
        var storm = Storm(children);
        storm.UsedSkill(new() { level = 1, damagePercentIncrease = 100, atkRange = 1 });
        var balls = Scene.All<FallingFireBall>();
        Assert.Equal(7, balls.Count);
        var ends = new HashSet<Vector2>();
        for (int i = 0; i < 120; i++)
        {
            // A ball is gone once it has burst, so its place is the one nearest to where it was a
            // frame earlier.
            var last = balls.Select(b => b.Node.WorldPosition).ToList();
            Frame();
            for (int b = 0; b < balls.Count; b++)
                if (!balls[b].Node.IsActive)
                    ends.Add(storm.listRandomPos.Children.MinBy(p => Vector2.Distance(p.WorldPosition, last[b]))!.WorldPosition);
        }
        // Seven places serve seven balls; with two places the balls have to share, and both get
        // used.
        Assert.Equal(different, ends.Count);
        Assert.Empty(Scene.All<FallingFireBall>());
    }

    [Fact]
    public void ABallFliesFifteenUnitsASecondAndHurtsWhoStandsThere()
    {
        var storm = Storm(2);
        // One place, 7.5 units below the start: at 15 units a second the ball needs 0.5 s, between
        // the checks at 0.45 and 0.55 s.
        storm.listRandomPos.Child(0).WorldPosition = storm.startSkillObj.WorldPosition - new Vector2(0, 7.5f);
        var victim = Send(1, storm.startSkillObj.WorldPosition.X, storm.startSkillObj.WorldPosition.Y - 7.5f, m => m.blood = 1e9);
        storm.UsedSkill(new() { level = 1, damagePercentIncrease = 100, atkRange = 1 });
        Play(0.45);
        Assert.Equal(1e9, victim.blood);
        Play(0.1);
        Assert.True(victim.blood < 1e9);
    }
}
